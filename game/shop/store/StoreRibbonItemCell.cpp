/*
 * Shows one reward of the challenge with its price, its picture and a bow if the player has it.
 * Configure clears picture and bow, then lets the reward's cat or thing set them. The cell keeps
 * only a pointer to the reward, which has to outlive it.
 */
#include "game/shop/store/StoreRibbonItemCell.h"

#include "game/cats/CatPictures.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/economy/ItemManager.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/events/challenge/RuredAdventuresReward.h"

namespace game {

REGISTER_COMPONENT(StoreRibbonItemCell)

void StoreRibbonItemCell::Configure(const RuredAdventuresReward& reward, OnCellSelectedDelegate cellSelected) {
    item = &reward;
    cellSelectedDelegate = std::move(cellSelected);
    priceText->SetText(reward.RewardCost().CostString());
    SetItemImageAsTransparent();
    ShowRibbonItem(false);
    if (const RuredItem* cat = reward.Cat()) ProcessRuredItem(*cat);
    if (const ShopItem* thing = reward.Thing()) ProcessShopItem(*thing);
}

// Each cat of the challenge is one of its own, with a number behind the catalogue's id.
void StoreRibbonItemCell::ProcessRuredItem(const RuredItem& cat) {
    SetItemImage(GetParameterWrapper(&cat, asThumbnail));
    // Compared by the start of the id, not the whole: an owned "misty7" counts as the catalogue's
    // "misty". One such cat is enough for the bow.
    ShowRibbonItem(std::ranges::any_of(PlayerKitties::Instance()->CatCollection(),
                                       [&](const CatRecord& owned) { return owned->catId.starts_with(cat.CatId()); }));
}

void StoreRibbonItemCell::ProcessShopItem(const ShopItem& thing) {
    SetItemImage(GetParameterWrapper(&thing, asThumbnail));
    SetTile(PlaceInCatalogue(thing));
    const auto* hat = dynamic_cast<const ShopHatItem*>(&thing);
    // Hats are unlocked, not counted; anything else is owned from the first piece on.
    ShowRibbonItem(hat ? HatManager::Instance()->IsHatUnlocked(hat)
                       : ItemManager::Instance()->GetItemOwned(&thing) > 0);
}

}  // namespace game
