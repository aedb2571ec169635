#include "game/story/RewardsManager.h"

#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

// Where reveals appear.
static SceneObject* ParentOfReveals() {
    const PanelManager* panels = PanelManager::Instance();
    return panels ? panels->ScalarParent() : nullptr;
}

std::unique_ptr<CatReward> RewardsManager::GenerateCommonCatReward(bool forceAddToHouse, std::string forceAddToRoom) {
    auto reward = std::make_unique<CatReward>(PlayerReward{PlayerReward::Reward::Cat, 1, ""}, ParentOfReveals());
    reward->IsCommon = true;
    reward->ForceAddToHouse = forceAddToHouse;
    reward->ForceAddToRoom = std::move(forceAddToRoom);
    return reward;
}

std::unique_ptr<CatReward> RewardsManager::GenerateRareCatReward(const std::string& identifier) {
    const RuredManager* cats = RuredManager::Instance();
    return cats ? GenerateRareCatReward(cats->GetRuredItem(identifier)) : nullptr;
}

std::unique_ptr<CatReward> RewardsManager::GenerateRareCatReward(const RuredItem* kitty) {
    if (!kitty) return nullptr;
    const PlayerReward one{PlayerReward::Reward::Cat, 1, ""};
    auto reward = std::make_unique<CatReward>(one, kitty, ParentOfReveals());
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
    reward->Parent = ParentOfReveals();
    return reward;
}

std::unique_ptr<HatReward> RewardsManager::GenerateHatReward(const ShopHatItem* hat, int amount) {
    if (!hat) return nullptr;
    auto reward = std::make_unique<HatReward>(PlayerReward{PlayerReward::Reward::Hat, amount, ""}, hat, true);
    reward->SetPendingRewardInfo(hat->ItemId(), amount);
    reward->Parent = ParentOfReveals();
    return reward;
}

}  // namespace game
