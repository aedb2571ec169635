#pragma once
// Shows the chosen thing of the inventory large.

#include "game/ui/store/InventoryShopPanelPreviewCell.h"

namespace game {

class ShopItem;

class InventoryPreviewCell : public InventoryShopPanelPreviewCell {
public:
    void Clear();
    // What a cat gets on top for this thing.
    void ConfigureMultipliers(const ShopItem& item);

protected:
    engine::Ref<engine::Label> xpMultiplier;
    BOOST_DESCRIBE_CLASS(InventoryPreviewCell, (InventoryShopPanelPreviewCell), (), (xpMultiplier), ())
};

}  // namespace game
