#pragma once
// One piece of furniture in the layout of a room, as it is saved and sent to friends.

#include <string>

#include "engine/data/Fields.h"

namespace game {

struct FurnitureAttributes {
    std::string itemId;
    int x = 0, y = 0;  // along the room's x and z axes, in whole units
    int rotation = 0;  // in whole degrees
    bool operator==(const FurnitureAttributes&) const = default;
};
BOOST_DESCRIBE_STRUCT(FurnitureAttributes, (), (itemId, x, y, rotation))

}  // namespace game
