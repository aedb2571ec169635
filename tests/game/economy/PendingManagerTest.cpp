#include "game/economy/rewards/PendingManager.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/economy/rewards/BaseReward.h"

namespace game {

using Kind = PlayerReward::Reward;
using PendingType = PendingManager::PendingType;

class PendingManagerTest : public testing::Test {
protected:
    BaseReward Note(Kind type, const char* identifier, int amount, PendingType source) {
        BaseReward reward({type, amount, "Exploration"});
        reward.SetPendingRewardInfo(identifier, amount);
        ledger.AddPendingItem(reward, source);
        return reward;
    }

    engine::Engine engine;
    PendingManager& ledger = engine::SceneObject::Create("Pending").Add<PendingManager>();
};

TEST_F(PendingManagerTest, KeepsRewardsUntilTheyAreApplied) {
    engine::Time::SetUtc(engine::DateTime(2024, 5, 1, 10, 0, 0));
    BaseReward coins = Note(Kind::Coins, "Coins", 50, PendingType::Exploration);
    BaseReward chest = Note(Kind::Chest, "RuredChest", 1, PendingType::LuckySpin);
    BaseReward nothing = Note(Kind::Gems, "", 5, PendingType::Exploration);
    ASSERT_EQ(ledger.PendingItems().size(), 2u);

    nothing.ApplyReward();
    chest.ApplyReward();
    chest.ApplyReward();
    const std::string date = engine::Time::Now().Text();
    EXPECT_EQ(CVPlayerPrefs::GetString("PendingManager_PendingItems"),
              R"({"Items":[{"pendingIdentifier":")" + coins.UniqueIdentifier() +
                  R"(","identifier":"Coins","amount":50,"rewardSource":0,"rewardType":0,"date":")" + date + R"("}]})");

    EXPECT_TRUE(ledger.LoadPendingItems());
    BaseReward again({Kind::Coins, 50, ""});
    again.OverrideUniqueIdentifier(ledger.PendingItems()[0].pendingIdentifier);
    again.ApplyReward();
    EXPECT_TRUE(ledger.PendingItems().empty());
}

TEST_F(PendingManagerTest, ForgetsAllOfOneSource) {
    Note(Kind::Coins, "Coins", 1, PendingType::PassiveReward);
    Note(Kind::Gems, "Gems", 2, PendingType::DailyReward);
    Note(Kind::XP, "XP", 3, PendingType::PassiveReward);
    ledger.RemovePendingItemsOfType(PendingType::PassiveReward);
    ASSERT_EQ(ledger.PendingItems().size(), 1u);
    EXPECT_EQ(ledger.PendingItems()[0].amount, 2);
}

TEST_F(PendingManagerTest, NamesEachGrant) {
    BaseReward one({Kind::Coins, 50, "LevelUp"}), other({Kind::Coins, 50, "LevelUp"});
    EXPECT_TRUE(one.UniqueIdentifier().starts_with("Coins_"));
    EXPECT_EQ(one.UniqueIdentifier().size(), 6u + 36);
    EXPECT_NE(one.UniqueIdentifier(), other.UniqueIdentifier());
    EXPECT_EQ(BaseReward({Kind::Gems, 5, ""}).GetReward().ToString(),
              "[PlayerReward]: type = Gems, amount = 5, source = ");
}

}  // namespace game
