/*
 * Collects the furniture under a finger by sending rays at the models, then at the footprint on
 * the floor, and sorts the hits by distance. Under keeps the last list and calls FindUnder only
 * when finger, view or frame no longer match. FindUnder makes one set of rays and tests each piece
 * with it; hits on colliders are gathered along the way, but returned only if no model or floor
 * was met.
 */
#include "game/house/camera/SeenFurniture.h"

#include <algorithm>
#include <numbers>

#include "engine/core/Time.h"
#include "engine/physics/Physics.h"
#include "engine/staging/ModelView.h"
#include "engine/staging/ScreenPoints.h"
#include "game/app/util/Names.h"
#include "game/house/camera/SeenCats.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/placement/Footprint.h"

namespace game {

using namespace engine;

namespace {

constexpr float besidePole = 1 / 3.f;  // of a finger
constexpr float asFarAsSeen = 1000;
constexpr size_t placesOfFinger = 24;

// Through the middle of a finger, then through places around it, the nearest first. As many follow that pass further
// out by the room beside a pole.
std::vector<Vector3> RaysOf(const Vector2& finger, const Camera& camera) {
    const float room = besidePole * SeenCats::FingerOnScreen();
    // The first half holds the places of the finger, the second their partners: ray i belongs with
    // ray placesOfFinger + i, which DistanceToModel relies on.
    std::vector<Vector3> rays(2 * placesOfFinger);
    for (size_t i = 0; i < placesOfFinger; ++i) {
        // As seeds lie in a sunflower, so that a pole in any direction meets some.
        const float number = static_cast<float>(i), angle = number * std::numbers::pi_v<float> * (3 - std::sqrt(5.f));
        // The root spreads the places evenly over the disc. Number 0 is the exact middle, and
        // number 6 of 24 lies at half the room, since the root of 0.25 is 0.5.
        const float away = room * std::sqrt(number / placesOfFinger);
        const Vector2 way(std::cos(angle), std::sin(angle));
        rays[i] = RayThrough(camera, finger + way * away).direction;
        rays[placesOfFinger + i] = RayThrough(camera, finger + way * (away + room)).direction;
    }
    return rays;
}

std::optional<float> DistanceToModel(const FurnitureItem& piece, const Vector3& eye, const std::vector<Vector3>& rays) {
    std::vector<float> ways(rays.size(), asFarAsSeen);
    // The seat of some pieces is a model of its own, since it moves.
    for (const ModelView* part : piece.PulseAnchor()->GetAllInChildren<ModelView>()) part->Shorten(eye, rays, ways);
    for (size_t i = 0; i < placesOfFinger; ++i) {
        // The start value marks a ray that met nothing, so it is compared exactly.
        if (ways[i] == asFarAsSeen) continue;
        const bool isThin = ways[placesOfFinger + i] == asFarAsSeen;
        // The first ray that hits decides. The middle one counts for any shape, one beside it only
        // if its partner further out misses. If the partner hits, too, the thing is wide and the
        // finger is merely next to it.
        return i == 0 || isThin ? std::optional(ways[i]) : std::nullopt;
    }
    return std::nullopt;
}

std::optional<float> DistanceToFloor(const FurnitureItem& piece, const Ray& ray) {
    const std::optional<float> way = ray.MeetsPlane(piece.Object().Position(), {0, 1, 0});
    if (!way) return std::nullopt;
    const Vector3 place = ray.At(*way);
    const Vector2 onFloor(place.x, place.z);
    // The same point serves as both corners, so the footprint is asked about a single spot.
    return Footprint::Of(piece).Holds({onFloor, onFloor}) ? way : std::nullopt;
}

std::vector<SeenFurniture::Touched> FindUnder(const Vector2& finger, const Camera& camera) {
    const std::vector<Vector3> rays = RaysOf(finger, camera);
    const Ray middle = RayThrough(camera, finger);
    const Layer furniture(Utils::LayerMasks::FloatCollider);
    std::vector<SeenFurniture::Touched> seen, boxes;
    for (Collider* box : Physics::Colliders()) {
        FurnitureItem* piece = box->GetLayer() == furniture ? box->Object().GetInParents<FurnitureItem>() : nullptr;
        if (!piece || piece->Object().Going()) continue;
        if (const auto distance = box->Hit(middle)) boxes.push_back({piece, *distance});
        std::optional<float> distance = DistanceToModel(*piece, middle.start, rays);
        if (!distance) distance = DistanceToFloor(*piece, middle);
        if (distance) seen.push_back({piece, *distance});
    }
    std::vector<SeenFurniture::Touched>& all = seen.empty() ? boxes : seen;
    std::ranges::stable_sort(all, {}, &SeenFurniture::Touched::distance);
    return all;
}

}  // namespace

const std::vector<SeenFurniture::Touched>& SeenFurniture::Under(const Vector2& finger, const Camera& camera) {
    const View view = camera.SeenFrom();
    // A second call in the same or the next frame may reuse the list. After a look in frame 10,
    // one in 11 does, but one in 12 without 11 searches again, as the furniture may have changed
    // meanwhile.
    const bool rests = finger == lastFinger && view == lastView && Time::Frame() <= lastFrame + 1;
    lastFinger = finger;
    lastView = view;
    lastFrame = Time::Frame();
    if (!rests) touched = FindUnder(finger, camera);
    return touched;
}

}  // namespace game
