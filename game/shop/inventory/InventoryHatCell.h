#pragma once
// A kind of hat in storage, and how many there are.

#include "engine/interface/Label.h"
#include "game/ui/store/InventoryShopPanelCategoryContainer.h"

namespace game {

class ShopHatItem;

class InventoryHatCell : public InventoryShopPanelCell {
public:
    void Configure(const ShopHatItem& shown, OnCellSelectedDelegate cellSelected);
    void OnCellSelected() override { cellSelectedDelegate(); }

    // None for a hat that isn't in storage.
    static InventoryHatCell* Find(const InventoryShopPanelCategoryContainer::Cells& cells, const ShopHatItem& hat);

protected:
    engine::Ref<engine::Label> titleText, countText, xpMultiplier;
    BOOST_DESCRIBE_CLASS(InventoryHatCell, (InventoryShopPanelCell), (), (titleText, countText, xpMultiplier), ())

private:
    const ShopHatItem* hat = nullptr;
};

}  // namespace game
