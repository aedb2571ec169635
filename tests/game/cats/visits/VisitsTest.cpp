// Strays look in: when they do, what it costs to meet one now, and what a visit locks until it is over.

#include "engine/core/Random.h"
#include "engine/interface/Label.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/visits/AlertPopup.h"
#include "game/cats/visits/RuredSpawner.h"
#include "game/cats/visits/RuredVisitContainer.h"
#include "game/cats/visits/VisitingPanel.h"
#include "game/house/RoomKitties.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/hud/SlidingDrawer.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

// Follows a stray from the countdown to its departure, by moving the spawn time, forcing a visit
// or putting the cat straight into the house. An overdue time takes effect only once the house has
// been idle for a while, which is why the tests wait in seconds. A visit first opens the door
// panel; closing that brings the cat in and locks the camera, further visits and the map button.
// The locks are lifted when the player has met the cat or its time is over. Spawner, story locks
// and clock are shared, so later steps of a test build on what earlier ones left there.
class VisitsTest : public HouseFixture {
protected:
    VisitsTest() {
        EnterHome();
        WaitUntilIdle();
        Wait(0.1);
    }

    static RuredSpawner& Visits() { return *RuredSpawner::Instance(); }
    static VisitingPanel& Door() { return PanelOf<VisitingPanel>(); }
    static HUDPanel& Hud() { return PanelOf<HUDPanel>(); }
    static MasterCamera& Rig() { return *MasterCamera::Instance(); }
    // Doesn't wait, but moves the next visit to so many minutes from now. A negative number makes
    // it overdue: -1 means it should have come a minute ago.
    static void WaitFor(double minutes) {
        Visits().SetSpawnTimeExplicitly(Time::Now() + TimeSpan::FromMinutes(minutes));
    }
    // Rounded to the nearest minute, because a little time passes between setting and reading:
    // 4.99 minutes still count as 5.
    static int MinutesLeft() { return static_cast<int>(std::lround(Visits().SpawnTimeSpan().TotalMinutes())); }
};

TEST_F(VisitsTest, BeginnersSeeMoreStrays) {
    PlayerKitties& player = *PlayerKitties::Instance();
    while (player.CatCollection().size() < 6) player.CreateRured();
    Visits().ChooseRandomVisitTime();
    EXPECT_EQ(MinutesLeft(), 5);
    // The seventh cat ends the beginner's time. Up to six the wait is a fixed 5 minutes, from here
    // on it is drawn between 20 and 59.
    player.CreateRured();
    int least = 1000, most = 0;
    // Of 40 possible values both the smallest and the largest have to turn up. If all are equally
    // likely, 400 draws miss a given one about 4 times in 100000.
    for (int i = 0; i < 400; ++i) {
        Visits().ChooseRandomVisitTime();
        least = std::min(least, MinutesLeft());
        most = std::max(most, MinutesLeft());
    }
    EXPECT_EQ(least, 20);
    EXPECT_EQ(most, 59);
}

TEST_F(VisitsTest, ATimeThatPassesBeginsAnewOnceTheHouseIsIdle) {
    EXPECT_TRUE(Visits().IsSpawnerActive());
    WaitFor(-1);
    // An open panel keeps the house from being idle. The time is overdue by a minute, yet it reads
    // 0 rather than -1, and nothing happens for as long as the panel is open.
    PanelManager::Instance()->ShowPanel("MyStuffPanel");
    Wait(4);
    EXPECT_EQ(MinutesLeft(), 0);
    PanelManager::Instance()->HidePanel("MyStuffPanel");
    // The idle time starts when the panel closes. After 1.5 seconds it is still too short, after 3
    // it is enough, and the countdown starts again at the beginner's 5 minutes without a cat
    // having come.
    Wait(1.5);
    EXPECT_EQ(MinutesLeft(), 0);
    Wait(1.5);
    EXPECT_EQ(MinutesLeft(), 5);
    EXPECT_TRUE(HouseCats::GetVisitingCats().empty());

    // The clock was ten hours ahead until now. The player still reads that the first stray is gone.
    WaitFor(10 * 60);
    // Ten hours are far more than the longest wait of 59 minutes, so such a time is discarded and
    // drawn anew. This takes longer than in the case above, hence the 7 seconds.
    Wait(7);
    EXPECT_EQ(MinutesLeft(), 5);
}

