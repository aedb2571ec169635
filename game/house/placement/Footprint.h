#pragma once
// The part of a floor that a piece of furniture takes up. Furniture stands on whole units, turned by quarters, with the
// middle of its floor at its place.

#include <array>
#include <optional>

#include "engine/draw/stage/Bounds.h"

namespace game {

class FurnitureItem;
class RoomManager;
class ShopFurnitureItem;

struct Footprint {
    engine::Vector2 low{0, 0}, high{0, 0};  // along x and z of the world

    // That of a piece which stands there, its front turned by so many degrees.
    static Footprint Of(const ShopFurnitureItem& piece, const engine::Vector3& place, float yaw);
    static Footprint Of(const FurnitureItem& item);
    static Footprint Of(const engine::Bounds& space);
    static Footprint OfFloor(const RoomManager& room);

    // At a height above the ground, one beside the other.
    std::array<engine::Vector3, 4> Corners(float height) const;
    // Whether they share more than an edge.
    bool Overlaps(const Footprint& other) const;
    // Whether all of the other one lies in this one.
    bool Holds(const Footprint& other) const;
};

// The place nearest to another at which all of the piece lies on the room's floor.
engine::Vector3 NearestPlaceInRoom(const RoomManager& room, const ShopFurnitureItem& piece, float yaw,
                                   const engine::Vector3& wanted);

struct StartingPosition {
    engine::Vector3 place;
    float yaw = 0;
    bool isFree = true;
};

// Where a new piece begins: near the middle of the room and beside other furniture, where nothing hides anything. It is
// turned only where it fits in no other way, and stands over a suitcase only where no other place is left. In a full
// room it is the middle.
StartingPosition FindStartingPosition(const RoomManager& room, const ShopFurnitureItem& piece);

}  // namespace game
