#include "engine/core/Contains.h"
#include "game/economy/ItemManager.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "game/app/persist/JsonHelper.h"
#include "game/app/util/StoryQuestions.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/inventory/PlayerInventory.h"
#include "game/economy/level/PlayerLevel.h"

namespace game {

using engine::SceneObject;
using FurnitureSubCategories = ItemManager::FurnitureSubCategories;

class ItemManagerTest : public testing::Test {
protected:
    static constexpr const char* key = "ItemManager_FurnitureItems";

    ItemManagerTest() {
        const auto count = [this](const std::string& id) { return inRooms[id]; };
        ItemManager::House() = {count, count, [this](const std::string& id) {
                                    if (!inRooms[id]) return false;
                                    --inRooms[id];
                                    return true;
                                }};
    }

    ItemManager& Start() { return SceneObject::Create("Items").Add<ItemManager>(); }
    static ShopItem* Find(const char* id) { return ShopCatalogue::Find(id); }
    static std::string Stored() { return JsonHelper::DecompressIfPossible(CVPlayerPrefs::GetString(key)); }
    // Owned and placed copies, "2/1".
    static std::string Counts(const ShopItem* item) {
        const ItemManager& items = *ItemManager::Instance();
        return std::to_string(items.GetItemOwnedCount(item)) + "/" + std::to_string(items.GetItemPlacedCount(item));
    }

    engine::Engine engine;
    std::map<std::string, int> inRooms;
    ShopItem* sofa = Find("00028a");
};

TEST_F(ItemManagerTest, RecordsWhatIsOwnedAndPlaced) {
    ItemManager& items = Start();
    EXPECT_EQ(Stored(), R"({"Items":[]})");

    int owned = 0, changed = 0;
    items.onItemOwned.Add([&](const ShopItem*) { ++owned; });
    items.onItemOwnedCountChange.Add([&](const ShopItem*, int count) { changed = count; });
    ShopItem* sleigh = ItemManager::SantaSleigh();
    items.SetItemOwned(sleigh, 1, false);
    items.SetItemOwned(sleigh, 1, true);
    items.SetItemPlaced(sleigh, true);
    EXPECT_EQ(Stored(), R"({"Items":[{"identifier":"00117a","ownedCount":2,"placedCount":1}]})");
    EXPECT_EQ(owned, 1);
    EXPECT_EQ(changed, 2);
    EXPECT_TRUE(items.IsFreeItem(sleigh));

    // What is placed is owned.
    items.SetItemPlaced(sofa, true);
    EXPECT_EQ(Counts(sofa), "1/1");
    EXPECT_EQ(items.GetItemPurchaseDate(sofa), engine::Time::Now());
    items.SetItemPlaced(sofa, false);
    items.SetItemPlaced(sofa, false);
    EXPECT_EQ(Counts(sofa), "1/0");
    EXPECT_TRUE(items.GetItemPurchaseDate(sofa).IsNever());
    EXPECT_EQ(items.TotalItemsOwned(), 3);

    items.SetItemPlaced(Find("00001a"), false);
    items.SetItemOwned(nullptr, 1, true);
    EXPECT_EQ(items.FurnitureItems().size(), 2u);
}

TEST_F(ItemManagerTest, GivesAwayWhatIsInStoreFirst) {
    ItemManager& items = Start();
    const struct {
        int owned, placed, inRooms, given;
        const char* left;
        int leftInRooms;
    } cases[] = {
        {3, 1, 1, 2, "1/1", 1},
        {2, 2, 2, 1, "1/1", 1},
        {2, 1, 1, 3, "0/0", 0},
        {2, 2, 0, 1, "1/1", 0},  // no room has them
    };
    for (const auto& [owned, placed, standing, given, left, leftInRooms] : cases) {
        items.UpdateFurnitureItems({{sofa->ItemId(), owned, placed}});
        inRooms[sofa->ItemId()] = standing;
        items.RemoveItemOwned(sofa, given);
        EXPECT_EQ(Counts(sofa), left);
        EXPECT_EQ(inRooms[sofa->ItemId()], leftInRooms);
    }
}

TEST_F(ItemManagerTest, TakesOverWhatOlderVersionsKept) {
    CVPlayerPrefs::SetInt("ItemManager_Owned_00117a", 2);
    CVPlayerPrefs::SetInt("ItemManager_Placed_00117a", 1);
    CVPlayerPrefs::SetInt("ItemManager_Placed_00001a", 1);  // without an owned one
    CVPlayerPrefs::SetBool("ItemManager_Owned_Items_00002a", true);
    for (const char* id : {"00003a", "00046a", "00047a"})
        CVPlayerPrefs::SetDate(std::string("ItemManager_Purchase_Dates_") + id, engine::DateTime(2020, 1, 1));
    inRooms = {{"00003a", 1}, {"00046a", 1}};
    Start();
    EXPECT_EQ(Counts(Find("00117a")), "2/1");
    EXPECT_EQ(Counts(Find("00001a")), "0/0");
    EXPECT_EQ(Counts(Find("00002a")), "1/0");
    EXPECT_EQ(Counts(Find("00003a")), "1/0");
    EXPECT_EQ(Counts(Find("00046a")), "1/1") << "it was found, and stands in a room";
    EXPECT_EQ(Counts(Find("00047a")), "1/0");
}

TEST_F(ItemManagerTest, CorrectsItselfByTheRooms) {
    CVPlayerPrefs::SetString(key, R"({"Items":[{"identifier":"00001a","ownedCount":2,"placedCount":3},
        {"identifier":"00002a","ownedCount":1,"placedCount":1},
        {"identifier":"00003a","ownedCount":2,"placedCount":2}]})");
    inRooms = {{"00001a", 2}, {"00002a", 4}, {"00004a", 1}};
    Start();
    engine.Frame(0.1f);
    EXPECT_EQ(Counts(Find("00001a")), "3/2");
    EXPECT_EQ(Counts(Find("00002a")), "4/4");
    EXPECT_EQ(Counts(Find("00003a")), "2/2") << "nowhere to be seen, which proves nothing";
    EXPECT_EQ(Counts(Find("00004a")), "1/1");
}

