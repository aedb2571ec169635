// The camera of the house: where it looks, what fingers do with it, and what gets out of its way.

#include "game/house/camera/MasterCamera.h"

#include "engine/animation/Tweens.h"
#include "engine/content/Templates.h"
#include "engine/core/PerRun.h"
#include "engine/interface/Canvas.h"
#include "engine/physics/BoxCollider.h"
#include "engine/staging/ModelView.h"
#include "engine/staging/ScreenPoints.h"
#include "game/app/util/StoryCue.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/behaviour/RuredXP.h"
#include "game/house/RoomKitties.h"
#include "game/house/camera/HideWalls.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/house/finds/Suitcase.h"
#include "game/house/renovation/RenovateInfo.h"
#include "game/house/renovation/RenovatePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/RuredButton.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;
using CameraNodeTypes = CameraNode::CameraNodeTypes;

// A cat that tells when the player leaves it.
class LeftCat : public RuredController {
public:
    // Replaces what a cat does on being left, without calling the base class, and runs the
    // callback in the middle of the camera's own change of view.
    void RuredCamExit() override { whenLeft(); }
    Action<> whenLeft;
};

// The living room is renovated, the bedroom is not.
class MasterCameraTest : public HouseFixture {
protected:
    // The house is entered and R01 marked as renovated before the rig exists, and a second passes,
    // so each test starts with a camera at rest that looks at the whole house.
    MasterCameraTest() {
        EnterHouse();
        House().SetRenovatedRoom("R01");
        Templates::Make("house/CameraRig");
        Wait(1);
    }

    static MasterCamera& Rig() { return *MasterCamera::Instance(); }
    static Vector3 Target() { return Rig().CamFollowObject().Position(); }
    // In degrees, read from what the camera follows and not from the camera itself.
    static float Yaw() { return ToEuler(Rig().CamFollowObject().Rotation()).y; }

    // The player may renovate it.
    static void OfferBedroom() {
        std::vector<LevelData>& levels = PlayerLevel::Instance()->AllLevelData();
        // Drops all levels and leaves a single empty one, so that nothing but R02 can be unlocked
        // by the levels.
        levels.assign(1, {});
        levels[0].level = 1;
        levels[0].roomUnlock = "R02";
        House().ConfigureRoomStatuses();
    }

    // The cat is tied to its room from both sides: it knows the room, and the room counts it among
    // its cats. The tests about hidden cats and walls need both. Cat may be a derived class with
    // hooks of its own.
    template <class Cat = RuredController>
    static Cat& NewCat(std::string_view room, Vector3 at) {
        SceneObject& object = SceneObject::Create("Cat");
        object.SetPosition(at);
        Templates::Make("house/CatNode", &object);
        Cat& cat = object.Add<Cat>();
        cat.SetRoom(&Room(room));
        Room(room).RoomKitties()->EnterRoom(cat);
        return cat;
    }

    // --- Fingers

    void Tap(Vector2 at) {
        // Press and lift each get a frame of their own; within one frame the game might not see
        // that the finger was ever down.
        engine.input.Press(1, at);
        Frame();
        engine.input.Lift(1, at);
        Frame();
    }
    // On a thing in the house.
    void Tap(const Vector3& place) { Tap(Vector2(PointOnScreen(*Rig().MainCam(), place))); }
    // From a free place near the lower left corner.
    void Drag(Vector2 by, int steps = 4) {
        // The finger moves evenly in small steps. With by = (100, 0) and four steps it goes from x
        // = 40 to 65, 90, 115 and 140. The frame at the start of each step shows the game the
        // place before the move, and the one after the loop shows it the last place before the
        // finger lifts.
        const Vector2 start(40, 40);
        engine.input.Press(1, start);
        for (int step = 1; step <= steps; ++step) {
            Frame();
            engine.input.Move(1, start + by * static_cast<float>(step) / static_cast<float>(steps));
        }
        Frame();
        engine.input.Lift(1, start + by);
        Frame();
    }
};

TEST_F(MasterCameraTest, AFingerPansTheHouseWithinItsBounds) {
    const Vector3 start = Target();
    // The 8 expected below was measured for this speed, so another speed stops the test here
    // instead of failing there without a reason.
    ASSERT_EQ(Rig().CameraNode()->PanSpeed().x, 10);
    Drag({engine.screen.width / 10.f, 0});
    EXPECT_NEAR(glm::distance(Target(), start), 8, 1e-3);
    EXPECT_GT(Target().x, start.x) << "the house follows the finger to the right, where x is smaller";

    Wait(1);
    // Ten drags over half the screen are more than the house is wide. The target must then be
    // exactly on the bound, not near it or beyond. The comma keeps the wait inside the loop.
    for (int i = 0; i < 10; ++i) Drag({engine.screen.width / 2.f, 0}), Wait(0.2);
    EXPECT_EQ(Target().x, Rig().CameraNode()->Bounds().high.x);
}

