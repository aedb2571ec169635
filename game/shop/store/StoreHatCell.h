#pragma once
// A hat in the store.

#include "game/shop/store/OfferCell.h"

namespace game {

class ShopHatItem;

class StoreHatCell : public OfferCell {
public:
    void Configure(const ShopHatItem& hat, OnCellSelectedDelegate cellSelected);

    // What the player's level still hides. Hats of events and of the weekly challenge are no secret.
    static bool HideWithSilouette(const ShopHatItem* hat);

    BOOST_DESCRIBE_CLASS(StoreHatCell, (OfferCell), (), (), ())
};

}  // namespace game
