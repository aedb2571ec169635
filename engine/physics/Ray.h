#pragma once
// A straight line from a point into one direction.

#include <optional>

#include "engine/math/Vector.h"

namespace engine {

struct Ray {
    Vector3 start;
    Vector3 direction;  // of the length 1

    Ray(const Vector3& start, const Vector3& direction) : start(start), direction(glm::normalize(direction)) {}

    Vector3 At(float distance) const { return start + direction * distance; }

    // How far away it meets a plane, given by a point on it and the direction that stands upright on it; nothing when
    // it never does.
    std::optional<float> MeetsPlane(const Vector3& point, const Vector3& upright) const {
        const float towards = glm::dot(direction, upright);
        const float distance = glm::dot(point - start, upright) / towards;
        if (towards == 0 || distance < 0) return std::nullopt;
        return distance;
    }
};

}  // namespace engine
