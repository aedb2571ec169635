#pragma once
// A piece of furniture in the store. FurnitureOffer decides what is seen of it.

#include "game/shop/store/OfferCell.h"

namespace game {

class ShopFurnitureItem;

class StoreFurnitureCell : public OfferCell {
public:
    void Configure(const ShopFurnitureItem& furniture, OnCellSelectedDelegate cellSelected);

    BOOST_DESCRIBE_CLASS(StoreFurnitureCell, (OfferCell), (), (), ())
};

}  // namespace game
