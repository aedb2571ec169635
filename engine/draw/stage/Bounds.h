#pragma once
// An upright box in the world.

#include "engine/math/Vector.h"

namespace engine {

struct Bounds {
    Vector3 low{1e9f}, high{-1e9f};  // until something is included, nothing lies in it

    void Include(const Vector3& place, float around = 0) {
        low = glm::min(low, place - around);
        high = glm::max(high, place + around);
    }

    // One of its eight corners.
    Vector3 Corner(int number) const {
        return {number & 1 ? high.x : low.x, number & 2 ? high.y : low.y, number & 4 ? high.z : low.z};
    }

    bool IsWithin(float distance, const Bounds& other) const {
        return glm::all(glm::lessThan(low - distance, other.high)) &&
               glm::all(glm::greaterThan(high + distance, other.low));
    }

    // How far a place lies outside.
    float DistanceTo(const Vector3& place) const {
        return glm::length(glm::max(glm::max(low - place, place - high), Vector3(0)));
    }
};

}  // namespace engine
