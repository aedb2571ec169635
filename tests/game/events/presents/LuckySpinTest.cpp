// The lucky wheel: what it costs, where it stops, and that no prize gets lost.

#include "game/events/presents/LuckySpinPanel.h"

#include "engine/content/Templates.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "game/app/adverts/CVAdManager.h"
#include "game/app/device/Notifications.h"
#include "game/app/device/Outside.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/catcare/newcats/NewCatPanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/reveals/UnlockSpecialPanel.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/events/presents/LuckySpinManager.h"
#include "game/house/DataController.h"
#include "game/house/HouseController.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/rewards/ParticleStorms.h"
#include "tests/engine/sound/Ears.h"
#include "tests/game/house/HouseFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;
using Kind = PlayerReward::Reward;

namespace {

LuckySpinPanel& Fair() {
    return PanelOf<LuckySpinPanel>();
}

// Shows the wheel without a house. The managers have to exist before their values are set, and the
// spin count is set before Show() so that the panel opens with the right price.
void ShowFair(int spins) {
    DataController::Create();
    for (const char* manager : {"managers/ItemManager", "managers/LuckySpinManager"}) Templates::Make(manager);
    // The fixed seed keeps what is drawn for the picture the same in each run.
    Random::Seed(5);
    hudFeatures->advertReady = [] { return true; };
    PlayerLevel::Instance()->Level() = 9;
    PlayerCurrency::Instance()->Gems() = 36;
    LuckySpinManager::Instance()->SpinCount = spins;
    Fair().Show();
}

// With no spins so far the turn is free; after one it costs gems or an advert.
const PanelPicture freeSpin("LuckySpinPanel, free", [] { ShowFair(0); });
const PanelPicture withPrice("LuckySpinPanel, with a price", [] { ShowFair(1); });
const PanelPicture won(
    "LuckySpinPanel, won",
    [] {
        ShowFair(0);
        // The lambda is called at once and is gone while its coroutine still waits, so it must not
        // capture anything. It waits in real seconds because game time stands still behind the
        // open wheel.
        PanelManager::Instance()->StartTask([]() -> Task {
            co_await RealSeconds(1);
            Fair().OnSpin();
        }());
    },
    6);

}  // namespace

// Enters a house whose wheel has a single kind of prize, so a test knows what it wins wherever the
// wheel stops. The fixtures for cats, furniture and materials pass another kind to the
// constructor.
class LuckySpinTest : public HouseFixture {
protected:
    // A wheel of seven fields, all of one kind.
    explicit LuckySpinTest(const std::string& kind = "Coin") {
        // The kind becomes part of the key, such as numberOfCoinRewards. The file has to be
        // written before EnterHome() for the house to find it; the unnamed stream closes at the
        // end of this statement, so the text is complete by then.
        std::ofstream(content.Path() / "managers/LuckySpinManager.json")
            << "{\"LuckySpinManager\": {\"numberOf" << kind << "Rewards\": 7}}";
        EnterHome();
        Wait(1);
        PlayerDataLuckySpin& tuning = PlayerDataManager::Instance().luckySpin;
        // With both limits equal each win of coins is exactly 400.
        tuning.minCoins = tuning.maxCoins = 400;
        hudFeatures->advertReady = [] { return true; };
    }
    static LuckySpinManager& Manager() { return *LuckySpinManager::Instance(); }
    static PlayerCurrency& Purse() { return *PlayerCurrency::Instance(); }
    void Open() {
        Fair().Show();
        Frame(3);
    }
    static bool ShowsPrize() { return PartOf(Fair().Object(), "RewardsPanel").ActiveSelf(); }
    // Five seconds are enough for the wheel to stop, and the rest lets the prize go away, so the
    // next turn can follow directly.
    void SpinAndCollect() {
        Fair().OnSpin();
        Wait(5);
        Fair().OnCollectRewards();
        Wait(1.5);
    }
};

TEST_F(LuckySpinTest, StopsAtTheField) {
    Open();
    // 360 / 7 is 51.4, cut to whole degrees.
    EXPECT_EQ(Manager().AnglePerItem(), 51);
    LuckySpin& wheel = *Fair().Object().GetInChildren<LuckySpin>();
    int stopped = -1;
    wheel.SpinWheel(3, [&](int position) { stopped = position; });
    double seconds = 0;
    // Goes in steps of 0.05 seconds and gives up after ten, so a wheel that never stops fails the
    // test and doesn't hang it.
    for (; wheel.Spinning() && seconds < 10; seconds += 0.05) Frame(1, 0.05);
    // The wheel keeps its full angle and doesn't start again at 360. Stopped at field 3 after five
    // turns it reads 3 * 51 + 5 * 360 = 1953, and 1953 / 360 gives the 5 back.
    const int turns = static_cast<int>(wheel.Angle()) / 360;
    EXPECT_EQ(wheel.Angle(), static_cast<float>(3 * 51 + turns * 360));
    // A turn takes 0.75 seconds. The tolerance is a little more than one step of the loop.
    EXPECT_NEAR(seconds, turns * 0.75, 0.06);
    EXPECT_EQ(stopped, 3);
}

