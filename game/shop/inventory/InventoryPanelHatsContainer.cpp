/*
 * Shows the owned hats and keeps the chosen one in `selectedHat` from the tap to the main button.
 * Opening the category clears the choice and then selects the first cell, and a tap goes through
 * Choose, which fills the preview and enables the button. The button puts the hat to use and
 * closes the inventory.
 */
#include "game/shop/inventory/InventoryPanelHatsContainer.h"

#include "game/cats/HatManager.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/shop/DressChosenCat.h"
#include "game/shop/inventory/InventoryHatCell.h"
#include "game/shop/inventory/InventoryPanel.h"
#include "game/shop/inventory/InventoryPreviewCell.h"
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
    // Clearing has to come before SelectFirstCell, or it would wipe out the new choice. With no
    // hats, this cleared state is what stays.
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
    // GiveHat is the fallback for when DressChosenCat returns false. Hiding comes last, because
    // the panel's OnHide may let go of the selected cat.
    if (!DressChosenCat(*selectedHat)) HatManager::Instance()->GiveHat(selectedHat);
    Inventory().Hide();
}

}  // namespace game
