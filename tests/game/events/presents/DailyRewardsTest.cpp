// The calendar gives a present a day, and never stops the house for good.

#include "game/events/presents/DailyRewardsPanel.h"

#include <gmock/gmock.h>

#include "engine/content/Templates.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/interface/Skin.h"
#include "game/app/device/Notifications.h"
#include "game/app/device/Outside.h"
#include "game/app/persist/JsonHelper.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/StoryQuestions.h"
#include "game/catcare/newcats/NewCatPanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/behaviour/AdoptionState.h"
#include "game/cats/choosing/CatSelectionState.h"
#include "game/economy/ItemManager.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/rewards/BaseReward.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/events/presents/DailyRewardsCell.h"
#include "game/events/presents/DailyRewardsManager.h"
#include "game/events/presents/DailyRewardsState.h"
#include "game/house/DataController.h"
#include "game/house/states/GameState.h"
#include "game/house/states/SideStates.h"
#include "game/house/states/StateChain.h"
#include "game/shop/currency/ShopCurrencyPanel.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/house/HouseFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;

namespace {

// The day goes in before the panel opens, so the calendar comes up on it. It needs a
// DataController to write to: the tests have one from the house, PictureCalendar makes its own.
void ShowCalendar(int day) {
    DataController::Instance()->dailyRewardCurrentDay = day;
    PanelManager::Instance()->ShowPanel<DailyRewardsPanel>();
}

// Alone, without a house.
void PictureCalendar(int day) {
    DataController::Create();
    // No house has made these managers here, so each is built from its template,
    // "managers/ItemManager" being the first. They come before ShowCalendar, which opens the panel
    // that works with them.
    for (const char* manager : {"ItemManager", "DailyRewardsManager", "CatLevelManager", "RuredManager", "HatManager",
                                "RuredGenerator", "PlayerKitties"})
        Templates::Make(std::string("managers/") + manager);
    ShowCalendar(day);
}

// Days count from 0 and seven make a week, so 9 = 7 + 2 is the third day of the second week.
const PanelPicture thirdDay("DailyRewardsPanel, third day", [] { PictureCalendar(9); });
// Day 6 is the seventh and last day of the first week.
const PanelPicture seventhDay("DailyRewardsPanel, prize", [] { PictureCalendar(6); });
const PanelPicture madeUp("DailyRewardsPanel, made up", [] {
    // A week this late is drawn at random. The fixed seed gives the same presents, and so the same
    // picture, in each run.
    Random::Seed(3);
    PictureCalendar(42);
});

}  // namespace

// Most tests go through Enter(), which lets the chain of house states bring the calendar.
// ShowCalendar() skips the chain and is for tests that care only about the panel. IsShown() asks
// about the panel and Waits() about the house state behind it; the two can differ, as the panel
// may be gone while the house still waits.
class DailyRewardsTest : public HouseFixture {
protected:
    DailyRewardsTest() {
        EnterHome();
        Wait(1);
        // Level 4 is enough for the calendar and level 3 is not, as ComesOnceADay checks.
        PlayerLevel::Instance()->Level() = 4;
    }
    static DailyRewardsPanel& Calendar() { return PanelOf<DailyRewardsPanel>(); }
    static bool IsShown() { return PanelManager::Instance()->IsPanelActive<DailyRewardsPanel>(); }
    static DataController& Data() { return *DataController::Instance(); }
    static PlayerDataDailyRewards& Tuning() { return PlayerDataManager::Instance().dailyRewards; }
    static bool Waits() { return House().StateMachine().IsState<DailyRewardsState>(); }
    void Enter() {
        // The chain goes on from behind the passive rewards, so these can't come first. A few
        // frames let it get as far as the calendar.
        StateChain::GoOnAfter(HouseState::PassiveRewards);
        Frame(3);
    }
};

