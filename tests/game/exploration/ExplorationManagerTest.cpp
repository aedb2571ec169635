// Cats leave their rooms to explore, and come home when nobody is disturbed.

#include <gmock/gmock.h>

#include "engine/data/JsonText.h"
#include "game/app/device/DesktopStandIns.h"
#include "game/app/device/Notifications.h"
#include "game/app/persist/JsonHelper.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/StoryCue.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/rewards/CoinReward.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationManager.h"
#include "game/house/HouseDebug.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/states/GameState.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using testing::ElementsAre;
using testing::IsEmpty;

// Sends cats on trips through ExplorationManager and checks when they come home, what they bring
// and what stays in the saves. The constructor enters the home, waits until it is idle and hooks
// in twice: showFinds adds a line such as "S0000 from Downtown" and keeps the list in lastFinds,
// and onCatExplorationEnd adds "S0000 is home". Both write to shown, so its order is the order of
// events. PassMinutes moves the clock without running a frame; the tests then either let frames
// run with Wait or bring the cats in themselves with ReturnExploringKittiesToHouse.
class ExplorationManagerTest : public HouseFixture {
protected:
    ExplorationManagerTest() {
        EnterHome();
        WaitUntilIdle();
        dive = Cats().Dive();
        EXPECT_TRUE(House().StateMachine().IsState<GameState>());
        HearFinds();
        Explorers().onCatExplorationEnd.Add([this](const CatRecord& kitty, const LocationItem&) {
            EXPECT_TRUE(HouseCats::FindCatInRooms(kitty->catId));
            shown.push_back(kitty->catId + " is home");
        });
    }

    // In place of the panel that presents them.
    void HearFinds() {
        // A test that enters the home a second time calls HearFinds again before the cats come
        // back, so that their finds still reach shown and lastFinds.
        explorationFeatures->showFinds = [this](const CatRecord& kitty, const LocationItem& place, const auto& finds) {
            shown.push_back(kitty->catId + " from " + place.Id());
            lastFinds = finds;
        };
    }

    static ExplorationManager& Explorers() { return *ExplorationManager::Instance(); }
    static PlayerKitties& Cats() { return *PlayerKitties::Instance(); }
    static const LocationItem& Place(const std::string& name) {
        return *LocationManager::Instance()->GetLocationWithName(name);
    }
    static CatRecord NewCat() {
        const CatRecord cat = Cats().CreateRured();
        HouseCats::LoadRured(cat, &Room("R01"));
        return cat;
    }
    static void PassMinutes(double minutes) {
        engine::Time::SetUtc(engine::Time::UtcNow() + engine::TimeSpan::FromMinutes(minutes));
    }

    CatRecord dive;
    std::vector<std::string> shown;
    std::shared_ptr<Finds> lastFinds;
};

TEST_F(ExplorationManagerTest, WhoIsCalledHomeComesWithoutFinds) {
    Explorers().AddExploringCat(dive, Place("Downtown"), 60);
    Frame();
    StepList<CallHome>::Run();
    EXPECT_THAT(Explorers().ExploringCats(), IsEmpty());
    EXPECT_TRUE(HouseCats::FindCatInRooms(dive->catId));
    EXPECT_THAT(shown, ElementsAre("S0000 is home"));
}

TEST_F(ExplorationManagerTest, CatsComeHomeOnceTheHouseIsIdle) {
    int cues = 0;
    onStoryCue->Add([&](std::string_view cue) { cues += cue == "ExplorationComplete"; });
    const CatRecord second = NewCat();
    Explorers().AddExploringCat(dive, Place("Downtown"), 2);
    // The cat is already away, so this second trip is ignored: the count for Downtown stays at 2,
    // and the cat later comes back from Downtown, not from Waverly Park.
    Explorers().AddExploringCat(dive, Place("Waverly Park"), 5);
    Explorers().AddExploringCat(second, Place("Downtown"), 2);
    Frame();
    EXPECT_EQ(hudFeatures->catsExploring(), 2);
    EXPECT_EQ(Explorers().ExploringCatsCountForLocation(&Place("Downtown")), 2);
    EXPECT_FALSE(HouseCats::FindCatInRooms(dive->catId) || dive->placed);
    Wait(2);
    EXPECT_TRUE(dive->exploring) << "its time isn't up";

    PanelManager::Instance()->ShowPanel("MyStuffPanel");
    Frame();
    PassMinutes(2);
    // A cat whose time is up no longer counts for the place, although its record says exploring
    // until it is let in. IsAnybodyAt, used further down, still counts it.
    EXPECT_EQ(Explorers().ExploringCatsCountForLocation(&Place("Downtown")), 0);
    Wait(2);
    EXPECT_TRUE(dive->exploring) << "the player is busy";
    PanelManager::Instance()->HidePanel("MyStuffPanel");
    for (int i = 0; i < 60 && PanelManager::Instance()->GetActivePanel(); ++i) Frame();
    // The house has to stay idle for a moment once the panel is gone: after 0.6 seconds the cats
    // are still out, after 1.1 seconds in total both are in.
    Wait(0.6);
    EXPECT_TRUE(dive->exploring);
    Wait(0.5);
    EXPECT_THAT(shown, ElementsAre("S0000 from Downtown", "S0000 is home", second->catId + " from Downtown",
                                   second->catId + " is home"));
    EXPECT_TRUE(dive->IsInHouse() && !dive->exploring && dive->location.empty());
    EXPECT_THAT(Explorers().ExploringCats(), IsEmpty());
    EXPECT_THAT(JsonHelper::FromCVNetJson<CatRecord>("ExplorationManager_Collection"), IsEmpty());
    EXPECT_EQ(cues, 2);
}

