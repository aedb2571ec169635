// The questions to the catalogue that ItemManager answers.

#include "engine/core/Random.h"
#include "game/app/util/Date.h"
#include "game/app/util/StoryQuestions.h"
#include "game/app/util/Waiting.h"
#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopClothesItem.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/inventory/CollectedIds.h"
#include "game/economy/level/PlayerLevel.h"

namespace game {

namespace {

// Null for an item of another kind, so callers must check before they ask about furniture.
const ShopFurnitureItem* AsFurniture(const ShopItem& item) {
    return dynamic_cast<const ShopFurnitureItem*>(&item);
}

// Without a LocationInventory no place counts as open. A missing location is a mistake in the
// item's data, so it is logged and the item left out.
bool IsAtOpenLocation(const ShopItem& item) {
    if (item.Location().empty()) {
        engine::Log::Error("Item has no location setting: " + item.ItemId());
        return false;
    }
    const auto* locations = LocationInventory::Instance();
    return locations && locations->ContainsItem(item.Location());
}

}  // namespace

// Each pointer is dereferenced for the test, so shopItems must hold no null. The result has the
// same pointers in the same order.
ItemManager::Items ItemManager::Select(const std::function<bool(const ShopItem&)>& wanted) const {
    Items selected;
    std::copy_if(shopItems.begin(), shopItems.end(), std::back_inserter(selected),
                 [&](const ShopItem* item) { return wanted(*item); });
    return selected;
}

// Searches the newest ItemManager's list, so it answers null before there is one, as well as for
// an unknown id.
ShopItem* ItemManager::GetShopItem(std::string_view identifier) {
    if (!Instance()) return nullptr;
    for (ShopItem* item : Instance()->shopItems)
        if (item->ItemId() == identifier) return item;
    return nullptr;
}

ItemManager::Items ItemManager::AllPurchasableItems(const Purchasable& which) {
    const engine::TimeSpan pause = engine::TimeSpan::FromHours(60);  // until somebody wishes for one more
    const Items items = Select([&](const ShopItem& item) {
        if (item.IsFindable() || item.MinimumLevel() > PlayerLevel::Now()) return false;
        if (which.ignoreSpecialEventItems && item.IsSpecialEventItem()) return false;
        if (!which.buyQuest) return true;
        // An item bought 59 hours ago is left out, one bought 61 hours ago may come back, unless 3
        // of a Quantity of 3 are owned. SetItemPlaced renews the date too, so placing a copy
        // starts the pause again. The date is kept in local time, hence ToUtc.
        return Waiting{GetItemPurchaseDate(&item).ToUtc(), pause}.IsOver() &&
               GetItemOwnedCount(&item) < item.Quantity();
    });
    return which.checkAvailability ? CheckItemAvailability(items) : items;
}

ItemManager::Items ItemManager::CheckItemAvailability(const Items& items) const {
    // Read once, so that the whole list is judged by the same moment, and by the server's clock
    // instead of the device's.
    const engine::DateTime now = Utils::Date::GetServerTime();
    Items available;
    std::copy_if(items.begin(), items.end(), std::back_inserter(available),
                 [&](const ShopItem* item) { return item->AvailableInStoreAt(now); });
    return available;
}

ItemManager::Items ItemManager::AllFindableItems(const Findable& which) const {
    return Select([&](const ShopItem& item) {
        const ShopFurnitureItem* furniture = AsFurniture(item);
        // Items that aren't furniture pass this check and the next.
        if (furniture && !furniture->IsFindable()) return false;
        if (which.ignoreStoryItems && furniture && furniture->StoryQuestFindable()) return false;
        if (which.ignoreFoundItems && GetItemOwned(&item)) return false;
        if (which.ignoreSpecialEventItems && item.IsSpecialEventItem()) return false;
        // Together with ignoreFoundItems this leaves nothing, since a copy in stock is an owned
        // one.
        if (which.ownedOnly && !IsFreeItem(&item)) return false;
        // Asked last, so a missing location is logged just for items that passed the other checks.
        return !which.locationCheck || IsAtOpenLocation(item);
    });
}

ItemManager::Items ItemManager::AllItemsForCategory(ItemCategories category) const {
    return Select([&](const ShopItem& item) { return item.ItemCategory() == category; });
}

ItemManager::Items ItemManager::AllUnlockedItemsForCategory(ItemCategories category) const {
    return Select([&](const ShopItem& item) { return item.ItemCategory() == category && !item.ItemLocked(); });
}

ItemManager::Items ItemManager::AllItemsForSubCategory(ClothingSubCategories subCategory) const {
    return Select([&](const ShopItem& item) {
        const auto* clothes = dynamic_cast<const ShopClothesItem*>(&item);
        return clothes && clothes->SubCategory() == subCategory;
    });
}

ItemManager::Items ItemManager::AllItemsForSubCategory(FurnitureSubCategories subCategory, bool ownedOnly,
                                                       bool showFindable) const {
    return Select([&](const ShopItem& item) {
        const ShopFurnitureItem* furniture = AsFurniture(item);
        // A findable piece needs showFindable even when it waits in the inventory; ownedOnly alone
        // doesn't bring it in.
        return furniture && furniture->SubCategory() == subCategory && (showFindable || !furniture->IsFindable()) &&
               (!ownedOnly || IsFreeItem(&item));
    });
}

ItemManager::Items ItemManager::AllItemsForMinimumLevel(int level, bool checkAvailability) const {
    // Equal, not up to: level 5 leaves out what level 4 has opened.
    const Items items = Select([&](const ShopItem& item) { return item.MinimumLevel() == level; });
    return checkAvailability ? CheckItemAvailability(items) : items;
}

ShopItem* ItemManager::GetRandomItem(int level, bool common, const Items& omit) const {
    Items candidates = Select([&](const ShopItem& item) {
        return item.MinimumLevel() <= level && (!common || item.ItemCost().costAmount != 0);
    });
    for (const ShopItem* omitted : omit) {
        const auto found = std::find_if(candidates.begin(), candidates.end(), [&](const ShopItem* candidate) {
            // Compares ids, not pointers. A null in the list matches nothing.
            return omitted && candidate->ItemId() == omitted->ItemId();
        });
        if (found != candidates.end()) candidates.erase(found);
    }
    // The fallback drops all conditions, so the pick may be above the level, cost nothing, or be
    // one of those to omit. Null comes back only when the catalogue's list is empty too.
    if (candidates.empty()) candidates = shopItems;
    return candidates.empty() ? nullptr : engine::Random::Pick(candidates);
}

bool ItemManager::OneItemAllowed(const ShopItem* item) const {
    if (!item || item->Quantity() == 1 || item->IsFindable()) return true;
    // During the introduction a single copy is placed, whatever the item's Quantity.
    if (!storyQuestions->isFreePlayMomentOrCompletedFTU()) return true;
    // An ordinary item with a Quantity of 4 and a MinimumLevel of 5 gives true at level 3 and
    // false from level 5 on, where the next copy may be offered at once.
    return PlayerLevel::Now() < item->MinimumLevel() || item->IsDailyRewardUnlocked() || item->IsSpecialEventItem();
}

}  // namespace game
