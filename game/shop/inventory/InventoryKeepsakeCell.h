#pragma once
// A keepsake, a page of the scrapbook or a photo. What isn't open to the player, or not there, is a paw.

#include "engine/interface/Label.h"
#include "game/ui/store/InventoryShopPanelCell.h"

namespace game {

class CollectableItem;

class InventoryKeepsakeCell : public InventoryShopPanelCell {
public:
    void Configure(const CollectableItem* collectable, OnCellSelectedDelegate cellSelected);
    void ConfigurePhoto(int number, OnCellSelectedDelegate cellSelected);
    void OnCellSelected() override { cellSelectedDelegate(); }

protected:
    engine::Ref<engine::SceneObject> found;
    BOOST_DESCRIBE_CLASS(InventoryKeepsakeCell, (InventoryShopPanelCell), (), (found), ())

private:
    void ShowItemImage(bool show);
    // In a frame of its own, so that a page of photos doesn't hold the game up.
    engine::Task LoadPhoto(int number);

    engine::TaskHandle loading;
};

}  // namespace game
