#pragma once

#include <string_view>
#include <vector>

#include "game/catcare/toys/ToyItem.h"

namespace game {

// All toys that there are. Which of them the player has stands in ToyInventory.
class ToysManager {
public:
    static const std::vector<ToyItem>& Toys();
    // None for an unknown id.
    static const ToyItem* GetToyItemFromId(std::string_view toyId);
};

}  // namespace game
