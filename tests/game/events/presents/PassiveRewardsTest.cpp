// What the cats have saved up waits over their rooms, comes once, and leaves the house as it was.

#include "engine/core/Time.h"
#include "engine/interface/Group.h"
#include "engine/interface/Label.h"
#include "game/app/attention/Occupation.h"
#include "game/app/util/StoryQuestions.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/events/presents/PassiveRewards.h"
#include "game/events/presents/PassiveRewardsManager.h"
#include "game/events/presents/PassiveRewardsState.h"
#include "game/house/DataController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomUnlock.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/renovation/RenovateInfo.h"
#include "game/story/hands/PawManager.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

// A house full of cats with presents of fixed size. Tests either ask the manager for the bubbles
// directly, or go through Enter() and Tick() when the house state itself matters.
class PassiveRewardsTest : public HouseFixture {
protected:
    PassiveRewardsTest() {
        // Written before EnterHome(), so that the house starts with these numbers. Equal limits
        // take chance out: each cat gives 10 XP, 50 coins and no gems.
        std::ofstream(content.Path() / "tuning/presents.json") << R"({
            "levelToShowPresents": 4, "waitTime": 8, "minPassiveXP": 10, "maxPassiveXP": 10, "minPassiveCoins": 50,
            "maxPassiveCoins": 50, "minPassiveGems": 0, "maxPassiveGems": 0 })";
        EnterHome();
        Wait(1);
        DebugMenu::Run("HouseController_FillTheHouseWithCats");
        // Levels this far apart keep the XP won in a test from raising the level, which would
        // upset the sums.
        for (LevelData& row : Level().AllLevelData()) row.pointsNeeded = 3000;
        Level().Level() = 4;
    }
    static PlayerLevel& Level() { return *PlayerLevel::Instance(); }
    static PassiveRewardsManager& Manager() { return *PassiveRewardsManager::Instance(); }
    static bool IsHudHidden() { return PanelManager::Instance()->GetPanel<HUDPanel>()->HidingButtons(); }
    // Moves the last collection into the past and leaves the clock alone.
    static void LastCollected(TimeSpan ago) {
        DataController::Instance()->lastPassiveRewardsCollectedDate.BeginAt(Time::Now() - ago);
    }
    static void Enter() { House().StateMachine().ChangeState(std::make_shared<PassiveRewardsState>()); }
    static bool Waits() { return House().StateMachine().IsState<PassiveRewardsState>(); }
    // One step of the state machine alone, without a frame, so that a test can look between two
    // steps.
    static void Tick() { House().StateMachine().Update(); }
    static std::string Text(const PassiveRewards& bubble, const char* label) { return TextIn(bubble.Object(), label); }
};

TEST_F(PassiveRewardsTest, ComeAfterEightHours) {
    EXPECT_TRUE(Manager().CanPresentPassiveRewards()) << "the first ones";
    // 479 minutes are too few, and exactly eight hours are enough. A house that never collected
    // has no date to wait for.
    LastCollected(TimeSpan::FromMinutes(8 * 60 - 1));
    EXPECT_FALSE(Manager().CanPresentPassiveRewards());
    LastCollected(TimeSpan::FromHours(8));
    EXPECT_TRUE(Manager().CanPresentPassiveRewards());
    Level().Level() = 3;
    EXPECT_FALSE(Manager().CanPresentPassiveRewards());
}

TEST_F(PassiveRewardsTest, ShowsTheDoubledXPAndGivesItOnce) {
    Level().HasXPDoubler = true;
    PlayerCurrency& purse = *PlayerCurrency::Instance();
    const int coins = purse.Coins(), gems = purse.Gems(), xp = Level().XP();
    Manager().CheckPassiveRewardsCollectionDate();
    ASSERT_FALSE(Manager().Rewards().empty());
    PassiveRewards& bubble = *Manager().Rewards().front();
    const int cats = static_cast<int>(bubble.Room()->RoomKitties()->KittiesInRoom().size());
    // 10 XP per cat, doubled, make 20: a room with three cats shows 60 XP and 150 coins.
    EXPECT_EQ(Text(bubble, "XpGain"), std::to_string(cats * 20));
    EXPECT_EQ(Text(bubble, "CoinGain"), std::to_string(cats * 50));
    EXPECT_FALSE(PartOf(bubble.Object(), "GemsImage").ActiveSelf());
    const size_t noted = PendingManager::Instance()->PendingItems().size();
    // Two notes for each room, as no gems means no note for them. They are written when the
    // bubbles appear and not when they are collected.
    EXPECT_EQ(noted, 2 * Manager().Rewards().size()) << "coins and XP of each room survive the game";

    bubble.OnDismiss();
    // The second press must not pay again. Only the two notes of this room go.
    bubble.OnDismiss();
    EXPECT_EQ(purse.Coins(), coins + cats * 50);
    EXPECT_EQ(purse.Gems(), gems);
    EXPECT_EQ(Level().XP(), xp + cats * 20);
    EXPECT_EQ(PendingManager::Instance()->PendingItems().size(), noted - 2);
}

