/*
 * Plugs functions into the hooks of other features, so that a reward, a cat or the HUD can reach
 * the store and the inventory, and refreshes these panels when hats, treats or cards change. The
 * hooks are set when the component is created, the listeners for hats and closing panels at the
 * first frame. Panels are looked up at each call, and where one is missing the call does nothing.
 */
#include "game/shop/ShopPanels.h"

#include "game/catcare/collection/InventoryCatCollectionPanel.h"
#include "game/catcare/treats/InventoryCatCollectionBonusCell.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/hud/HudFeatures.h"
#include "game/shop/inventory/InventoryPanel.h"
#include "game/shop/inventory/InventoryPanelFurnitureContainer.h"
#include "game/shop/store/StorePanel.h"
#include "game/shop/treats/TreatPack.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

REGISTER_COMPONENT(ShopPanels)

namespace {

// The pointer is tested before the panel manager is asked, and a closed panel is left alone.
template <class ShopPanel>
void RefreshIfShown() {
    ShopPanel* panel = PanelManager::Find<ShopPanel>();
    if (panel && PanelManager::Instance()->IsPanelActive<ShopPanel>()) panel->Refresh();
}

void ShowStoreAt(const ShopItem& item) {
    if (auto* store = PanelManager::Find<StorePanel>()) store->ShowWithSelectedItem(&item);
}

// One of the player's own, or else from the store.
void ChooseHat(const CatRecord& cat) {
    HatManager* hats = HatManager::Instance();
    if (!hats || hats->AllOwnedHats().empty()) {
        if (auto* store = PanelManager::Find<StorePanel>()) store->ShowHatsFor(cat);
    } else if (auto* inventory = PanelManager::Find<InventoryPanel>()) {
        // The cat and the permission are set before the shelf is shown, so they are in place when
        // it opens.
        PlayerKitties::Instance()->SelectedRured = cat;
        inventory->CanEquipHat = true;
        inventory->ShowWithCategory(InventoryShelf::Hats);
    }
}

// On the shelves where the player was last.
bool HasMoreFurniture() {
    const auto* inventory = PanelManager::Find<InventoryPanel>();
    // The cast tells whether the current shelf is one of furniture. On another kind of shelf, the
    // answer is false whatever is in storage.
    return inventory &&
           dynamic_cast<InventoryPanelFurnitureContainer*>(inventory->CurrentInventoryCategoryContainer()) &&
           InventoryPanelFurnitureContainer::HasMoreFurniture();
}

}  // namespace

void ShopPanels::OnCreated() {
    rewardFeatures->showStoreAt = ShowStoreAt;
    *InventoryCatCollectionBonusCell::chooseHat = ChooseHat;
    hudFeatures->hasMoreFurniture = HasMoreFurniture;
    TreatPack::onBought->Add(this, [](const Treat&) { RefreshIfShown<InventoryPanel>(); });
}

void ShopPanels::OnFirstFrame() {
    if (HatManager* hats = HatManager::Instance()) hats->onHatCountsChanged.Add(this, RefreshIfShown<StorePanel>);
    // Cards may have been given away above the inventory.
    PanelManager::Instance()->onPanelHidden.Add(this, [](Panel& panel) {
        // The handler hears of other panels too, so it looks for the card collection on the one
        // that closed.
        if (panel.Object().Get<InventoryCatCollectionPanel>()) RefreshIfShown<InventoryPanel>();
    });
}

}  // namespace game