TEST_F(MasterCameraTest, ATapRightAfterAPanDoesNothing) {
    // Half of the pause passes with the finger down and half after it lifts: 0.045 and 0.045 are
    // still too soon after the pan, 0.05 and 0.05 are not. The longer one comes last because it
    // leads into the room, and no pan is possible from there in this loop.
    for (const double pause : {0.09, 0.1}) {
        Drag({100, 0});
        // Worked out after the drag, which has moved the room on the screen.
        const Vector2 room(PointOnScreen(*Rig().MainCam(), Room("R01").Centre()));
        engine.input.Press(1, room);
        engine.Frame(pause / 2);
        engine.input.Lift(1, room);
        engine.Frame(pause / 2);
        EXPECT_EQ(Rig().CurrentCamType(), pause < 0.1 ? CameraNodeTypes::Pan : CameraNodeTypes::Room) << pause;
    }
}

TEST_F(MasterCameraTest, TapsLeadIntoRoomsToCatsAndBack) {
    RuredController &cat = NewCat("R01", Room("R01").Centre()), &other = NewCat("R02", Room("R02").Centre());
    std::string menus;
    // Gathered as text, so a menu that opens twice shows up as well as one that doesn't open.
    Rig().onRuredMenu.Add([&](RuredController&) { menus += "menu "; });

    Tap(Room("R02").Centre());
    EXPECT_EQ(Rig().CurrentCamType(), CameraNodeTypes::Pan) << "not renovated";
    Rig().lockPlayerInPan = true;
    Tap(Room("R01").Centre());
    EXPECT_EQ(Rig().CurrentCamType(), CameraNodeTypes::Pan) << "locked";
    Rig().lockPlayerInPan = false;
    Tap(Room("R01").Centre());
    EXPECT_EQ(House().CurrentRoom(), &Room("R01"));
    Wait(1);

    // From within R01 this tap counts as one beside everything, and so leads out to the whole
    // house; hence the way back in below.
    Tap(other.Object().Position() + Vector3(0, 0.7f, 0));
    EXPECT_EQ(Rig().CurrentCamType(), CameraNodeTypes::Pan) << "a hidden cat of another room is not there";
    Wait(1);
    Tap(Room("R01").Centre());
    Wait(1);
    Tap(cat.Object().Position() + Vector3(0, 0.7f, 0));
    EXPECT_EQ(Rig().CurrentRuredCamRured(), &cat);
    EXPECT_EQ(menus, "");
    Wait(1);
    // The cat moves while the camera is on it. The tap goes to its new place after two seconds,
    // when the view has caught up.
    cat.Object().SetPosition(cat.Object().Position() + Vector3(1, 0, 0));
    Wait(2);
    Tap(cat.Object().Position() + Vector3(0, 0.7f, 0));
    EXPECT_EQ(menus, "menu ") << "the view went along with the cat, and the second tap opens its menu";

    Wait(1);
    // Nothing is in this corner, so the tap takes the player back one step, from the cat to its
    // room.
    Tap(Vector2(10, 10));
    EXPECT_EQ(Rig().CurrentCamType(), CameraNodeTypes::Room);
    Wait(1);
    Rig().SetLockRuredTap(true);
    Tap(cat.Object().Position() + Vector3(0, 0.7f, 0));
    EXPECT_EQ(Rig().CurrentCamType(), CameraNodeTypes::Pan) << "as if there was no cat";
    EXPECT_EQ(House().CurrentRoom(), nullptr);
}

// Who hears that the player comes near a cat, or leaves it, may end there and lead elsewhere.
TEST_F(MasterCameraTest, ALessonMayLookElsewhereAsSoonAsACatIsSeenOrLeft) {
    auto& cat = NewCat<LeftCat>("R01", Room("R01").Centre());
    // The three answers have to agree: a camera that finishes its interrupted change of view
    // afterwards would leave a cat or a room set although it shows the house.
    const auto expectHouse = [&] {
        Frame(2);
        EXPECT_EQ(Rig().CurrentCamType(), CameraNodeTypes::Pan);
        EXPECT_EQ(Rig().CurrentRuredCamRured(), nullptr);
        EXPECT_EQ(House().CurrentRoom(), nullptr);
    };
    // Calls the camera from inside its own way out of the cat's view. The tap then wants to go on
    // to the room, but what the callback asked for must win.
    cat.whenLeft = [] { Rig().EnterPanCam(instantly); };
    Rig().EnterRuredCam(&cat);
    Wait(1);
    ASSERT_EQ(Rig().CurrentRuredCamRured(), &cat);
    Tap(Vector2(10, 10));
    expectHouse();

    // The same on the way in: the cue is sent while the camera is entering the cat's view, and the
    // handler leads out again before that call has returned.
    onStoryCue->Add([](std::string_view cue) {
        if (cue == "EnterRuredCam") Rig().EnterPanCam(instantly);
    });
    Rig().EnterRuredCam(&cat);
    expectHouse();
}

TEST_F(MasterCameraTest, TwoQuickTapsOpenTheMenuOfACat) {
    RuredController& cat = NewCat("R01", Room("R01").Centre());
    int menus = 0;
    Rig().onRuredMenu.Add([&](RuredController&) { ++menus; });
    // The count runs on over both passes: the first tap of a pair leads to the cat, the second one
    // on the same spot opens the menu and makes it 1. In the second pass the other tap is 200
    // pixels aside, so the count stays 1, and the camera still ends at the cat.
    for (const bool sameCat : {true, false}) {
        Rig().EnterRoomCam(&Room("R01"), instantly);
        Wait(1);
        const Vector2 at(PointOnScreen(*Rig().MainCam(), cat.Object().Position() + Vector3(0, 0.7f, 0)));
        Tap(at);
        Wait(0.15);
        Tap(sameCat ? at : at + Vector2(200, 0));
        Wait(2);
        EXPECT_EQ(Rig().CurrentRuredCamRured(), &cat);
        EXPECT_EQ(menus, 1) << sameCat;
    }
}

