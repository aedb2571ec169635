#pragma once
// A chest of one size, and how many cards it holds. There is nothing to do with it here.

#include "engine/interface/Label.h"
#include "game/events/chests/RuredChest.h"
#include "game/ui/store/InventoryShopPanelCell.h"

namespace game {

class StoreChestsCell : public InventoryShopPanelCell {
public:
    void Configure(RuredChestType size);
    void OnCellSelected() override {}
    // So it doesn't yield to a finger either, which scrolls.
    bool OnPointerDown(const Pointer&) override { return true; }

protected:
    engine::Ref<engine::Label> titleText, countText;
    BOOST_DESCRIBE_CLASS(StoreChestsCell, (InventoryShopPanelCell), (), (titleText, countText), ())
};

}  // namespace game