// Goes through one whole day: too low a level, the present itself, a second press, and the wait
// for the next one.
TEST_F(DailyRewardsTest, ComesOnceADay) {
    PlayerLevel::Instance()->Level() = 3;
    Data().dailyRewardCurrentDay = 3;  // the introduction gives the first present
    Enter();
    EXPECT_FALSE(Waits());
    PlayerLevel::Instance()->Level() = 4;
    const int coins = PlayerCurrency::Instance()->Coins();
    Enter();
    ASSERT_TRUE(IsShown());
    EXPECT_TRUE(Waits());
    // Going back must not cost the player the present: collecting afterwards still pays. The
    // second OnCollect pays nothing more, so coins and day move on just once.
    Calendar().OnBackPressed();
    Calendar().OnCollect();
    Calendar().OnCollect();
    // Day 3 lies in the first week at index 3, hence weeks[0][3].
    EXPECT_EQ(PlayerCurrency::Instance()->Coins(), coins + Tuning().weeks[0][3].amount);
    EXPECT_EQ(Data().dailyRewardCurrentDay, 4);
    // The house is free at once, while the panel may take up to two seconds to go.
    EXPECT_FALSE(Waits());
    Wait(2);
    EXPECT_FALSE(IsShown());

    // 24 * 60 - 1 = 1439 minutes are still too few. The one minute added below makes the 24 hours
    // full.
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromMinutes(24 * 60 - 1));
    Enter();
    EXPECT_FALSE(Waits());
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromMinutes(1));
    Enter();
    EXPECT_TRUE(IsShown());
}

// Their button lies behind the calendar.
TEST_F(DailyRewardsTest, TreatsLandBeforeAnythingElseComes) {
    Data().dailyRewardCurrentDay = 1;
    // The test makes sense only while the tuning has a treat on this day, so it stops here if that
    // changes.
    ASSERT_EQ(Tuning().weeks[0][1].reward, "Treat");
    Enter();
    Calendar().OnCollect();
    // After 0.6 seconds the panel is gone but the state still holds the house and the player's
    // hands. Both are free by 2.1 seconds, so nothing else can start in between.
    Wait(0.6);
    EXPECT_FALSE(Calendar().Object().ActiveSelf());
    EXPECT_TRUE(Waits());
    EXPECT_FALSE(Occupation::HandsAreFree());
    Wait(1.5);
    EXPECT_FALSE(Waits());
    EXPECT_TRUE(Occupation::HandsAreFree());
}

TEST_F(DailyRewardsTest, AnEngineerCanAskForTheNextOne) {
    const DailyRewardsManager& manager = *DailyRewardsManager::Instance();
    Enter();
    Calendar().OnCollect();
    Wait(2);
    ASSERT_FALSE(manager.PresentDailyRewards());
    ASSERT_TRUE(DebugMenu::Run("HouseController_ForceNextDaily"));
    // PresentDailyRewards is more than a question: the first true uses up what the engineer asked
    // for, and the second call says no again.
    EXPECT_TRUE(manager.PresentDailyRewards());
    EXPECT_FALSE(manager.PresentDailyRewards());
}

TEST_F(DailyRewardsTest, WaitsUntilTheHouseIsIdle) {
    PanelManager& panels = *PanelManager::Instance();
    panels.ShowPanel("MyStuffPanel");
    Frame(3);
    // Enter() is called once only, with another panel open. The state has to keep waiting and show
    // the calendar by itself when that panel has gone.
    Enter();
    EXPECT_FALSE(IsShown());
    panels.HidePanel("MyStuffPanel");
    Wait(1.5);
    EXPECT_TRUE(IsShown());
    // A new cat has led the house elsewhere, and it comes back.
    Calendar().Hide();
    // The present was never collected, yet the state must not wait for ever once its panel is
    // hidden.
    Wait(1.5);
    EXPECT_FALSE(Waits());
}

TEST_F(DailyRewardsTest, TicksWhatWasCollected) {
    // Day 9 has index 2 in its week: two days are past, the third is today, and the others have no
    // state yet.
    ShowCalendar(9);
    Frame(3);
    std::vector<std::string> states;
    // The cells must come in the order of the days, as ElementsAre compares place by place. There
    // are six of them for a week of seven days.
    for (const DailyRewardsCell* cell : Calendar().Object().GetAllInChildren<DailyRewardsCell>())
        states.push_back(cell->Object().Get<Skin>()->State());
    EXPECT_THAT(states, testing::ElementsAre("past", "past", "today", "", "", ""));
}

