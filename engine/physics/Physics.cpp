/*
 * Asks the colliders in turn, leaving out those on other layers and those whose object is going.
 */
#include "engine/physics/Physics.h"

#include <algorithm>

#include "engine/core/PerRun.h"

namespace engine {

// Colliders enter and leave this list themselves in OnEnabled and OnDisabled.
std::vector<Collider*>& Physics::Colliders() {
    static PerRun<std::vector<Collider*>> colliders;
    return *colliders;
}

std::optional<RayHit> Physics::RayCast(const Ray& ray, float length, LayerMask layers) {
    std::optional<RayHit> nearest;
    for (Collider* collider : Colliders()) {
        if (!layers.Has(collider->GetLayer()) || collider->Object().Going()) continue;
        const std::optional<float> distance = collider->Hit(ray, length);
        // At equal distance the first one found stays.
        if (!distance || (nearest && *distance >= nearest->distance)) continue;
        nearest = {collider, *distance, ray.At(*distance)};
        // Shortens the ray, so that what lies behind this hit is turned down early.
        length = *distance;
    }
    return nearest;
}

std::vector<RayHit> Physics::RayCastAll(const Ray& ray, float length, LayerMask layers) {
    // A ball of radius 0 is a ray.
    return SphereCastAll(ray, 0, length, layers);
}

std::vector<RayHit> Physics::SphereCastAll(const Ray& ray, float radius, float length, LayerMask layers) {
    std::vector<RayHit> hits;
    for (Collider* collider : Colliders()) {
        if (!layers.Has(collider->GetLayer()) || collider->Object().Going()) continue;
        const Solid& shape = collider->Shape();
        if (const std::optional<float> distance = shape.Meets(ray, length, radius))
            hits.push_back({collider, *distance, shape.ClosestPoint(ray.At(*distance))});
    }
    // Stable, so equal distances keep the order of Colliders.
    std::ranges::stable_sort(hits, {}, &RayHit::distance);
    return hits;
}

}  // namespace engine
