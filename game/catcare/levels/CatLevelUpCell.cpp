/*
 * Turns one unlock tier into a picture that leads somewhere when tapped: to the shop, the map or
 * the keepsakes. The tier that the panel hands over is kept until the tap, which looks the
 * furniture up again.
 */
#include "game/catcare/levels/CatLevelUpCell.h"

#include "game/catcare/levels/CatLevelUpPanel.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/store/InventoryShopBasePanel.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CatLevelUpCell)

void CatLevelUpCell::ConfigureCell(const UnlockTier& unlocks, SpriteWrapper sprite) {
    unlockItem = unlocks;
    item->SetSprite(std::move(sprite));
    shopTag->SetActive(!unlocks.furniture.empty());
}

void CatLevelUpCell::OnItemSelect() {
    const PanelManager& panels = *PanelManager::Instance();
    // Furniture that the catalogue does not know counts as none, so the tier's location decides
    // next, and the keepsakes are the last resort.
    if (const ShopItem* furniture = ShopCatalogue::Find(unlockItem.furniture)) {
        Do(rewardFeatures->showStoreAt, *furniture);
    } else if (!unlockItem.location.empty()) {
        Do(rewardFeatures->showMapAt, unlockItem.location);
    } else {
        InventoryShopBasePanel::Open(InventoryShelf::Keepsakes);
    }
    // This stays last: hiding the panel clears its cells, and this is one of them.
    if (CatLevelUpPanel* panel = panels.GetPanel<CatLevelUpPanel>()) panel->Hide();
}

}  // namespace game
