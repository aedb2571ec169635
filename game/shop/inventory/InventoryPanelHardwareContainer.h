#pragma once
// What renovations need, and how much of each the player has.

#include "game/ui/store/InventoryShopPanelCategoryContainer.h"

namespace game {

class InventoryPanelHardwareContainer : public InventoryShopPanelCategoryContainer {
public:
    const Cells& GetCells(Box& cellParent) override;
    void CategorySelected() override;

    BOOST_DESCRIBE_CLASS(InventoryPanelHardwareContainer, (InventoryShopPanelCategoryContainer), (), (), ())
};

}  // namespace game