TEST_F(VisitsTest, WhoCanInviteNobodyLearnsWhoElseBringsCats) {
    RuredButton& invite = *Hud().SlidingDrawer()->GetInChildren<RuredVisitContainer>(true)->HurryButton();
    // While the timer is paused there is nothing to hurry, and that locks the button.
    Visits().PauseSpawnTimer();
    Hud().SlidingDrawer()->Get<SlidingDrawer>()->OnSlide();
    Wait(0.5);
    ASSERT_FALSE(invite.Interactable());
    // Sent to the button directly. Although it is locked, it must answer a press with an
    // explanation.
    invite.OnPointerDown({});
    invite.OnPointerClick({});
    const auto* words = World::Current().Find<FloatingTextPopup>();
    ASSERT_TRUE(words);
    EXPECT_EQ(words->Object().GetInChildren<Label>()->Text(), "The stray waits outside. Explorers meet cats, too!");
}

TEST_F(VisitsTest, WhoHurriesMeetsACat) {
    auto& ways = *Hud().SlidingDrawer()->GetInChildren<RuredVisitContainer>(true);
    PlayerCurrency::Instance()->Gems() = 5;
    // The price follows from the minutes left: 31 minutes cost 6 gems, one more than the player
    // has. The frame after it brings the price up to date.
    WaitFor(31);
    Frame();
    EXPECT_EQ(Visits().CurrentSkipCost(), 6);
    ways.OnHurry();
    Frame(2);
    EXPECT_FALSE(Door().Object().ActiveSelf()) << "too few gems";
    PlayerCurrency::Instance()->Gems() = 10;
    auto& drawer = *Hud().SlidingDrawer()->Get<SlidingDrawer>();
    drawer.OnSlide();
    EXPECT_TRUE(drawer.IsSlideOpen());
    WaitFor(31);
    Frame();
    // No frame runs between this and the press, so the player pays the price he last saw. Of 10
    // gems 4 are left, which means 6 were taken, the price for 31 minutes and not for 20.
    WaitFor(20);  // the price falls in the moment in which he presses
    ways.OnHurry();
    EXPECT_FALSE(drawer.IsSlideOpen()) << "it would lie over the visitor";
    Wait(0.5);
    EXPECT_EQ(PlayerCurrency::Instance()->Gems().Value(), 4);
    EXPECT_TRUE(Door().Object().ActiveSelf());
    EXPECT_TRUE(Visits().IsPaused());

    // However it closes.
    Door().Hide();
    // Hiding the panel is enough to let the cat in, whichever way it was closed. From then on the
    // camera stays with the visitor, and map and further visits are locked until the two have met.
    Wait(1);
    ASSERT_EQ(HouseCats::GetVisitingCats().size(), 1u);
    const CatRecord visitor = HouseCats::GetVisitingCats().front();
    RuredController& cat = *HouseCats::Find(visitor->catId);
    EXPECT_TRUE(cat.Popups().IsShowingAlert());
    EXPECT_EQ(Rig().CurrentRuredCamRured(), &cat);
    EXPECT_TRUE(Rig().lockCamera);
    EXPECT_TRUE(storyLocks->lockCatVisits);
    EXPECT_FALSE(Hud().Button(HUDPanel::Buttons::Map)->Interactable());
}

