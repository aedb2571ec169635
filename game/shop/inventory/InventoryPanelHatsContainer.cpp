#include "game/shop/inventory/InventoryPanelHatsContainer.h"

#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/house/camera/MasterCamera.h"
#include "game/shop/inventory/InventoryHatCell.h"
#include "game/shop/inventory/InventoryPanel.h"
#include "game/shop/inventory/InventoryPreviewCell.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(InventoryPanelHatsContainer)

InventoryPanel& InventoryPanelHatsContainer::Inventory() const {
    return static_cast<InventoryPanel&>(ParentPanel());
}

const InventoryPanelHatsContainer::Cells& InventoryPanelHatsContainer::GetCells(Box&) {
    for (ShopHatItem* hat : HatManager::Instance()->AllOwnedHats()) {
        auto& cell = NextCell<InventoryHatCell>();
        cell.Configure(*hat, {this, [this, hat, &cell] { Choose(*hat, cell); }});
    }
    return cells;
}

void InventoryPanelHatsContainer::CategorySelected() {
    Inventory().ShowExtra(InventoryPanel::Extra::None);
    selectedHat = nullptr;
    Inventory().MainButton()->SetInteractable(false);
    static_cast<InventoryPreviewCell&>(*Inventory().PanelPreviewCell()).Clear();
    SelectFirstCell();
}

void InventoryPanelHatsContainer::Choose(ShopHatItem& hat, InventoryShopPanelCell& cell) {
    selectedHat = &hat;
    Highlight(&cell);
    auto& preview = static_cast<InventoryPreviewCell&>(*Inventory().PanelPreviewCell());
    preview.ConfigureCell(GetParameterWrapper(&hat, inFull), hat.ItemName(),
                          Translation::Get("Panels/Common/Term/EquipHat"), "", "", true);
    preview.ConfigureMultipliers(hat);
    Inventory().MainButton()->SetInteractable(true);
}

void InventoryPanelHatsContainer::MainButtonPressed() {
    if (!selectedHat) return;
    Inventory().CanEquipHat ? EquipHat() : HatManager::Instance()->GiveHat(selectedHat);
    Inventory().Hide();
}

void InventoryPanelHatsContainer::EquipHat() {
    HatManager::Instance()->AssignHatToCat(selectedHat);
    const CatRecord cat = PlayerKitties::Instance()->SelectedRured;
    MasterCamera* camera = MasterCamera::Instance();
    if (cat && camera) camera->EnterRuredCam(HouseCats::Find(cat->catId));
    PanelManager::Instance()->HidePanel("InventoryCatCollectionPanel");
}

}  // namespace game
