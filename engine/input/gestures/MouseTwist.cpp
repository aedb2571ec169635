/*
 * Replaces a dragged mouse by two fingers on opposite sides of the place where it was pressed.
 * Whether it twists is decided at the press and kept until another press or until no button is
 * held.
 */
#include "engine/input/gestures/MouseTwist.h"

#include <SDL.h>

#include <algorithm>

#include "engine/input/Input.h"

namespace engine {

namespace {

constexpr int64_t twistingFingers[] = {-3, -4};

// Where one of the fingers is, after so many pixels to the side: four of them are a degree.
Vector2 FingerPlace(const Vector2& middle, float moved, int64_t finger) {
    const float angle = glm::radians(moved / 4);
    // The fingers are 100 pixels from the middle. A drag of 40 pixels to the right turns them by
    // 10 degrees, counterclockwise as y grows upwards.
    const Vector2 arm = 100.f * Vector2(std::cos(angle), std::sin(angle));
    return finger == twistingFingers[0] ? middle + arm : middle - arm;
}

}  // namespace

int64_t MouseTwist::FingerBehind(int64_t finger) const {
    return std::ranges::count(twistingFingers, finger) ? mouse : finger;
}

void MouseTwist::Replace(std::vector<Touch>& touches) {
    auto held = std::ranges::find(touches, Input::rightMouse, &Touch::finger);
    const bool isRight = held != touches.end();
    if (!isRight) held = std::ranges::find(touches, Input::mouse, &Touch::finger);
    if (held == touches.end()) {
        twisting = false;
        return;
    }
    const Touch at = *held;
    // Also starts anew when the other button takes over in the middle of a drag, as the right one
    // goes first.
    if (at.phase == Touch::Phase::Began || at.finger != mouse) {
        const bool hasKey = SDL_GetModState() & (KMOD_SHIFT | KMOD_CTRL | KMOD_ALT | KMOD_GUI);
        twisting = isRight || (hasKey && at.phase == Touch::Phase::Began);
        mouse = at.finger;
        start = at.position;
        moved = 0;
    }
    if (!twisting) return;
    // The list changes from here on, which is why the touch was copied before.
    touches.erase(held);
    const float before = std::exchange(moved, moved + at.moved.x);
    for (const int64_t finger : twistingFingers) {
        const Vector2 place = FingerPlace(start, moved, finger);
        touches.push_back({finger, at.phase, place, place - FingerPlace(start, before, finger)});
    }
}

}  // namespace engine
