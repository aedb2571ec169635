#include "game/shop/inventory/InventoryKeepsakeCell.h"

#include "engine/content/ComponentTypes.h"
#include "game/house/finds/CollectableItem.h"

namespace game {

REGISTER_COMPONENT(InventoryKeepsakeCell)

void InventoryKeepsakeCell::Configure(const CollectableItem* collectable, OnCellSelectedDelegate cellSelected) {
    cellSelectedDelegate = std::move(cellSelected);
    if (collectable) SetItemImage(SpriteWrapper(collectable->GetSpriteResourcePath(true)));
    ShowItemImage(collectable && collectable->Unlocked());
}

void InventoryKeepsakeCell::ShowItemImage(bool show) {
    itemImage->Object().SetActive(show);
    found->SetActive(!show);
}

}  // namespace game
