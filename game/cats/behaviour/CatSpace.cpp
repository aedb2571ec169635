/*
 * Finds places for a cat among the others of its room. The constructor notes once which places
 * those take, and later questions are measured against that list, so an instance that is kept
 * grows stale. FreePlaceNear searches in widening rings round a wish, FreePlace first picks a wish
 * far from others, and FreePlaceOnFreeWay compares several such results by how close others come
 * on the way.
 */
#include "game/cats/behaviour/CatSpace.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <optional>

#include "engine/math/Rounding.h"
#include "engine/navigation/NavAgent.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"

namespace game {

using namespace engine;

CatSpace::CatSpace(const RuredController& cat) : cat(cat) {
    // Without a room the list stays empty, and no place counts as taken.
    if (!cat.Room()) return;
    for (RuredController* other : cat.Room()->RoomKitties()->KittiesInRoom())
        if (other != &cat) others.push_back({other, other->TakenPlaces()});
}

bool CatSpace::Other::IsWithin(float distance, const Vector3& place) const {
    return std::ranges::any_of(places, [&](const Vector3& taken) {
        // Height is left out: a cat on a shelf also takes the floor right below it.
        return glm::distance(Vector2(taken.x, taken.z), Vector2(place.x, place.z)) < distance;
    });
}

bool CatSpace::IsTaken(const Vector3& place, float apart) const {
    return std::ranges::any_of(others, [&](const Other& other) { return other.IsWithin(apart, place); });
}

std::vector<RuredController*> CatSpace::OthersAt(const Vector3& place) const {
    std::vector<RuredController*> there;
    for (const Other& other : others)
        if (other.IsWithin(bodyWidth, place)) there.push_back(other.cat);
    return there;
}

// Two kinds of cats refuse: one with a NonFurnitureInteractions whose places are within a body's
// width, and one that still has to get down and is less than 0.5 away, here with height counted.
bool CatSpace::MayTake(const Vector3& place) const {
    constexpr float same = 0.5f;
    return std::ranges::none_of(others, [&](const Other& other) {
        const bool stays = other.cat->NonFurnitureInteractions() && other.IsWithin(bodyWidth, place);
        return stays ||
               (other.cat->Body().HasToGetDown() && glm::distance(other.cat->Object().Position(), place) < same);
    });
}

// --- Looking for a place

bool CatSpace::IsComfortable(const Vector3& place) const {
    constexpr float toWall = 1, fromHeadToMiddle = 0.35f;
    if (IsTaken(place, bodyLength) || !IsOpenFloor(place, fromHeadToMiddle, AreaMask())) return false;
    const RoomManager* room = cat.Room();
    if (!room || room->IsOutsideRoom()) return true;
    const Bounds floor = room->GetBounds(true);
    // The smaller distance to the two walls on each axis. On a floor from 0 to 6 by 0 to 4, the
    // place (2, 3.2) gives (2, 0.8), and 0.8 is too near to a wall.
    const Vector2 inside = glm::min(Vector2(place.x - floor.low.x, place.z - floor.low.z),
                                    Vector2(floor.high.x - place.x, floor.high.z - place.z));
    return std::min(inside.x, inside.y) >= toWall;
}

Vector3 CatSpace::FreePlaceNear(const Vector3& wanted) const {
    constexpr float farthest = 5, step = 0.4f;
    const int mask = AreaMask();
    const Vector3 nearest = SampleNavigation(wanted, 3, mask).value_or(wanted);
    if (IsComfortable(nearest)) return nearest;
    // In a full room, it is where the others are furthest. A few steps must be worth it.
    constexpr float worthIt = 0.2f;
    Vector3 free = nearest;
    // Starting from at least 0.75, a substitute needs a space of 0.95, a body's width. Once one
    // with 1.0 is taken, the next needs 1.2, so the search doesn't send the cat further for a
    // trifle.
    float most = std::max(SpaceAround(nearest), bodyWidth - worthIt);
    for (float away = step; away < farthest; away += step) {
        // Keeps neighbours on a ring no more than a step apart: 7 places at 0.4, 13 at 0.8. Rings
        // grow outwards, so the first comfortable place found is about the nearest.
        const int places = CeilToInt(2 * glm::pi<float>() * away / step);
        for (int i = 0; i < places; ++i) {
            const float yaw = 360 * static_cast<float>(i) / static_cast<float>(places);
            const Vector3 beside = nearest + FromEuler({0, yaw, 0}) * Vector3(0, 0, away);
            const auto place = SampleNavigation(beside, step / 4, mask);
            if (!place || !IsFree(*place)) continue;
            if (IsComfortable(*place)) return *place;
            // Space beyond a body's length counts for nothing, or distant places would win over
            // near ones that are good enough.
            const float space = std::min(SpaceAround(*place), bodyLength);
            if (space < most + worthIt) continue;
            free = *place;
            most = space;
        }
    }
    return free;
}

int CatSpace::AreaMask() const {
    // Without an agent, -1 sets all bits and so allows every area.
    return cat.NavMeshAgent() ? cat.NavMeshAgent()->areaMask : -1;
}

float CatSpace::SpaceAround(const Vector3& place) const {
    // Stays at the largest float when there are no others, which reads as unlimited space.
    float space = std::numeric_limits<float>::max();
    for (const Other& other : others)
        for (const Vector3& taken : other.places) space = std::min(space, glm::distance(taken, place));
    return space;
}

// Among many, it is the place that was drawn, or as far beyond it as a third or two of the room.
Vector3 CatSpace::FreePlace() const {
    constexpr size_t many = 5;
    constexpr float toWall = 1.2f;
    // The cat must have a room here, and so must callers of FreePlaceOnFreeWay.
    const RoomManager& room = *cat.Room();
    const Vector3 any = room.GetRandomLocation();
    if (room.RoomKitties()->KittiesInRoom().size() < many) return FreePlaceNear(any);
    const Bounds floor = room.GetBounds(true);
    const Vector3 corner = floor.low + toWall, size = floor.high - toWall - corner;
    Vector3 best = any;
    for (const float x : {0.f, size.x / 3, size.x * 2 / 3})
        for (const float z : {0.f, size.z / 3, size.z * 2 / 3}) {
            // Shifts beyond the far edge wrap round to the near one. With the corner at 0, a size
            // of 6 and 5 drawn, x becomes 5, 1 and 3, so the nine places spread over the room.
            const Vector3 place(corner.x + std::fmod(any.x + x - corner.x, size.x), any.y,
                                corner.z + std::fmod(any.z + z - corner.z, size.z));
            if (SpaceAround(place) > SpaceAround(best)) best = place;
        }
    return FreePlaceNear(best);
}

// --- On the way

Vector3 CatSpace::FreePlaceOnFreeWay() const {
    constexpr int attempts = 6;
    Vector3 best = FreePlace();
    float most = SpaceOnWay(best);
    // Each FreePlace starts from a new random location, so asking again can help. It stops as soon
    // as a way leaves a body's width, and otherwise keeps the best of six.
    for (int attempt = 1; attempt < attempts && most < bodyWidth; ++attempt) {
        const Vector3 place = FreePlace();
        const float space = SpaceOnWay(place);
        if (space <= most) continue;
        best = place;
        most = space;
    }
    return best;
}

float CatSpace::SpaceOnWay(const Vector3& to) const {
    constexpr float step = 0.3f;
    const auto after = [](float far, const Vector3& from, const Vector3& goal) {
        const float way = glm::distance(from, goal);
        // Who has arrived stays at the goal instead of walking past it.
        return far < way ? glm::mix(from, goal, far / way) : goal;
    };
    const Vector3 from = cat.Object().Position();
    const float way = glm::distance(from, to);
    float space = std::numeric_limits<float>::max();
    // Compares where all would be after equal distances, as if they walked equally fast. A way no
    // longer than one step isn't checked and counts as free.
    for (float gone = step; gone < way; gone += step)
        for (const Other& other : others) {
            if (other.places.empty()) continue;
            // Of several places that another cat takes, the first is used as its goal.
            const Vector3 place = after(gone, other.cat->Object().Position(), other.places.front());
            space = std::min(space, glm::distance(after(gone, from, to), place));
        }
    return space;
}

}  // namespace game
