#pragma once
// The store's hats. A hat that was bought goes straight onto a cat: the one for which the store was opened, or else the
// player says which.

#include "engine/core/PerRun.h"
#include "game/ui/store/InventoryShopPanelCategoryContainer.h"

namespace game {

class ShopHatItem;
class ShopItem;
class StorePreviewCell;

class StorePanelHatsContainer : public InventoryShopPanelCategoryContainer {
public:
    const Cells& GetCells(Box& cellParent) override;
    void CategorySelected() override;
    void MainButtonPressed() override;

    // The id of the event that is on, which sells its hats itself; empty without one.
    static inline engine::PerRun<std::function<std::string()>> currentEvent;

    // None for a hat that isn't on sale.
    InventoryShopPanelCell* GetCellForItem(const ShopItem* item) const;

    BOOST_DESCRIBE_CLASS(StorePanelHatsContainer, (InventoryShopPanelCategoryContainer), (), (), ())

private:
    StorePreviewCell& Preview() const;
    // The list begins at its top, and the hat that is shown may stand further down.
    void ScrollToSelected() const;
    void PurchaseItem(ShopHatItem& item);

    ShopHatItem* selectedItem = nullptr;  // stays chosen while the store is closed
};

}  // namespace game
