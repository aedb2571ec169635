#pragma once
// A kind of hat in storage, and how many there are.

#include "engine/interface/Label.h"
#include "game/ui/store/InventoryShopPanelCell.h"

namespace game {

class ShopHatItem;

class InventoryHatCell : public InventoryShopPanelCell {
public:
    void Configure(const ShopHatItem& hat, OnCellSelectedDelegate cellSelected);
    void OnCellSelected() override { cellSelectedDelegate(); }

protected:
    engine::Ref<engine::Label> titleText, countText, xpMultiplier;
    BOOST_DESCRIBE_CLASS(InventoryHatCell, (InventoryShopPanelCell), (), (titleText, countText, xpMultiplier), ())
};

}  // namespace game
