#pragma once
// From where a stage is seen. It looks along its own z axis, with its y axis up.

#include "engine/math/Vector.h"

namespace engine {

struct View {
    Vector3 place{};
    Quaternion turn{1, 0, 0, 0};
    float fieldOfView = 30;  // from the lower to the upper edge, in degrees
    float nearest = 1, farthest = 1000;

    // From the world to the screen, whose corners are at -1 and 1.
    Matrix ToScreen(float widthByHeight) const;
};

}  // namespace engine
