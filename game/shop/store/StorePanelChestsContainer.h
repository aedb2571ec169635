#pragma once
// The chests that cats find on the island. Nobody sells them: the store only shows which there are.

#include "game/ui/store/InventoryShopPanelCategoryContainer.h"

namespace game {

class StorePanelChestsContainer : public InventoryShopPanelCategoryContainer {
public:
    const Cells& GetCells(Box& cellParent) override;
    void CategorySelected() override;

    BOOST_DESCRIBE_CLASS(StorePanelChestsContainer, (InventoryShopPanelCategoryContainer), (), (), ())
};

}  // namespace game
