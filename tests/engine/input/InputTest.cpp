#include "engine/input/Input.h"

#include <SDL.h>
#include <gtest/gtest.h>

namespace engine {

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
        ASSERT_EQ(input.Touches().size(), 1u);
        EXPECT_EQ(input.Touches()[0].phase, phase) << x;
        EXPECT_EQ(input.Touches()[0].position.x, x);
        EXPECT_EQ(input.PointerPosition().x, x);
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
    ASSERT_EQ(input.Touches().size(), 1u);
    EXPECT_EQ(input.Touches()[0].position, Vector2(250, 400));
    EXPECT_TRUE(input.BackPressed());
    ASSERT_EQ(input.Typed().size(), 1u);
    EXPECT_EQ(input.Typed()[0].key, Key::Left);
    EXPECT_TRUE(input.Typed()[0].selecting);
    input.NextFrame();
    EXPECT_FALSE(input.BackPressed());
}

TEST(Input, KnowsTheKeysThatEditOnEveryKeyboard) {
    struct Case {
        SDL_Keycode letter;
        SDL_Scancode place;
        std::optional<Key> key;
    };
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
        input.Take(event, {});
        input.NextFrame();
        const std::vector<Keystroke>& typed = input.Typed();
        EXPECT_EQ(typed.empty() ? std::nullopt : std::optional(typed[0].key), tried.key) << tried.letter;
    }
}

}  // namespace engine