TEST_F(LuckySpinTest, TicksAsLongAsItTurns) {
    Open();
    LuckySpin& wheel = *Fair().Object().GetInChildren<LuckySpin>();
    const Ears ears;
    // Gathers how long the spins took, in groups of fifteen frames, so that small differences
    // within a group don't count. Twelve spins must show three lengths, which means that the
    // number of turns varies.
    std::set<int> lengths;
    for (int spin = 0; spin < 12; ++spin) {
        wheel.SpinWheel(3, {});
        int frames = 0, lastTick = 0;
        for (; wheel.Spinning(); Frame(), ++frames)
            if (ears.Loudness("wheel") > 0) lastTick = frames;
        lengths.insert(frames / 15);
        // The last tick may come at most three frames before the wheel stops, and after that it
        // must be silent. A sound of one fixed length would fail for some of the spins.
        EXPECT_NEAR(lastTick, frames, 3);
        EXPECT_EQ(ears.Loudness("wheel"), 0) << frames;
    }
    EXPECT_EQ(lengths.size(), 3u);
}

// The house stands still behind the wheel, and is not heard.
TEST_F(LuckySpinTest, AVideoChangesNothingBehindIt) {
    CVAdManager::Init();
    // A looping sound of the house. It shows whether the house is heard while the wheel or a video
    // is in front.
    CVAudioManager::Play("Piano Piece", "FurnitureSounds", {.loop = true});
    Wait(0.1);
    int seen = 0;
    const auto watch = [&] {
        CVAdManager::ShowAd(
            "", [&] { ++seen; }, [](const std::string&) {});
    };
    Open();
    const Ears ears;
    watch();
    Wait(1);
    EXPECT_EQ(seen, 1);
    // The video is over but the wheel is still open, so the end of the video must not set time
    // going again.
    EXPECT_EQ(Time::Scale(), 0);
    EXPECT_EQ(ears.Begun("plays the piano"), 0);

    // Somebody closes the wheel before the video comes.
    watch();
    // Now the other way round: the wheel goes first and the video still holds the time. Only when
    // both are gone does the scale return to 1 and the piano begin, once.
    Fair().OnBackPressed();
    Frame();
    EXPECT_EQ(Time::Scale(), 0) << "it is on the screen";
    Wait(1);
    EXPECT_EQ(seen, 2);
    EXPECT_EQ(Time::Scale(), 1);
    EXPECT_EQ(ears.Begun("plays the piano"), 1);
}

TEST_F(LuckySpinTest, CoinsFlyToThePurseBesideTheWheel) {
    ParticleStorms& storms = *ParticleStorms::Instance();
    // Where coins fly to is shared with the rest of the house, so it is noted here to see that the
    // wheel leaves it alone.
    const Ref<Box> ofHouse = storms.coinTarget;
    Open();
    Fair().OnSpin();
    Wait(5);
    Fair().OnCollectRewards();
    // Looked up right after collecting, with no frame between, while the coins are still in the
    // air.
    const auto* coins = storms.Object().GetInChildren<ParticleStorm>();
    ASSERT_TRUE(coins);
    EXPECT_TRUE(coins->FliesTo(PartOf(Fair().Object(), "Coins/Icon").Get<Box>()));
    EXPECT_EQ(storms.coinTarget, ofHouse);
}

TEST_F(LuckySpinTest, WhatWasWonFades) {
    Open();
    Fair().OnSpin();
    Wait(5);
    Fair().OnCollectRewards();
    const SceneObject& prize = PartOf(Fair().Object(), "RewardsPanel");
    std::vector<float> seen;
    // Notes the opacity in each frame until the prize is gone, at most 100. More than five values
    // strictly between 0 and 1 mean that it fades; one that just vanished would give none.
    for (int i = 0; i < 100 && prize.ActiveSelf(); ++i, Frame()) seen.push_back(prize.Get<Group>()->Opacity());
    EXPECT_FALSE(prize.ActiveSelf());
    EXPECT_GT(std::ranges::count_if(seen, [](float opacity) { return 0 < opacity && opacity < 1; }), 5);
}

