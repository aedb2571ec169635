// What was given before the game ended comes now, one reward after the other.

#include "game/cats/PlayerKitties.h"
#include "game/economy/rewards/CoinReward.h"
#include "game/economy/rewards/GemReward.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/economy/rewards/ProcessPendingRewardsState.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/states/GameState.h"
#include "game/house/states/StateChain.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using Kind = PlayerReward::Reward;

class PendingRewardsTest : public HouseFixture {
protected:
    PendingRewardsTest() { ComeHome(); }

    void ComeHome() {
        EnterHome();
        rewardFeatures->showNewCat = [this](const NewCat& cat) { shown.push_back(cat); };
    }

    std::unique_ptr<BaseReward> Note(Kind type, const std::string& identifier, int amount) {
        auto reward = std::make_unique<BaseReward>(PlayerReward{type, amount, "Exploration"});
        reward->SetPendingRewardInfo(identifier, amount);
        Ledger().AddPendingItem(*reward, PendingManager::PendingType::Exploration);
        return reward;
    }
    static PendingManager& Ledger() { return *PendingManager::Instance(); }
    static void BeginPass() { StateChain::GoOnAfter(HouseState::SpecialOffer); }
    static void Tick() { House().StateMachine().Update(); }
    static bool IsProcessing() { return House().StateMachine().IsState<ProcessPendingRewardsState>(); }

    std::vector<NewCat> shown;
};

TEST_F(PendingRewardsTest, EachTickGivesOneAndNothingHoldsTheOthersUp) {
    PlayerCurrency& purse = *PlayerCurrency::Instance();
    const int coins = purse.Coins(), gems = purse.Gems();
    const CatRecord cat = std::make_shared<CustomRuredAttributes>("C00012", Gender::Female, "Minka", "");
    PlayerKitties::Instance()->AddToCatCollection(cat);
    Note(Kind::Hat, "HAT9999", 1);
    Note(Kind::Coins, "Coins", 50);
    Note(Kind::Cat, "C00012", 1);
    Note(Kind::Gems, "Gems", 5);

    BeginPass();
    Tick();
    EXPECT_EQ(purse.Coins(), coins + 50);
    EXPECT_TRUE(shown.empty());
    Tick();
    ASSERT_EQ(shown.size(), 1u);
    EXPECT_EQ(shown[0].record, cat) << "a new one would be a second cat";
    EXPECT_EQ(purse.Gems(), gems);
    // The player leads the cat into the house, which takes its time. Then the rest comes.
    House().StateMachine().ChangeState(std::make_shared<GameState>());
    Wait(0.5);
    Tick();
    EXPECT_EQ(purse.Gems(), gems + 5);
    Tick();
    EXPECT_TRUE(House().StateMachine().IsState<GameState>());
    EXPECT_EQ(Ledger().PendingItems().size(), 1u) << "a hat that there isn't waits for the next version";
}

// It was given here when the house of another device came, in which it still waits.
TEST_F(PendingRewardsTest, AnotherHouseGivesItAgain) {
    constexpr auto key = "PendingManager_PendingItems";
    Note(Kind::Cat, "R0001", 1);
    const std::string ledger = CVPlayerPrefs::GetString(key);
    for (size_t house = 1; house <= 2; ++house) {
        BeginPass();
        Tick();
        EXPECT_EQ(shown.size(), house);
        CVPlayerPrefs::SetString(key, ledger);
        ComeHome();
    }
}

TEST_F(PendingRewardsTest, LeavesARewardToWhoeverHasIt) {
    const int coins = PlayerCurrency::Instance()->Coins();
    CoinReward held({Kind::Coins, 50, ""});
    held.SetPendingRewardInfo("Coins", 50);
    Ledger().AddPendingItem(held, PendingManager::PendingType::PassiveReward);
    BeginPass();
    EXPECT_FALSE(IsProcessing());
    held.ApplyReward();
    EXPECT_EQ(PlayerCurrency::Instance()->Coins(), coins + 50);
    EXPECT_TRUE(Ledger().PendingItems().empty());
}

TEST_F(PendingRewardsTest, WaitsForTheFeatureThatGivesIt) {
    rewardFeatures->showNewCat = nullptr;
    rewardFeatures->makeTreatReward = nullptr;
    Note(Kind::Cat, "R0001", 1);
    Note(Kind::Treat, "Cookie", 1);
    BeginPass();
    Tick();
    EXPECT_FALSE(IsProcessing());
    EXPECT_EQ(Ledger().PendingItems().size(), 2u);
}

}  // namespace game
