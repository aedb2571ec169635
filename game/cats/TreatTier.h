#pragma once
// What a treat does for the cat that eats it, and for how long.

#include <cstdint>

#include "engine/data/Fields.h"

namespace game {

struct TreatTier {
    int32_t duration = 0;  // hours
    // Each is added to a factor of 1: with 1, the cat earns twice as much.
    int32_t xpMultiplier = 0, coinMultiplier = 0, explorationLuckMultiplier = 0;
};
BOOST_DESCRIBE_STRUCT(TreatTier, (), (duration, xpMultiplier, coinMultiplier, explorationLuckMultiplier))

}  // namespace game
