#include "game/events/candy/CandyStoreItemCell.h"

#include "game/cats/CatPictures.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/events/seasons/SpecialEventManager.h"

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
        hasPrice = !isOwned && !isInPresent && !cat->Purchasable();
    } else if (const ShopItem* item = theirs.ShopItemReward()) {
        SetItemImage(GetParameterWrapper(item, asThumbnail));
        SetTile(PlaceInCatalogue(*item));
        const ShopFurnitureItem* furniture = theirs.FurnitureItemReward();
        hasPrice = !furniture || !furniture->IapItem() || isOwned;
    }
    // What comes with a pack can't be had for candy, even by who has it.
    hasPrice = hasPrice && theirs.CandyAmount() > 0;
    giftBoxCollection->SetActive(isInPresent);
    ShowSpecialEventCandyImages(isOwned);
    priceText->Object().SetActive(hasPrice);
    itemImage->OwnBox().SetMargins(18, 16, 18, hasPrice || giftBoxCollection->ActiveSelf() ? 56 : 20);
    if (hasPrice) priceText->SetText(Format(priceFormat, Format("{0:n0}", theirs.CandyAmount())));
}

void CandyStoreItemCell::ShowSpecialEventCandyImages(bool show) {
    const SpecialEvent* event = SpecialEventManager::CurrentSpecialEvent();
    const EventCategory season = event ? event->EventCategory() : EventCategory::None;
    candyImage->SetActive(show && season == EventCategory::Christmas);
    easterCandyImage->SetActive(show && season == EventCategory::Easter);
}

}  // namespace game
