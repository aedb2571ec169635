#pragma once
// A material, and how much of it the player has. There is nothing to do with it here.

#include "engine/interface/Label.h"
#include "game/ui/store/InventoryShopPanelCell.h"

namespace game {

class MaterialItem;

class InventoryHardwareCell : public InventoryShopPanelCell {
public:
    void Configure(const MaterialItem& material);
    void OnCellSelected() override {}
    // So it doesn't yield to a finger either, which scrolls.
    bool OnPointerDown(const Pointer&) override { return true; }

protected:
    engine::Ref<engine::Label> titleText, countText;
    BOOST_DESCRIBE_CLASS(InventoryHardwareCell, (InventoryShopPanelCell), (), (titleText, countText), ())
};

}  // namespace game
