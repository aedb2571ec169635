#pragma once

#include <string>

#include "engine/data/Fields.h"

namespace game {

// Bounds within which a step of the introduction keeps the player's stock of a material.
struct HardwareLimits {
    bool clamp = false;
    std::string hardware;  // the material's key
    int32_t min = 0;
    int32_t max = 99999;
};
BOOST_DESCRIBE_STRUCT(HardwareLimits, (), (clamp, hardware, min, max))

}  // namespace game
