#pragma once
// Something in the grid of the store, with its price or the level that opens it.

#include "engine/interface/Label.h"
#include "game/shop/store/OfferViews.h"
#include "game/ui/store/InventoryShopPanelCategoryContainer.h"

namespace game {

class ShopItem;

class OfferCell : public InventoryShopPanelCell {
public:
    const ShopItem* Item() const { return item; }
    // The one that shows this thing; none for one that isn't on offer.
    static OfferCell* Find(const InventoryShopPanelCategoryContainer::Cells& cells, const ShopItem* item);

    void OnCellSelected() override;

protected:
    void Show(const ShopItem& newItem, const OfferCellView& view, OnCellSelectedDelegate cellSelected);

    engine::Ref<engine::Label> priceText, lockedText, xpMultiplier;
    engine::Ref<engine::SceneObject> mapIcon, glowImage, newItem;
    engine::Ref<ManagedImage> availableImage;
    BOOST_DESCRIBE_CLASS(OfferCell, (InventoryShopPanelCell), (),
                         (priceText, lockedText, xpMultiplier, mapIcon, glowImage, newItem, availableImage), ())

private:
    const ShopItem* item = nullptr;
};

}  // namespace game
