#pragma once

#include "game/app/tuning/PlayerDataManager.h"
#include "game/economy/level/PlayerLevel.h"

namespace game {

// The coins that a place in the house costs for one more cat. It depends on the player's level.
inline int AddCatToHouseCost() {
    return PlayerDataManager::Instance().house.GetCostOfAddingCatsForLevel(PlayerLevel::Now());
}

}  // namespace game
