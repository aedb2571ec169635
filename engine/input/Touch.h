#pragma once
// One finger on the screen in this frame. The mouse with its button held is a finger, too.

#include <cstdint>

#include "engine/math/Vector.h"

namespace engine {

struct Touch {
    enum class Phase { Began, Held, Ended };

    int64_t finger = 0;  // the same as long as it stays on the screen
    Phase phase = Phase::Began;
    Vector2 position{0, 0};  // in pixels, from the lower left corner
    Vector2 moved{0, 0};     // since the last frame
    Vector2 restsAt{0, 0};   // around this place it has lain still
    double restsSince = 0;   // in real time
};

}  // namespace engine
