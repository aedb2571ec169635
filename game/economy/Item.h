#pragma once

#include <string>

#include "engine/data/Fields.h"

namespace game {

// How many copies of a piece of furniture the player owns, and how many of them stand in rooms.
struct Item {
    std::string identifier;
    int32_t ownedCount = 0;
    int32_t placedCount = 0;
};
BOOST_DESCRIBE_STRUCT(Item, (), (identifier, ownedCount, placedCount))

}  // namespace game
