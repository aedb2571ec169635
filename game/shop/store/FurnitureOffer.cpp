/*
 * Copies what the catalogue, the map, the player's level, the item counts and the quests say about
 * one piece into a plain value, then derives from it the grid cell, the large preview with its
 * button, and the order on the shelf. Of() asks the managers; Cell(), Preview() and ComesBefore()
 * work on the copied fields, apart from looking up texts. An offer doesn't follow later changes,
 * so whoever acts on one takes a new one first.
 */
#include "game/shop/store/FurnitureOffer.h"

#include <tuple>

#include "game/app/util/IconAndText.h"
#include "game/cats/PlayerKitties.h"
#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/exploration/LocationManager.h"
#include "game/shop/Tags.h"
#include "game/ui/panels/Translation.h"

namespace game {

using engine::Format;

FurnitureOffer FurnitureOffer::Of(const ShopFurnitureItem& item) {
    FurnitureOffer offer;
    offer.cost = item.ItemCost();
    offer.xp = item.XpMultiplier();
    offer.minimumLevel = item.MinimumLevel();
    offer.quantity = item.Quantity();
    offer.isNew = item.IsNew();
    offer.isLocked = item.ItemLocked();
    offer.isEarlyGift = item.IsDailyRewardUnlocked();
    offer.isOfEvent = item.IsSpecialEventItem();
    offer.isFromStory = item.StoryQuestFindable();
    offer.isFindable = item.IsFindable();
    const LocationManager* places = LocationManager::Instance();
    if (const LocationItem* place = places ? places->GetLocationWithName(item.Location()) : nullptr) {
        offer.place = place->NameText();
        offer.placePicture = place->MapIconSpriteResourcePath(false);
    }

    offer.level = PlayerLevel::Now();
    const ItemManager* items = ItemManager::Instance();
    offer.owned = items ? items->GetItemOwnedCount(&item) : 0;
    offer.placed = items ? items->GetItemPlacedCount(&item) : 0;
    offer.canExplore =
        rewardFeatures->showMapAt && !PlayerKitties::InstanceIsNull() && PlayerKitties::Instance()->DevErezuzuRizadiz();
    // Calling an empty std::function would throw, so both hooks are tested first. Without them
    // isWanted stays false, and Button() then hides a story piece of which the player owns no
    // copy.
    if (*isWantedByQuest) offer.isWanted = (*isWantedByQuest)(item);
    if (*storyWith) offer.story = (*storyWith)(item);
    return offer;
}

bool FurnitureOffer::ComesBefore(const FurnitureOffer& other) const {
    // Tuples compare from left to right, and false comes before true. A piece for 500 with a copy
    // in storage ranks (false, false, 500, ...) and so precedes one for 20 without, (false, true,
    // 20, ...). Locked pieces share their first three values, so only the level orders them.
    const auto rank = [](const FurnitureOffer& offer) {
        if (offer.isLocked) return std::tuple(true, true, 0, offer.minimumLevel);
        return std::tuple(false, offer.InStorage() == 0, offer.cost.costAmount, offer.minimumLevel);
    };
    return rank(*this) < rank(other);
}

std::string FurnitureOffer::Badge() const {
    // A quantity below 1 counts as 1. With three copies allowed, the badge appears when the third
    // stands in a room, not when it is bought.
    if (owned == 0 || placed < std::max(quantity, 1)) return "";
    const bool hasMoreLater = isEarlyGift && level < minimumLevel;
    return hasMoreLater ? outOfStockBadge : soldOutBadge;
}

// --- In the grid

OfferCellView FurnitureOffer::Cell() const {
    OfferCellView view;
    const bool isFree = cost.costAmount <= 0;
    view.xp = xp > 0 ? Format("+{0}%", xp) : "";
    view.isNew = isNew;
    view.isFound = isFree;
    view.isGift = isFree && owned > 0;
    view.badge = Badge();
    view.isSilhouette = isLocked && !isFromStory;
    view.isFaded = IsSoldOut() && !view.isSilhouette;
    // At most one of level, sold-out text and price is set. A story piece shows its price only
    // with a copy in storage, any other only when no place is known for it.
    if (view.isSilhouette) {
        if (!isFree) view.level = Utils::IconAndText::UnlocksAtLevel(minimumLevel, false);
    } else if (view.isFaded) {
        view.price = Translation::Get("Panels/Common/Status/SoldOut");
    } else if (isFromStory ? InStorage() > 0 : place.empty()) {
        view.price = cost.CostString();
    }
    return view;
}

// --- Large

std::string FurnitureOffer::WhereFound() const {
    if (!isFindable && place.empty()) return "";
    if (isFromStory && !story.empty())
        return Format(Translation::Get("Panels/ShopPanel/ItemFound/StoryQuestChain/Text"), story);
    if (isFromStory) return Translation::Get("Panels/ShopPanel/ItemFound/StoryQuest/Text");
    return place.empty() ? "" : Format(Translation::Get("Panels/ShopPanel/ItemFound/AtLocation/Text"), place);
}

OfferPreviewView FurnitureOffer::Preview() const {
    OfferPreviewView view;
    const bool isFound = isFindable || !place.empty();
    const bool needsLevel = isLocked && !(isFound && isFromStory);
    view.whereFound = WhereFound();
    if (!isFromStory) view.placePicture = placePicture;
    view.xp = MoreStars(xp);
    view.isNew = isNew;
    view.badge = Badge();
    view.isSilhouette = needsLevel || (owned == 0 && isFindable && !isOfEvent);
    if (needsLevel) view.level = Utils::IconAndText::UnlocksAtLevel(minimumLevel, false);
    view.button = Button();
    return view;
}

OfferPreviewView::Button FurnitureOffer::Button() const {
    const bool isFound = isFindable || !place.empty();
    const bool isNotWanted = isFromStory && owned == 0 && !isWanted;
    const bool isOnlyFound = owned >= quantity && InStorage() == 0 && isFindable && !isOfEvent;
    // The hiding cases go first, so an unowned story piece that no quest asks for never gets as
    // far as Explore. A findable piece outside events with its single copy placed has no button at
    // all, while a bought one in the same state reaches the dead sold-out button.
    if (isNotWanted || isOnlyFound || (!isFound && isLocked)) return {.isSeen = false};
    if (IsToBeFound()) return {.text = Translation::Get("Panels/Common/Term/Explore"), .isLive = canExplore};
    if (InStorage() > 0) return {.text = Translation::Get("Panels/Common/Term/Place")};
    if (IsSoldOut()) return {.text = Translation::Get("Panels/Common/Status/SoldOut"), .isLive = false};
    return {.text = cost.CostString(), .colors = "coins"};
}

}  // namespace game
