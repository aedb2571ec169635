#pragma once
// The player's furniture: what the catalogue has, how many copies are owned, and how many of those stand in rooms.
// The others wait in the inventory and can be placed for nothing.
//
//     ShopItem* sofa = ItemManager::GetShopItem("00028a");
//     ItemManager::Instance()->SetItemOwned(sofa, 1, false);

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "game/app/persist/ObservablePrefDictionary.h"
#include "game/economy/BoughtFurniture.h"
#include "game/economy/FurnitureInHouse.h"
#include "game/economy/Item.h"
#include "game/economy/catalogue/ItemCategories.h"

namespace game {

class ItemManager : public engine::Component, public BoughtFurniture {
public:
    using ItemCategories = game::ItemCategories;
    using FurnitureSubCategories = game::FurnitureSubCategories;
    using ClothingSubCategories = game::ClothingSubCategories;
    using HouseSubCategories = game::HouseSubCategories;
    using Items = std::vector<ShopItem*>;

    // The newest one; none without a house.
    static ItemManager* Instance() { return instance->Get(); }

    // The house says here what stands in its rooms, before it creates this component if it can.
    static FurnitureInHouse& House() { return *house; }

    // --- The catalogue

    // In its order. Tests may add what they need.
    Items& ShopItems() { return shopItems; }
    static ShopItem* GetShopItem(std::string_view identifier);

    // --- What the player owns. No item, or one without a record, answers 0 or false.

    const std::vector<Item>& FurnitureItems() const { return furnitureItems; }
    const Item* GetFurnitureItem(std::string_view identifier) const;
    int GetItemOwnedCount(const ShopItem* shopItem) const;
    int GetItemPlacedCount(const ShopItem* shopItem) const;
    // Copies in the inventory; never less than 0.
    int GetItemStock(const ShopItem* shopItem) const;
    bool GetItemOwned(std::string_view itemID) const;
    bool GetItemOwned(const ShopItem* shopItem) const { return GetItemOwnedCount(shopItem) > 0; }
    bool GetItemPlaced(const ShopItem* shopItem) const { return GetItemPlacedCount(shopItem) > 0; }
    // A copy waits in the inventory.
    bool IsFreeItem(const ShopItem* item) const { return GetItemStock(item) > 0; }
    int TotalItemsOwned() const;
    // When it was last bought or placed, in local time: "never" when it wasn't, or a copy was put away since; the
    // largest date for no item.
    engine::DateTime GetItemPurchaseDate(const ShopItem* item);

    // --- Changes. Each is saved at once.

    // More copies are owned. Tells onItemOwnedCountChange if `countChange`, else onItemOwned.
    void SetItemOwned(const ShopItem* shopItem, int increment, bool countChange);
    // A copy was put into a room, or taken out of one.
    void SetItemPlaced(const ShopItem* shopItem, bool placed);
    // Gives copies away: those in the inventory first, then those that stand in rooms.
    void RemoveItemOwned(const ShopItem* shopItem, int count);
    void SetItemPurchaseDate(const ShopItem* shopItem, bool clear);
    void SetItemPurchaseDate(const ShopItem* shopItem, const engine::DateTime& purchaseDate);
    // Replaces all records.
    void UpdateFurnitureItems(std::vector<Item> items);
    void SaveFurnitureItems();

    // Corrects the records by what stands in the renovated rooms. It happens at the start, and whenever a room was
    // renovated. Whoever furnishes a room without SetItemPlaced, with a default layout, calls it afterwards. What a
    // room has lost with its layout is back in the inventory.
    void CompareFurnitureCollectionWithPlacedItems();

    // The player got an item, without or with a change of its count.
    engine::Event<const ShopItem*> onItemOwned;
    engine::Event<const ShopItem*, int> onItemOwnedCountChange;

    // What was just bought with real money, until somebody has presented it.
    ShopItem* SelectedItem = nullptr;

    // --- Questions to the catalogue. Lists are in its order.

    struct Purchasable {
        bool buyQuest = false;  // neither bought within the last 60 hours, nor owned as often as it can be
        bool ignoreSpecialEventItems = false;
        bool checkAvailability = false;  // on offer now
    };
    // What the player's level lets him buy.
    Items AllPurchasableItems(const Purchasable& which);
    Items CheckItemAvailability(const Items& items) const;

    struct Findable {
        bool locationCheck = false;  // found at a place that is open to the player
        bool ignoreFoundItems = false;
        bool ignoreStoryItems = false;
        bool ownedOnly = false;  // waits in the inventory
        bool ignoreSpecialEventItems = false;
    };
    // What is found instead of bought.
    Items AllFindableItems(const Findable& which) const;

    Items AllItemsForCategory(ItemCategories category) const;
    Items AllUnlockedItemsForCategory(ItemCategories category) const;
    Items AllItemsForSubCategory(ClothingSubCategories subCategory) const;
    // `ownedOnly` lists what waits in the inventory.
    Items AllItemsForSubCategory(FurnitureSubCategories subCategory, bool ownedOnly, bool showFindable) const;
    // What exactly this level opens.
    Items AllItemsForMinimumLevel(int level, bool checkAvailability) const;

    // Any item up to a level, but for those of the list; with `common` only one that costs something. When nothing else
    // is left, any of the catalogue.
    ShopItem* GetRandomItem(int level, bool common, const Items& omit) const;
    // Whether buying it places a single copy, and does not offer the next one at once.
    bool OneItemAllowed(const ShopItem* item) const;

    // Furniture of special events
    static ShopItem* PumpkinPatch() { return GetShopItem("00111a"); }
    static ShopItem* CoffinBed() { return GetShopItem("00112a"); }
    static ShopItem* GhostCouch() { return GetShopItem("00110a"); }
    static ShopItem* SeanceTable() { return GetShopItem("00109a"); }
    static ShopItem* SantaSleigh() { return GetShopItem("00117a"); }

    void OnCreated() override;
    void OnFirstFrame() override;

    BOOST_DESCRIBE_CLASS(ItemManager, (), (), (), (furnitureItems))

private:
    Item* Record(std::string_view identifier);
    Item& RecordOrNew(std::string_view identifier);
    bool LoadFurnitureItems();
    void TakeBackLostItems();
    void MigrateCounts();
    void CheckForItemMismatch();
    Items Select(const std::function<bool(const ShopItem&)>& wanted) const;

    Items shopItems;
    std::vector<Item> furnitureItems;
    ObservablePrefDictionary<ObservablePrefDateTime> purchasedDates{"ItemManager_Purchase_Dates_", {}};

    static inline engine::PerRun<engine::Ref<ItemManager>> instance;
    static inline engine::PerRun<FurnitureInHouse> house;
};

}  // namespace game
