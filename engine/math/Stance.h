#pragma once

#include "engine/math/Vector.h"

namespace engine {

// Where something stands in the world, and how it is turned.
struct Stance {
    Vector3 position{0, 0, 0};
    Quaternion rotation{1, 0, 0, 0};

    float Yaw() const { return ToEuler(rotation).y; }
};

}  // namespace engine
