// Where a cat finds room among the others.

#include "engine/math/Rounding.h"
#include "engine/navigation/NavAgent.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/furniture/FurnitureItem.h"

namespace game {

using namespace engine;

std::vector<Vector3> RuredController::TakenPlaces() const {
    // In the hand it takes up nothing until FallTo() gives it a goal; from then on the landing
    // place is its own.
    if (now.action == CurrentActions::Dragging && !now.goal) return {};
    // Both the place of play and the one where it gets on, so that nobody settles in front of the
    // furniture in use.
    if (currentProp && now.action != CurrentActions::Dragging)
        return {currentProp->AnimationOffsetAnchor().position, currentProp->EntryPosition().position};
    return {now.goal.value_or(Object().Position())};
}

// Measures on the plane only: a cat up on a sofa also counts for the floor below it. The list is a
// copy, so erasing from it leaves the room's own list alone.
std::vector<RuredController*> RuredController::OthersAt(const Vector3& place, float apart) const {
    const auto near = [&](const Vector3& taken) {
        return glm::distance(Vector2(taken.x, taken.z), Vector2(place.x, place.z)) < apart;
    };
    if (!room) return {};
    std::vector<RuredController*> cats = room->RoomKitties()->KittiesInRoom();
    std::erase_if(cats, [&](const RuredController* cat) {
        return cat == this || std::ranges::none_of(cat->TakenPlaces(), near);
    });
    return cats;
}

bool RuredController::MayTake(const Vector3& place) const {
    // Cats that merely rest or play don't stand in the way here; one in the hand or in a scene
    // does.
    if (!std::ranges::none_of(OthersAt(place), &RuredController::NonFurnitureInteractions)) return false;
    constexpr float same = 0.5f;
    const std::vector<RuredController*> cats =
        room ? room->RoomKitties()->KittiesInRoom() : std::vector<RuredController*>();
    // Here the real position counts, height included: a cat up on something blocks what is within
    // 0.5 of it, but not the floor far below.
    return std::ranges::none_of(cats, [&](const RuredController* cat) {
        return cat != this && cat->now.wayDown && glm::distance(cat->Object().Position(), place) < same;
    });
}

bool RuredController::IsComfortable(const Vector3& place) const {
    constexpr float toNextCat = 1.4f, toWall = 1;
    if (!OthersAt(place, toNextCat).empty()) return false;
    if (!room || room->IsOutsideRoom()) return true;
    const Bounds floor = room->GetBounds(true);
    // The distance to the nearer wall along each axis. On a floor from 0 to 6 and 0 to 4, the
    // place (5, 2) gives (1, 2) and just passes; (5.5, 2) gives 0.5 and fails.
    const Vector2 inside = glm::min(Vector2(place.x - floor.low.x, place.z - floor.low.z),
                                    Vector2(floor.high.x - place.x, floor.high.z - place.z));
    return std::min(inside.x, inside.y) >= toWall;
}

Vector3 RuredController::FreePlaceNear(const Vector3& wanted) const {
    constexpr float farthest = 5, step = 0.4f;
    const int mask = navMeshAgent ? navMeshAgent->areaMask : -1;
    const Vector3 nearest = SampleNavigation(wanted, 3, mask).value_or(wanted);
    if (IsComfortable(nearest)) return nearest;
    std::optional<Vector3> free;
    if (IsFree(nearest)) free = nearest;
    // Searches rings from the inside out, with places about one step apart: 7 on the first, 13 on
    // the second. The first comfortable place wins, then the first free one. With neither, the
    // result is `nearest`, which may be taken.
    for (float away = step; away < farthest; away += step) {
        const int places = CeilToInt(2 * glm::pi<float>() * away / step);
        for (int i = 0; i < places; ++i) {
            const float yaw = 360 * static_cast<float>(i) / static_cast<float>(places);
            const Vector3 beside = nearest + FromEuler({0, yaw, 0}) * Vector3(0, 0, away);
            const auto place = SampleNavigation(beside, step / 4, mask);
            if (!place || !IsFree(*place)) continue;
            if (IsComfortable(*place)) return *place;
            if (!free) free = place;
        }
    }
    return free.value_or(nearest);
}

float RuredController::SpaceAround(const Vector3& place) const {
    // Stays at this maximum when no other cat takes up a place. Needs a room.
    float space = std::numeric_limits<float>::max();
    for (const RuredController* cat : room->RoomKitties()->KittiesInRoom())
        for (const Vector3& taken : cat == this ? std::vector<Vector3>() : cat->TakenPlaces())
            space = std::min(space, glm::distance(taken, place));
    return space;
}

// Any place in the room. Where many live, it goes where fewest are: to that place, or as far beyond it as a third or two
// of the room.
Vector3 RuredController::FreePlace() const {
    constexpr size_t many = 5;
    constexpr float toWall = 1.2f;
    const Vector3 any = room->GetRandomLocation();
    if (room->RoomKitties()->KittiesInRoom().size() < many) return FreePlaceNear(any);
    const Bounds floor = room->GetBounds(true);
    const Vector3 corner = floor.low + toWall, size = floor.high - toWall - corner;
    Vector3 best = any;
    for (const float x : {0.f, size.x / 3, size.x * 2 / 3})
        for (const float z : {0.f, size.z / 3, size.z * 2 / 3}) {
            // What passes the far side comes in again at the near one: with a size of 6, an offset
            // of 5 moved on by 2 becomes 1.
            const Vector3 place(corner.x + std::fmod(any.x + x - corner.x, size.x), any.y,
                                corner.z + std::fmod(any.z + z - corner.z, size.z));
            if (SpaceAround(place) > SpaceAround(best)) best = place;
        }
    return FreePlaceNear(best);
}

}  // namespace game
