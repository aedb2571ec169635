#pragma once
// Rooms with their furniture, as a content file lays them out.

#include "game/house/furniture/FurnitureAttributes.h"

namespace game {

struct FurnishedRoom {
    static constexpr auto required = {"roomId", "Items"};
    std::string roomId;
    std::vector<FurnitureAttributes> Items;
};
BOOST_DESCRIBE_STRUCT(FurnishedRoom, (), (roomId, Items))

struct FurnishedHouse {
    std::vector<FurnishedRoom> Rooms;
};
BOOST_DESCRIBE_STRUCT(FurnishedHouse, (), (Rooms))

}  // namespace game
