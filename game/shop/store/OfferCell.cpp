/*
 * Puts a decided OfferCellView on the screen and remembers which thing it belongs to, so that
 * Find() can lead from a thing back to its cell. Show() has to run before a tap does anything,
 * since it sets both the item and the delegate.
 */
#include "game/shop/store/OfferCell.h"

#include "game/economy/ItemPictures.h"
#include "game/shop/Tags.h"

namespace game {

using namespace engine;

OfferCell* OfferCell::Find(const InventoryShopPanelCategoryContainer::Cells& cells, const ShopItem* item) {
    for (const auto& cell : cells)
        if (auto* offer = dynamic_cast<OfferCell*>(cell.Get()); offer && offer->item == item) return offer;
    return nullptr;
}

void OfferCell::OnCellSelected() {
    if (item) cellSelectedDelegate();
}

void OfferCell::Show(const ShopItem& shown, const OfferCellView& view, OnCellSelectedDelegate cellSelected) {
    item = &shown;
    cellSelectedDelegate = std::move(cellSelected);
    SetItemImage(GetParameterWrapper(item, asThumbnail));
    itemImage->SetTint(Color(1, 1, 1, view.isFaded ? 0.45f : 1));
    SetTile(PlaceInCatalogue(shown));
    SetItemImageColour(view.isSilhouette);

    ShowText(*priceText, view.price);
    ShowText(*lockedText, view.level);
    ShowText(*xpMultiplier, view.xp);
    mapIcon->SetActive(view.isFound);
    glowImage->SetActive(view.isGift);
    newItem->SetActive(view.isNew);
    availableImage->Object().SetActive(!view.badge.empty());
    if (!view.badge.empty()) availableImage->SetSprite(view.badge);
}

}  // namespace game
