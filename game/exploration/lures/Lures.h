#pragma once

#include <string>

#include "engine/data/Fields.h"

namespace game {

// The fish that a cat took to a place on the last trip there.
struct Lures {
    std::string location;  // its id
    int32_t salmon = 0, tuna = 0, mackerel = 0;
    int32_t island = 0;  // rainbow trout, which only the island likes
    int32_t candy = 0;   // how well the place liked them, in steps from 0 to 12: saved with each trip, never read
};
BOOST_DESCRIBE_STRUCT(Lures, (), (location, salmon, tuna, mackerel, island, candy))

}  // namespace game
