/*
 * Finds out where furniture may stand by comparing rectangles on the floor. Pieces, bounds and
 * rooms are turned into a Footprint, whose y is the world's z, and Overlaps and Holds compare them
 * with a small tolerance. FindStartingPosition gathers the taken rectangles and searches in rounds
 * that ask for less and less. NearestPlaceInRoom looks at the floor alone, not at other furniture.
 */
#include "game/house/placement/Footprint.h"

#include <algorithm>
#include <optional>

#include "engine/math/Rounding.h"
#include "engine/physics/BoxCollider.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/house/RoomManager.h"
#include "game/house/finds/Suitcase.h"
#include "game/house/furniture/FurnitureItem.h"

namespace game {

using namespace engine;

namespace {

// Places that are kept as numbers with a fraction are not exact.
constexpr float tolerance = 0.01f;

// A whole number from one to the other; the middle between them when there is none.
float WholeBetween(float wanted, float least, float most) {
    // The tolerance keeps a least of 2.005 at 2 instead of raising it to 3. If least ends at 5 and
    // most at 3, the result is 4.
    least = std::ceil(least - tolerance);
    most = std::floor(most + tolerance);
    return least > most ? Round((least + most) / 2) : std::clamp(Round(wanted), least, most);
}

}  // namespace

Footprint Footprint::Of(const ShopFurnitureItem& piece, const Vector3& place, float yaw) {
    Vector2 half = Vector2(piece.Size()[0], piece.Size()[1]) / 2.f;
    // Compared with 0 because -90 degrees give a remainder of -1. A piece of 2 by 1 at (5, 5),
    // turned by 90, reaches from (4.5, 4) to (5.5, 6).
    if (RoundToInt(yaw / 90) % 2 != 0) std::swap(half.x, half.y);
    const Vector2 middle(place.x, place.z);
    return {middle - half, middle + half};
}

Footprint Footprint::Of(const FurnitureItem& item) {
    const SceneObject& object = item.Object();
    return Of(*item.Data(), object.Position(), ToEuler(object.Rotation()).y);
}

Footprint Footprint::Of(const Bounds& space) {
    return {{space.low.x, space.low.z}, {space.high.x, space.high.z}};
}

Footprint Footprint::OfFloor(const RoomManager& room) {
    return Of(room.GetBounds(false));
}

std::array<Vector3, 4> Footprint::Corners(float height) const {
    return {Vector3(low.x, height, low.y), Vector3(high.x, height, low.y), Vector3(high.x, height, high.y),
            Vector3(low.x, height, high.y)};
}

bool Footprint::Overlaps(const Footprint& other) const {
    // Pieces from 0 to 2 and from 2 to 4 only touch: 2.01 is not less than 2.
    return glm::all(glm::lessThan(low + tolerance, other.high)) && glm::all(glm::lessThan(other.low + tolerance, high));
}

bool Footprint::Holds(const Footprint& other) const {
    // Here the tolerance widens the outer one, so a piece flush with the wall still fits.
    return glm::all(glm::lessThan(low - tolerance, other.low)) && glm::all(glm::lessThan(other.high, high + tolerance));
}

Vector3 NearestPlaceInRoom(const RoomManager& room, const ShopFurnitureItem& piece, float yaw, const Vector3& wanted) {
    const Footprint floor = Footprint::OfFloor(room), own = Footprint::Of(piece, {0, 0, 0}, yaw);
    const Vector3 nearest = room.GetClosestDragPos(wanted);
    // On a floor from 0 to 8, a piece 2 wide reaches from -1 to 1 around its place, which may thus
    // lie from 1 to 7. A piece wider than the floor is centred on it.
    return {WholeBetween(nearest.x, floor.low.x - own.low.x, floor.high.x - own.high.x), room.GroundHeight(false),
            WholeBetween(nearest.z, floor.low.y - own.low.y, floor.high.y - own.high.y)};
}

// With so much air before and behind each piece that nothing is hidden there, and hides nothing. Rugs need none.
static std::vector<Footprint> TakenPlaces(const RoomManager& room, bool withSuitcase, float air) {
    std::vector<Footprint> taken;
    for (const FurnitureItem* item : room.GetLoadedFurniture()) {
        Footprint& place = taken.emplace_back(Footprint::Of(*item));
        if (item->IsRug()) continue;
        // Air of 1.5 turns a depth from 2 to 3 into one from 0.5 to 4.5. The reference holds only
        // until the next emplace_back, which may move the elements.
        place.low.y -= air;
        place.high.y += air;
    }
    if (const Suitcase* suitcase = room.KeepsakeSuitcase(); suitcase && withSuitcase)
        taken.push_back(Footprint::Of(suitcase->FurnitureBoxCollider()->Shape().Around()));
    return taken;
}

// Where the piece fits, turned as it is.
static std::optional<Vector3> FindFreePlace(const RoomManager& room, const ShopFurnitureItem& piece, float yaw,
                                            const std::vector<Footprint>& taken) {
    constexpr int ringsRoundTheMiddle = 3;
    const Vector3 centre = room.Centre(), middle(Round(centre.x), room.GroundHeight(false), Round(centre.z));
    const Footprint floor = Footprint::OfFloor(room);
    const auto isFree = [&](const Vector3& place) {
        const Footprint own = Footprint::Of(piece, place, yaw);
        return floor.Holds(own) && std::ranges::none_of(taken, [&](const Footprint& one) { return own.Overlaps(one); });
    };

    if (isFree(middle)) return middle;
    // To the left and right first: of two that stand one before the other, the front one may hide the other.
    for (float way = 1; way < room.RoomSize().x; ++way)
        for (const float x : {middle.x + way, middle.x - way})
            if (const Vector3 place(x, middle.y, middle.z); isFree(place)) return place;
    // Straight left and right are missing here, as they were tried above.
    for (int ring = 1; ring <= ringsRoundTheMiddle; ++ring)
        for (const Vector3& way : {Vector3(0, 0, 1), Vector3(0, 0, -1), Vector3(1, 0, 1), Vector3(-1, 0, -1),
                                   Vector3(-1, 0, 1), Vector3(1, 0, -1)})
            if (const Vector3 place = middle + way * static_cast<float>(ring); isFree(place)) return place;

    // At last the whole floor, in steps of one from the room's position towards smaller x and z.
    const Vector3 corner = room.Object().Position();
    for (float z = 0; z < room.RoomSize().y; ++z)
        for (float x = 0; x < room.RoomSize().x; ++x)
            if (const Vector3 place(corner.x - x, middle.y, corner.z - z); isFree(place)) return place;
    return {};
}

StartingPosition FindStartingPosition(const RoomManager& room, const ShopFurnitureItem& piece) {
    constexpr float enoughAir = 1.5f;
    if (const std::optional<Vector3> place = FindFreePlace(room, piece, 0, TakenPlaces(room, true, enoughAir)))
        return {*place};
    // A suitcase can still be opened where furniture stands over it.
    for (const bool besideSuitcase : {true, false}) {
        // Turning is tried before the suitcase is ignored: 0 and 90 degrees beside it, then both
        // again without it.
        const std::vector<Footprint> taken = TakenPlaces(room, besideSuitcase, 0);
        for (const float yaw : {0.f, 90.f})
            if (const std::optional<Vector3> place = FindFreePlace(room, piece, yaw, taken)) return {*place, yaw};
    }
    // Nothing is free, so the piece may overlap others here, and isFree tells the caller.
    return {NearestPlaceInRoom(room, piece, 0, room.Centre()), 0, false};
}

}  // namespace game
