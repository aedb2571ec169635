#pragma once
// From where a stage is seen. It looks along its own z axis, with its y axis up.

#include "engine/math/Vector.h"

namespace engine {

struct View {
    Vector3 place{};
    Quaternion turn{1, 0, 0, 0};
    float fieldOfView = 30;  // from the lower to the upper edge, in degrees
    float nearest = 1, farthest = 1000;

    bool operator==(const View&) const = default;

    // From the world to the screen, whose corners are at -1 and 1.
    Matrix ToScreen(float widthByHeight) const;

    // Where a place on the screen lies in the world, one unit in front of the viewer.
    Vector3 OneUnitBehind(const Vector2& onScreen, float widthByHeight) const;

    // How large a thing at a distance of one unit must be to fill the screen from top to bottom.
    float Height() const { return 2 * std::tan(glm::radians(fieldOfView) / 2); }
};

}  // namespace engine
