#pragma once
// The player's treats. A tap gives one away: to a cat, or to all of a room.

#include "game/ui/store/InventoryShopPanelCategoryContainer.h"

namespace game {

class TreatItem;

class InventoryPanelTreatsContainer : public InventoryShopPanelCategoryContainer {
public:
    const Cells& GetCells(Box& cellParent) override;
    void CategorySelected() override;

    BOOST_DESCRIBE_CLASS(InventoryPanelTreatsContainer, (InventoryShopPanelCategoryContainer), (), (), ())

private:
    void Give(const TreatItem& treat);
};

}  // namespace game