TEST_F(ExplorationManagerTest, NobodyStaysAwayBecauseAClockWasSetBack) {
    Explorers().AddExploringCat(dive, Place("Downtown"), 60);
    // Sets the clock back 432,000 minutes, or 300 days. By the stored time alone the cat would be
    // away for 300 days and an hour; instead it is taken as due and brings finds, unlike a cat
    // that is called home.
    PassMinutes(-60 * 24 * 300);
    Wait(2);
    EXPECT_THAT(shown, ElementsAre("S0000 from Downtown", "S0000 is home"));
}

// The second one was sent while the first was due, but not let in yet.
TEST_F(ExplorationManagerTest, AnAreaOfTheIslandHasOneChestARound) {
    int chests = 0;
    explorationFeatures->keepFoundChest = [&](RuredChestType) { ++chests; };
    const CatRecord second = NewCat();
    Explorers().AddExploringCat(dive, Place("Shell Beach"), 1);
    PassMinutes(2);
    EXPECT_TRUE(Explorers().IsAnybodyAt(Place("Shell Beach")));
    Explorers().AddExploringCat(second, Place("Shell Beach"), 1);
    PassMinutes(2);
    Explorers().ReturnExploringKittiesToHouse(false);
    EXPECT_EQ(chests, 1);
    ASSERT_TRUE(lastFinds);
    EXPECT_FALSE(lastFinds->empty()) << "there are coins everywhere";
    EXPECT_FALSE(Explorers().IsAnybodyAt(Place("Shell Beach")));
}

// The player came back in a later round, in which the area is open.
TEST_F(ExplorationManagerTest, AChestOfTheLastRoundTakesNoPlaceInThisOne) {
    int places = 0;
    explorationFeatures->keepFoundChest = [&](RuredChestType) { ++places; };
    // The late case has to come first: places adds up over both rounds of the loop, and the second
    // one leaves the area locked.
    for (const bool isLate : {true, false}) {
        Explorers().AddExploringCat(dive, Place("Shell Beach"), 60);
        PassMinutes(60 * 20);
        // The one-hour trip ended 19 hours ago. A round that began 18 hours ago is newer than
        // that, so the chest is given but takes no place, and the area stays open. With 20 hours
        // the trip falls into the round, the chest takes a place and the area is locked.
        const engine::DateTime began = engine::Time::UtcNow() - engine::TimeSpan::FromHours(isLate ? 18 : 20);
        explorationFeatures->chestRoundBegan = [began] { return began; };
        Explorers().ReturnExploringKittiesToHouse(false);
        ASSERT_EQ(lastFinds->size(), 1u);
        EXPECT_EQ(lastFinds->front()->GetRewardType(), PlayerReward::Reward::Chest);
        EXPECT_EQ(places, isLate ? 0 : 1);
        EXPECT_EQ(LocationManager::Instance()->IsLocationLocked(&Place("Shell Beach")), !isLate);
    }
}

