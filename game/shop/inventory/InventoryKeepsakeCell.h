#pragma once
// A keepsake or a page of the scrapbook. What isn't open to the player is a paw.

#include "engine/interface/Label.h"
#include "game/ui/store/InventoryShopPanelCell.h"

namespace game {

class CollectableItem;

class InventoryKeepsakeCell : public InventoryShopPanelCell {
public:
    void Configure(const CollectableItem* collectable, OnCellSelectedDelegate cellSelected);
    void OnCellSelected() override { cellSelectedDelegate(); }

protected:
    engine::Ref<engine::SceneObject> found;
    BOOST_DESCRIBE_CLASS(InventoryKeepsakeCell, (InventoryShopPanelCell), (), (found), ())

private:
    void ShowItemImage(bool show);
};

}  // namespace game
