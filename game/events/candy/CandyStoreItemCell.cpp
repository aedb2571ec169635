/*
 * Fills one tile of the candy store from a reward of the event: picture, price line, tick and
 * present mark. Configure first works out from the kind of reward whether a price makes sense,
 * then sets the ticks, and only then decides on the price line, which depends on them. The reward
 * is kept by address, so it must outlive its use in the cell.
 */
#include "game/events/candy/CandyStoreItemCell.h"

#include "game/cats/CatPictures.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/economy/ItemManager.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CandyStoreItemCell)

void CandyStoreItemCell::Configure(const SpecialEventReward& theirs, OnCellSelectedDelegate cellSelected,
                                   const std::string& priceFormat) {
    reward = &theirs;
    cellSelectedDelegate = std::move(cellSelected);
    ThemeUIGroup::UpdateThemeUI(themes, SpecialEventManager::CurrentSpecialEvent());

    const bool isOwned = SpecialEventManager::SpecialEventRewardWasCollected(&theirs);
    bool hasPrice = true, isInPresent = false;
    if (const RuredItem* cat = theirs.RuredItemReward()) {
        SetItemImage(GetParameterWrapper(cat, asThumbnail));
        isInPresent = cat->CatId() == PlayerKitties::SnowyIdentifier;
        // A cat shows its price only while it can still be bought for candy: not once owned, not
        // if it comes in a present, not if it is sold as an offer.
        hasPrice = !isOwned && !isInPresent && !cat->Purchasable();
    } else if (const ShopItem* item = theirs.ShopItemReward()) {
        SetItemImage(GetParameterWrapper(item, asThumbnail));
        SetTile(PlaceInCatalogue(*item));
        const ShopFurnitureItem* furniture = theirs.FurnitureItemReward();
        hasPrice = !furniture || !furniture->IapItem() || isOwned;
    }
    ShowSpecialEventCandyImages(isOwned);
    // Reads the state of the two ticks, so ShowSpecialEventCandyImages has to run before it.
    const bool isSoldOut = IsSoldOut(theirs), hasTick = candyImage->ActiveSelf() || easterCandyImage->ActiveSelf();
    // What comes with a pack can't be had for candy, even by who has it. A tick says the same as "Sold out".
    hasPrice = hasPrice && theirs.CandyAmount() > 0 && !(isSoldOut && hasTick);
    giftBoxCollection->SetActive(isInPresent);
    itemImage->SetTint(Color(1, 1, 1, isSoldOut ? 0.45f : 1));
    priceText->Object().SetActive(hasPrice);
    itemImage->OwnBox().SetMargins(18, 16, 18, hasPrice || giftBoxCollection->ActiveSelf() ? 56 : 20);
    const std::string price = Format(priceFormat, Format("{0:n0}", theirs.CandyAmount()));
    if (hasPrice) priceText->SetText(isSoldOut ? Translation::Get("Panels/Common/Status/SoldOut") : price);
}

bool CandyStoreItemCell::IsSoldOut(const SpecialEventReward& good) {
    const ShopFurnitureItem* furniture = good.FurnitureItemReward();
    const ItemManager* items = ItemManager::Instance();
    // With a quantity of 3, owning 2 leaves it on sale and owning 3 sells it out. Furniture
    // without a candy price is never sold out here.
    return furniture && items && good.CandyAmount() > 0 && items->GetItemOwnedCount(furniture) >= furniture->Quantity();
}

void CandyStoreItemCell::ShowSpecialEventCandyImages(bool show) {
    const SpecialEvent* event = SpecialEventManager::CurrentSpecialEvent();
    const EventCategory season = event ? event->EventCategory() : EventCategory::None;
    // Both are set each time, so a cell that is configured again can't keep the tick of another
    // season. Other seasons have no tick, and there a sold-out good says so in words.
    candyImage->SetActive(show && season == EventCategory::Christmas);
    easterCandyImage->SetActive(show && season == EventCategory::Easter);
}

}  // namespace game