TEST_F(LuckySpinTest, TheIntroductionClosesItOnceCoinsHaveLanded) {
    Fair().ForcedFtuReward = true;
    Open();
    Fair().OnSpin();
    Wait(5);
    Fair().OnCollectRewards();
    // The Ref turns false when the storm is gone, which ends the loop below. A plain pointer would
    // not notice.
    const Ref<ParticleStorm> coins = ParticleStorms::Instance()->Object().GetInChildren<ParticleStorm>();
    while (coins) {
        // Until the last coin has landed both the wheel and the prize must stay, as the coins
        // belong to what is on the screen.
        ASSERT_TRUE(PanelManager::Instance()->IsPanelActive<LuckySpinPanel>());
        ASSERT_TRUE(PartOf(Fair().Object(), "RewardsPanel").ActiveInHierarchy()) << "it goes with the wheel";
        Frame();
    }
    Wait(1);
    EXPECT_FALSE(Fair().Object().ActiveInHierarchy());
}

TEST_F(LuckySpinTest, CostsMoreEachTimeUntilTheNextDay) {
    Purse().Gems() = 100;
    Open();
    // The price rises by 5 with each turn, and only the second can be had for an advert. The five
    // turns cost 50 of the 100 gems, so none fails for want of them.
    for (const int cost : {0, 5, 10, 15, 20}) {
        EXPECT_EQ(Fair().GemCost(), cost);
        EXPECT_EQ(Fair().CanOfferAd(), cost == 5) << cost;
        const int gems = Purse().Gems(), coins = Purse().Coins();
        SpinAndCollect();
        EXPECT_EQ(Purse().Gems(), gems - cost);
        EXPECT_EQ(Purse().Coins(), coins + 400);
    }
    Fair().OnBackPressed();
    Wait(1);
    // A full day later the count begins again, and the first turn is free.
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromHours(24));
    Open();
    EXPECT_EQ(Fair().GemCost(), 0);
}

TEST_F(LuckySpinTest, AnAdvertPaysForOneTurn) {
    // Stands in for the advert: it counts as seen at once, so the turn is paid for when
    // OnWatchAdvert() returns.
    hudFeatures->showAdvert = [](Action<> seen) { seen(); };
    Manager().SpinCount = 1;
    Open();
    Fair().OnWatchAdvert();
    // Also if the game ends before the wheel has turned.
    EnterHome();
    Wait(1);
    Open();
    EXPECT_EQ(Fair().GemCost(), 0);
    SpinAndCollect();
    // The turn paid by the advert counts as the second one, so the next costs 10 and no other
    // advert is offered.
    EXPECT_EQ(Fair().GemCost(), 10);
    EXPECT_FALSE(Fair().CanOfferAd());
}

TEST_F(LuckySpinTest, TheFreeTurnOfTheNextDayLeavesWhatAnAdvertHasPaidFor) {
    hudFeatures->showAdvert = [](Action<> seen) { seen(); };
    Open();
    SpinAndCollect();
    Fair().OnWatchAdvert();
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromHours(24));
    Frame(3);
    // First the free turn of the new day, then the one the advert has paid for, and then the third
    // at its usual price. If the new day wiped out the advert, the second would cost 5.
    for (const int cost : {0, 0, 10}) {
        EXPECT_EQ(Fair().GemCost(), cost);
        SpinAndCollect();
    }
}

TEST_F(LuckySpinTest, WithoutEnoughGemsNothingTurns) {
    int asked = 0;
    // Counts only the calls that say gems are missing, so a wrong currency would leave it at 0.
    onCannotAfford->Add([&](ShopItemCost::CostTypes missing) { asked += missing == ShopItemCost::CostTypes::Gem; });
    // The second turn costs 5. Three gems are too few, and neither the purse nor the spin count
    // may change when it is refused.
    Purse().Gems() = 3;
    Manager().SpinCount = 1;
    Open();
    Fair().OnSpin();
    EXPECT_EQ(asked, 1);
    EXPECT_EQ(Purse().Gems(), 3);
    EXPECT_EQ(Manager().SpinCount, 1);
    EXPECT_EQ(Fair().SpinState(), LuckySpinPanel::SpinStates::Ready);
}

