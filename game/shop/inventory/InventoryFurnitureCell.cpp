#include "game/shop/inventory/InventoryFurnitureCell.h"

#include "game/economy/ItemPictures.h"
#include "game/shop/Tags.h"

namespace game {

REGISTER_COMPONENT(InventoryFurnitureCell)

void InventoryFurnitureCell::Configure(const ShopItem& item, OnCellSelectedDelegate cellSelected) {
    cellSelectedDelegate = std::move(cellSelected);
    SetItemImage(GetParameterWrapper(&item, asThumbnail));
    SetTile(PlaceInCatalogue(item));
    ShowText(*xpMultiplier, XpText(item));
}

}  // namespace game