TEST_F(MasterCameraTest, ADoubleClickOnAButtonThatGoesDoesNothingBehindIt) {
    Rig().EnterRoomCam(&Room("R01"), instantly);
    Wait(1);
    SceneObject& screen = SceneObject::Create("Screen");
    screen.Add<Canvas>();
    SceneObject& button = Templates::Make("widgets/Button", &screen);
    // The button goes with the first click, so the second one at the same place has nothing above
    // the room to stop it.
    button.Get<RuredButton>()->onClickHandler.Add([&] { button.SetActive(false); });
    Frame();
    const Vector2 at(button.Get<Box>()->Middle());
    Tap(at);
    ASSERT_FALSE(button.ActiveSelf());
    // A tenth of a second later the tap still belongs to the button that has gone. After another
    // second the same tap is a new one, meets nothing in the room and leads out.
    Wait(0.1);
    Tap(at);
    EXPECT_EQ(Rig().CurrentCamType(), CameraNodeTypes::Room);
    Wait(1);
    Tap(at);
    EXPECT_EQ(Rig().CurrentCamType(), CameraNodeTypes::Pan);
}

TEST_F(MasterCameraTest, ALockedSuitcaseIsNotTheWayOut) {
    SceneObject& suitcase = Templates::Make("house/ClosedSuitcase");
    suitcase.SetPosition(Room("R01").Centre());
    Tap(Room("R01").Centre());
    Wait(1);
    Rig().lockSuitcaseTouch = true;
    Tap(suitcase.Position() + Vector3(0, 0.3f, 0));
    EXPECT_EQ(Rig().CurrentCamType(), CameraNodeTypes::Room);
    // The tap was noticed, so it is not simply lost: the suitcase answers, but the camera stays
    // where it is.
    EXPECT_TRUE(Tweens::Running(suitcase)) << "it shakes its head";
}

TEST_F(MasterCameraTest, WhatStandsInTheGardenFeelsTheFinger) {
    SceneObject& tree = Templates::Make("house/TreeDress");
    // Moved 24 along z, toward the camera, so that it stands in front of the house.
    tree.SetPosition(Target() + Vector3(0, 0, 24));
    Frame(2);
    Tap(tree.Position() + Vector3(0, 2, 0));
    EXPECT_TRUE(Tweens::Running(tree));
    EXPECT_EQ(Rig().CurrentCamType(), CameraNodeTypes::Pan);
}

TEST_F(MasterCameraTest, WhatACatEarnedStaysBelowThePursesAlsoCloseUp) {
    RuredController& cat = NewCat("R01", Room("R01").Centre());
    House().SetCurrentRoom(&Room("R01"));
    Rig().EnterRuredCam(&cat);
    Wait(2);
    // An extremely narrow view, set after the flight has ended, so that a small step in the house
    // is a long way on the screen. The amounts must still be at about 0.81 of its height.
    Rig().MainCam()->fieldOfView = 1;
    cat.Popups().ShowEarned(14, 48);
    Wait(0.5);
    const auto* amounts = cat.Object().GetInChildren<RuredXP>(true);
    ASSERT_TRUE(amounts);
    const float height = PointOnScreen(*Rig().MainCam(), amounts->Object().Position()).y;
    EXPECT_NEAR(height / static_cast<float>(engine.screen.height), 0.81f, 0.01f);
}

// Whoever misses the button that ends it by a hair taps again.
TEST_F(MasterCameraTest, ATapMeetsNothingWhereWorkGoesOn) {
    OfferBedroom();
    // Without work first: the start time of the renovation stays set, so the other order would
    // test the same thing twice.
    for (const bool works : {false, true}) {
        if (works) House().SetRenovationStartTime("R02");
        Tap(Room("R02").Centre());
        Frame();
        EXPECT_EQ(LastTap::Current().IsRepeated(), !works);
        // The tap without work may have opened the panel, which would catch the next tap.
        PanelOf<RenovatePanel>().Hide();
        Wait(1);
    }
}

TEST_F(MasterCameraTest, WallsAndSignsBelongToTheirRoomFromAllSides) {
    OfferBedroom();
    RenovatePanel& panel = PanelOf<RenovatePanel>();
    for (const float yaw : {-60.f, 0.f, 60.f}) {
        Rig().ForceCameraYRotation(yaw);
        Wait(2);
        // Just below the upper edge of the back wall, and at the top of the sign.
        Tap(Room("R01").Centre() + Vector3(0, 3.3f, -4.4f));
        EXPECT_EQ(House().CurrentRoom(), &Room("R01")) << yaw;
        Rig().EnterPanCam(instantly);
        // Set again after leaving the room, so that the sign is tapped from the same side as the
        // wall was.
        Rig().ForceCameraYRotation(yaw);
        Wait(2);
        Box& sign = *Room("R02").RenovateInfo()->UnlockedImage()->Get<Box>();
        // In the sign's own coordinates: the middle of its width, 3 from the edge. The 1 in third
        // place makes the shift in the matrix count, without which the point would land near the
        // corner of the screen.
        Tap(sign.ToScreen() * Vector3(sign.Size().x / 2, 3, 1));
        Wait(0.5);
        EXPECT_TRUE(panel.Object().ActiveSelf()) << yaw;
        panel.Hide();
        Wait(1);
    }
}

