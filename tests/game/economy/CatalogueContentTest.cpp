// What code silently takes for granted about the catalogues.

#include <gtest/gtest.h>

#include <set>

#include "engine/Engine.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/economy/rewards/PlayerReward.h"
#include "game/ui/panels/Translation.h"

namespace game {

class CatalogueContentTest : public testing::Test {
protected:
    engine::Engine engine;
};

TEST_F(CatalogueContentTest, ThingsHaveNamesPricesAndIdsOfTheirOwn) {
    std::vector<const ShopItem*> all(ShopCatalogue::Furniture().begin(), ShopCatalogue::Furniture().end());
    all.insert(all.end(), ShopCatalogue::Hats().begin(), ShopCatalogue::Hats().end());
    std::set<std::string> ids;
    for (const ShopItem* item : all) {
        SCOPED_TRACE(item->ItemId());
        EXPECT_TRUE(ids.insert(item->ItemId()).second);
        EXPECT_TRUE(Translation::Has(item->NameTerm()));
        EXPECT_LE(("ItemManager_Purchase_Dates_" + item->ItemId()).size(), 64u) << "a key of the save";
        EXPECT_GT(item->Quantity(), 0);
        const auto* furniture = dynamic_cast<const ShopFurnitureItem*>(item);
        const auto* hat = dynamic_cast<const ShopHatItem*>(item);
        const bool isForSale = furniture ? !furniture->IsFindable() : hat && !hat->ExplorationReward();
        if (!isForSale || item->IsSpecialEventItem() || item->IsRuredAdventuresItem()) continue;
        EXPECT_EQ(item->ItemCost().costType, ShopItemCost::CostTypes::Coin) << "the store takes coins alone";
        EXPECT_GT(item->ItemCost().costAmount, 0);
    }
    // Hats are drawn again and again until one is free of events.
    EXPECT_TRUE(std::any_of(ShopCatalogue::Hats().begin(), ShopCatalogue::Hats().end(), [](const ShopHatItem* hat) {
        return !hat->IsSpecialEventItem() && !hat->IsRuredAdventuresItem();
    }));
}

TEST_F(CatalogueContentTest, EveryRoomOpensOnce) {
    const std::vector<LevelData>& levels = engine::SceneObject::Create("Level").Add<PlayerLevel>().AllLevelData();
    std::multiset<std::string> rooms;
    for (size_t i = 0; i < levels.size(); ++i) {
        EXPECT_EQ(levels[i].level, static_cast<int>(i) + 1);
        EXPECT_TRUE(i == 0 || levels[i].pointsNeeded > levels[i - 1].pointsNeeded);
        if (!levels[i].roomUnlock.empty()) rooms.insert(levels[i].roomUnlock);
    }
    std::multiset<std::string> expected;
    for (int i = 1; i <= 17; ++i) expected.insert((i < 10 ? "R0" : "R") + std::to_string(i));
    for (int i = 1; i <= 7; ++i) expected.insert("FY0" + std::to_string(i));
    EXPECT_EQ(rooms, expected);
    EXPECT_EQ(levels.at(0).roomUnlock, "R01");
    EXPECT_EQ(levels.at(1).roomUnlock, "R02") << "the introduction renovates it";
    EXPECT_EQ(levels.at(5).roomUnlock, "FY02");
}

TEST_F(CatalogueContentTest, DailyRewardsExist) {
    for (const auto& week : PlayerDataManager::Instance().dailyRewards.weeks) {
        for (const DailyReward& day : week) {
            const auto kind = engine::EnumByName<PlayerReward::Reward>(day.reward);
            ASSERT_TRUE(kind) << day.reward;
            const bool isThing = kind == PlayerReward::Reward::Furniture || kind == PlayerReward::Reward::Hat;
            EXPECT_EQ(ShopCatalogue::Find(day.identifier) != nullptr, isThing) << day.identifier;
        }
    }
}

TEST_F(CatalogueContentTest, MaterialsHaveNames) {
    HardwareManager& hardware = engine::SceneObject::Create("Hardware").Add<HardwareManager>();
    for (const MaterialItem* item : hardware.AllHardware()) {
        EXPECT_TRUE(Translation::Has(item->NameTerm())) << item->ID();
        EXPECT_EQ(hardware.GetHardwareItem(item->MaterialKey()), item);
        EXPECT_EQ(hardware.GetHardwareItemWithName(item->ID()), item);
    }
}

}  // namespace game
