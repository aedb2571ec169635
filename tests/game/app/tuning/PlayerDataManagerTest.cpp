/*
 * Checks the lookups of the tuning data: prices by level, by spin count and by pack, and the
 * rewards of a day. The fixture builds an engine first and then asks for the shared instance,
 * whose values the tests read.
 */
#include "game/app/tuning/PlayerDataManager.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/core/Log.h"

namespace game {

class PlayerDataManagerTest : public testing::Test {
protected:
    engine::Engine engine;
    PlayerDataManager& data = PlayerDataManager::Instance();
};

TEST_F(PlayerDataManagerTest, FollowsThePlayersLevel) {
    const PlayerDataHouse& house = data.house;
    constexpr int lowest = std::numeric_limits<int>::min(), highest = std::numeric_limits<int>::max();
    // Each row holds two levels that cost the same. The first two rows share level 1, so the rise
    // in price is only asked for from level 12 on.
    const int levels[][2] = {{lowest, 1}, {11, 1},  {12, 21}, {22, 31},     {32, 41},
                             {42, 51},    {52, 61}, {62, 71}, {72, highest}};
    int before = 0;
    for (const auto& [first, last] : levels) {
        const int cost = house.GetCostOfAddingCatsForLevel(first);
        EXPECT_EQ(cost, house.GetCostOfAddingCatsForLevel(last));
        EXPECT_TRUE(first < 12 || cost > before) << first;
        before = cost;
    }
}

TEST_F(PlayerDataManagerTest, PricesEachSpin) {
    std::vector<std::string> errors;
    const auto listener = engine::Log::Redirect([&](auto, std::string_view text) { errors.emplace_back(text); });
    // A copy, so the prices set here stay out of the shared data.
    PlayerDataLuckySpin spin = data.luckySpin;
    spin.gemCost = {1, 5, 9};
    spin.maxSpinCount = 2;
    // Counts below 0 or above 2 get the last price, 9. The wrong ones come as 3 and -1, then as 4
    // after a valid 1. That makes two messages: a run of wrong counts is reported once, and a
    // valid count ends the run.
    const int questions[][2] = {{0, 1}, {1, 5}, {2, 9}, {3, 9}, {-1, 9}, {1, 5}, {4, 9}};
    for (const auto& [count, cost] : questions) EXPECT_EQ(spin.GetGemCost(count), cost) << count;
    EXPECT_EQ(errors.size(), 2u) << "one for each row of wrong questions";
    spin.gemCost.clear();
    EXPECT_EQ(spin.GetGemCost(0), 999);
    // Puts back the former listener, since the one above writes to a local list.
    engine::Log::Redirect(listener);
    EXPECT_GT(data.luckySpin.gemCost.size(), static_cast<size_t>(data.luckySpin.maxSpinCount))
        << "after the last turn of a day, the next one is asked for, too";
}

TEST_F(PlayerDataManagerTest, PricesPacksOfTreats) {
    const PlayerDataTreats& treats = data.treats;
    // The position of an amount in packAmounts picks the price at the same position. An unknown
    // amount or treat costs 0.
    EXPECT_EQ(treats.GetTreatCostWithPack("Cookie", treats.packAmounts[1]), treats.prices.at("Cookie")[1]);
    EXPECT_EQ(treats.GetTreatCostWithPack("Cookie", 1234), 0);
    EXPECT_EQ(treats.GetTreatCostWithPack("Stone", treats.packAmounts[0]), 0);
}

TEST_F(PlayerDataManagerTest, KnowsTheRewardsOfEachDay) {
    PlayerDataDailyRewards& daily = data.dailyRewards;
    ASSERT_EQ(daily.totalDays, 42);
    ASSERT_EQ(daily.weeks.size(), 6u);
    for (const auto& week : daily.weeks) EXPECT_EQ(week.size(), 7u);
    std::string asked;
    daily.generatedWeek = [&](bool makeNew) {
        asked += makeNew ? "new " : "old ";
        return std::vector<DailyReward>{{"Gems", "", 77}};
    };
    // The answer starts with the first reward of the week that the day falls in: 6 / 7 is 0 and 40
    // / 7 is 5.
    EXPECT_EQ(daily.GetRewardsForDay(6)[0].amount, daily.weeks[0][0].amount);
    EXPECT_EQ(daily.GetRewardsForDay(40)[0].amount, daily.weeks[5][0].amount);
    EXPECT_EQ(asked, "");
    // Days count from 0, so 42 is the first day past the six fixed weeks and asks for a new week.
    // Day 43 lies in that same week and asks for the old one.
    EXPECT_EQ(daily.GetRewardsForDay(42)[0].amount, 77);
    daily.GetRewardsForDay(43);
    EXPECT_EQ(asked, "new old ");
}

}  // namespace game
