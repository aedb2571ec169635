#include "engine/input/Input.h"

#include <SDL.h>
#include <glib.h>

#include <algorithm>

#include "engine/core/Contains.h"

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
            return SDLK_a + (key.scancode - SDL_SCANCODE_A);
    }
}

std::optional<Key> EditingKey(const SDL_Keysym& key) {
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
    return {static_cast<float>(x) / static_cast<float>(width) * static_cast<float>(screen.width),
            (1 - static_cast<float>(y) / static_cast<float>(height)) * static_cast<float>(screen.height)};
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
            if (button.button != SDL_BUTTON_LEFT || !isMouse(button.which)) return;
            const Vector2 place = FromWindow(button.windowID, button.x, button.y, screen);
            return event.type == SDL_MOUSEBUTTONDOWN ? Press(mouse, place) : Lift(mouse, place);
        }
        case SDL_MOUSEMOTION:
            if (isMouse(event.motion.which))
                Move(mouse, FromWindow(event.motion.windowID, event.motion.x, event.motion.y, screen));
            return;
        case SDL_MOUSEWHEEL:
            return TurnWheel({event.wheel.preciseX, event.wheel.preciseY});
        case SDL_TEXTINPUT:
            return Type({.text = event.text.text});
        case SDL_KEYDOWN: {
            const SDL_Keysym& key = event.key.keysym;
            if ((key.sym == SDLK_ESCAPE || key.sym == SDLK_AC_BACK) && !event.key.repeat) PressBack();
            if (std::optional<Key> editing = EditingKey(key))
                Type({.key = *editing, .selecting = (key.mod & KMOD_SHIFT) != 0});
            return;
        }
        default:
            return;
    }
}

void Input::NextFrame() {
    std::erase_if(touches, [](const Touch& touch) { return touch.phase == Touch::Phase::Ended; });
    for (Touch& touch : touches) {
        touch.phase = Touch::Phase::Held;
        touch.moved = {0, 0};
    }
    std::vector<int64_t> later;  // fingers whose further deeds wait for the next frame
    std::erase_if(coming, [&](const Happening& happening) {
        if (Contains(later, happening.finger)) return false;
        if (Apply(happening)) return true;
        later.push_back(happening.finger);
        return false;
    });
    wheel = std::exchange(comingWheel, {0, 0});
    backPressed = std::exchange(backComing, false);
    typed = std::exchange(comingTyped, {});
}

bool Input::Apply(const Happening& happening) {
    Touch* touch = Find(happening.finger);
    if (touch && touch->phase != Touch::Phase::Held) return false;
    if (happening.finger == mouse || touches.empty() || touch == &touches.front()) pointer = happening.position;
    if (happening.what == What::Press && !touch)
        touches.push_back({happening.finger, Touch::Phase::Began, happening.position});
    if (!touch) return true;
    touch->moved += happening.position - touch->position;
    touch->position = happening.position;
    if (happening.what == What::Lift) touch->phase = Touch::Phase::Ended;
    return true;
}

Touch* Input::Find(int64_t finger) {
    auto found = std::find_if(touches.begin(), touches.end(), [&](const Touch& t) { return t.finger == finger; });
    return found == touches.end() ? nullptr : &*found;
}

void Input::StartTyping() {
    if (!SDL_WasInit(SDL_INIT_VIDEO)) return;
    SDL_SetHint(SDL_HINT_RETURN_KEY_HIDES_IME, "1");
    SDL_StartTextInput();
}

void Input::StopTyping() {
    if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_StopTextInput();
}

}  // namespace engine