TEST_F(MasterCameraTest, FingersGoThroughCatsThatAreHidden) {
    RuredController &cat = NewCat("R01", Room("R01").Centre()), &other = NewCat("R02", Room("R02").Centre());
    Rig().EnterRoomCam(&Room("R01"), instantly);
    // A ray from the finger would meet this one first. It belongs to R02 and is hidden while the
    // player is in R01, so it has to be skipped, not merely lose against the other.
    other.Object().SetPosition(cat.Object().Position() + Vector3(0, 0, 1.5f));  // before the cat that is seen
    Wait(1);
    Tap(cat.Object().Position() + Vector3(0, 0.7f, 0));
    EXPECT_EQ(Rig().CurrentRuredCamRured(), &cat);
}

// Two cats in a room. Places are seen from the middle of the first, from where the player looks.
TEST_F(MasterCameraTest, ATapTakesTheCatThatIsMeant) {
    RuredController &cat = NewCat("R01", Room("R01").Centre()), &other = NewCat("R01", Room("R01").Centre());
    const RuredController* wanted = nullptr;
    // Reads the variable anew whenever it is asked, so each case below just sets it. With nullptr
    // no cat is asked for.
    SeenCats::askedFor->push_back([&](const RuredController& one) { return &one == wanted; });
    const Vector3 chest(0, 0.65f, 0), toCamera(0, 0, 1), up(0, 1, 0), aside(1, 0, 0);
    struct Case {
        const char* what;
        // Both count from the first cat: the other one from its position, the finger from its
        // chest.
        Vector3 other, finger;
        // Without a meant cat the tap must reach none.
        const RuredController *wanted, *meant;
    };
    // Between two cats the nearer one wins: with the other at 1.6 and the finger at 0.7 it is 0.7
    // to the first and 0.9 to the second. Being asked for turns that round, and also lets a cat
    // behind win over the one before it, but not where the finger is plainly on another: at -0.1
    // it is 0.1 from the first and 1.4 from the one asked for. A miss by 0.8 still finds a cat,
    // one by 2 doesn't.
    const Case cases[] = {
        {"on one of two that stand side by side", aside, aside * 0.1f, nullptr, &cat},
        {"on the other", aside, aside * 0.9f, nullptr, &other},
        {"on one, though the other is asked for", aside * 1.3f, aside * -0.1f, &other, &cat},
        {"where both are, on the foremost", toCamera * 0.5f, up * -0.15f, nullptr, &other},
        {"where both are, and the one behind is asked for", toCamera * 0.5f, up * -0.15f, &cat, &cat},
        {"beside one", aside * 4.f, aside * -0.8f, nullptr, &cat},
        {"between them, nearer to one", aside * 1.6f, aside * 0.7f, nullptr, &cat},
        {"between them, and the farther one is asked for", aside * 1.6f, aside * 0.7f, &other, &other},
        {"beside both", aside, aside * -2.f, nullptr, nullptr},
    };
    for (const Case& one : cases) {
        // Every case starts from the room again, since the one before may have ended at a cat or
        // outside.
        Rig().EnterRoomCam(&Room("R01"), instantly);
        other.Object().SetPosition(cat.Object().Position() + one.other);
        wanted = one.wanted;
        Wait(1);
        Tap(cat.Object().Position() + chest + one.finger);
        EXPECT_EQ(Rig().CurrentRuredCamRured(), one.meant) << one.what;
        Wait(1);
    }

    // Who sees a cat walk touches where it was.
    for (const double late : {0.2, 1.0}) {
        Rig().EnterRoomCam(&Room("R01"), instantly);
        // Three to the side, too far away to be taken for the cat that walks.
        other.Object().SetPosition(Room("R01").Centre() + aside * 3.f);
        Wait(1);
        const Vector3 seen = cat.Object().Position() + chest;
        // The place was noted before this jump of 2. A tap there 0.2 seconds later still finds the
        // cat, while one after a full second finds nobody.
        cat.Object().SetPosition(cat.Object().Position() - aside * 2.f);
        Wait(late);
        Tap(seen);
        EXPECT_EQ(Rig().CurrentRuredCamRured(), late < 0.5 ? &cat : nullptr) << late;
        Wait(1);
    }
}

TEST_F(MasterCameraTest, ComesBackFromACatOverItsRoom) {
    RuredController& cat = NewCat("R01", Room("R01").Centre());
    Rig().EnterRoomCam(&Room("R01"), instantly);
    Rig().EnterPanCam(instantly);
    // The place of the whole view after a visit to R01. It must come back exactly, although the
    // camera went to the cat in between without entering the room.
    const Vector3 place = Target();
    Rig().EnterRuredCam(&cat, instantly);
    Rig().EnterPanCam(instantly);
    EXPECT_EQ(Target(), place);
}

