/*
 * Looks up what a reward's id stands for, anew at each call, either among the cats or among the
 * things in the shop.
 */
#include "game/events/challenge/RuredAdventuresReward.h"

#include "game/cats/HatManager.h"
#include "game/cats/RuredManager.h"
#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/catalogue/ShopHatItem.h"

namespace game {

const RuredItem* RuredAdventuresReward::Cat() const {
    return RuredManager::Find(rewardItem);
}

// A hat goes before an item with the same id. Without a hat manager the items alone are searched.
const ShopItem* RuredAdventuresReward::Thing() const {
    const HatManager* hats = HatManager::Instance();
    const ShopItem* hat = hats ? hats->GetHatWithId(rewardItem) : nullptr;
    return hat ? hat : ItemManager::GetShopItem(rewardItem);
}

}  // namespace game
