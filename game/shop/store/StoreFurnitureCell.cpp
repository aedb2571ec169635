/*
 * Takes a new FurnitureOffer on each Configure() and passes its grid view to OfferCell, so later
 * changes show only after configuring again.
 */
#include "game/shop/store/StoreFurnitureCell.h"

#include "engine/content/ComponentTypes.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/shop/store/FurnitureOffer.h"

namespace game {

REGISTER_COMPONENT(StoreFurnitureCell)

void StoreFurnitureCell::Configure(const ShopFurnitureItem& furniture, OnCellSelectedDelegate cellSelected) {
    Show(furniture, FurnitureOffer::Of(furniture).Cell(), std::move(cellSelected));
}

}  // namespace game
