/*
 * Lists materials in a grid, one cell each, with the normal ones ahead of the special ones. The
 * cells get no tap delegate from here, and choosing the category clears what stood above the grid.
 */
#include "game/shop/inventory/InventoryPanelHardwareContainer.h"

#include "game/economy/materials/HardwareManager.h"
#include "game/shop/inventory/InventoryHardwareCell.h"
#include "game/shop/inventory/InventoryPanel.h"

namespace game {

REGISTER_COMPONENT(InventoryPanelHardwareContainer)

const InventoryPanelHardwareContainer::Cells& InventoryPanelHardwareContainer::GetCells(Box&) {
    const HardwareManager& hardware = *HardwareManager::Instance();
    using enum MaterialItem::MaterialCategories;
    // The order of this list is the order in the grid.
    for (const auto category : {Normal, Special})
        for (const MaterialItem* material : hardware.GetHardwareWithCategory(category))
            NextCell<InventoryHardwareCell>().Configure(*material);
    return cells;
}

void InventoryPanelHardwareContainer::CategorySelected() {
    static_cast<InventoryPanel&>(ParentPanel()).ShowExtra(InventoryPanel::Extra::None);
}

}  // namespace game