TEST_F(MasterCameraTest, ReturnsFromACatToTheViewThatThePlayerHad) {
    RuredController& cat = NewCat("R01", Room("R01").Centre());
    Rig().EnterRoomCam(&Room("R01"));
    Wait(1);
    // The player changes both place and angle of the view, so that neither can come back right by
    // being the default.
    Drag({200, 0});
    Rig().ForceCameraYRotation(50);
    const Vector3 place = Target();
    Rig().EnterRuredCam(&cat);
    Wait(1);
    Rig().ReturnToRoom();
    Wait(1);
    EXPECT_LT(glm::distance(Target(), place), 0.01f);
    EXPECT_NEAR(Yaw(), 50, 0.01f);

    Rig().EnterPanCam();
    Wait(1);
    Rig().EnterRoomCam(&Room("R01"));
    Wait(1);
    EXPECT_NEAR(Yaw(), Rig().CameraNode()->InitialRotation(), 0.01f) << "but only from a cat";

    Rig().ForceCameraYRotation(50);
    // Goes from the cat straight to the whole house and then into the room, without ReturnToRoom.
    // The angle of 50 must be forgotten on the way. All three are wrapped in std::function because
    // the elements of the list need one common type.
    for (const auto& next :
         {std::function([&] { Rig().EnterRuredCam(&cat); }), std::function([&] { Rig().EnterPanCam(); }),
          std::function([&] { Rig().EnterRoomCam(&Room("R01")); })})
        next(), Wait(1);
    EXPECT_NEAR(Yaw(), Rig().CameraNode()->InitialRotation(), 0.01f) << "and on the straight way";
}

TEST_F(MasterCameraTest, ZoomsAndTurnsWithinLimitsAndTellsTheStoryOnce) {
    std::string cues;
    onStoryCue->Add([&](std::string_view cue) { cues += std::string(cue) + " "; });
    const CameraNode& node = *Rig().CameraNode();
    // More steps than the zoom needs, so it must stop exactly at the limit. All 30 make one zoom
    // and send one cue.
    for (int i = 0; i < 30; ++i) engine.input.TurnWheel({0, 1}), Frame();
    EXPECT_EQ(Rig().MainCam()->fieldOfView, node.ZoomMin());
    EXPECT_EQ(cues, "CameraZoomed ");
    // Long enough for the zoom to count as finished, so that the turn the other way is a new one
    // with its own cue.
    Wait(0.5);
    for (int i = 0; i < 30; ++i) engine.input.TurnWheel({0, -1}), Frame();
    EXPECT_EQ(Rig().MainCam()->fieldOfView, node.ZoomMax());
    EXPECT_EQ(cues, "CameraZoomed CameraZoomed ") << "again for the next one";

    // 200 degrees is the same as -160, so the limit that applies is the one on the negative side.
    Rig().ForceCameraYRotation(200);
    EXPECT_NEAR(Yaw(), -node.RotationLimit(), 0.01f);
}

TEST_F(MasterCameraTest, TheWheelLeadsOutOfACatsView) {
    RuredController& cat = NewCat("R01", Room("R01").Centre());
    const auto turnBack = [&] {
        // Eight steps outward in a row, which is enough to leave a cat. The wait lets the change
        // of view end before the type is read.
        for (int i = 0; i < 8; ++i) engine.input.TurnWheel({0, -1}), Frame();
        Wait(1);
    };
    Rig().EnterRuredCam(&cat);
    Wait(1);
    Rig().SetLockPlayerInRured(true);
    turnBack();
    EXPECT_EQ(Rig().CurrentCamType(), CameraNodeTypes::Rured) << "a lesson keeps him there";
    Rig().SetLockPlayerInRured(false);
    turnBack();
    EXPECT_EQ(Rig().CurrentCamType(), CameraNodeTypes::Room);
    turnBack();
    EXPECT_EQ(Rig().CurrentCamType(), CameraNodeTypes::Room) << "no further";
}

TEST_F(MasterCameraTest, KeepsStillWhenItIsToldTo) {
    // From here on, of the two rooms R02 alone may be entered; R01 is refused and the camera stays
    // with the whole house.
    Rig().SetForceRoomSelection("R02");
    Rig().EnterRoomCam(&Room("R01"), instantly);
    EXPECT_EQ(Rig().CurrentCamType(), CameraNodeTypes::Pan);
    // A cat in the refused room may still be looked at, but the way back must not lead into that
    // room.
    Rig().EnterRuredCam(&NewCat("R01", Room("R01").Centre()), instantly);
    Rig().ReturnToRoom(instantly);
    EXPECT_EQ(Rig().CurrentCamType(), CameraNodeTypes::Pan) << "from where the player finds the right one";
    Rig().EnterRoomCam(&Room("R02"), instantly);
    EXPECT_EQ(House().CurrentRoom(), &Room("R02"));
    const Vector3 place = Target();
    // Has no effect while the camera is in a room.
    Rig().SetPassiveCamPosition({0, 0, 0}, instantly);
    EXPECT_EQ(Target(), place) << "it is for the whole house";

    Rig().lockCamera = true;
    Rig().EnterPanCam(instantly);
    EXPECT_EQ(Rig().CurrentCamType(), CameraNodeTypes::Room);
    // A refused change must leave the room as it was, too, and not clear it before the camera
    // finds out that it can't go.
    EXPECT_EQ(House().CurrentRoom(), &Room("R02")) << "its cats still answer to taps";
    Rig().lockCamera = false;
    Rig().EnterPanCam(instantly);
    // Paused gestures are tested in the view where the same tap would otherwise lead into R01.
    Rig().SetPauseGestures(true);
    Tap(Room("R01").Centre());
    EXPECT_EQ(Rig().CurrentCamType(), CameraNodeTypes::Pan);
}