TEST_F(VisitsTest, WhoWasNotMetKnocksAgain) {
    // The game ends first with the cat at the door, then with the cat in the house.
    Visits().ForceCatVisit();
    // The first pass leaves the cat at the door, so nobody is in the house yet. The second starts
    // with the door that opened at the end of the first, and hides it to let the cat in.
    for (const bool isInside : {false, true}) {
        Wait(0.5);
        if (isInside) Door().Hide();
        Wait(1);
        EXPECT_EQ(HouseCats::GetVisitingCats().size(), isInside ? 1u : 0u);
        // Entering home again stands for a new start of the game, so the lock that the visit had
        // set is taken away by hand.
        storyLocks->lockCatVisits = false;
        EnterHome();
        WaitUntilIdle();
        EXPECT_FALSE(Door().Object().ActiveSelf());
        // The knock comes only after the house has been idle for a moment, not right on entering.
        Wait(3);
        EXPECT_TRUE(Door().Object().ActiveSelf());
    }
    Door().Hide();
    Wait(1);
    // This is what counts as having met. After it, entering home again brings no further knock.
    Visits().LiftVisitingRuredUILocks(nullptr, false);
    EnterHome();
    WaitUntilIdle();
    Wait(3);
    EXPECT_FALSE(Door().Object().ActiveSelf()) << "they have met";
}

TEST_F(VisitsTest, WhoeverHasLockedHisPhoneForTheWholeVisitHearsAnotherKnock) {
    for (int visit = 0; visit < 2; ++visit) {
        // Only the first visit is forced. The second pass takes up the knock with which the first
        // one ended.
        if (visit == 0) Visits().ForceCatVisit();
        Wait(0.5);
        Door().Hide();
        Wait(1);
        ASSERT_EQ(HouseCats::GetVisitingCats().size(), 1u);
        // Two hours are longer than a visit lasts. The cat leaves and the camera is free, but
        // since nobody has met it, the door opens once more.
        Time::SetUtc(Time::UtcNow() + TimeSpan::FromHours(2));
        Wait(1);
        EXPECT_TRUE(HouseCats::GetVisitingCats().empty());
        EXPECT_FALSE(Rig().lockCamera);
        Wait(3);
        EXPECT_TRUE(Door().Object().ActiveSelf());
    }
}

TEST_F(VisitsTest, AVideoIsPaidForAlsoWhenTheHouseHasGoneMeanwhile) {
    engine::Action<> seen;
    // Keeps the callback instead of showing a video, so that the test can decide when the video
    // ends.
    hudFeatures->showAdvert = [&](engine::Action<> whenSeen) { seen = std::move(whenSeen); };
    Hud().SlidingDrawer()->GetInChildren<RuredVisitContainer>(true)->OnWatch();
    engine.scenes.Load("ToyHome");
    Frame(2);
    // The scene from which the video was started is no longer loaded. The callback must therefore
    // not need anything of it, and the visit has to be remembered until the player is home again.
    seen();
    EnterHome();
    WaitUntilIdle();
    EXPECT_FALSE(Door().Object().ActiveSelf());
    Wait(3);
    EXPECT_TRUE(Door().Object().ActiveSelf());
}

TEST_F(VisitsTest, WhenItsTimeIsOverAVisitorLeavesTheHouseAsItWas) {
    // Done twice, because locks left over from the first visit would show in the second.
    for (int visit = 0; visit < 2; ++visit) {
        Visits().AddCat(false, true);
        Wait(1);
        ASSERT_TRUE(Rig().lockCamera);
        ASSERT_TRUE(storyLocks->lockCatVisits);
        // Moves the start back instead of the clock ahead, so that only this visit ends and the
        // other times stay as they are.
        HouseCats::GetVisitingCats().front()->visitingStart = Time::UtcNow() - TimeSpan::FromMinutes(60);
        Wait(1);
        EXPECT_TRUE(HouseCats::GetVisitingCats().empty());
        EXPECT_FALSE(Rig().lockCamera);
        EXPECT_FALSE(storyLocks->lockCatVisits);
        EXPECT_TRUE(Hud().Button(HUDPanel::Buttons::Map)->Interactable());
    }

    // What somebody else has locked stays so.
    storyLocks->lockCatVisits = true;
    // The lock was on before the visit came, so it isn't the visit's to lift.
    Visits().AddCat(false, true);
    Wait(1);
    Visits().LiftVisitingRuredUILocks(nullptr, false);
    EXPECT_TRUE(storyLocks->lockCatVisits);
}

