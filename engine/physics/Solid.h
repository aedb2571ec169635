#pragma once
// The room that a collider takes up in the world: a box, or a ball, which is a point with a radius.

#include <optional>

#include "engine/draw/stage/Bounds.h"
#include "engine/physics/Ray.h"

namespace engine {

struct Solid {
    Vector3 center{0, 0, 0};
    glm::mat3 turn{1};      // its axes
    Vector3 half{0, 0, 0};  // half the size of the box
    float radius = 0;       // of the ball

    // How far it reaches from its centre at most.
    float Reach() const { return glm::length(half) + radius; }
    // The upright box around it.
    Bounds Around() const;
    // The point in it that is nearest to another.
    Vector3 ClosestPoint(const Vector3& to) const;
    // How far a ball comes along a ray until it touches this, 0 if it does so at the start; nothing when it comes past.
    // A ball without size is the ray alone.
    std::optional<float> Meets(const Ray& ray, float length, float ballRadius = 0) const;
    // Whether some part lies in both. Things side by side that only touch each other have none.
    bool Overlaps(const Solid& other) const;

private:
    Vector3 ClosestPointOfBox(const Vector3& to) const;
    // Whether the shadows of two boxes on a line lie apart.
    bool IsApart(const Solid& other, const Vector3& line) const;
};

}  // namespace engine