TEST_F(MasterCameraTest, SeesTheHouseAgainWhenItsCatHasGoneWhileItHadToStay) {
    RuredController& cat = NewCat("R01", Room("R01").Centre());
    Rig().EnterRuredCam(&cat, instantly);
    Rig().lockCamera = true;
    // The camera is on this cat and may not move, so it can't leave for the house at once when the
    // cat goes.
    cat.Object().Destroy();
    Frame();
    House().FocusOnRoom("R02", true);
    Rig().lockCamera = false;
    Frame();
    // Checked before the drag, as fingers can't move a view that has no node.
    ASSERT_TRUE(Rig().CameraNode());
    const Vector3 before = Target();
    Drag({100, 0});
    EXPECT_NE(Target(), before) << "fingers move it again";
}

TEST_F(MasterCameraTest, FromAfarTheRoomInTheMiddleIsAlive) {
    FurnitureItem &lamp = Place("R01", "00007a", {-5, 0, -5}), &sofa = Place("R02", "00028a", {-5, 0, -5});
    // Looks at the room from the view of the whole house, waits for the flight, and tells whether
    // the lamp in R01 and the sofa in R02 are live, in this order.
    const auto alive = [&](const char* room) {
        Rig().SetPassiveCamPosition(Room(room).Centre());
        Wait(2);
        return std::pair(lamp.FurnitureBuffer()->Live(), sofa.FurnitureBuffer()->Live());
    };
    EXPECT_EQ(alive("R02"), std::pair(false, true));
    EXPECT_EQ(alive("R01"), std::pair(true, false));
    // A garden without furniture doesn't take over: the lamp in R01, which was live last, stays
    // so.
    EXPECT_EQ(alive("FY02"), std::pair(true, false)) << "nothing stands there yet";
}

TEST_F(MasterCameraTest, AllThatLivesInTheHouseIsSeenFromAfar) {
    FurnitureItem &lamp = Place("R01", "00007a", {-5, 0, -5}), &sofa = Place("R02", "00028a", {-5, 0, -5});
    RuredController &cat = NewCat("R01", Room("R01").Centre()), &other = NewCat("R02", Room("R02").Centre());
    // These cats have no model of their own, and the check below reads one from each of them.
    for (RuredController* any : {&cat, &other}) any->Object().Add<ModelView>();
    House().HideAllFurniture(true);
    Rig().EnterRoomCam(&Room("R01"), instantly);
    // Bought while the player is in the room, after all furniture was hidden; it must be seen in
    // each view that follows, which the helper below checks every time.
    FurnitureItem& justBought = Place("R01", "00007a", {2, 0, 2});
    Rig().EnterPanCam(instantly);
    const auto isSeen = [](const Component& thing) {
        const ModelView* model = thing.Object().GetInChildren<ModelView>(true);
        // Things may shrink before they are switched off, so one that is enabled but below nine
        // tenths of its size counts as unseen.
        return model->Enabled() && thing.Object().LocalScale().x > 0.9f;
    };
    const auto seen = [&] {
        Wait(2);
        EXPECT_TRUE(isSeen(justBought));
        // In this order: the lamp and the cat of R01, then the sofa and the cat of R02. True,
        // true, false, false is thus the view of R01.
        return std::array{isSeen(lamp), isSeen(cat), isSeen(sofa), isSeen(other)};
    };
    EXPECT_EQ(seen(), (std::array{true, true, true, true}));
    Rig().EnterRoomCam(&Room("R01"));
    EXPECT_EQ(seen(), (std::array{true, true, false, false}));
    // On the way from one room to a cat in another, nobody sees an empty floor.
    Rig().EnterRuredCam(&other);
    // One frame into the flight, the things of both rooms still have to be there; those of R01 go
    // once it is over.
    Frame();
    for (const Component* thing : std::initializer_list<Component*>{&lamp, &cat, &sofa, &other})
        EXPECT_TRUE(thing->Object().GetInChildren<ModelView>(true)->Enabled());
    Wait(1);
    EXPECT_FALSE(isSeen(lamp) || isSeen(cat));
    Rig().EnterPanCam();
    EXPECT_EQ(seen(), (std::array{true, true, true, true}));
}

