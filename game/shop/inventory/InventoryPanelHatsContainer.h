#pragma once
// The player's hats that no cat wears. One goes onto the cat for which the inventory was opened, or else the player
// looks for a cat.

#include "game/ui/store/InventoryShopPanelCategoryContainer.h"

namespace game {

class InventoryPanel;
class ShopHatItem;

class InventoryPanelHatsContainer : public InventoryShopPanelCategoryContainer {
public:
    const Cells& GetCells(Box& cellParent) override;
    void CategorySelected() override;
    void MainButtonPressed() override;

    BOOST_DESCRIBE_CLASS(InventoryPanelHatsContainer, (InventoryShopPanelCategoryContainer), (), (), ())

private:
    InventoryPanel& Inventory() const;
    void Choose(ShopHatItem& hat, InventoryShopPanelCell& cell);

    ShopHatItem* selectedHat = nullptr;
};

}  // namespace game
