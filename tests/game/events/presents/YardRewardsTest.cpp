// Trees of the garden that carry presents, and the present in the drawer.

#include "engine/content/Templates.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/events/gifts/GiftBoxRevealPanel.h"
#include "game/events/presents/DrawerPresents.h"
#include "game/events/presents/TreeReward.h"
#include "game/events/presents/TreeRewardsManager.h"
#include "game/house/DataController.h"
#include "game/house/camera/TreeTaps.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/hud/SlidingDrawer.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/house/HouseFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;

namespace {

SceneObject& Drawer() {
    return *PanelOf<HUDPanel>().SlidingDrawer();
}

const PanelPicture openDrawer("HUDPanel, drawer open", [] {
    DataController::Create();
    hudFeatures->advertReady = [] { return true; };
    PlayerLevel::Instance()->Level() = 9;
    Drawer().Get<SlidingDrawer>()->OnSlide();
});

}  // namespace

class YardRewardsTest : public HouseFixture {
protected:
    YardRewardsTest() { EnterHome(); }
    static PlayerDataYardRewards& Tuning() { return PlayerDataManager::Instance().yardRewards; }
    std::vector<TreeReward*> Carrying() const { return engine.world.SceneRoot().GetAllInChildren<TreeReward>(); }
};

TEST_F(YardRewardsTest, EachTreeGivesOnce) {
    // The total asks for 100 presents, more than there are trees, so generation has to stop when
    // every tree carries one. A hardware chance of 0 and a coin chance of 1 make each draw coins,
    // and equal range ends fix the amount at 70.
    Tuning().showRewardChance = 0;
    Tuning().totalYardRewards = 100;
    Tuning().yardHardwareChance = 0;
    Tuning().yardCoinChance = 1;
    Tuning().yardCoinMinRange = Tuning().yardCoinMaxRange = 70;
    // The dress stands exactly where the tree stands but has its own scale of 1.2, so the test can
    // tell a bob relative to that scale from one that sets it to the tree's.
    SceneObject& snow = Templates::Make("house/TreeDress");
    snow.SetPosition(PartOf(engine.world.SceneRoot(), "Tree_Forest9").Position());
    snow.SetLocalScale(Vector3(1.2f));
    TreeRewardsManager::Instance()->GenerateYardRewards();
    EXPECT_EQ(Carrying().size(), 14u) << "no tree is left, and it ends";

    const int coins = PlayerCurrency::Instance()->Coins();
    SceneObject& tree = PartOf(engine.world.SceneRoot(), "Tree_Forest9");
    // A short wait catches the bob halfway. After the longer one below, tree and dress must both
    // be back at their own resting scales, 1 and 1.2.
    Wait(0.3);
    EXPECT_GT(snow.LocalScale().x, 1.2f) << "the season bobs along";
    EXPECT_TRUE((*onTreeTapped)(tree));
    // The second tap finds nothing more to take, so the purse grows by 70 and not by 140.
    EXPECT_FALSE((*onTreeTapped)(tree));
    EXPECT_EQ(PlayerCurrency::Instance()->Coins(), coins + 70);
    Wait(1);
    EXPECT_EQ(tree.LocalScale(), Vector3(1));
    EXPECT_EQ(snow.LocalScale(), Vector3(1.2f));
    EXPECT_FALSE(TreeRewardsManager::Instance()->CanPresentTreeRewards());
    // The cooldown is counted in hours of the clock, so moving the clock by exactly that long
    // opens the garden again.
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromHours(Tuning().yardRewardCooldown));
    EXPECT_TRUE(TreeRewardsManager::Instance()->CanPresentTreeRewards());
}

TEST_F(YardRewardsTest, GivesWhatTheTuningSays) {
    // With a fixed seed the counts are the same in each run. Coins and hardware take 0.7 of the
    // roll, which leaves 0.3 for gems: about 10000 hardware and 30000 gems in 100000 draws. The
    // margin of 500 is more than three standard deviations for both.
    Random::Seed(7);
    Tuning().yardHardwareChance = 0.1f;
    Tuning().yardCoinChance = 0.6f;
    std::map<PlayerReward::Reward, int> given;
    constexpr int draws = 100000;
    for (int i = 0; i < draws; ++i) ++given[TreeRewardsManager::DrawReward().kind];
    // A hundredth more would be a roll that counts for the wrong kind.
    EXPECT_NEAR(given[PlayerReward::Reward::Hardware], draws * 0.1, draws * 0.005);
    EXPECT_NEAR(given[PlayerReward::Reward::Gems], draws * 0.3, draws * 0.005);
}

TEST_F(YardRewardsTest, AnAdvertPaysEveryFourHours) {
    hudFeatures->advertReady = [] { return true; };
    hudFeatures->showAdvert = [](Action<> seen) { seen(); };
    PlayerDataAds& ads = PlayerDataManager::Instance().ads;
    PlayerCurrency& purse = *PlayerCurrency::Instance();
    auto& presents = *Drawer().GetInChildren<DrawerPresents>(true);
    // The present is drawn in OnEnabled, while coins are certain. The chance drops to 0 before the
    // advert is watched, yet the first payment is still coins. It is the next present that follows
    // the new chance and brings gems.
    ads.coinsChance = 100;
    presents.OnEnabled();
    const int coins = purse.Coins(), gems = purse.Gems();
    ads.coinsChance = 0;
    // The advert counts as seen within the call, because showAdvert runs its callback at once. The
    // second call must add nothing: 500 coins, not 1000. The frames after it let the reveal panel
    // open before Find is dereferenced.
    const auto watchTwice = [&] {
        presents.OnWatchAdvert();
        presents.OnWatchAdvert();
        Frame(3);
        GiftBoxRevealPanel::Find()->OnGiftTapped();
        GiftBoxRevealPanel::Find()->OnGiftClaimed();
        Wait(1);
    };
    watchTwice();
    EXPECT_EQ(purse.Coins(), coins + 500);
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromHours(4));
    // The HUD has seen that the wait is over. Then the device's clock is set back.
    Wait(1);
    // Four hours on and three back leave the clock one hour after the first advert. The present
    // must stay open all the same, so the wait in between, in which the HUD notices it, can't be
    // dropped.
    Time::SetUtc(Time::UtcNow() - TimeSpan::FromHours(3));
    watchTwice();
    EXPECT_EQ(purse.Gems(), gems + 2);
}

}  // namespace game
