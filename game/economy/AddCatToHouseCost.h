#pragma once

#include "game/app/tuning/PlayerDataManager.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/economy/level/PlayerLevel.h"

namespace game {

// The coins that a place in the house costs for one more cat. It depends on the player's level.
inline int AddCatToHouseCost() {
    return PlayerDataManager::Instance().house.GetCostOfAddingCatsForLevel(PlayerLevel::Now());
}

// The same for this cat. A special one was paid for with money, and lives there free.
inline int AddCatToHouseCost(const CustomRuredAttributes& cat) {
    return cat.rarity == Rarity::Special ? 0 : AddCatToHouseCost();
}

}  // namespace game
