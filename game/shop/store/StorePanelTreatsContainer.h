#pragma once
// The store's treats, in packs of three sizes. Each cell sells its own.

#include "game/ui/store/InventoryShopPanelCategoryContainer.h"

namespace game {

class StorePanelTreatsContainer : public InventoryShopPanelCategoryContainer {
public:
    const Cells& GetCells(Box& cellParent) override;
    void CategorySelected() override;

    BOOST_DESCRIBE_CLASS(StorePanelTreatsContainer, (InventoryShopPanelCategoryContainer), (), (), ())
};

}  // namespace game
