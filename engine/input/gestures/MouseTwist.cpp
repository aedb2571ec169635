#include "engine/input/gestures/MouseTwist.h"

#include <SDL.h>

#include <algorithm>

#include "engine/input/Input.h"

namespace engine {

namespace {

constexpr int64_t twistingFingers[] = {-2, -3};

// Where one of the fingers is, after so many pixels to the side: four of them are a degree.
Vector2 FingerPlace(const Vector2& middle, float moved, int64_t finger) {
    const float angle = glm::radians(moved / 4);
    const Vector2 arm = 100.f * Vector2(std::cos(angle), std::sin(angle));
    return finger == twistingFingers[0] ? middle + arm : middle - arm;
}

}  // namespace

int64_t MouseTwist::FingerBehind(int64_t finger) {
    return std::ranges::count(twistingFingers, finger) ? Input::mouse : finger;
}

void MouseTwist::Replace(std::vector<Touch>& touches) {
    const auto mouse = std::ranges::find(touches, Input::mouse, &Touch::finger);
    if (mouse == touches.end()) {
        twisting = false;
        return;
    }
    const Touch at = *mouse;
    if (at.phase == Touch::Phase::Began) {
        twisting = SDL_GetModState() & (KMOD_SHIFT | KMOD_CTRL | KMOD_ALT | KMOD_GUI);
        start = at.position;
        moved = 0;
    }
    if (!twisting) return;
    touches.erase(mouse);
    const float before = std::exchange(moved, moved + at.moved.x);
    for (const int64_t finger : twistingFingers) {
        const Vector2 place = FingerPlace(start, moved, finger);
        touches.push_back({finger, at.phase, place, place - FingerPlace(start, before, finger)});
    }
}

}  // namespace engine
