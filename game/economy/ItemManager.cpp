/*
 * Keeps one record of owned and placed copies for an item id, and saves the records together as
 * JSON. OnCreated loads them, or builds them from older keys; OnFirstFrame then sets them right by
 * what the house reports. A change runs through the same steps: find the record, correct it, save,
 * set the purchase date, and, where ownership changed, tell the listeners. Pointers and references
 * to records last only until the list grows or is replaced.
 */
#include "game/economy/ItemManager.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/Time.h"
#include "engine/math/SaturatedSum.h"
#include "game/app/persist/JsonHelper.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/house/HouseController.h"

namespace game {

REGISTER_COMPONENT(ItemManager)

using engine::DateTime;

namespace {

const std::string prefsKey = "ItemManager_FurnitureItems";

// Under these, followed by an item's id, older versions kept what the player has.
const std::string ownedItemsCountPref = "ItemManager_Owned_", itemsPlacedPref = "ItemManager_Placed_";
const std::string ownedItemsPref = "ItemManager_Owned_Items_", placedItemsPref = "ItemManager_Placed_Items_";
const std::string purchasedDatesPref = "ItemManager_Purchase_Dates_";

// What stands in a room is owned, and nobody owns less than nothing.
void Correct(Item& item) {
    // The order matters: placed is lifted to 0 first, then owned up to placed. Owned 1 with placed
    // 3 becomes 3 and 3; -2 with -1 becomes 0 and 0.
    item.placedCount = std::max(item.placedCount, 0);
    item.ownedCount = std::max(item.ownedCount, item.placedCount);
}

}  // namespace

void ItemManager::OnCreated() {
    *instance = this;
    const std::vector<ShopFurnitureItem*>& furniture = ShopCatalogue::Furniture();
    shopItems.assign(furniture.begin(), furniture.end());
    // A saved list counts as loaded even when it is empty, so the older keys are read just until
    // the first save.
    if (LoadFurnitureItems()) return;
    MigrateCounts();
    SaveFurnitureItems();
    // Looks at the items that MigrateCounts left without a record. What it adds is written by the
    // next save, at the latest in OnFirstFrame.
    CheckForItemMismatch();
}

void ItemManager::OnFirstFrame() {
    CompareFurnitureCollectionWithPlacedItems();
    if (HouseController* controller = HouseController::Instance())
        controller->onRoomRenovated.Add(this,
                                        [this](const std::string&) { CompareFurnitureCollectionWithPlacedItems(); });
}

// --- Records

bool ItemManager::LoadFurnitureItems() {
    furnitureItems.clear();
    if (!CVPlayerPrefs::HasKey(prefsKey)) return false;
    furnitureItems = JsonHelper::FromCVNetJson<Item>(prefsKey);
    std::for_each(furnitureItems.begin(), furnitureItems.end(), Correct);
    return true;
}

void ItemManager::MigrateCounts() {
    for (const ShopItem* item : shopItems) {
        const std::string& id = item->ItemId();
        if (!CVPlayerPrefs::HasKey(ownedItemsCountPref + id)) continue;
        Correct(furnitureItems.emplace_back(
            Item{id, CVPlayerPrefs::GetInt(ownedItemsCountPref + id), CVPlayerPrefs::GetInt(itemsPlacedPref + id)}));
    }
}

void ItemManager::CheckForItemMismatch() {
    for (const ShopItem* item : shopItems) {
        const std::string& id = item->ItemId();
        if (Record(id)) continue;
        // These older values are only yes or no, and turn into counts of 1 or 0. Placed without
        // owned gives 1 and 1 after Correct.
        if (CVPlayerPrefs::HasKey(ownedItemsPref + id)) {
            Correct(furnitureItems.emplace_back(
                Item{id, CVPlayerPrefs::GetBool(ownedItemsPref + id), CVPlayerPrefs::GetBool(placedItemsPref + id)}));
        } else if (CVPlayerPrefs::HasKey(purchasedDatesPref + id)) {
            // A purchase date alone proves one copy. An item that can't be found starts as not
            // placed; CompareFurnitureCollectionWithPlacedItems raises that if a renovated room
            // has it.
            const bool placed = item->IsFindable() && house->CountInRenovatedRooms(id) > 0;
            furnitureItems.push_back({id, 1, placed});
        }
    }
}

void ItemManager::CompareFurnitureCollectionWithPlacedItems() {
    for (const ShopItem* item : shopItems) {
        const int count = house->CountInRenovatedRooms(item->ItemId());
        // 0 is also the answer while the house has installed nothing, so it proves nothing and the
        // record stays. Otherwise the room wins: with 3 owned and 3 placed, a count of 1 leaves 3
        // owned and 1 placed, so 2 are in stock.
        if (count == 0) continue;
        Item& record = RecordOrNew(item->ItemId());
        record.placedCount = count;
        Correct(record);
    }
    // The exchange clears the flag, so one loss is handled once.
    if (std::exchange(house->lostLayout, false)) TakeBackLostItems();
    SaveFurnitureItems();
}

// It can only lower the placed count, and leaves the owned one, so the difference becomes stock.
// All rooms count here, so that copies in rooms not yet renovated aren't taken back.
void ItemManager::TakeBackLostItems() {
    for (Item& item : furnitureItems)
        item.placedCount = std::min(item.placedCount, house->CountInAllRooms(item.identifier));
}

// Purchase dates stay as they are, and no event is sent.
void ItemManager::UpdateFurnitureItems(std::vector<Item> items) {
    furnitureItems = std::move(items);
    std::for_each(furnitureItems.begin(), furnitureItems.end(), Correct);
    SaveFurnitureItems();
}

void ItemManager::SaveFurnitureItems() {
    JsonHelper::SaveCVNetJson(prefsKey, furnitureItems);
}

const Item* ItemManager::GetFurnitureItem(std::string_view identifier) const {
    for (const Item& item : furnitureItems)
        if (item.identifier == identifier) return &item;
    return nullptr;
}

Item* ItemManager::Record(std::string_view identifier) {
    return const_cast<Item*>(GetFurnitureItem(identifier));
}

// A new record may move the others in memory, so references taken earlier must not be used after
// this call.
Item& ItemManager::RecordOrNew(std::string_view identifier) {
    Item* found = Record(identifier);
    return found ? *found : furnitureItems.emplace_back(Item{std::string(identifier), 0, 0});
}

int ItemManager::GetItemOwnedCount(const ShopItem* shopItem) const {
    const Item* item = shopItem ? GetFurnitureItem(shopItem->ItemId()) : nullptr;
    return item ? item->ownedCount : 0;
}

int ItemManager::GetItemPlacedCount(const ShopItem* shopItem) const {
    const Item* item = shopItem ? GetFurnitureItem(shopItem->ItemId()) : nullptr;
    return item ? item->placedCount : 0;
}

int ItemManager::GetItemStock(const ShopItem* shopItem) const {
    return std::max(0, GetItemOwnedCount(shopItem) - GetItemPlacedCount(shopItem));
}

bool ItemManager::GetItemOwned(std::string_view itemID) const {
    const Item* item = GetFurnitureItem(itemID);
    return item && item->ownedCount > 0;
}

// Goes by the catalogue, so a record whose id is not in it doesn't count. The sum stops at the
// limit of int instead of overflowing.
int ItemManager::TotalItemsOwned() const {
    int total = 0;
    for (const ShopItem* item : shopItems) total = engine::SaturatedSum(total, GetItemOwnedCount(item));
    return total;
}

// --- Changes

void ItemManager::SetItemOwned(const ShopItem* shopItem, int increment, bool countChange) {
    if (!shopItem) return;
    Item& record = RecordOrNew(shopItem->ItemId());
    // A negative increment can't go below what stands in rooms: 2 owned, 1 placed and -5 end at 1
    // owned.
    record.ownedCount = engine::SaturatedSum(record.ownedCount, increment);
    Correct(record);
    // Copied before the listeners run, since one of them could add a record and leave the
    // reference dangling.
    const int owned = record.ownedCount;
    SaveFurnitureItems();
    SetItemPurchaseDate(shopItem, false);
    countChange ? onItemOwnedCountChange(shopItem, owned) : onItemOwned(shopItem);
}

void ItemManager::SetItemPlaced(const ShopItem* shopItem, bool placed) {
    if (!shopItem) return;
    // Taking out an item without a record makes none. Placing one does, and Correct then raises
    // owned as well: 1 owned and 1 placed become 2 and 2.
    if (placed || Record(shopItem->ItemId())) {
        Item& record = RecordOrNew(shopItem->ItemId());
        record.placedCount += placed ? 1 : -1;
        Correct(record);
    }
    SaveFurnitureItems();
    SetItemPurchaseDate(shopItem, !placed);
}

void ItemManager::RemoveItemOwned(const ShopItem* shopItem, int count) {
    Item* record = shopItem ? Record(shopItem->ItemId()) : nullptr;
    if (!record) return;
    const std::string& id = shopItem->ItemId();
    // The excess is what the stock can't cover. With 5 owned, 3 placed and a count of 4, the stock
    // gives 2 and the rooms give 2, which leaves 1 owned and 1 placed. The loop ends early when no
    // room has a copy.
    for (int excess = count - (record->ownedCount - record->placedCount); excess > 0 && house->TakeOut(id); --excess)
        record->placedCount = std::max(0, record->placedCount - 1);
    record->ownedCount = std::max(0, record->ownedCount - count);
    // Copies that the record has placed, but no room has, go as well.
    record->placedCount = std::min(record->placedCount, record->ownedCount);
    const int owned = record->ownedCount;
    SaveFurnitureItems();
    // The date stays as long as a copy is left.
    if (owned == 0) SetItemPurchaseDate(shopItem, true);
    onItemOwnedCountChange(shopItem, owned);
}

DateTime ItemManager::GetItemPurchaseDate(const ShopItem* item) {
    return item ? purchasedDates[item->ItemId()].Value() : DateTime::Max();
}

void ItemManager::SetItemPurchaseDate(const ShopItem* shopItem, bool clear) {
    SetItemPurchaseDate(shopItem, clear ? DateTime() : engine::Time::Now());
}

void ItemManager::SetItemPurchaseDate(const ShopItem* shopItem, const DateTime& purchaseDate) {
    if (shopItem) purchasedDates[shopItem->ItemId()] = purchaseDate;
}

}  // namespace game
