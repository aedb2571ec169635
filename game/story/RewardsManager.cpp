/*
 * Makes a reward object for a step of the story and hands it over unapplied: the caller owns it
 * and decides when to apply it. Each begins as a PlayerReward that names the kind and the amount,
 * and then gets its options as fields. Rewards for a known item also note its id and amount as
 * pending, and a null item gives no reward.
 */
#include "game/story/RewardsManager.h"

#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/economy/catalogue/ShopHatItem.h"

namespace game {

std::unique_ptr<CatReward> RewardsManager::GenerateCommonCatReward(bool forceAddToHouse, std::string forceAddToRoom) {
    // No item of the catalogue is known yet, so there is no id to note as pending.
    auto reward = std::make_unique<CatReward>(PlayerReward{PlayerReward::Reward::Cat, 1, ""});
    reward->IsCommon = true;
    reward->ForceAddToHouse = forceAddToHouse;
    reward->ForceAddToRoom = std::move(forceAddToRoom);
    return reward;
}

std::unique_ptr<CatReward> RewardsManager::GenerateRareCatReward(const std::string& identifier) {
    // An unknown id arrives in the overload as null and comes back as null.
    return GenerateRareCatReward(RuredManager::Find(identifier));
}

std::unique_ptr<CatReward> RewardsManager::GenerateRareCatReward(const RuredItem* kitty) {
    if (!kitty) return nullptr;
    const PlayerReward one{PlayerReward::Reward::Cat, 1, ""};
    auto reward = std::make_unique<CatReward>(one, kitty);
    reward->SetPendingRewardInfo(kitty->CatId(), 1);
    return reward;
}

std::unique_ptr<FurnitureReward> RewardsManager::GenerateFurnitureReward(const ShopItem* shopItem,
                                                                         bool forceAddToHouse) {
    if (!shopItem) return nullptr;
    const PlayerReward one{PlayerReward::Reward::Furniture, 1, ""};
    auto reward = std::make_unique<FurnitureReward>(one, shopItem, true);
    reward->ForceAddFurnitureToHouse = forceAddToHouse;
    reward->SetPendingRewardInfo(shopItem->ItemId(), 1);
    return reward;
}

std::unique_ptr<HatReward> RewardsManager::GenerateHatReward(const ShopHatItem* hat, int amount) {
    if (!hat) return nullptr;
    auto reward = std::make_unique<HatReward>(PlayerReward{PlayerReward::Reward::Hat, amount, ""}, hat, true);
    // The reward and its pending note must agree: for three hats, both say 3.
    reward->SetPendingRewardInfo(hat->ItemId(), amount);
    return reward;
}

}  // namespace game
