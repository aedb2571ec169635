#include "game/shop/inventory/InventoryHatCell.h"

#include "game/cats/HatManager.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/shop/Tags.h"

namespace game {

REGISTER_COMPONENT(InventoryHatCell)

void InventoryHatCell::Configure(const ShopHatItem& hat, OnCellSelectedDelegate cellSelected) {
    cellSelectedDelegate = std::move(cellSelected);
    SetItemImage(GetParameterWrapper(&hat, asThumbnail));
    SetTile(PlaceInCatalogue(hat));
    titleText->SetText(hat.ItemName());
    countText->SetText(engine::Format("{0}", HatManager::Instance()->GetHatOwnedCount(&hat)));
    xpMultiplier->SetText(engine::Format("{0}%", XpPercent(hat)));
}

}  // namespace game
