/*
 * Reports fingers, mouse buttons and SDL events to an Input and checks what a frame then shows of
 * them. Reports go in through Press, Move, Lift, Lose or Take, and NextFrame turns them into what
 * Touches, RightMouse, PointerPosition, Typed and BackPressed answer. So the tests report first,
 * step a frame, and look after that.
 */
#include "engine/input/Input.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include "engine/core/Time.h"

namespace engine {

// Four reports come before the first frame, and three frames show them one phase at a time: down
// at 10, up at 13, down again at 50. The move to 12 never shows, since the finger is lifted in the
// same frame.
TEST(Input, ShowsAQuickTapInTwoFrames) {
    Input input;
    input.Press(7, {10, 20});
    input.Move(7, {12, 20});
    input.Lift(7, {13, 20});
    input.Press(7, {50, 20});
    const std::pair<Touch::Phase, float> expected[] = {
        {Touch::Phase::Began, 10}, {Touch::Phase::Ended, 13}, {Touch::Phase::Began, 50}};
    for (const auto& [phase, x] : expected) {
        input.NextFrame();
        // An ASSERT, because the next lines read the first touch and would reach past the end of
        // an empty list.
        ASSERT_EQ(input.Touches().size(), 1u);
        EXPECT_EQ(input.Touches()[0].phase, phase) << x;
        EXPECT_EQ(input.Touches()[0].position.x, x);
        EXPECT_EQ(input.PointerPosition().x, x);
    }
}

// On a screen of 10 to 5 centimetres.
TEST(Input, SetsAFingerAsideThatOnlyHoldsTheDevice) {
    const Screen screen{.width = 1000, .height = 500, .density = 254};
    // At 254 dots to an inch a centimetre has 100 pixels, so the edge lies 0.6 centimetres from
    // the left border and the middle 5 from either side.
    const Vector2 edge{60, 250}, middle{500, 250};
    struct Case {
        Vector2 from, to;
        // Seconds between the finger's coming down and its next report.
        double rests;
        bool isSetAside;
        const char* why;
    };
    // A finger is set aside when it came down near the border, rested long enough and hardly
    // moved. A way of (30, 20) is about 36 pixels, or 0.36 centimetres, and still counts as rest;
    // 70 pixels do not. 1.6 seconds are enough, 1 is not.
    const Case cases[] = {
        {edge, edge, 1.6, true, "a thumb on the edge"},
        {edge, edge + Vector2(30, 20), 1.6, true, "it rolls a little"},
        {edge, edge, 1, false, "two thumbs that turn the house may come one after the other"},
        {middle, middle, 1.6, false, "nobody holds a phone there"},
        {edge, edge + Vector2(70, 0), 1.6, false, "it moves"},
        {middle, edge, 1.6, false, "it has just come there"},
    };
    for (const auto& [from, to, rests, isSetAside, why] : cases) {
        Input input;
        const auto frame = [&] { input.NextFrame(screen); };
        input.Press(1, from);
        frame();
        Time::Advance(rests);
        input.Move(1, to);
        frame();
        // The second finger shows what became of the first: with the first set aside one touch is
        // left and the pointer is at the middle, otherwise there are two and the pointer stays
        // with the first finger.
        input.Press(2, middle);
        frame();
        EXPECT_EQ(input.Touches().size(), isSetAside ? 1u : 2u) << why;
        EXPECT_EQ(input.PointerPosition(), isSetAside ? middle : to) << why;
        if (!isSetAside) continue;
        input.Lift(2, middle);
        frame();
        // Neither the move nor the lift of a finger set aside may show, and the pointer stays
        // where the second finger left it.
        input.Move(1, {300, 300});
        input.Lift(1, {300, 300});
        frame();
        EXPECT_TRUE(input.Touches().empty()) << "nor does it come back: " << why;
        EXPECT_EQ(input.PointerPosition(), middle) << why;
        input.Press(1, edge);
        frame();
        EXPECT_EQ(input.Touches().size(), 1u) << "until it comes down anew: " << why;
    }
}

// The system never reports what happens over other programs.
TEST(Input, LosesAMouseThatWasLetGoElsewhere) {
    Input input;
    for (const int64_t button : {Input::mouse, Input::rightMouse}) {
        // A reference, taken before the press and read after later frames, so that it shows the
        // list as it is by then.
        const std::vector<Touch>& held = button == Input::mouse ? input.Touches() : input.RightMouse();
        input.Press(button, {10, 20});
        input.NextFrame();
        // A lift in the same frame goes before the loss, so the touch ends properly. In the second
        // half nothing but the loss comes, and the touch vanishes without an Ended.
        input.Lift(button, {10, 20});
        input.Lose(button);
        input.NextFrame();
        ASSERT_EQ(held.size(), 1u) << "it was reported after all";
        EXPECT_EQ(held[0].phase, Touch::Phase::Ended);
        input.Press(button, {10, 20});
        input.NextFrame();
        input.Lose(button);
        input.NextFrame();
        EXPECT_TRUE(held.empty());
    }
}

TEST(Input, TakesWhatTheSystemReports) {
    Input input;
    Screen screen{.width = 1000, .height = 500};
    const auto report = [&](Uint32 type, auto fill) {
        SDL_Event event{};
        event.type = type;
        fill(event);
        input.Take(event, screen);
    };
    // SDL gives a finger's place as fractions from the upper left corner, Input in pixels from the
    // lower left: 0.25 * 1000 = 250 and (1 - 0.2) * 500 = 400.
    report(SDL_FINGERDOWN, [](SDL_Event& event) { event.tfinger.x = 0.25f, event.tfinger.y = 0.2f; });
    // The system reports the same finger as a mouse, too.
    report(SDL_MOUSEBUTTONDOWN, [](SDL_Event& event) {
        event.button.which = SDL_TOUCH_MOUSEID;
        event.button.button = SDL_BUTTON_LEFT;
    });
    report(SDL_KEYDOWN, [](SDL_Event& event) { event.key.keysym.sym = SDLK_ESCAPE; });
    report(SDL_KEYDOWN, [](SDL_Event& event) {
        event.key.keysym.sym = SDLK_LEFT;
        event.key.keysym.mod = KMOD_LSHIFT;
    });
    input.NextFrame();
    // A second touch here would be the mouse that SDL makes up for the finger.
    ASSERT_EQ(input.Touches().size(), 1u);
    EXPECT_EQ(input.Touches()[0].position, Vector2(250, 400));
    EXPECT_TRUE(input.BackPressed());
    // Escape goes to BackPressed and not into Typed, so the arrow is the one keystroke.
    ASSERT_EQ(input.Typed().size(), 1u);
    EXPECT_EQ(input.Typed()[0].key, Key::Left);
    EXPECT_TRUE(input.Typed()[0].selecting);
    // Going back lasts for a single frame.
    input.NextFrame();
    EXPECT_FALSE(input.BackPressed());
}

TEST(Input, KnowsTheKeysThatEditOnEveryKeyboard) {
    struct Case {
        // What the layout writes with the key, while the scancode tells where the key lies on the
        // board.
        SDL_Keycode letter;
        SDL_Scancode place;
        std::optional<Key> key;
    };
    // A Latin letter or a sign decides by itself, even if its key lies where another layout has X
    // or V. Letters of the other four scripts can't name a command, so there the place decides,
    // and a place such as E stands for none.
    const Case cases[] = {
        {SDLK_c, SDL_SCANCODE_C, Key::Copy},
        // French: the letter counts, wherever it lies.
        {SDLK_a, SDL_SCANCODE_Q, Key::SelectAll},
        {SDLK_q, SDL_SCANCODE_A, std::nullopt},
        {0xF6, SDL_SCANCODE_X, std::nullopt},  // Turkish, F
        {SDLK_PERIOD, SDL_SCANCODE_V, std::nullopt},
        // Russian, Greek, Hebrew and Arabic
        {0x444, SDL_SCANCODE_A, Key::SelectAll},
        {0x3C8, SDL_SCANCODE_C, Key::Copy},
        {0x5E1, SDL_SCANCODE_X, Key::Cut},
        {0x631, SDL_SCANCODE_V, Key::Paste},
        {0x443, SDL_SCANCODE_E, std::nullopt},
    };
    for (const Case& tried : cases) {
        Input input;
        SDL_Event event{};
        event.type = SDL_KEYDOWN;
        event.key.keysym = {.scancode = tried.place, .sym = tried.letter, .mod = KMOD_LCTRL};
        // A key has no place on the screen, so an empty Screen will do.
        input.Take(event, {});
        input.NextFrame();
        const std::vector<Keystroke>& typed = input.Typed();
        EXPECT_EQ(typed.empty() ? std::nullopt : std::optional(typed[0].key), tried.key) << tried.letter;
    }
}

}  // namespace engine
