/*
 * Builds the grid view of a hat straight from the catalogue item and leaves the drawing to
 * OfferCell::Show().
 */
#include "game/shop/store/StoreHatCell.h"

#include "engine/content/ComponentTypes.h"
#include "game/app/util/IconAndText.h"
#include "game/cats/HatManager.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/shop/Tags.h"

namespace game {

REGISTER_COMPONENT(StoreHatCell)

void StoreHatCell::Configure(const ShopHatItem& hat, OnCellSelectedDelegate cellSelected) {
    OfferCellView view;
    view.xp = engine::Format("<sprite name=\"Star\"> {0}%", XpPercent(hat));
    view.isFound = hat.ExplorationReward();
    view.isSilhouette = HideWithSilouette(&hat);
    // A hat found by exploring gets neither line, a locked one its level, any other its price.
    if (!view.isFound && hat.ItemLocked()) view.level = Utils::IconAndText::UnlocksAtLevel(hat.MinimumLevel(), false);
    if (!view.isFound && !hat.ItemLocked()) view.price = hat.ItemCost().CostString();
    Show(hat, view, std::move(cellSelected));
}

bool StoreHatCell::HideWithSilouette(const ShopHatItem* hat) {
    HatManager* hats = HatManager::Instance();
    // In doubt the hat is hidden: without a hat or a manager there is no telling whether it was
    // unlocked.
    if (!hat || !hats) return true;
    return hat->ItemLocked() && !hats->IsHatUnlocked(hat) && !hat->IsSpecialEventItem() &&
           !hat->IsRuredAdventuresItem();
}

}  // namespace game