TEST_F(PassiveRewardsTest, HoldsTheHouseUntilAllAreCollected) {
    Enter();
    // The first step brings the bubbles, and further ones only wait. Entering again while they
    // hang there must not end the waiting either.
    Tick();
    ASSERT_FALSE(Manager().Rewards().empty());
    EXPECT_TRUE(IsHudHidden());
    EXPECT_TRUE(Occupation::NeedsHouse()) << "no room could be chosen in the dark";
    Tick();
    EXPECT_TRUE(Waits());
    // The player comes back once more.
    Enter();
    Tick();
    EXPECT_TRUE(Waits());

    const size_t bubbles = Manager().Rewards().size();
    Manager().Rewards().front()->OnDismiss();
    // One collected bubble is enough to bring the buttons back, though others are still on their
    // way.
    EXPECT_FALSE(IsHudHidden() || Occupation::NeedsHouse());
    // Allows 120 frames for each bubble, so the test ends even if they don't follow.
    for (size_t i = 0; i < 120 * bubbles && !Manager().Rewards().empty(); ++i) Frame();
    EXPECT_TRUE(Manager().Rewards().empty()) << "the others follow by themselves";
    Tick();
    EXPECT_TRUE(Waits()) << "the last coins have yet to land";
    Wait(2);
    MasterCamera& camera = *MasterCamera::Instance();
    const Vector3 seen = camera.CamFollowObject().Position();
    // Sends the camera to where it should already be. If it doesn't move, it was there, and the
    // test needs no coordinates.
    camera.SetPassiveCamPosition(Room("R01"), instantly);
    EXPECT_EQ(camera.CamFollowObject().Position(), seen) << "the view is back over the living room";
    Tick();
    EXPECT_FALSE(Waits());
}

TEST_F(PassiveRewardsTest, NoOtherPawPointsUntilAllAreCollected) {
    PawManager& paws = *PawManager::Instance();
    Box& shop = *PanelOf<HUDPanel>().GetButtonRect(HUDPanel::Buttons::Shop);
    paws.PlayTapHandOnUI(shop);
    // Waits a second first, because the paw takes a moment to appear. Gives null when it points at
    // nothing.
    const auto target = [&] {
        Wait(1);
        const TutorialHand* hand = paws.PointingHand();
        return hand ? hand->Target() : nullptr;
    };
    EXPECT_EQ(target(), &shop.Object());
    Manager().CheckPassiveRewardsCollectionDate();
    // A copy, because the manager's own list shrinks as bubbles are dismissed and can't be walked
    // through meanwhile.
    const std::vector<PassiveRewards*> bubbles = Manager().Rewards();
    ASSERT_GT(bubbles.size(), 0u);
    EXPECT_EQ(target(), &bubbles.front()->Button().Object());
    for (PassiveRewards* bubble : bubbles) bubble->OnDismiss();
    EXPECT_EQ(target(), &shop.Object());
}

// Who was in a room is not thrown out of it.
TEST_F(PassiveRewardsTest, TheViewGlidesThereAndTheDarkFades) {
    MasterCamera& camera = *MasterCamera::Instance();
    const SceneObject &eye = camera.MainCam()->Object(), &overlay = *camera.MansionOverlay();
    // An overlay that is switched off counts as no darkness, whatever opacity it still has.
    const auto darkness = [&] { return overlay.ActiveSelf() ? overlay.Get<Group>()->Opacity() : 0; };
    camera.EnterRoomCam(&Room("R01"), instantly);
    Frame(2);
    const Vector3 before = eye.Position();
    Manager().CheckPassiveRewardsCollectionDate();
    Frame();
    // How far the view got in its first frame. Less than a quarter of the whole way shows that it
    // glides; a jump would cover all of it at once.
    const float begun = glm::distance(eye.Position(), before);
    EXPECT_LT(darkness(), 0.5f);
    for (; camera.Moving(); Frame()) EXPECT_FALSE(PawManager::Instance()->PointingHand()) << "the view isn't there yet";
    EXPECT_LT(begun, glm::distance(eye.Position(), before) / 4);
    Wait(1);
    EXPECT_TRUE(PawManager::Instance()->PointingHand());
    EXPECT_EQ(darkness(), 1);
    Manager().Rewards().front()->OnDismiss();
    Frame();
    // One frame after the bubble goes it is still more than half dark, so the light comes back
    // gradually too.
    EXPECT_GT(darkness(), 0.5f);
    Wait(1);
    EXPECT_EQ(darkness(), 0);

    // Who is quicker than the paw never sees it.
    while (!Manager().Rewards().empty()) Manager().Rewards().front()->OnDismiss();
    Manager().CheckPassiveRewardsCollectionDate();
    Manager().Rewards().front()->OnDismiss();
    // Long enough for a paw that was already on its way to show up, if dismissing the bubble
    // didn't call it off.
    Wait(0.9);
    EXPECT_FALSE(PawManager::Instance()->PointingHand());
}

