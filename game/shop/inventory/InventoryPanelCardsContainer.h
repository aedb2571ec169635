#pragma once
// All cards: first those that the player can give away, then those of which no copy is left, and last the secret ones.

#include "game/ui/store/InventoryShopPanelCategoryContainer.h"

namespace game {

class InventoryPanelCardsContainer : public InventoryShopPanelCategoryContainer {
public:
    const Cells& GetCells(Box& cellParent) override;
    void CategorySelected() override;

    BOOST_DESCRIBE_CLASS(InventoryPanelCardsContainer, (InventoryShopPanelCategoryContainer), (), (), ())
};

}  // namespace game
