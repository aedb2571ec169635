#pragma once
// A treat in the store. It is sold as in the treat shop, by the ShopTreatCell on the same object.

#include "game/ui/store/InventoryShopPanelCell.h"

namespace game {

class StoreTreatsCell : public InventoryShopPanelCell {
public:
    // Only its buttons do something. A finger beside them scrolls.
    void OnCellSelected() override {}
    bool OnPointerDown(const Pointer&) override { return true; }

    BOOST_DESCRIBE_CLASS(StoreTreatsCell, (InventoryShopPanelCell), (), (), ())
};

}  // namespace game
