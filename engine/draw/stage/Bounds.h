#pragma once
// An upright box in the world.

#include <algorithm>
#include <array>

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

    // Whether it lies wholly beyond one edge of a picture that reaches from -1 to 1, or is that many times larger.
    bool IsOutside(const Matrix& toPicture, float larger = 1) const {
        std::array<int, 5> beyond{};
        for (int corner = 0; corner < 8; corner++) {
            const Vector4 at = toPicture * Vector4(Corner(corner), 1);
            const float edge = at.w * larger;
            beyond[0] += at.x > edge;
            beyond[1] += at.x < -edge;
            beyond[2] += at.y > edge;
            beyond[3] += at.y < -edge;
            beyond[4] += at.w < 0;
        }
        return *std::max_element(beyond.begin(), beyond.end()) == 8;
    }

    // How far a place lies outside.
    float DistanceTo(const Vector3& place) const {
        return glm::length(glm::max(glm::max(low - place, place - high), Vector3(0)));
    }
};

}  // namespace engine