// Follows one made-up week through its stored form: read back whole, with one broken day, with
// days that can't be given here, and not readable at all.
TEST_F(DailyRewardsTest, MakesUpAWeekAndKeepsIt) {
    // Puts all that makes up a present into one string, day after day, so that weeks can be
    // compared whole or by their beginning and end.
    const auto text = [](const DailyRewardsManager::Week& week) {
        std::string all;
        for (const DailyReward& day : week) all += day.reward + day.identifier + std::to_string(day.amount) + " ";
        return all;
    };
    const std::string made = text(Tuning().GetRewardsForDay(42));
    // 42 / 7 and 48 / 7 are both 6, so the days 42 to 48 share one week and must not be drawn
    // again.
    EXPECT_EQ(text(Tuning().GetRewardsForDay(43)), made);
    EXPECT_EQ(text(Tuning().GetRewardsForDay(48)), made);

    const char* key = "DailyRewards_RandomisedRewards";
    // The stored text may be compressed, so it is unpacked before it is parsed. It is written back
    // as plain JSON, which has to be readable too.
    engine::Json stored = engine::ParseJson(JsonHelper::DecompressIfPossible(CVPlayerPrefs::GetString(key)));
    // A string where an object belongs spoils just the third day.
    stored["Items"][2] = "torn";
    CVPlayerPrefs::SetString(key, stored.dump());
    const DailyRewardsManager::Week mended = Tuning().GetRewardsForDay(44);
    ASSERT_EQ(mended.size(), 7u);
    EXPECT_GT(mended[2].amount, 0);
    // Days 0, 1 and 3 to 6 must be the ones first drawn; only the torn day 2 may differ. The next
    // call has to give the same again, so the mended day isn't drawn each time.
    EXPECT_TRUE(made.starts_with(text({mended[0], mended[1]})));
    EXPECT_TRUE(made.ends_with(text({mended[3], mended[4], mended[5], mended[6]})));
    EXPECT_EQ(text(Tuning().GetRewardsForDay(44)), text(mended));

    // What a newer version of the game has drawn on another device waits for it there.
    stored["Items"][2] = {{"reward", 99}, {"amount", 1}};
    stored["Items"][4] = {{"reward", "Furniture"}, {"identifier", "09999a"}, {"amount", 1}};
    const std::string drawnThere = stored.dump();
    CVPlayerPrefs::SetString(key, drawnThere);
    const DailyRewardsManager::Week here = Tuning().GetRewardsForDay(44);
    // Reward 99 and the piece "09999a" have to be replaced by presents that can be given here.
    for (const DailyReward& day : here) EXPECT_TRUE(Gift::From(day)->CanBeGiven()) << day.reward << day.identifier;
    EXPECT_EQ(text(Tuning().GetRewardsForDay(46)), text(here));
    // Unlike the torn day, the replacements are not written back: the stored text stays the same
    // to the letter, though asking again gives the same week.
    EXPECT_EQ(CVPlayerPrefs::GetString(key), drawnThere);

    CVPlayerPrefs::SetString(key, "{\"Items\": 5}");
    EXPECT_EQ(Tuning().GetRewardsForDay(44).size(), 7u) << "what can't be read is made anew";

    // Equal limits leave the draw no choice. Amounts go to whole hundreds and a half goes to the
    // even one: 250 gives 200, 350 gives 400, and 49 gives 0. All three rounds ask for day 49, the
    // first of its week, and count on it being drawn anew each time.
    for (const auto& [drawn, given] : {std::pair(250, 200), {350, 400}, {49, 0}}) {
        Tuning().minCoins = Tuning().maxCoins = drawn;
        EXPECT_EQ(Tuning().GetRewardsForDay(49)[0].amount, given);
    }
    PlayerLevel::Instance()->Level() = 60;
    // The draw is random, so many are made. The cast gives null for a missing item or one of
    // another class, and the test stops there.
    for (int i = 0; i < 300; ++i) {
        const auto* piece = dynamic_cast<ShopFurnitureItem*>(ItemManager::GetShopItem(Gift::DrawFurniture(60, false)));
        ASSERT_TRUE(piece);
        EXPECT_FALSE(piece->IapItem()) << piece->ItemId();
    }
}

TEST_F(DailyRewardsTest, ACatThatLivesHereAlreadySendsAFriend) {
    PlayerKitties& cats = *PlayerKitties::Instance();
    // The cat of day 13 = 7 + 6, which is weeks[1][6]. It is put into the collection first, and
    // the count taken after that, so one more cat can come only from the calendar.
    const RuredItem* prize = RuredManager::Instance()->GetRuredItem(Tuning().weeks[1][6].identifier);
    ASSERT_TRUE(prize);
    cats.AddRuredToCollection(prize, false, "");
    const size_t before = cats.CatCollection().size();
    ShowCalendar(13);
    Frame(3);
    Calendar().OnCollect();
    Wait(2);
    EXPECT_EQ(cats.CatCollection().size(), before + 1);
}

