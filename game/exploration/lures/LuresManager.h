#pragma once

#include <vector>

#include "game/exploration/lures/LureChances.h"

namespace game {

// How large a chest the island gives for so many rainbow trout.
class LuresManager {
public:
    using Lure = game::LureChances;

    // From none to as many as a cat can take along.
    static const std::vector<Lure>& LureChances();
};

}  // namespace game
