#pragma once
// A piece of furniture in storage.

#include "engine/interface/Label.h"
#include "game/ui/store/InventoryShopPanelCategoryContainer.h"

namespace game {

class ShopItem;

class InventoryFurnitureCell : public InventoryShopPanelCell {
public:
    void Configure(const ShopItem& shown, OnCellSelectedDelegate cellSelected);
    void OnCellSelected() override { cellSelectedDelegate(); }

    // None for a piece that isn't in storage.
    static InventoryFurnitureCell* Find(const InventoryShopPanelCategoryContainer::Cells& cells, const ShopItem& item);

protected:
    engine::Ref<engine::Label> xpMultiplier;
    BOOST_DESCRIBE_CLASS(InventoryFurnitureCell, (InventoryShopPanelCell), (), (xpMultiplier), ())

private:
    const ShopItem* item = nullptr;
};

}  // namespace game