TEST_F(PassiveRewardsTest, TheSignsOfRoomsComeBackOnlyToWhoSeesTheWholeHouse) {
    Room("R02").RoomUnlock()->Unlock();
    const SceneObject& hammer = *Room("R02").RenovateInfo()->UnlockedImage();
    ASSERT_TRUE(hammer.ActiveSelf());
    Manager().CheckPassiveRewardsCollectionDate();
    EXPECT_FALSE(hammer.ActiveSelf());
    MasterCamera::Instance()->EnterRoomCam(&Room("R01"), instantly);
    // The check would normally show the sign of an open room. While bubbles hang over the house it
    // must not.
    Room("R02").CheckRenovatedStatus();
    EXPECT_FALSE(hammer.ActiveSelf()) << "also when a new level opens it meanwhile";
    while (!Manager().Rewards().empty()) Manager().Rewards().front()->OnDismiss();
    // With the bubbles gone the view is still inside a room, so the sign waits until the camera
    // shows the whole house again.
    EXPECT_FALSE(hammer.ActiveSelf());
    MasterCamera::Instance()->EnterPanCam(instantly);
    EXPECT_TRUE(hammer.ActiveSelf());
}

TEST_F(PassiveRewardsTest, IsNotInTheWayOfWhoChoosesARoom) {
    Manager().CheckPassiveRewardsCollectionDate();
    const SceneObject& bubble = Manager().Rewards().front()->Button().Object();
    RoomSelectionManager& choice = *RoomSelectionManager::Instance();
    // Choosing a room hides the bubble but doesn't collect it, so it is there again when the
    // choice is over.
    choice.EnableRenderersForRenovated(true);
    Wait(0.2);
    EXPECT_FALSE(bubble.ActiveSelf());
    choice.DisableRenderers();
    Wait(0.2);
    EXPECT_TRUE(bubble.ActiveSelf());
}

// Such as a story that goes on, or a find that needs a room.
TEST_F(PassiveRewardsTest, GivesLightToWhoeverIsCalledAwayAndComesBackAfterwards) {
    Manager().CheckPassiveRewardsCollectionDate();
    MasterCamera& camera = *MasterCamera::Instance();
    const auto isDark = [&] {
        // Looks at a point a tenth of the way across and halfway up the screen: whatever lies
        // there is taken for the dark. Each call also checks that the occupation and the paw agree
        // with it.
        const bool dark = !engine.interface.At(engine.screen.Size() * Vector2(0.1f, 0.5f)).empty();
        EXPECT_EQ(dark, Occupation::Is(Doing::FindingPresents));
        EXPECT_EQ(dark, PawManager::Instance()->PointingHand() != nullptr);
        return dark;
    };
    for (const Doing doing : {Doing::ChoosingRoom, Doing::ChoosingCat, Doing::MeetingCat, Doing::Furnishing,
                              Doing::ReadingScreen, Doing::FollowingPaw}) {
        SCOPED_TRACE(EnumName(doing));
        // Gives the bubbles time to take the house back after the occupation of the last round
        // ended.
        Wait(3);
        EXPECT_TRUE(isDark() && IsHudHidden() && MasterCamera::ShowsHouse());
        // Lasts until the end of this round, so the disturbances below happen while the player is
        // still away. The next round then expects the dark, the paw and the hidden buttons all
        // restored.
        const Occupation calledAway(doing);
        Wait(1);
        EXPECT_EQ(isDark(), doing == Doing::ReadingScreen || doing == Doing::FollowingPaw) << "there he needs no light";
        // As after furnishing, or a step of the story.
        PanelOf<HUDPanel>().ShowButtons();
        PawManager::Instance()->CleanupAllHands(true);
        camera.EnterRoomCam(&Room("R01"), instantly);
    }
    Manager().Rewards().front()->OnDismiss();
    Wait(1);
    EXPECT_FALSE(isDark() || IsHudHidden());
}

TEST_F(PassiveRewardsTest, LeavesAHouseWithoutCatsAlone) {
    DebugMenu::Run("HouseController_ReturnAllCatsToCollection");
    for (RoomManager* room : House().AllRooms())
        for (RuredController* cat : room->RoomKitties()->KittiesInRoom()) room->RoomKitties()->LeaveRoom(*cat);
    Enter();
    // With nobody at home there is nothing to wait for: the buttons stay, and the next step leaves
    // the state.
    Tick();
    EXPECT_FALSE(IsHudHidden());
    Tick();
    EXPECT_FALSE(Waits());
    // The visit was for nothing, so it must not count as a collection and start another eight
    // hours.
    EXPECT_TRUE(Manager().CanPresentPassiveRewards()) << "they come when somebody is at home";
}

TEST_F(PassiveRewardsTest, TheStoryCanHoldThemBack) {
    // The lock makes the state end by itself without bubbles, and without using up the date.
    storyLocks->lockPassiveRewards = true;
    Enter();
    Tick();
    Tick();
    EXPECT_FALSE(Waits());
    EXPECT_TRUE(Manager().CanPresentPassiveRewards()) << "they come next time";
}

}  // namespace game
