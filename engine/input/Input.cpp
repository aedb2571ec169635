/*
 * Gathers what happens between frames and hands it out one frame at a time. Take translates SDL
 * events into the same calls that a test can make; presses, moves and lifts wait in coming, while
 * the wheel, the back key and typing have stores of their own. NextFrame first ages the touches of
 * the last frame, then lets Apply work through the queue. Forget and Lose do not wait for it and
 * remove touches at once.
 */
#include "engine/input/Input.h"

#include <SDL.h>
#include <glib.h>

#include <algorithm>

#include "engine/core/Contains.h"
#include "engine/core/Time.h"

namespace engine {

namespace {

// The letter of a key. One with a letter of another writing, such as Russian, has the Latin letter that stands at its
// place on other keyboards. On those with Latin letters, each key is what it says, wherever it lies.
SDL_Keycode LatinLetter(const SDL_Keysym& key) {
    switch (g_unichar_get_script(static_cast<gunichar>(key.sym))) {
        case G_UNICODE_SCRIPT_LATIN:
        case G_UNICODE_SCRIPT_COMMON:
        case G_UNICODE_SCRIPT_INHERITED:
        case G_UNICODE_SCRIPT_UNKNOWN:
            return key.sym;
        default:
            // Scancodes of A to Z follow each other as the letters do: the Russian letter on the C
            // key is two past A and gives SDLK_c. Keys beyond the letters give codes that
            // EditingKey does not match.
            return SDLK_a + (key.scancode - SDL_SCANCODE_A);
    }
}

std::optional<Key> EditingKey(const SDL_Keysym& key) {
    // This branch also returns for other keys, so that Ctrl with an arrow edits nothing.
    if (key.mod & (KMOD_CTRL | KMOD_GUI)) switch (LatinLetter(key)) {
            case SDLK_a:
                return Key::SelectAll;
            case SDLK_c:
                return Key::Copy;
            case SDLK_x:
                return Key::Cut;
            case SDLK_v:
                return Key::Paste;
            default:
                return std::nullopt;
        }
    switch (key.sym) {
        case SDLK_BACKSPACE:
            return Key::Erase;
        case SDLK_DELETE:
            return Key::EraseNext;
        case SDLK_LEFT:
            return Key::Left;
        case SDLK_RIGHT:
            return Key::Right;
        case SDLK_HOME:
            return Key::Home;
        case SDLK_END:
            return Key::End;
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            return Key::Enter;
        case SDLK_TAB:
            return Key::Tab;
        default:
            return std::nullopt;
    }
}

// Where a point of a window lies, which has its own units, counted from the top.
Vector2 FromWindow(Uint32 windowId, int x, int y, const Screen& screen) {
    int width = 0, height = 0;
    if (SDL_Window* window = SDL_GetWindowFromID(windowId)) SDL_GetWindowSize(window, &width, &height);
    if (width <= 0 || height <= 0) return {x, screen.height - y};
    // In a window of 800 by 600 on a screen of 1600 by 1200, the point (200, 150) becomes (400,
    // 900).
    return {static_cast<float>(x) / static_cast<float>(width) * static_cast<float>(screen.width),
            (1 - static_cast<float>(y) / static_cast<float>(height)) * static_cast<float>(screen.height)};
}

// --- Fingers that only hold the device

float Centimetres(float count, const Screen& screen) {
    return count * screen.density / 2.54f;
}

// A thumb rolls a little while the other hand plays.
bool IsNear(Vector2 one, Vector2 other, const Screen& screen) {
    return glm::distance(one, other) < Centimetres(0.5f, screen);
}

// Two thumbs that turn the house may come one after the other, and a finger that carries something is on its way.
bool OnlyHoldsDevice(const Touch& touch, const Screen& screen) {
    constexpr double patience = 1.5;  // seconds
    // The distance to the nearer edge in both directions; the smaller of the two decides.
    const Vector2 toEdge = glm::min(touch.position, screen.Size() - touch.position);
    return touch.phase == Touch::Phase::Held && std::min(toEdge.x, toEdge.y) <= Centimetres(1.5f, screen) &&
           Time::Real() - touch.restsSince >= patience;
}

}  // namespace

void Input::Take(const SDL_Event& event, const Screen& screen) {
    const auto fingerPlace = [&] { return Vector2(event.tfinger.x, 1 - event.tfinger.y) * screen.Size(); };
    // The system also reports the first finger as a mouse; that one is known already.
    const auto isMouse = [](Uint32 device) { return device != SDL_TOUCH_MOUSEID; };
    switch (event.type) {
        case SDL_FINGERDOWN:
            return Press(event.tfinger.fingerId, fingerPlace());
        case SDL_FINGERMOTION:
            return Move(event.tfinger.fingerId, fingerPlace());
        case SDL_FINGERUP:
            return Lift(event.tfinger.fingerId, fingerPlace());
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP: {
            const SDL_MouseButtonEvent& button = event.button;
            const bool isRight = button.button == SDL_BUTTON_RIGHT;
            if ((button.button != SDL_BUTTON_LEFT && !isRight) || !isMouse(button.which)) return;
            const int64_t finger = isRight ? rightMouse : mouse;
            const Vector2 place = FromWindow(button.windowID, button.x, button.y, screen);
            return event.type == SDL_MOUSEBUTTONDOWN ? Press(finger, place) : Lift(finger, place);
        }
        case SDL_MOUSEMOTION:
            // Either button may be held, so both fingers get the move. With none held, Apply finds
            // no touch, but the move of the left one still carries the pointer along.
            if (isMouse(event.motion.which))
                for (const int64_t finger : {mouse, rightMouse})
                    Move(finger, FromWindow(event.motion.windowID, event.motion.x, event.motion.y, screen));
            return;
        case SDL_MOUSEWHEEL:
            return TurnWheel({event.wheel.preciseX, event.wheel.preciseY});
        case SDL_TEXTINPUT:
            return Type({.text = event.text.text});
        case SDL_KEYDOWN: {
            const SDL_Keysym& key = event.key.keysym;
            // Holding the key down counts once, while editing keys repeat.
            if ((key.sym == SDLK_ESCAPE || key.sym == SDLK_AC_BACK) && !event.key.repeat) PressBack();
            if (std::optional<Key> editing = EditingKey(key))
                Type({.key = *editing, .selecting = (key.mod & KMOD_SHIFT) != 0});
            return;
        }
        default:
            return;
    }
}

void Input::Forget() {
    touches.clear();
    turning.clear();
    coming.clear();
}

void Input::Lose(int64_t finger) {
    // A waiting lift will end the touch in the usual way, with the phase Ended; removing the touch
    // now would swallow the tap.
    const bool isLifted = std::ranges::any_of(
        coming, [&](const Happening& next) { return next.finger == finger && next.what == What::Lift; });
    if (!isLifted) std::erase_if(HandOf(finger), [&](const Touch& touch) { return touch.finger == finger; });
}

void Input::NextFrame(const Screen& screen) {
    // This must come before the queue: Apply changes a known touch just while it is Held, and one
    // that ended has had its frame.
    for (std::vector<Touch>* hand : {&touches, &turning}) {
        std::erase_if(*hand, [](const Touch& touch) { return touch.phase == Touch::Phase::Ended; });
        for (Touch& touch : *hand) {
            touch.phase = Touch::Phase::Held;
            touch.moved = {0, 0};
        }
    }
    std::vector<int64_t> later;  // fingers whose further deeds wait for the next frame
    // When a press and its lift come within one frame, the press is taken, and the lift is refused
    // and stays in coming until the next call. Once a deed is refused, the later ones of that
    // finger wait too, which keeps their order.
    std::erase_if(coming, [&](const Happening& happening) {
        if (Contains(later, happening.finger)) return false;
        if (Apply(happening, screen)) return true;
        later.push_back(happening.finger);
        return false;
    });
    touched = !turning.empty() ||
              !std::ranges::all_of(touches, [&](const Touch& touch) { return OnlyHoldsDevice(touch, screen); });
    wheel = std::exchange(comingWheel, {0, 0});
    backPressed = std::exchange(backComing, false);
    typed = std::exchange(comingTyped, {});
}

bool Input::Apply(const Happening& happening, const Screen& screen) {
    const auto& [what, finger, position] = happening;
    std::vector<Touch>& hand = HandOf(finger);
    auto touch = std::ranges::find(hand, finger, &Touch::finger);
    const bool isKnown = touch != hand.end();
    if (isKnown && touch->phase != Touch::Phase::Held) return false;
    if (what == What::Press && !isKnown) {
        // Thumbs erased here are unknown from now on, so their later moves and lifts change no
        // touch.
        std::erase_if(hand, [&](const Touch& other) { return OnlyHoldsDevice(other, screen); });
        hand.push_back({.finger = finger, .position = position, .restsAt = position, .restsSince = Time::Real()});
    }
    // Looked up after the press, so that a new first finger moves the pointer at once.
    const bool isFirst = !touches.empty() && touches.front().finger == finger;
    if (finger == mouse || isFirst) pointer = position;
    // After a press, touch no longer points to anything usable, as the hand was changed above.
    // Moves and lifts of unknown fingers end here too.
    if (!isKnown) return true;
    touch->moved += position - touch->position;
    touch->position = position;
    // Measured from where the rest began and not from the last position, so a slow slide also ends
    // the rest.
    if (!IsNear(position, touch->restsAt, screen)) {
        touch->restsAt = position;
        touch->restsSince = Time::Real();
    }
    if (what == What::Lift) touch->phase = Touch::Phase::Ended;
    return true;
}

void Input::StartTyping() {
    // Where SDL runs without video, the request is dropped.
    if (!SDL_WasInit(SDL_INIT_VIDEO)) return;
    SDL_SetHint(SDL_HINT_RETURN_KEY_HIDES_IME, "1");
    SDL_StartTextInput();
}

void Input::StopTyping() {
    if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_StopTextInput();
}

}  // namespace engine
