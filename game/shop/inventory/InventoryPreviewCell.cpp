#include "game/shop/inventory/InventoryPreviewCell.h"

#include "game/economy/ItemPictures.h"
#include "game/shop/Tags.h"

namespace game {

REGISTER_COMPONENT(InventoryPreviewCell)

void InventoryPreviewCell::Clear() {
    // Until there is something, Dive sits on the rug.
    ConfigureCell(SpriteWrapper("Kitties/S0000"), "", "", "", "", true);
    mainButton->Object().SetActive(false);
    ShowText(*xpMultiplier, "");
}

void InventoryPreviewCell::ConfigureMultipliers(const ShopItem& item) {
    ShowText(*xpMultiplier, XpText(item));
    SetTile(PlaceInCatalogue(item));
}

}  // namespace game