TEST_F(MasterCameraTest, ARoomThatOpensCallsThePlayerInTheViewOfTheWholeHouse) {
    std::vector<LevelData>& levels = PlayerLevel::Instance()->AllLevelData();
    // A level that unlocks nothing, so the bedroom is still closed when the player enters the
    // living room.
    levels.assign(1, {});
    levels[0].level = 1;
    Rig().EnterRoomCam(&Room("R01"));
    Wait(1);
    levels[0].roomUnlock = "R02";
    House().ConfigureRoomStatuses();
    const SceneObject& sign = *Room("R02").RenovateInfo()->UnlockedImage();
    // The room has opened, but its sign waits until the player sees the whole house.
    EXPECT_FALSE(sign.ActiveSelf());
    Rig().EnterPanCam();
    EXPECT_TRUE(sign.ActiveSelf());

    // On the way there, it is not for a moment as large as it has to be from afar.
    Wait(1);
    // The size is set on the parent of the sign, and is read here after the camera has come to
    // rest, to compare the later flight with it.
    const float fromAfar = sign.Parent()->LocalScale().x;
    Rig().EnterRoomCam(&Room("R01"));
    Wait(1);
    Rig().EnterPanCam();
    Frame();
    // After one frame the camera is still close, so a sign at its full size from afar would fill
    // the view. It grows on the way and must end at exactly the same size.
    EXPECT_LT(sign.Parent()->LocalScale().x, fromAfar / 2);
    Wait(1);
    EXPECT_FLOAT_EQ(sign.Parent()->LocalScale().x, fromAfar);
    // Nor does it come along to a cat, or to where the player furnishes.
    Rig().EnterRuredCam(&NewCat("R01", Room("R01").Centre()));
    EXPECT_FALSE(sign.ActiveSelf());
    Rig().EnterPanCam();
    Rig().EnterFurnitureCam(&Room("R01"));
    EXPECT_FALSE(sign.ActiveSelf());

    // It is there, too, when a lesson leads back as soon as the player enters a room.
    onStoryCue->Add([](std::string_view cue) {
        // Changes the view from inside the call that enters the room. The sign is looked at right
        // after that call, without a frame in between, so it must not be hidden by what remains of
        // the entering.
        if (cue == "ZoomedToRoom") Rig().EnterPanCam();
    });
    Rig().EnterRoomCam(&Room("R01"));
    EXPECT_TRUE(sign.ActiveSelf());
}

TEST_F(MasterCameraTest, WallsGetOutOfTheWayOfARoom) {
    // The living room's side wall stands between the camera and the bedroom.
    const auto walls = [] {
        // Four words in the order back wall and side wall of R01, then of R02. In "seen hidden
        // seen seen " it is the side wall of R01 that has gone.
        std::string seen;
        for (const char* room : {"R01", "R02"})
            for (const char* wall : {"BackWall", "SideWall"})
                seen += Room(room).Object().Find(wall)->ActiveSelf() ? "seen " : "hidden ";
        return seen;
    };
    EXPECT_EQ(walls(), "seen seen seen seen ");
    Rig().EnterRoomCam(&Room("R02"));
    Wait(2);
    EXPECT_EQ(walls(), "seen hidden seen seen ");
    // The other side of that wall is the bedroom's own, and goes with it.
    SceneObject& leftWall = *Room("R02").Object().Find("LeftWall");
    EXPECT_FALSE(leftWall.ActiveSelf());
    // From the other side the walls change places: the one between the two rooms comes back, and
    // the far side wall of the bedroom goes.
    Rig().ForceCameraYRotation(-60);
    Wait(2);
    EXPECT_EQ(walls(), "seen seen seen hidden ");
    EXPECT_TRUE(leftWall.ActiveSelf());
    // Neither comes nor goes for a moment on the way back from a cat.
    Rig().EnterRuredCam(&NewCat("R02", Room("R02").Centre()));
    Wait(2);
    Rig().ReturnToRoom();
    // Asked in every one of the 15 frames, since a wall that flickers would be right again at the
    // end.
    for (int frame = 0; frame < 15; ++frame) {
        Frame();
        EXPECT_EQ(walls(), "seen seen seen hidden ") << frame;
    }
    Rig().EnterPanCam();
    Wait(1);
    EXPECT_EQ(walls(), "seen seen seen seen ");

    // None that has gone comes back before the camera while it goes to a piece on the other side.
    Rig().EnterRoomCam(&Room("R02"));
    Wait(2);
    ASSERT_FALSE(leftWall.ActiveSelf());
    Rig().EnterFurnitureCam(&Room("R02"));
    // Moves what the camera follows by hand to the side of the wall that was hidden. After four
    // frames the camera is still on its way and the wall stays away; once it has arrived, the wall
    // stands behind the view and returns.
    Rig().CamFollowObject().SetPosition(Room("R02").Centre() - Vector3(4, 0, 0));
    Frame(4);
    EXPECT_FALSE(leftWall.ActiveSelf());
    Wait(1);
    EXPECT_TRUE(leftWall.ActiveSelf());
    Rig().EnterPanCam();
    Wait(1);

    // The player furnishes the bedroom, and moves the view to its front corner.
    Rig().EnterFurnitureCam(&Room("R02"));
    Wait(1);
    // Two drags to the left and one up, with a pause after each, so that none of them is lost in
    // the movement of the last. The side wall of R02 is then in the way.
    for (const Vector2 by : {Vector2(-320, 0), {-320, 0}, {0, 180}}) Drag(by), Wait(0.5);
    EXPECT_EQ(walls(), "seen seen seen hidden ");
}

// Who naps in the basket by the wall to the next room is seen from beyond that wall.
TEST_F(MasterCameraTest, WallsGetOutOfTheWayOfACat) {
    RuredController& cat = NewCat("R01", Room("R01").Centre());
    cat.SetChooseActionLock(true);
    // Puts the cat at x beside the middle of the room and 2.5 toward the camera, looks from the
    // given yaw, and returns the names of the hidden walls one after the other. The angle is set
    // in the room, from where the flight to the cat takes it over.
    const auto wallsBeside = [&](float x, float yaw) {
        cat.Object().SetPosition(Room("R01").Centre() + Vector3(x, 0, 2.5f));
        Rig().EnterRoomCam(&Room("R01"), instantly);
        Rig().ForceCameraYRotation(yaw);
        Wait(1);
        Rig().EnterRuredCam(&cat);
        Wait(2);
        std::string hidden;
        for (const char* wall : {"SideWall", "LeftWall", "BackWall"})
            if (!Room("R01").Object().Find(wall)->ActiveSelf()) hidden += wall;
        return hidden;
    };
    // In the middle nothing is in the way. At x = -4 the side wall goes when the yaw is -30, but
    // stays at 30, where the camera looks from the other side; at x = 4 the same yaw of 30 hides
    // the left wall.
    EXPECT_EQ(wallsBeside(0, 0), "");
    EXPECT_EQ(wallsBeside(-4, -30), "SideWall");
    EXPECT_EQ(wallsBeside(-4, 30), "") << "a wall behind the cat stays";
    EXPECT_EQ(wallsBeside(4, 30), "LeftWall");
}