TEST_F(LuckySpinTest, NotesThePrizeAsSoonAsItIsPaidFor) {
    const int coins = Purse().Coins();
    Open();
    Fair().OnSpin();
    // A reference and not a copy, so the check at the end sees the list as it is then.
    const auto& ledger = PendingManager::Instance()->PendingItems();
    ASSERT_EQ(ledger.size(), 1u);
    EXPECT_EQ(ledger[0].amount, 400);
    EXPECT_EQ(ledger[0].rewardType, Kind::Coins);
    // Going back while the wheel turns neither pays the prize nor loses it: it can still be
    // collected when the wheel has stopped. Collecting twice pays once and clears the note.
    Fair().OnBackPressed();
    Wait(5);
    EXPECT_EQ(Purse().Coins(), coins);
    Fair().OnCollectRewards();
    Fair().OnCollectRewards();
    EXPECT_EQ(Purse().Coins(), coins + 400);
    EXPECT_TRUE(ledger.empty());
}

TEST_F(LuckySpinTest, TheDeviceTellsOfTheNextFreeTurn) {
    const auto reminds = [] {
        return std::ranges::count(Reminders::Current().Waiting(), static_cast<int>(NotificationID::LuckySpinReady));
    };
    Notifications::Instance()->ActivateNotifications();
    Open();
    // Closing without a spin leaves the free turn unused, so there is nothing to remind of. After
    // the spin exactly one reminder may wait.
    Fair().OnBackPressed();
    EXPECT_EQ(reminds(), 0) << "a turn is free already";
    Open();
    SpinAndCollect();
    Fair().OnBackPressed();
    EXPECT_EQ(reminds(), 1);
}

struct WheelOfCatsTest : LuckySpinTest {
    WheelOfCatsTest() : LuckySpinTest("Cat") {}
};
struct WheelOfFurnitureTest : LuckySpinTest {
    WheelOfFurnitureTest() : LuckySpinTest("Furniture") {}
};

struct WheelOfMaterialsTest : LuckySpinTest {
    WheelOfMaterialsTest() : LuckySpinTest("Hardware") {}
};

TEST_F(WheelOfMaterialsTest, OffersPaintOnceTheTerraceIsDone) {
    // Looks through up to 30 newly drawn wheels, 7 fields each, and stops at the first paint. So
    // many are needed because a single wheel may have none by chance.
    const auto offersPaint = [] {
        for (int wheel = 0; wheel < 30; ++wheel) {
            Manager().GenerateRewardTypes();
            for (int field = 0; field < 7; ++field)
                if (Manager().GetReward(field)->identifier == "Paint") return true;
        }
        return false;
    };
    EXPECT_FALSE(offersPaint());
    House().SetRenovatedRoom("FY02");
    EXPECT_TRUE(offersPaint());
}

TEST_F(WheelOfCatsTest, IsReadyAgainOnceTheCatHasAPlace) {
    PlayerKitties& cats = *PlayerKitties::Instance();
    const size_t owned = cats.CatCollection().size();
    Open();
    SpinAndCollect();
    // The cat is no longer noted as pending once its panel has taken over.
    EXPECT_TRUE(PendingManager::Instance()->PendingItems().empty());
    auto& meeting = PanelOf<NewCatPanel>();
    ASSERT_TRUE(PanelManager::Instance()->IsPanelActive<NewCatPanel>());
    meeting.OnReveal();
    Wait(3);
    meeting.OnAddToCollection(false);
    Wait(3);
    EXPECT_FALSE(PanelManager::Instance()->IsPanelActive<NewCatPanel>());
    EXPECT_EQ(cats.CatCollection().size(), owned + 1);
    EXPECT_EQ(Fair().SpinState(), LuckySpinPanel::SpinStates::Ready);
    Fair().OnBackPressed();
    Wait(1);
    EXPECT_FALSE(PanelManager::Instance()->IsPanelActive<LuckySpinPanel>());
}

// The player looks for a room in the house, and comes back to the wheel.
TEST_F(WheelOfCatsTest, LetsTheCatMoveIn) {
    Purse().Coins() = 1000;
    Open();
    SpinAndCollect();
    auto& meeting = PanelOf<NewCatPanel>();
    meeting.OnReveal();
    Wait(3);
    meeting.OnAdopt();
    Wait(2);
    RoomSelectorPanel& rooms = *RoomSelectionManager::RoomSelectorPanelRef();
    ASSERT_EQ(PanelManager::Instance()->GetActivePanel(), &rooms);
    // Time runs again while the player looks for a room, unlike behind the open wheel.
    EXPECT_EQ(Time::Scale(), 1);
    rooms.SelectedRoom = House().DefaultRoom();
    rooms.OnConfirm();
    Wait(3);
    EXPECT_EQ(PanelManager::Instance()->GetActivePanel(), &Fair());
    EXPECT_EQ(Fair().SpinState(), LuckySpinPanel::SpinStates::Ready);
}

