#pragma once
// A piece of furniture in storage.

#include "engine/interface/Label.h"
#include "game/ui/store/InventoryShopPanelCell.h"

namespace game {

class ShopItem;

class InventoryFurnitureCell : public InventoryShopPanelCell {
public:
    void Configure(const ShopItem& item, OnCellSelectedDelegate cellSelected);
    void OnCellSelected() override { cellSelectedDelegate(); }

protected:
    engine::Ref<engine::Label> xpMultiplier;
    BOOST_DESCRIBE_CLASS(InventoryFurnitureCell, (InventoryShopPanelCell), (), (xpMultiplier), ())
};

}  // namespace game