TEST_F(VisitsTest, AHatThatAVisitorGotStaysInTheHouse) {
    HatManager& hats = *HatManager::Instance();
    ShopHatItem& hat = *hats.GetHatWithId("HAT0001");
    hats.IncreaseHatOwned(&hat);
    Visits().AddCat(false, true);
    Wait(1);
    // With a visitor in the house there is no choice to make: the hat goes to the visitor at once,
    // and the stock falls from 1 to 0.
    hats.GiveHat(&hat);
    EXPECT_TRUE(HouseCats::GetVisitingCats().front()->HasHat());
    EXPECT_EQ(hats.GetHatOwnedCount(&hat), 0);
    // The visitor goes, but the hat comes back into stock rather than leaving with it.
    HouseCats::RemoveVisitingCats();
    EXPECT_EQ(hats.GetHatOwnedCount(&hat), 1);
}

TEST_F(VisitsTest, ABubbleLeadsToTheProfile) {
    // Without a current room the visitor still gets one, here R01.
    House().SetCurrentRoom(nullptr);
    Visits().AddCat(true, true);
    Wait(1);
    const CatRecord visitor = HouseCats::GetVisitingCats().front();
    EXPECT_EQ(visitor->roomNumber, "R01");
    CatRecord shown;
    // Catches the request for the profile. The record is empty before, so its being the visitor
    // afterwards shows that the tap on the bubble led to the right cat.
    hudFeatures->showProfile = [&](const CatRecord& cat) { shown = cat; };
    SceneObject& cat = *HouseCats::FindCatInRooms(visitor->catId);
    cat.GetInChildren<AlertPopup>()->OnSelect();
    Frame(2);
    EXPECT_EQ(shown, visitor);
    EXPECT_FALSE(cat.Get<RuredController>()->Popups().IsShowingAlert());
}

// The camera couldn't leave the furniture to show the rooms, and the player would never get out of there.
TEST_F(VisitsTest, NobodyAsksForARoomWhileThePlayerFurnishes) {
    Visits().AddCat(true, true);
    MasterCamera::Instance()->EnterRoomCam(&Room("R01"), instantly);
    Wait(1);
    const CatRecord visitor = HouseCats::GetVisitingCats().front();
    // The same object is looked at before, during and after furnishing: the bubble is hidden
    // meanwhile, and comes back without being made anew.
    SceneObject& bubble =
        *HouseCats::FindCatInRooms(visitor->catId)->GetInChildren<AlertPopup>()->Object().Find("Bubble");
    EXPECT_TRUE(bubble.ActiveInHierarchy());
    ItemPlacement& furnishing = *ItemPlacement::Instance();
    furnishing.EditAllFurnitureItems(nullptr);
    ASSERT_TRUE(furnishing.IsFurnishing());
    Frame(2);
    EXPECT_FALSE(bubble.ActiveInHierarchy());
    furnishing.Done();
    Wait(1);
    EXPECT_TRUE(bubble.ActiveInHierarchy());
}

TEST_F(VisitsTest, EngineersFillTheHouse) {
    PlayerKitties& player = *PlayerKitties::Instance();
    EXPECT_TRUE(DebugMenu::Run("HouseController_FillTheHouseWithCats"));
    EXPECT_TRUE(Room("R01").IsFullRoom());
    // The added cats take up places in the room, but they don't count as the player's cats in the
    // house.
    EXPECT_EQ(player.CatCollectionInHouse().size(), 1u) << "the others have no home";
    EXPECT_TRUE(DebugMenu::Run("HouseController_AddStCatrick"));
    EXPECT_TRUE(DebugMenu::Run("HouseController_AddStCatrick"));
    // Run twice on purpose: a second call must not add the same cat again. The count compares the
    // catId of each record.
    EXPECT_EQ(std::ranges::count(player.CatCollection(), "LE013", &CustomRuredAttributes::catId), 1);
}

}  // namespace game