TEST_F(WheelOfFurnitureTest, LetsThePieceBePlaced) {
    Open();
    SpinAndCollect();
    World::Current().Find<UnlockSpecialPanel>()->OnAddToHouse();
    Wait(2);
    RoomSelectorPanel& rooms = *RoomSelectionManager::RoomSelectorPanelRef();
    ASSERT_EQ(PanelManager::Instance()->GetActivePanel(), &rooms);
    rooms.SelectedRoom = House().DefaultRoom();
    rooms.OnConfirm();
    Wait(4);
    ItemPlacement& placement = *ItemPlacement::Instance();
    ASSERT_TRUE(placement.NewItem());
    // The wheel has made way for the house, and time runs there, until the piece is placed and
    // Done() ends the placing.
    EXPECT_FALSE(Fair().Object().ActiveInHierarchy());
    EXPECT_EQ(Time::Scale(), 1);
    placement.PlaceNewItem();
    placement.Done();
    Wait(4);
    EXPECT_EQ(PanelManager::Instance()->GetActivePanel(), &Fair());
    EXPECT_EQ(Fair().SpinState(), LuckySpinPanel::SpinStates::Ready);
}

TEST_F(WheelOfFurnitureTest, ComesBackWithoutThePieceHoweverSoonThatIsStored) {
    Open();
    Fair().OnSpin();
    Wait(5);
    // The steps are written out here because SpinAndCollect() waits longer than this test may: the
    // piece is stored two frames after collecting.
    Fair().OnCollectRewards();
    Frame(2);
    EXPECT_TRUE(PendingManager::Instance()->PendingItems().empty());
    auto* reveal = World::Current().Find<UnlockSpecialPanel>();
    ASSERT_TRUE(reveal);
    reveal->OnAddShopItem();
    // Stops in the very frame the wheel comes back, so that an old prize that flashes up for a
    // moment is caught too.
    for (int frame = 0; frame < 60 && !Fair().Object().ActiveInHierarchy(); ++frame) Frame();
    EXPECT_FALSE(ShowsPrize());
    Frame();
    EXPECT_LT(Fair().Object().Get<Group>()->Opacity(), 1) << "it fades in anew";
    Wait(3);
    EXPECT_EQ(Fair().SpinState(), LuckySpinPanel::SpinStates::Ready);
    Fair().OnBackPressed();
    Wait(1);
    EXPECT_FALSE(PanelManager::Instance()->IsPanelActive<LuckySpinPanel>());
}

// With all kinds of prizes.
class FullWheelTest : public HouseFixture {
protected:
    // Writes no wheel of its own, so the fields are those of the content as it is.
    FullWheelTest() { EnterHome(); }
    static LuckySpinManager& Manager() { return *LuckySpinManager::Instance(); }
};

TEST_F(FullWheelTest, SpecialFieldsComeAsOftenAsTheTuningSays) {
    Random::Seed(1);
    // 30 means 30 percent: of 20000 draws about 6000 are special, and 300 more or fewer are
    // allowed. Chance alone strays by about 65, and the seed makes the result the same each time.
    PlayerDataManager::Instance().luckySpin.chanceSpecial = 30;
    int special = 0;
    constexpr int draws = 20000;
    for (int i = 0; i < draws; ++i)
        special += LuckySpinManager::IsSpecial(*Manager().GetReward(Manager().GetRandomWeightedReward()));
    EXPECT_NEAR(special, draws * 0.3, draws * 0.015);
}

TEST_F(FullWheelTest, TheIntroductionNearlyWinsACat) {
    for (int i = 0; i < 50; ++i) {
        Manager().GenerateRewardTypes();
        ASSERT_EQ(Manager().Rewards().size(), 8u);
        const int cat = Manager().GetPositionForRewardType(Kind::Cat),
                  near = Manager().GetPositionCloseToReward(Kind::Cat);
        // The neighbours on a ring of eight: next to field 0 lie 1 and 7. It adds 7 and doesn't
        // subtract 1, because -1 % 8 is -1 in C++.
        EXPECT_TRUE(near == (cat + 1) % 8 || near == (cat + 7) % 8);
        EXPECT_NE(near, Manager().GetPositionForRewardType(Kind::Furniture));
    }
    // Without a room on the wheel there is no field beside one, and the answer is -1.
    EXPECT_EQ(Manager().GetPositionCloseToReward(Kind::Room), -1);
}

}  // namespace game