TEST_F(ItemManagerTest, NeverHasLessThanNothingInStore) {
    CVPlayerPrefs::SetString(key, R"({"Items":[{"identifier":"00001a","ownedCount":0,"placedCount":1}]})");
    ItemManager& items = Start();
    EXPECT_EQ(items.GetItemStock(Find("00001a")), 0);
    EXPECT_FALSE(items.IsFreeItem(Find("00001a")));
}

TEST_F(ItemManagerTest, KeepsUnreadableRecordsAside) {
    CVPlayerPrefs::SetString(key, "{\"Items\":[{");
    inRooms = {{"00001a", 1}};
    ItemManager& items = Start();
    EXPECT_TRUE(items.FurnitureItems().empty());
    engine.Frame(0.1f);
    EXPECT_EQ(Stored(), R"({"Items":[{"identifier":"00001a","ownedCount":1,"placedCount":1}]})");
    EXPECT_EQ(CVPlayerPrefs::GetString(std::string(key) + "_Unreadable"), "{\"Items\":[{");
}

// --- Questions to the catalogue

class ItemCatalogueTest : public ItemManagerTest {
protected:
    bool Has(const ItemManager::Items& list, const char* id) { return engine::Contains(list, Find(id)); }
    PlayerLevel& level = SceneObject::Create("Level").Add<PlayerLevel>();
    ItemManager& items = Start();
};

TEST_F(ItemCatalogueTest, OffersWhatTheLevelOpens) {
    const auto offered = items.AllPurchasableItems({});
    EXPECT_TRUE(Has(offered, "00001a"));
    EXPECT_FALSE(Has(offered, "00028a")) << "needs level 2";
    EXPECT_FALSE(Has(offered, "00046a")) << "is found";
    EXPECT_TRUE(Has(offered, "00110a"));
    EXPECT_FALSE(Has(items.AllPurchasableItems({.ignoreSpecialEventItems = true}), "00110a"));

    EXPECT_TRUE(sofa->ItemLocked());
    level.Level() = 2;
    EXPECT_FALSE(sofa->ItemLocked());
    EXPECT_TRUE(Has(items.AllPurchasableItems({}), "00028a"));
    EXPECT_TRUE(Has(items.AllItemsForMinimumLevel(2, true), "00028a"));
    EXPECT_FALSE(Has(items.AllItemsForMinimumLevel(3, true), "00028a"));
}