TEST_F(MasterCameraTest, FurnitureInFrontOfACatTurnsSeeThrough) {
    // The sofa stands 1.6 nearer to the camera than this spot, and the rug lies right on it, so
    // the one can hide the cat and the other can't.
    const Vector3 middle(-5.5f, 0, -4.5f);
    FurnitureItem &sofa = Place("R01", "00028a", middle + Vector3(0, 0, 1.6f)), &rug = Place("R01", "00016a", middle);
    auto& suitcase = Templates::Make<Suitcase>("house/ClosedSuitcase");
    suitcase.Object().SetPosition(Room("R01").Centre() + Vector3(0, 0, 1));
    RuredController& cat = NewCat("R01", Room("R01").Centre());
    cat.SetChooseActionLock(true);  // nothing is in the way of whoever uses it
    Rig().EnterRuredCam(&cat);
    Wait(2);
    EXPECT_TRUE(sofa.IsTransparent());
    EXPECT_TRUE(suitcase.IsTransparent());
    EXPECT_FALSE(rug.IsTransparent());
    // So does another cat, but for those behind it.
    RuredController &front = NewCat("R01", Room("R01").Centre() + Vector3(0, 0, 1)),
                    &back = NewCat("R01", Room("R01").Centre() + Vector3(0, 0, -2));
    // The camera is already at the cat and doesn't move, so cats that come later have to be
    // noticed as well.
    Wait(0.2);
    EXPECT_TRUE(front.Visibility().IsSeeThrough());
    EXPECT_FALSE(back.Visibility().IsSeeThrough());
    Rig().ReturnToRoom();
    Wait(1);
    EXPECT_FALSE(sofa.IsTransparent());
    EXPECT_FALSE(suitcase.IsTransparent());
    EXPECT_FALSE(front.Visibility().IsSeeThrough());

    // Its face counts, not its back.
    cat.Object().SetPosition(Room("R01").Centre() + Vector3(2, 0, 0));
    for (const bool facesSofa : {false, true}) {
        // The cat stands to the right of the sofa. At -90 its face points left and is hidden by
        // the sofa, at 90 it points away and just the back is behind it.
        cat.Object().SetRotation(FromEuler({0, facesSofa ? -90 : 90, 0}));
        // Back to the room and to a yaw of 0 between the passes, so that the second doesn't begin
        // with what the first made transparent.
        Rig().ReturnToRoom(instantly);
        Rig().ForceCameraYRotation(0);
        Rig().EnterRuredCam(&cat, instantly);
        Wait(1);
        EXPECT_EQ(sofa.IsTransparent(), facesSofa);
    }

    // Who stands beside it may have only its head before it.
    cat.Object().SetRotation(FromEuler({0, 0, 0}));
    // The body is 0.85 to the side and so clear of the cat behind it, but turned by -90 its head
    // reaches to the left, into the view.
    front.Object().SetPosition(cat.Object().Position() + Vector3(0.85f, 0, 1.2f));
    front.Object().SetRotation(FromEuler({0, -90, 0}));
    Wait(0.2);
    EXPECT_TRUE(front.Visibility().IsSeeThrough());
}

// Dialogues take up the lower part of the screen.
TEST_F(HouseFixture, ACatIsSeenAboveWhoeverSpeaksOfIt) {
    // Uses the plain fixture, without the setup of the class above: the camera and the cat are
    // those that the house brings along itself.
    EnterHome();
    MasterCamera& rig = *MasterCamera::Instance();
    RuredController& cat = *Room("R01").RoomKitties()->KittiesInRoom().front();
    // Keeps the cat still together with the lock below, as any step would change the height that
    // is compared.
    cat.Rest().ForceIdle(0);
    cat.SetChooseActionLock(true);
    rig.EnterRuredCam(&cat, instantly);
    // Where the cat is on the screen, as a part of its height, after two seconds for the camera to
    // settle.
    const auto height = [&] {
        Wait(2);
        return PointOnScreen(*rig.MainCam(), cat.Object().Position()).y / static_cast<float>(engine.screen.height);
    };
    const float alone = height();
    DialoguePanel::Instance()->ShowDialogue(DialogueCharacters::Dive, {.term = "Story/NewFriend/Visits"});
    // The dialogue lifts the cat by about 0.18 of the screen: from 0.4 it would go to between 0.53
    // and 0.63. When the dialogue has closed, the cat must be back where it was.
    EXPECT_NEAR(height() - alone, 0.18f, 0.05f);
    DialoguePanel::Instance()->CloseDialogue();
    EXPECT_NEAR(height(), alone, 0.02f);
}

}  // namespace game