TEST_F(ExplorationManagerTest, ATreatCountsIfItWorkedWhenTheTripEnded) {
    // What decides is the earlier of the two times, the end of the trip and the moment the cat is
    // seen. A trip of 3 hours seen after 7 counts, as 3 is below 4; one of 6 hours counts when cut
    // short after 3.5 but not after 5.
    struct Case {
        float tripHours, hoursUntilSeen;
        bool counts;
    };
    PlayerDataExploration& tuning = PlayerDataManager::Instance().exploration;
    tuning.coinRewardChance = 100;
    tuning.randomExplorationCoinBonuses.clear();
    // With a lowest of 100 and a highest of 101, which is itself not drawn, the amount is exactly
    // 100 before the treat; the cupcake makes it 300.
    tuning.minCoins = engine::ReadJson<LevelBands>("[100, 100, 100, 100, 100, 100, 100, 100]");
    tuning.maxCoins = engine::ReadJson<LevelBands>("[101, 101, 101, 101, 101, 101, 101, 101]");
    // A cupcake works for four hours. Who is called home before the trip ends finds what it would find then.
    for (const Case& trip : {Case{3, 3.5f, true}, {3, 7, true}, {5, 7, false}, {6, 3.5f, true}, {6, 5, false}}) {
        dive->SetTreat("Cupcake", 0);
        Explorers().AddExploringCat(dive, Place("Downtown"), trip.tripHours * 60);
        PassMinutes(trip.hoursUntilSeen * 60);
        dive->SetMultipliers();  // as a hat does that is chosen for it meanwhile
        Explorers().ReturnExploringKittiesToHouse(true);
        EXPECT_EQ(lastFinds->front()->GetReward().amount, trip.counts ? 300 : 100)
            << trip.tripHours << " hours, seen after " << trip.hoursUntilSeen;
        // The treat itself runs by the clock, not by the trip: after 7 hours it is used up even
        // where it still counted for the finds.
        EXPECT_EQ(dive->IsTreatComplete(), trip.hoursUntilSeen > 4);
    }
}

TEST_F(ExplorationManagerTest, TheDeviceTellsWhenAllAreBack) {
    const auto& waiting = dynamic_cast<DesktopReminders&>(Reminders::Current()).waiting;
    Explorers().AddExploringCat(dive, Place("Downtown"), 20);
    EXPECT_THAT(waiting, IsEmpty()) << "nobody has asked for reminders";
    Notifications::Instance()->ActivateNotifications();
    Explorers().AddExploringCat(NewCat(), Place("Downtown"), 45);
    const auto home = static_cast<int>(NotificationID::ExplorationReturningRured);
    // One reminder stands for both cats that are away and is set for the later one, 45 minutes and
    // not 20.
    const auto minutes = std::lround((waiting.at(home).time - engine::Time::Now()).TotalMinutes());
    EXPECT_EQ(minutes, 45);
    Explorers().ReturnExploringKittiesToHouse(true);
    EXPECT_FALSE(waiting.contains(home));

    const CatRecord lent = NewCat();
    Explorers().AddExploringCat(lent, Place("Downtown"), 20);
    EXPECT_TRUE(waiting.contains(home));
    Cats().RemoveCatFromCollection(lent, false);
    EXPECT_FALSE(waiting.contains(home)) << "nobody is away";
}

TEST_F(ExplorationManagerTest, NobodyDisturbsTheVisitToACat) {
    const CatRecord second = NewCat();
    Explorers().AddExploringCat(dive, Place("Downtown"), 1);
    // While the camera is with one cat, the due trip of another doesn't end by itself. A direct
    // call is not held back by this.
    MasterCamera::Instance()->EnterRuredCam(HouseCats::Find(second->catId), instantly);
    PassMinutes(1);
    Wait(2);
    EXPECT_TRUE(dive->exploring);
    Explorers().ReturnExploringKittiesToHouse(false);
    EXPECT_FALSE(dive->exploring) << "the player called it";
}

TEST_F(ExplorationManagerTest, TheCollectionSaysWhoIsAway) {
    for (const CatRecord& cat : {dive, NewCat(), NewCat()}) Explorers().AddExploringCat(cat, Place("Downtown"), 1);
    // Without this list the manager has to find its cats by what their own records say when the
    // home is entered again.
    CVPlayerPrefs::DeleteKey("ExplorationManager_Collection");
    PassMinutes(60);
    EnterHome();
    HearFinds();
    ASSERT_EQ(Explorers().ExploringCats().size(), 3u) << "their finds would be lost";
    EXPECT_EQ(Explorers().ExploringCats()[0], Cats().Dive()) << "who changes a trip saves the collection alone";
    const std::vector<CatRecord> away = Explorers().ExploringCats();
    WaitUntilIdle();
    Wait(2);
    for (const CatRecord& cat : away) {
        EXPECT_FALSE(cat->exploring);
        EXPECT_TRUE(HouseCats::FindCatInRooms(cat->catId)) << cat->catId;
    }
    // Three lines for three cats: the finds are heard again through HearFinds, while the listener
    // for arrivals was added in the constructor and not after the second EnterHome.
    EXPECT_EQ(shown.size(), 3u);
    EXPECT_THAT(JsonHelper::FromCVNetJson<CatRecord>("ExplorationManager_Collection"), IsEmpty());
}

