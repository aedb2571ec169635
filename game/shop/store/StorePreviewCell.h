#pragma once
// Shows the chosen thing of the store large: what it brings, where it comes from, and its price on the button.

#include "game/cats/CustomRuredAttributes.h"
#include "game/shop/store/OfferViews.h"
#include "game/ui/store/InventoryShopPanelPreviewCell.h"

namespace game {

class ShopFurnitureItem;
class ShopHatItem;
class ShopItem;

class StorePreviewCell : public InventoryShopPanelPreviewCell {
public:
    void ConfigureCellForFurnitureItem(const ShopFurnitureItem& item);
    void ConfigureCellForHatItem(const ShopHatItem& item);
    // The text on the button stays as it is.
    void ConfigureForRuredItem(const CatRecord& kitty);
    // What a tap does, where it isn't what the thing's own offer says.
    void ShowButton(const OfferPreviewView::Button& button);
    // Nothing is chosen.
    void Clear();

protected:
    engine::Ref<ManagedImage> locationImage, availabilityImage;
    engine::Ref<engine::Label> locationFound, xpMultiplier, lockedText;
    engine::Ref<engine::SceneObject> newItem;
    BOOST_DESCRIBE_CLASS(StorePreviewCell, (InventoryShopPanelPreviewCell), (),
                         (locationImage, availabilityImage, locationFound, xpMultiplier, lockedText, newItem), ())

private:
    void Show(const ShopItem& item, const OfferPreviewView& view);
    void ShowDetails(const OfferPreviewView& view);
};

}  // namespace game
