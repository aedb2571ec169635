// The first steps of the introduction, as a new player takes them.

#include "engine/navigation/NavSurface.h"
#include "game/catcare/newcats/ChooseCatCell.h"
#include "game/catcare/newcats/ChooseCatPanel.h"
#include "game/catcare/treats/PlayerTreats.h"
#include "game/catcare/treats/TreatItem.h"
#include "game/catcare/treats/TreatsManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/adoption/AdoptedRuredPanel.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/house/hud/HUDPanel.h"
#include "game/shop/inventory/InventoryPanel.h"
#include "game/story/moments/StoryMomentRuredInteraction.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/RuredButton.h"
#include "tests/game/story/moments/LessonFixture.h"

namespace game {

using namespace engine;

// Plays a new player's first lessons in the running game: meeting four cats in the tutorial room,
// adopting another, then seating it and giving it a treat. A test enters the home with the story
// steps it names, acts through cats, camera, panels or taps, lets game time pass and asks whether
// a step is done. Cats, camera, panels and treats are shared singletons, so the order counts: a
// cat added beforehand needs a restart before the step sees it, and a step can end only after its
// dialogue or panel has been closed.
class FirstTouchesTest : public LessonFixture {
protected:
    // The room needs at least one loaded piece, because front() of an empty list is undefined.
    static FurnitureItem& FirstPiece(const RoomManager& room) { return *room.GetLoadedFurniture().front(); }
};

TEST_F(FirstTouchesTest, APlayerCarriesACatMeetsDiveAndAdoptsAnother) {
    EnterHomeFor({"FTUFirstTouches", "FTUMansion"});
    // Kept for the whole test and never assigned again. At the end it is read as a condition, and
    // it must turn false by itself once the room is gone.
    const Ref<TutorialRoom> room = TutorialRoom::Instance();
    // Cats and paw need not appear together, so both are awaited. ASSERT ends the test here,
    // because the lines below use the cats without asking again.
    ASSERT_TRUE(WaitFor([&] { return room->Cats().size() == 4 && room->Hand(); }));
    EXPECT_EQ(House().CurrentRoom(), room->Room());
    // Nothing walkable may be found within 0.1 of a piece, so furniture has to be cut out of the
    // navigation mesh.
    for (const FurnitureItem* piece : room->Room()->GetLoadedFurniture())
        EXPECT_FALSE(SampleNavigation(piece->Object().Position(), 0.1f, room->Room()->NavMeshMask()))
            << "the cosy spots are free: no cat came where " << piece->ItemId() << " stands";
    EXPECT_TRUE(MomentLocks::HUDPanelRef()->HidingButtons());
    EXPECT_EQ((*HouseCats::findDiveInTutorialRoom)(), room->Dive());
    // Configuring a second time must be harmless: after three frames there are still four cats,
    // not eight.
    room->ConfigureTutorialRoom();
    Frame(3);
    EXPECT_EQ(room->Cats().size(), 4u) << "it is there already";

    // Lifted and dropped on the floor: the paw comes back three seconds later.
    const int xpBefore = PlayerLevel::Instance()->XP();
    room->Vivad()->PickUp();
    EXPECT_FALSE(room->Hand());
    room->Vivad()->DropGroundBegin();
    // The two waits enclose the three seconds: at 2.8 the paw is still away, at 3.3 it is back.
    Wait(2.8);
    EXPECT_FALSE(room->Hand());
    Wait(0.5);
    EXPECT_TRUE(room->Hand());

    // On furniture, it is Vivad who earns something, eight seconds later. A second drop changes nothing.
    room->Vivad()->PickUp();
    room->Vivad()->DropProp(&FirstPiece(*room->Room()));
    // Taco is dropped in the middle of Vivad's eight seconds. At the check 9.5 seconds have passed
    // since the first drop but only 5.5 since the second, so a timer that started afresh with Taco
    // would not have paid yet.
    Wait(4);
    room->Taco()->PickUp();
    room->Taco()->DropProp(room->Room()->GetLoadedFurniture()[1]);
    EXPECT_FALSE(IsShown(DialoguePanel::Instance()));
    Wait(5.5);
    // At least ten, not exactly ten, so that other experience earned meanwhile does no harm.
    EXPECT_GE(PlayerLevel::Instance()->XP(), xpBefore + 10);
    ReadAll();
    ASSERT_TRUE(WaitFor([&] { return bool(room->Hand()); }));
    EXPECT_EQ(room->Hand()->Target(), &room->Dive()->RuredFollowTarget());

    SceneObject& dive = room->Dive()->Object();
    // The direction from the camera to Dive. Turned that way he has his back to the player, so he
    // has the longest way to turn.
    const float away = YawAlong(dive.Position() - Camera().MainCam()->Object().Position());
    dive.SetRotation(FromEuler({0, away, 0}));
    Camera().EnterRuredCam(room->Dive());
    Frame();
    // remainder() brings the difference into -180 to 180, so that 350 against -5 counts as -5
    // degrees and not as 355. One frame after the camera came he must still be near his old
    // direction.
    EXPECT_LT(std::abs(std::remainder(room->Dive()->Body().Yaw() - away, 360.f)), 30) << "he turns step by step";
    auto* choose = PanelManager::Instance()->GetPanel<ChooseCatPanel>();
    // Three seconds are enough for the turn, but the panel must not be open yet; it is awaited
    // separately below.
    Wait(3);
    const float toPlayer = YawAlong(Camera().MainCam()->Object().Position() - dive.Position());
    EXPECT_NEAR(std::remainder(room->Dive()->Body().Yaw() - toPlayer, 360.f), 0, 5) << "he looks at the player";
    EXPECT_FALSE(IsShown(choose));
    ASSERT_TRUE(WaitFor([&] { return IsShown(choose); }));
    // Two fingers that were on the screen already lead away from Dive.
    Camera().ReturnToRoom();
    Wait(1);
    // Clicks the first cell found in the panel. The last line of the test expects the cat adopted
    // this way to be S4000, living in R01.
    choose->Object().GetInChildren<ChooseCatCell>()->AdoptButton()->OnClick();
    auto* adopted = PanelManager::Instance()->GetPanel<AdoptedRuredPanel>();
    ASSERT_TRUE(WaitFor([&] { return IsShown(adopted); }));
    Wait(1);
    // Adopting alone doesn't end the step. Only closing the panel about the new cat does.
    EXPECT_FALSE(IsDone("FTUFirstTouches"));
    adopted->OnClose();
    ASSERT_TRUE(WaitFor([&] { return IsDone("FTUFirstTouches"); }));
    // The end of the step must be reported exactly once.
    EXPECT_EQ(std::count(reports.begin(), reports.end(), "step 0 FTUFirstTouches"), 1);
    EXPECT_FALSE(Camera().lockPlayerInRoom);
    // The room outlives its step for a moment: still there one second after the end, gone after
    // two.
    Wait(1);
    EXPECT_TRUE(room) << "the untidy house is seen before it gets dark";
    Wait(1);
    EXPECT_FALSE(room) << "it is gone for good";
    EXPECT_EQ(PlayerKitties::Instance()->GetRured("S4000")->roomNumber, "R01");
}

TEST_F(FirstTouchesTest, CatsSeldomWalkThroughEachOther) {
    EnterHomeFor({"FTUFirstTouches"});
    const Ref<TutorialRoom> room = TutorialRoom::Instance();
    ASSERT_TRUE(WaitFor([&] { return room->Cats().size() == 4 && room->Hand(); }));
    // 600 moments of 0.1 seconds make one minute. Four cats form six pairs, so 3600 distances are
    // looked at.
    constexpr int moments = 600;
    constexpr float bodyWidth = 0.6f;
    int inEachOther = 0;
    for (int moment = 0; moment < moments; ++moment) {
        Wait(0.1);
        std::vector<Vector3> seen;
        for (const RuredControllerTutorial* cat : room->Cats()) {
            const Vector3 place = cat->Object().Position();
            // A cat is compared only with those before it in the list, so a pair counts once per
            // moment. The comparison adds 1 or 0.
            for (const Vector3& other : seen) inEachOther += glm::distance(place, other) < bodyWidth;
            seen.push_back(place);
        }
    }
    // 600 / 100 is 6, so at most five meetings are allowed in the whole minute.
    EXPECT_LT(inEachOther, moments / 100);
}

TEST_F(FirstTouchesTest, WhoAdoptedACatBeforeTheGameEndedGoesOn) {
    EnterHomeFor({"FTUFirstTouches", "FTUMansion"});
    PlayerKitties::Instance()->AddHeroCat("S4000", true, "R01");
    Restart();
    // Three seconds instead of the usual twenty: the step has to notice the cat by itself, as
    // nobody adopts one here.
    EXPECT_TRUE(WaitFor([] { return IsDone("FTUFirstTouches"); }, 3));
    EXPECT_TRUE(WaitFor([] { return !TutorialRoom::Instance(); }, 3));
    EXPECT_FALSE(Camera().lockPlayerInRoom);
}

TEST_F(FirstTouchesTest, DiveShowsFurnitureAndExplainsTreats) {
    EnterHomeWith(std::string(R"(
        {"$type": "StoryMomentDiveUseFurniture", "momentId": "DivePlays", "momentTrigger": "Instant"},
        {"$type": "StoryMomentIntroduceTreats", "momentId": "AboutTreats", "momentTrigger": "NONE",
         "introductionDialogue": [{"term": "Story/Treat/Give"}],
         "feedDialogue": [{"term": "Story/FirstTouches/Sat"}],
         "infoDialogue": [{"term": "Story/CatOnSeat/Earned"}]})"));
    // Nobody touches anything here; the camera has to go to a cat by itself, and the step ends
    // only after that.
    EXPECT_TRUE(WaitFor([] { return Camera().CurrentRuredCamRured(); }, 2));
    EXPECT_FALSE(IsDone("DivePlays"));
    EXPECT_TRUE(WaitFor([] { return IsDone("DivePlays"); }, 2));

    ReadAll();
    ASSERT_TRUE(WaitFor([] { return TreatsManager::Instance()->TutorialMode(); }));
    Wait(1);
    TapWhereThePawPoints();
    ReadAll();
    auto* inventory = PanelManager::Instance()->GetPanel<InventoryPanel>();
    EXPECT_TRUE(IsShown(inventory));
    // The paw has led to the inventory, which is all that is asked of it here. The treat is then
    // given directly through the manager.
    inventory->Hide();
    Wait(1);
    // GiveTreat is told only which treat, not which cat, so the camera is put on S0000 first.
    Camera().EnterRuredCam(HouseCats::Find("S0000"), instantly);
    TreatsManager::Instance()->GiveTreat(&TreatsManager::Treats().front());
    // Walking to the treat and eating can take long, hence 60 seconds. The step isn't done until
    // the dialogue that follows has been read.
    ASSERT_TRUE(WaitFor([] { return IsShown(DialoguePanel::Instance()); }, 60));
    EXPECT_FALSE(IsDone("AboutTreats"));
    ReadAll();
    EXPECT_TRUE(IsDone("AboutTreats"));
}

TEST_F(FirstTouchesTest, ACatPlaysOnASeatAndGetsATreat) {
    EnterHomeFor({"FTUCatOnSeat", "FTUTreat"});
    // Without the cat there is nothing to wait for; so it comes first.
    PlayerKitties::Instance()->AddHeroCat("S4000", true, "R01");
    Restart();
    Wait(1);
    // Looked up after the restart, so that the pointer belongs to the house that is loaded now.
    auto* cat = HouseCats::Find("S4000");
    FurnitureItem& seat = FirstPiece(Room("R01"));
    EXPECT_TRUE(PawManager::Instance());

    cat->PickUp();
    cat->DropProp(&seat);
    ASSERT_TRUE(WaitFor([&] { return Camera().CurrentRuredCamRured() == cat; }, 2));
    ASSERT_TRUE(WaitFor([] { return IsShown(DialoguePanel::Instance()); }, 60));
    EXPECT_FALSE(IsDone("FTUCatOnSeat"));
    ReadAll();
    EXPECT_TRUE(IsDone("FTUCatOnSeat"));

    ASSERT_TRUE(WaitFor([] { return TreatsManager::Instance()->TutorialMode(); }));
    const std::string& treat = TreatsManager::Treats().front().TreatId();
    EXPECT_GE(PlayerTreats::Instance()->AmountOf(treat), 1);
    // The paw leads from the button over the first treat to the cat.
    for (int tap = 0; tap < 10 && !cat->Treat().GetTreat(); ++tap) {
        // The result is ignored on purpose: if no paw comes, the tap below does nothing and the
        // loop goes on. Ten rounds are the limit, and the check after the loop tells whether they
        // were enough.
        WaitFor([] { return PawManager::Instance()->PointingHand(); });
        Wait(0.5);
        TapWhereThePawPoints();
        Wait(1);
    }
    EXPECT_TRUE(cat->Treat().GetTreat());
    // Having the treat isn't the end. The step waits until the cat is through with it, and then
    // gives back treats and camera.
    EXPECT_FALSE(IsDone("FTUTreat"));
    ASSERT_TRUE(WaitFor([] { return IsDone("FTUTreat"); }, 60));
    EXPECT_FALSE(TreatsManager::Instance()->TutorialMode());
    EXPECT_FALSE(Camera().lockPlayerInRoom);
    EXPECT_TRUE(Camera().LockRuredTap()) << "the next step frees the cats";
}

}  // namespace game
