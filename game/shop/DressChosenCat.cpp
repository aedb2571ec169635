/*
 * Puts a hat on the cat that was chosen in the store or the inventory. If that cat is in the
 * house, the camera goes to it and the inventory panels close, so that the hat can be seen. False
 * means that nothing was changed.
 */
#include "game/shop/DressChosenCat.h"

#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/camera/WithoutCatMenu.h"
#include "game/shop/inventory/InventoryPanel.h"
#include "game/shop/store/StorePanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

namespace {

// He may also have come to the store through the inventory.
CatRecord ChosenCat() {
    // The store's cat goes first; the selected one counts only while the inventory lets hats be
    // put on.
    const auto* store = PanelManager::Find<StorePanel>();
    const auto* inventory = PanelManager::Find<InventoryPanel>();
    if (store && store->CatForHat()) return store->CatForHat();
    return inventory && inventory->CanEquipHat ? PlayerKitties::Instance()->SelectedRured : nullptr;
}

}  // namespace

bool DressChosenCat(ShopHatItem& hat) {
    const CatRecord cat = ChosenCat();
    RuredController* atHome = cat ? HouseCats::Find(cat->catId) : nullptr;
    // A cat that isn't in the house must at least be owned.
    if (!HatManager::CanWearHat(cat.get(), false) || (!atHome && !cat->owned)) return false;
    // AssignHatToCat is given no cat, so the selection has to be right before the call.
    PlayerKitties::Instance()->SelectedRured = cat;
    HatManager::Instance()->AssignHatToCat(&hat);
    // An owned cat that is not in the house wears the hat too, but there is nothing to point the
    // camera at.
    if (!atHome) return true;
    MasterCamera* camera = MasterCamera::Instance();
    // Lives until the function returns, and so covers both the camera's move and the closing of
    // the panels.
    const WithoutCatMenu itWouldHideTheHat;
    if (camera && camera->CurrentRuredCamRured() != atHome) camera->EnterRuredCam(atHome);
    // The inventory would still show at once that the hat has left it.
    for (const char* below : {"InventoryPanel", "InventoryCatCollectionPanel"})
        PanelManager::Instance()->HidePanel(below);
    return true;
}

}  // namespace game
