/*
 * Fills a cell with a piece's picture, tile and bonus, and finds the cell of a given piece.
 */
#include "game/shop/inventory/InventoryFurnitureCell.h"

#include "game/economy/ItemPictures.h"
#include "game/shop/Tags.h"

namespace game {

REGISTER_COMPONENT(InventoryFurnitureCell)

InventoryFurnitureCell* InventoryFurnitureCell::Find(const InventoryShopPanelCategoryContainer::Cells& cells,
                                                     const ShopItem& item) {
    // Cells of other types are passed over. Pieces are compared by address, so an equal copy
    // wouldn't be found.
    for (const auto& cell : cells)
        if (auto* found = dynamic_cast<InventoryFurnitureCell*>(cell.Get()); found && found->item == &item)
            return found;
    return nullptr;
}

void InventoryFurnitureCell::Configure(const ShopItem& shown, OnCellSelectedDelegate cellSelected) {
    // Only the address is kept, so the piece has to outlive its use here.
    item = &shown;
    cellSelectedDelegate = std::move(cellSelected);
    SetItemImage(GetParameterWrapper(item, asThumbnail));
    SetTile(PlaceInCatalogue(shown));
    ShowText(*xpMultiplier, XpText(shown));
}

}  // namespace game