TEST_F(ExplorationManagerTest, WhoWasGivenAwayDoesNotWalkIn) {
    const CatRecord second = NewCat();
    Explorers().AddExploringCat(second, Place("Shell Beach"), 1);
    EXPECT_THAT(Explorers().ExploringMysteryIslandCats(), ElementsAre(second));
    Cats().RemoveCatFromCollection(second, false);
    EXPECT_THAT(Explorers().ExploringCats(), IsEmpty());
    EXPECT_TRUE(second->placed && !second->exploring);
    // The trip is broken off without finds, yet the area is locked as after a finished one.
    EXPECT_TRUE(LocationManager::Instance()->IsLocationLocked(&Place("Shell Beach")));
    PassMinutes(1);
    Wait(2);
    EXPECT_FALSE(HouseCats::FindCatInRooms(second->catId));
    EXPECT_THAT(shown, IsEmpty());
}

TEST_F(ExplorationManagerTest, AStoryDecidesOnTheNextFinds) {
    const auto forced = std::make_shared<Finds>();
    // The list is handed over while empty and filled afterwards: manager and test share one
    // object, so the coins added below are found as well.
    Explorers().ForceNextRewards(forced);
    forced->push_back(std::make_shared<CoinReward>(PlayerReward{PlayerReward::Reward::Coins, 7, ""}));
    Explorers().AddExploringCat(dive, Place("Downtown"));
    Explorers().ReturnExploringKittiesToHouse(true);
    EXPECT_EQ(lastFinds, forced);
    EXPECT_FALSE(Explorers().CanShowForcedRewards());

    Explorers().AddExploringCat(dive, Place("Downtown"));
    // Finds can also be forced while the cat is already away, as they are settled on its return.
    Explorers().ForceNextRewards(forced);
    EXPECT_EQ(Explorers().CompleteCatExplorationAndCollectRewards(Explorers().ExploringCats()[0]), *forced);
    EXPECT_EQ(shown.back(), "S0000 is home");
}

// Its area is closed afterwards.
TEST_F(ExplorationManagerTest, WhoComesFromTheIslandBringsItsChestWhateverTheStoryHides) {
    const auto hidden = std::make_shared<Finds>();
    const auto add = [&](PlayerReward::Reward kind) {
        hidden->push_back(std::make_shared<BaseReward>(PlayerReward{kind, 1, ""}));
    };
    const auto comeHomeFrom = [&](const char* place) {
        Explorers().AddExploringCat(dive, Place(place));
        Explorers().ReturnExploringKittiesToHouse(true);
        return lastFinds;
    };
    add(PlayerReward::Reward::Hat);
    Explorers().ForceNextRewards(hidden);
    const std::shared_ptr<Finds> finds = comeHomeFrom("Coconut Cove");
    // The forced list holds no chest, so the island's own chest goes first and the list is kept
    // for the next trip, the one to Downtown below.
    ASSERT_EQ(finds->size(), 1u);
    EXPECT_EQ(finds->front()->GetRewardType(), PlayerReward::Reward::Chest);
    EXPECT_EQ(comeHomeFrom("Downtown"), hidden);

    add(PlayerReward::Reward::Chest);
    Explorers().ForceNextRewards(hidden);
    EXPECT_EQ(comeHomeFrom("Shell Beach"), hidden) << "that is about the island itself";
}

TEST_F(ExplorationManagerTest, CountsTripsUntilTheHardestCatCanBeFound) {
    PlayerDataManager::Instance().exploration.numberOfCatsSentExploring = 3;
    std::vector<int> counts;
    for (int i = 0; i < 5; ++i) {
        EXPECT_EQ(Explorers().CanFindStCatrick(), i >= 3);
        Explorers().AddExploringCat(dive, Place("Downtown"));
        counts.push_back(CVPlayerPrefs::GetInt("ExplorationManager_NumberOfCatsSentExploring"));
        Explorers().CompleteCatExploration(dive, false);
    }
    // The count stops one above the limit of 3. The fourth trip is the first that starts with the
    // limit reached, at i = 3, and still adds one; the fifth doesn't.
    EXPECT_THAT(counts, ElementsAre(1, 2, 3, 4, 4));
    EXPECT_EQ(lastFinds, nullptr);
}

}  // namespace game
