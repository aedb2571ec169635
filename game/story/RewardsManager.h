#pragma once
// Makes what steps of the story give to the player: a cat, a piece of furniture or a hat. Applying it opens the reveal:
//
//     if (auto reward = RewardsManager::GenerateRareCatReward("R0004")) reward->ApplyReward();

#include "game/economy/rewards/CatReward.h"
#include "game/economy/rewards/FurnitureReward.h"
#include "game/economy/rewards/HatReward.h"

namespace game {

class RewardsManager {
public:
    // A cat that nobody has met yet. Without a room, the player chooses where it lives.
    static std::unique_ptr<CatReward> GenerateCommonCatReward(bool forceAddToHouse, std::string forceAddToRoom = {});
    // One of the catalogue, by its id. None for an unknown one, nor for nothing in the others.
    static std::unique_ptr<CatReward> GenerateRareCatReward(const std::string& identifier);
    static std::unique_ptr<CatReward> GenerateRareCatReward(const RuredItem* kitty);
    static std::unique_ptr<FurnitureReward> GenerateFurnitureReward(const ShopItem* shopItem, bool forceAddToHouse);
    static std::unique_ptr<HatReward> GenerateHatReward(const ShopHatItem* hat, int amount);
};

}  // namespace game
