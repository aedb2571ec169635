/*
 * Fills a cell with a hat's picture, name, count and bonus, and finds the cell of a given hat by
 * its address.
 */
#include "game/shop/inventory/InventoryHatCell.h"

#include "game/cats/HatManager.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/shop/Tags.h"

namespace game {

REGISTER_COMPONENT(InventoryHatCell)

InventoryHatCell* InventoryHatCell::Find(const InventoryShopPanelCategoryContainer::Cells& cells,
                                         const ShopHatItem& hat) {
    for (const auto& cell : cells)
        if (auto* found = dynamic_cast<InventoryHatCell*>(cell.Get()); found && found->hat == &hat) return found;
    return nullptr;
}

void InventoryHatCell::Configure(const ShopHatItem& shown, OnCellSelectedDelegate cellSelected) {
    hat = &shown;
    cellSelectedDelegate = std::move(cellSelected);
    SetItemImage(GetParameterWrapper(hat, asThumbnail));
    SetTile(PlaceInCatalogue(shown));
    titleText->SetText(shown.ItemName());
    // The count is read only here, so the cell has to be configured again after it changes.
    countText->SetText(engine::Format("{0}", HatManager::Instance()->GetHatOwnedCount(hat)));
    // Unlike the tag on furniture, this one has no plus sign and isn't hidden: a hat without a
    // bonus reads "0%".
    xpMultiplier->SetText(engine::Format("{0}%", XpPercent(shown)));
}

}  // namespace game