TEST_F(DailyRewardsTest, BehindACatComesTheRestButNoOffer) {
    PlayerLevel::Instance()->Level() = 12;
    ASSERT_TRUE(ShopCurrencyPanel::CanShowXPDoublerOffer());
    {
        // Something won earlier still waits to be handed out. It must stay in the list while the
        // new cat is being met and be given afterwards.
        BaseReward coins({PlayerReward::Reward::Coins, 50, "Exploration"});
        coins.SetPendingRewardInfo("Coins", 50);
        PendingManager::Instance()->AddPendingItem(coins, PendingManager::PendingType::Exploration);
    }
    Data().dailyRewardCurrentDay = 13;
    Enter();
    Calendar().OnCollect();
    Wait(2);
    auto& meeting = PanelOf<NewCatPanel>();
    ASSERT_TRUE(meeting.Object().ActiveSelf());
    EXPECT_EQ(PendingManager::Instance()->PendingItems().size(), 1u);
    meeting.Hide();
    Wait(3);
    EXPECT_TRUE(PendingManager::Instance()->PendingItems().empty());
    EXPECT_TRUE(House().StateMachine().IsState<GameState>());
    // The offer can still be made, so it was not spent on the way, and the house has come to rest
    // in its normal state.
    EXPECT_TRUE(ShopCurrencyPanel::CanShowXPDoublerOffer());
}

TEST_F(DailyRewardsTest, ComesAfterWhateverThePlayerDoesFirst) {
    // Functions and not finished states, as each state is made only when its turn comes and one of
    // them needs the house's shared state.
    const std::function<std::shared_ptr<IState>()> deeds[] = {
        [] { return std::make_shared<FurniturePlacementState>(); },
        [] { return std::make_shared<RoomSelectionState>(); },
        [] { return std::make_shared<CatSelectionState>(); },
        [] { return std::make_shared<AdoptionState>(House().StateMachine().SharedState()); },
    };
    // Otherwise the passive rewards could come before the calendar, since this chain starts ahead
    // of them.
    storyLocks->lockPassiveRewards = true;
    for (const auto& deed : deeds) {
        // Each round collects a present, so the date and the day are set back to have one due
        // again.
        Data().dailyRewardLastCheckDate.Clear();
        Data().dailyRewardCurrentDay = 3;
        // The coins of the last bubble are still on their way.
        StateChain::GoOnAfter(HouseState::CVNetInitialize);
        House().StateMachine().ChangeState(deed());
        Wait(1);
        EXPECT_FALSE(IsShown());
        // The state is left as if the player had finished. The calendar has to follow without
        // another call from the test.
        House().StateMachine().GetCurrentState()->Exit();
        Wait(1);
        EXPECT_TRUE(IsShown());
        Calendar().OnCollect();
        Wait(3);
        EXPECT_FALSE(IsShown());
        EXPECT_TRUE(House().StateMachine().IsState<GameState>());
    }
}

TEST_F(DailyRewardsTest, TheDeviceTellsOfTheNextDay) {
    ShowCalendar(0);
    Frame(3);
    EXPECT_THAT(Reminders::Current().Waiting(), testing::IsEmpty()) << "the player wants none";
    // Switching reminders on is enough: the calendar isn't shown a second time.
    Notifications::Instance()->ActivateNotifications();
    EXPECT_THAT(Reminders::Current().Waiting(), testing::Contains(static_cast<int>(NotificationID::DailyRewardsReady)));
}

TEST_F(DailyRewardsTest, WithoutAWeekTheHouseGoesOn) {
    // Day 50 needs a made-up week, and now there is none. The panel still opens and collecting
    // closes it, but the day stays at 50, as nothing was given.
    Tuning().generatedWeek = nullptr;
    Data().dailyRewardCurrentDay = 50;
    Enter();
    ASSERT_TRUE(IsShown());
    Calendar().OnCollect();
    Wait(1);
    EXPECT_FALSE(IsShown());
    EXPECT_FALSE(Waits());
    EXPECT_EQ(Data().dailyRewardCurrentDay, 50);
}

}  // namespace game