TEST_F(ItemCatalogueTest, AsksForNothingThatWasJustBought) {
    ShopItem* basket = Find("00001a");
    const auto wanted = [&] { return Has(items.AllPurchasableItems({.buyQuest = true}), "00001a"); };
    items.SetItemOwned(basket, 1, false);
    engine::Time::Advance(59 * 3600);
    EXPECT_FALSE(wanted());
    engine::Time::Advance(3600);
    EXPECT_TRUE(wanted());
    items.SetItemOwned(basket, basket->Quantity() - 1, false);
    items.SetItemPurchaseDate(basket, true);
    EXPECT_FALSE(wanted()) << "there can't be more";
}

TEST_F(ItemCatalogueTest, FindsWhatIsHidden) {
    const auto hidden = items.AllFindableItems({.ignoreStoryItems = true});
    EXPECT_TRUE(Has(hidden, "00046a"));
    EXPECT_FALSE(Has(hidden, "00001a")) << "is sold";
    EXPECT_FALSE(Has(hidden, "00066a")) << "comes at the end of a story";
    items.SetItemOwned(Find("00046a"), 1, false);
    EXPECT_FALSE(Has(items.AllFindableItems({.ignoreFoundItems = true}), "00046a"));
    EXPECT_EQ(items.AllFindableItems({.ownedOnly = true}), ItemManager::Items{Find("00046a")});

    PlayerInventory& inventory = SceneObject::Create("Inventory").Add<PlayerInventory>();
    Find("00047a")->SetLocation("High Perch");
    EXPECT_TRUE(items.AllFindableItems({.locationCheck = true, .ignoreStoryItems = true}).empty());
    inventory.AddLocation("High Perch");
    EXPECT_EQ(items.AllFindableItems({.locationCheck = true, .ignoreStoryItems = true}),
              ItemManager::Items{Find("00047a")});
}

TEST_F(ItemCatalogueTest, SortsByKind) {
    const auto seats = items.AllItemsForSubCategory(FurnitureSubCategories::Seating, false, false);
    EXPECT_TRUE(Has(seats, "00028a"));
    EXPECT_FALSE(Has(seats, "00051a")) << "is found";
    EXPECT_TRUE(Has(items.AllItemsForSubCategory(FurnitureSubCategories::Seating, false, true), "00051a"));
    EXPECT_TRUE(items.AllItemsForSubCategory(FurnitureSubCategories::Seating, true, true).empty());
    EXPECT_TRUE(items.AllItemsForSubCategory(FurnitureSubCategories::Any, false, true).empty());
}

TEST_F(ItemCatalogueTest, PicksByChance) {
    for (int i = 0; i < 50; ++i) {
        const ShopItem* item = items.GetRandomItem(3, true, {Find("00001a"), nullptr});
        EXPECT_LE(item->MinimumLevel(), 3);
        EXPECT_GT(item->ItemCost().costAmount, 0);
        EXPECT_NE(item, Find("00001a"));
    }
    EXPECT_TRUE(items.GetRandomItem(-1, true, {})) << "those who ask need something";
}

TEST_F(ItemCatalogueTest, SellsSomeThingsOneByOne) {
    ShopItem* basket = Find("00001a");
    EXPECT_FALSE(items.OneItemAllowed(basket));
    EXPECT_TRUE(items.OneItemAllowed(nullptr));
    EXPECT_TRUE(items.OneItemAllowed(Find("00046a"))) << "found";
    EXPECT_TRUE(items.OneItemAllowed(sofa)) << "above the player's level";
    storyQuestions->isFreePlayMomentOrCompletedFTU = [] { return false; };
    EXPECT_TRUE(items.OneItemAllowed(basket));
}

// A daily reward can come before its level: that one copy may be placed, but no other bought.
TEST_F(ItemCatalogueTest, UnlocksWhatADailyRewardGave) {
    sofa->DailyRewardUnlocked();
    EXPECT_TRUE(sofa->ItemLocked());
    items.SetItemOwned(sofa, 1, false);
    EXPECT_FALSE(sofa->ItemLocked());
    EXPECT_EQ(sofa->Quantity(), 1);
    items.SetItemPlaced(sofa, true);
    EXPECT_TRUE(sofa->ItemLocked());
    level.Level() = 2;
    EXPECT_GT(sofa->Quantity(), 1);
}

}  // namespace game
