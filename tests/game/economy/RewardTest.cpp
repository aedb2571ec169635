/*
 * Claims one reward at a time through Reward::Claim and reads the balances of the player's
 * managers before and after. The fixture builds those managers once the engine is there, and its
 * Claim helper wraps a single entry so that a test reads as a list of gifts. Coins, gems and
 * materials are compared with what they were before, while XP is counted from a new player's zero.
 */
#include "game/economy/rewards/Reward.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/content/Templates.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/economy/rewards/BaseReward.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/economy/rewards/RewardFeatures.h"

namespace game {

using engine::Templates;
using Types = Reward::CurrencyTypes;

class RewardTest : public testing::Test {
protected:
    RewardTest() {
        for (const char* manager : {"PlayerCurrency", "PlayerLevel", "HardwareManager"})
            Templates::Make("managers/" + std::string(manager));
    }
    static void Claim(Types type, const std::string& itemId, int amount) {
        Reward reward;
        reward.rewards.push_back({type, itemId, amount});
        reward.Claim(0, {100, 100}, false);
    }

    // Members are built before the constructor body runs, so the templates made there already find
    // an engine.
    engine::Engine engine;
};

TEST_F(RewardTest, GivesWhatIsCounted) {
    PlayerCurrency& purses = *PlayerCurrency::Instance();
    const int coins = purses.Coins(), gems = purses.Gems();
    Claim(Types::Coin, "", 50);
    Claim(Types::Gem, "", 2);
    EXPECT_EQ(purses.Coins(), coins + 50);
    EXPECT_EQ(purses.Gems(), gems + 2);

    PlayerLevel& level = *PlayerLevel::Instance();
    Claim(Types::XP, "", 5);
    level.HasXPDoubler = true;
    Claim(Types::XP, "", 10);
    // 5 + 2 * 10: the doubler counts for the second claim alone.
    EXPECT_EQ(level.XP(), 25);

    HardwareManager& materials = *HardwareManager::Instance();
    const std::string any = Reward::QuestReward::GetRandomHardwareItem();
    const int before = materials.GetHardwareCount(any);
    Claim(Types::Hardware, any, 3);
    EXPECT_EQ(materials.GetHardwareCount(any), before + 3);
}

TEST_F(RewardTest, GivesNothingThatNobodyKnows) {
    for (const Types type :
         {Types::Hardware, Types::Furniture, Types::Hat, Types::Treats, Types::Clothing, Types::None})
        EXPECT_NO_THROW(Claim(type, "Nothing", 3));

    std::string treat;
    // The loop claimed treats before this hook was set. The hook returns no reward object, so the
    // claim has to cope with a null pointer too.
    rewardFeatures->makeTreatReward = [&](const PendingItem& entry) {
        treat = entry.identifier + " " + std::to_string(entry.amount);
        return std::unique_ptr<BaseReward>();
    };
    Claim(Types::Treats, "Cookie", 3);
    EXPECT_EQ(treat, "Cookie 3");
}

}  // namespace game
