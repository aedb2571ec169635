#pragma once
// Finds what rays and rolling balls hit, among all colliders that are on. What the way starts in is hit at distance 0.

#include <optional>
#include <vector>

#include "engine/physics/Collider.h"

namespace engine {

struct RayHit {
    Collider* collider;
    float distance;
    Vector3 point;  // of the collider, where it was hit
};

class Physics {
public:
    // The nearest hit; nothing when there is none.
    static std::optional<RayHit> RayCast(const Ray& ray, float length = 1000, LayerMask layers = {});
    // All hits, the nearest first.
    static std::vector<RayHit> RayCastAll(const Ray& ray, float length = 1000, LayerMask layers = {});
    // All that a ball of some radius touches on its way, the nearest first.
    static std::vector<RayHit> SphereCastAll(const Ray& ray, float radius, float length = 1000, LayerMask layers = {});

    // All that are on.
    static std::vector<Collider*>& Colliders();
};

}  // namespace engine
