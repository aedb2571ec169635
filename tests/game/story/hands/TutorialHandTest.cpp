/*
 * Runs the pointing paw through simulated frames and checks when it presses, from which side it
 * comes, what it lifts or darkens, and when it goes away. A test builds a small screen from JSON,
 * asks PawManager for a hand, lets frames pass, and then compares rectangles, canvases and
 * opacities. PawManager is reached through its Instance, so its template has to be made before the
 * first request. A second fixture puts the paw into a house with a movable camera, and pictures at
 * the end show it in the four corners of a screen.
 */
#include "engine/content/Templates.h"
#include "engine/core/Time.h"
#include "engine/data/Format.h"
#include "engine/interface/Canvas.h"
#include "engine/staging/Camera.h"
#include "engine/staging/ScreenPoints.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/dialogue/StoryMomentReminder.h"
#include "game/story/hands/PawManager.h"
#include "game/story/hands/TutorialFloatingImageSwap.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/TapHand.h"
#include "tests/engine/interface/InterfaceFixture.h"
#include "tests/game/house/HouseFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

using namespace engine;

namespace {

class TutorialHandTest : public InterfaceFixture {
protected:
    TutorialHandTest() {
        MakePanels({"CloseAppPanel"});
        Templates::Make("managers/PawManager");
        // Corner lies in the lower right, so a paw finds room above it and to its left. Closed is
        // inactive from the start: its Button exists and can be pointed at, but the hand has to
        // wait until a test activates the parent.
        Show(R"("Corner": {"Box": {"right": 0, "bottom": 0, "width": 90, "height": 90}},
                "Closed": {"active": false, "children": {"Button": {"Box": {"width": 90, "height": 90}}}})");
    }

    static PawManager& Paws() { return *PawManager::Instance(); }
    static Box& Widget(const std::string& path) { return *Object(path).Get<Box>(); }
    // The Ref turns false once the hand is destroyed, which is how the tests notice that it has
    // gone for good.
    static Ref<TutorialHand> PointAt(const std::string& path, float delay = 0.3f) {
        return Paws().PlayTapHandOnUI(Widget(path), {.delay = delay});
    }

    // Counts real time, so it also ends while the game's time scale is 0. The small tolerance
    // keeps rounding in the sum of many 0.01 steps from adding a frame: Wait(0.02) is meant to be
    // two frames.
    void Wait(double seconds) {
        const double end = Time::Real() + seconds;
        while (Time::Real() < end - 1e-6) engine.Frame(0.01);
    }
    // How long until it presses again.
    double UntilPress(const TutorialHand& hand) {
        // The clock starts before a press in progress has ended. Called just after a press began,
        // this therefore measures from one press to the next; called on a fresh hand, it measures
        // the time to its first press. A hand that doesn't press again gives about 10, which fails
        // the comparison instead of hanging the test.
        const double begin = Time::Real();
        while (hand.Pressing()) engine.Frame(0.01);
        while (!hand.Pressing() && Time::Real() < begin + 10) engine.Frame(0.01);
        return Time::Real() - begin;
    }
};

TEST_F(TutorialHandTest, TapsAndDragsOnItsOwnClock) {
    // Also while the game stands still.
    Time::SetScale(0);
    // PointAt's default delay of 0.3 is the first part of the sum below. The other two make 0.6,
    // the time that a hand needs when it starts anew without a delay.
    const Ref<TutorialHand> tap = PointAt("Corner");
    EXPECT_NEAR(UntilPress(*tap), 0.3 + 0.2 + 0.4, 0.1);
    // The hand is pressing when this begins, so 2.9 is a whole round, from press to press.
    EXPECT_NEAR(UntilPress(*tap), 2.9, 0.1);
    Paws().CleanupAllHands(true);

    // What is closed lets it wait.
    const Ref<TutorialHand> drag = Paws().PlayDragHandInWorld(Object("Corner"), Object("Closed"));
    // Longer than the 0.6 that a first press takes, so a drag that ignored its closed end would
    // have begun by now.
    Wait(1);
    EXPECT_FALSE(drag->Pressing());
    Object("Closed").SetActive(true);
    // The 0.6 counts from the moment the end becomes active; the second spent waiting is not taken
    // off.
    EXPECT_NEAR(UntilPress(*drag), 0.6, 0.1);
    EXPECT_NEAR(UntilPress(*drag), 3.4, 0.1);
}

TEST_F(TutorialHandTest, PointsAgainWhenSomethingElseIsTouched) {
    // A button that can't be pressed still takes the touch, and it isn't what the hand points at.
    Show(R"("Grey": {"use": "widgets/Button", "RuredButton": {"interactable": false}})");
    const Rect grey = PlaceOf("Grey");
    const Ref<TutorialHand> hand = PointAt("Corner");
    UntilPress(*hand);
    // A round takes 2.9, so without the touch the next press would be about 1.4 away. The 0.6
    // below shows that the touch started the round again.
    Wait(1.5);
    Tap({grey.x + grey.width / 2, grey.y + grey.height / 2});
    EXPECT_NEAR(UntilPress(*hand), 0.6, 0.1) << "not only after its pause";
}

TEST_F(TutorialHandTest, WaitsForWhatItPointsAt) {
    const Ref<TutorialHand> hand = PointAt("Closed/Button", 0.5f);
    // Far longer than the delay of 0.5. If the delay ran while the target is hidden, it would be
    // used up here, and the press would come 0.6 after activation instead of 1.1.
    Wait(3);
    EXPECT_FALSE(Paws().PointingHand());
    Object("Closed").SetActive(true);
    EXPECT_NEAR(UntilPress(*hand), 0.5 + 0.6, 0.1);
    // The hand that waited is the one that now points; none was made in its place.
    EXPECT_EQ(Paws().PointingHand(), hand.Get());

    // What covers it goes first.
    PanelManager::Instance()->ShowPanel("CloseAppPanel");
    Wait(1);
    // Covered by a panel, the hand still exists but doesn't count as pointing. It is the same one
    // that returns once the panel has gone.
    EXPECT_FALSE(Paws().PointingHand());
    PanelManager::Instance()->HidePanel("CloseAppPanel");
    Wait(1.5);
    EXPECT_EQ(Paws().PointingHand(), hand.Get());

    // A hand doesn't outlive its target: destroying the target's parent takes it along within a
    // few frames.
    Object("Closed").Destroy();
    Wait(0.1);
    EXPECT_FALSE(hand) << "nothing is left to point at";
}

// The story goes on at once, but whoever looks sees the screen go first.
TEST_F(TutorialHandTest, IsSeenOnlyOnceAScreenHasGone) {
    const Ref<TutorialHand> hand = PointAt("Corner", 0);
    PanelManager& panels = *PanelManager::Instance();
    panels.ShowPanel("CloseAppPanel");
    Wait(1);
    // Taken while the panel is up, to tell below whether its object is still active after
    // HidePanel.
    const SceneObject& panel = panels.GetPanel("CloseAppPanel")->Object();
    panels.HidePanel("CloseAppPanel");
    Wait(0.1);
    ASSERT_TRUE(panel.ActiveSelf()) << "it is still on its way";
    // PointingHand answers for the story and names the hand as soon as the panel is told to go.
    // The paw's object and the canvas on the target are what a player sees, and they wait until
    // the panel has left.
    EXPECT_EQ(Paws().PointingHand(), hand.Get());
    EXPECT_FALSE(Object("Paw").ActiveSelf());
    EXPECT_FALSE(Object("Corner").Get<Canvas>()) << "nothing lifts the target above the screen";
    Wait(0.5);
    EXPECT_TRUE(Object("Paw").ActiveSelf());
    EXPECT_TRUE(Object("Corner").Get<Canvas>());
}

TEST_F(TutorialHandTest, NeitherCoversNorCatchesTouches) {
    PointAt("Corner");
    // The first press is due at about 0.9, so the paw is measured before it touches the target.
    Wait(0.8);
    const Rect target = PlaceOf("Corner");
    const Rect paw = PlaceOf("Paw");
    // The target's own centre is about 64 from its corners, so at more than 130 the middle of the
    // paw lies well outside it.
    EXPECT_GT(glm::distance(target.Center(), paw.Center()), 130);
    EXPECT_LT(paw.Right(), 1280) << "it comes from where there is room";
    EXPECT_LT(paw.Bottom(), 720);
    // Nothing is hit at the centre of the paw, so a finger there reaches whatever lies beneath.
    EXPECT_TRUE(engine.interface.At(paw.Center()).empty());
}

TEST_F(TutorialHandTest, PointsFromWhereItHidesNoWords) {
    // The words, and the side of the middle on which the paw then is: 1 for right, and for above.
    const std::tuple<std::string, float, float> places[] = {
        {R"("left": 660, "top": 150)", -1, 1}, {R"("right": 660, "top": 150)", 1, 1}, {R"("top": 150)", 1, -1}};
    // On a screen 1280 wide, words with "left" 660 fill 660 to 1160, the right half above the
    // target, so the paw has to come from the upper left. With "right" 660 they fill 120 to 620
    // and it comes from the upper right. Centred, they fill 390 to 890 and leave it the space
    // below.
    for (const auto& [place, right, above] : places) {
        SceneObject& screen = Show(R"("Middle": {"Box": {"width": 90, "height": 90}},
                "Words": {"Box": {)" +
                                   place + R"(, "height": 150, "width": 500}, "Label": {"wraps": true,
                    "text": "Words that somebody reads while the paw points at something in the middle of it all."}})");
        PointAt("Middle", 0);
        Wait(0.5);
        const Vector2 from = PlaceOf("Paw").Center() - PlaceOf("Middle").Center();
        EXPECT_GT(from.x * right, 0) << place;
        // Places count y downwards, so a paw above the middle has a negative y. That is why this
        // sign is the opposite of the one for x.
        EXPECT_LT(from.y * above, 0) << place;
        // Hand and screen must be gone before the next round, which makes objects of the same
        // names and looks them up by name.
        Paws().CleanupAllHands(true);
        screen.Destroy();
        Wait(0.1);
    }
}

// The bubble over a visitor is touched from beside it.
TEST_F(TutorialHandTest, LeavesTheFaceOfACatFree) {
    SceneObject& camera = SceneObject::Create("Camera");
    camera.Add<Camera>();
    SceneObject& cat = SceneObject::Create("Visitor");
    cat.SetPosition({0, -1, 12});
    cat.Add<RuredController>();
    Templates::Make("cat/AlertPopup", &cat).SetLocalPosition({0, 1, 0});
    engine.Frame(0.01);
    const TutorialHand* hand = Paws().PlayTapHandOnUI(*cat.Find("AlertPopup/Bubble")->Get<Box>());
    Wait(0.5);
    const Vector2 bubble = PlaceOf("Visitor/AlertPopup/Bubble").Center();
    const Vector2 from = PlaceOf(hand->Object().name + "/Paw").Center() - bubble;
    // More than twice as far sideways as up or down, so the paw comes in at less than about 27
    // degrees from the horizontal.
    EXPECT_GT(std::abs(from.x), 2 * std::abs(from.y));
}

// The hint of the story, which begins to show just when the paw does.
TEST_F(TutorialHandTest, PointsFromWhereItWillHideNoHint) {
    Show(R"("Target": {"Box": {"top": 250, "width": 90, "height": 90}},
            "Hint": {"use": "widgets/StoryMomentReminder", "Box": {"top": 92}})");
    // No frame passes between the text and the hand, so the hint has hardly begun to show when the
    // paw picks its side. It has to reckon with the hint already, since that lies above the
    // target.
    Object("Hint").Get<StoryMomentReminder>()->SetReminderText("Vivad is in there already. Go and say hello!", true);
    const Ref<TutorialHand> hand = PointAt("Target", 0);
    Wait(0.5);
    EXPECT_GT(PlaceOf(hand->Object().name + "/Paw").Center().y, PlaceOf("Target").Center().y) << "it comes from below";
}

TEST_F(TutorialHandTest, MakesWayForWordsThatComeAfterIt) {
    Show(R"("Middle": {"Box": {"width": 90, "height": 90}})");
    PointAt("Middle", 0);
    // With nothing else on the screen the paw chooses the space above, just where the words will
    // appear.
    Wait(0.2);
    EXPECT_LT(PlaceOf("Paw").Center().y, PlaceOf("Middle").Center().y) << "it comes from above";
    Show(R"("Words": {"Box": {"top": 150, "height": 150, "width": 500}, "Label": {"wraps": true,
              "text": "Words that somebody reads while the paw points at something in the middle of it all."}})");
    // The same hand has to change sides by itself; it isn't asked to point again.
    Wait(0.3);
    EXPECT_GT(PlaceOf("Paw").Center().y, PlaceOf("Middle").Center().y);
}

// Whatever sticks out of a button is as bright as the button.
TEST_F(TutorialHandTest, LiftsWhatItPointsAtAboveItsLight) {
    PointAt("Corner", 0);
    Wait(0.5);
    const Canvas* lifted = Object("Corner").Get<Canvas>();
    ASSERT_TRUE(lifted);
    // A higher order is drawn later, so the target and all that belongs to it lie over the
    // darkening.
    EXPECT_GT(lifted->Order(), Object("Light").Get<Canvas>()->Order());
    Paws().CleanupAllHands(true);
    Wait(0.1);
    // The canvas is there for the lifting and goes with the hand. The target is asked again,
    // because the pointer from before refers to what has been removed.
    EXPECT_FALSE(Object("Corner").Get<Canvas>());
}

// For minutes, perhaps, while the player does something else.
TEST_F(TutorialHandTest, OneThatOnlyRemindsDarkensNothing) {
    const Image& dark = *Object("Light/Dark").Get<Image>();
    PointAt("Corner", 0);
    Wait(0.5);
    EXPECT_EQ(dark.Tint().a, 1);
    Paws().CleanupAllHands(true);
    // The hand above darkens the screen fully. This one is given a pause, and the dark image has
    // to stay clear.
    Paws().PlayTapHandOnUI(Widget("Corner"), {.pause = 2.2f});
    Wait(0.5);
    EXPECT_EQ(dark.Tint().a, 0);
}

TEST_F(TutorialHandTest, WhatIsReadInTheHouseGoesUnderAScreen) {
    Show(
        R"("Place": {"Group": {}, "BelowPanels": {"content": "Words"},
                     "children": {"Words": {"Box": {"width": 90, "height": 90}, "Group": {}}}})");
    // The place and its words have a group each. BelowPanels changes the opacity of the place, so
    // the words keep their own.
    const Group& place = *Object("Place").Get<Group>();
    PanelManager::Instance()->ShowPanel("CloseAppPanel");
    Wait(0.5);
    EXPECT_EQ(place.Opacity(), 0);
    PanelManager::Instance()->HidePanel("CloseAppPanel");
    Wait(0.8);
    EXPECT_EQ(place.Opacity(), 1);

    // What begins to show under a screen would shine through until it has faded.
    Group& words = *Object("Words").Get<Group>();
    words.SetOpacity(0);
    PanelManager::Instance()->ShowPanel("CloseAppPanel");
    Wait(0.5);
    words.SetOpacity(1);
    // Two frames are too short for a fade, so the place must be hidden at once when its words
    // appear under the panel.
    Wait(0.02);
    EXPECT_EQ(place.Opacity(), 0);
}

TEST_F(TutorialHandTest, WhatTheStoryHasWaitedForDoesntComeBackFromUnderAScreen) {
    Show(R"("Place": {"Group": {}, "BelowPanels": {"content": "Hint"},
                      "children": {"Hint": {"use": "widgets/StoryMomentReminder"}}})");
    StoryMomentReminder& hint = *Object("Hint").Get<StoryMomentReminder>();
    // Both rounds hide the hint under a panel. Unticked it has to return; ticked meanwhile, it
    // must stay away.
    for (const bool isDone : {false, true}) {
        hint.SetReminderText("Say hello to Dive", true);
        Wait(0.5);
        PanelManager::Instance()->ShowPanel("CloseAppPanel");
        hint.SetTick(isDone);
        Wait(0.5);
        PanelManager::Instance()->HidePanel("CloseAppPanel");
        Wait(0.8);
        EXPECT_EQ(hint.Object().Get<Group>()->Opacity(), isDone ? 0 : 1);
        // The finished hint is hidden by its own group. If the place stayed hidden too, the next
        // text in it couldn't be seen.
        EXPECT_EQ(Object("Place").Get<Group>()->Opacity(), 1) << "other words may follow";
    }
}

TEST_F(TutorialHandTest, GoesSoftlyOrAtOnce) {
    Ref<TutorialHand> hand = PointAt("Corner");
    Wait(1);
    // It shrinks at any time, but goes for good only when the game runs.
    Time::SetScale(0);
    Paws().CleanupAllHands(false);
    // Wait counts real time, so a second passes although the game stands still. The hand has
    // stopped pointing but isn't destroyed yet.
    Wait(1);
    EXPECT_TRUE(hand);
    EXPECT_FALSE(Paws().PointingHand());
    Time::SetScale(1);
    Wait(0.4);
    EXPECT_FALSE(hand);

    hand = PointAt("Corner");
    // A hand that is already leaving softly must still be caught by the call that removes all at
    // once. Two frames prove it, as the soft way may take up to 0.4.
    Paws().CleanupHand(hand.Get(), false);
    Paws().CleanupAllHands(true);
    Wait(0.02);
    EXPECT_FALSE(hand);
}

TEST_F(TutorialHandTest, ServesPanelsThatHaveAHandOfTheirOwn) {
    TapHand own;
    const Ref<SceneObject> hand = own.TapOn(Widget("Corner"));
    ASSERT_TRUE(hand);
    // The same 0.9 as for a hand from PointAt, so a panel's own hand keeps the same rhythm.
    EXPECT_NEAR(UntilPress(*hand->Get<TutorialHand>()), 0.9, 0.1);
    own.Remove();
    Wait(0.02);
    EXPECT_FALSE(hand);
}

TEST_F(TutorialHandTest, FloatingHintsTakeTurns) {
    SceneObject& hint = Templates::Make("hands/PinchHint");
    // Needed because the plain reference can't tell whether the object has been destroyed.
    const Ref<SceneObject> kept = &hint;
    const auto shown = [&] { return hint.GetInChildren<Image>()->Shown()->Name(); };
    EXPECT_EQ(shown(), "Hints/PinchApart");
    Wait(0.75);
    EXPECT_EQ(shown(), "Hints/PinchTogether");
    Wait(0.75);
    EXPECT_EQ(shown(), "Hints/PinchApart");
    hint.Get<TutorialFloatingImageSwap>()->Hide();
    // Just short of two seconds after Hide the hint is still there, and 0.2 later it has gone.
    Wait(1.9);
    EXPECT_TRUE(kept);
    Wait(0.2);
    EXPECT_FALSE(kept);
}

// The player has moved the view, and would press a button instead of what the paw shows.
class PawInHouseTest : public HouseFixture {
protected:
    PawInHouseTest() {
        EnterHouse();
        House().SetRenovatedRoom("R01");
        Templates::Make("house/CameraRig");
        Templates::Make("managers/PawManager");
        SceneObject& screen = SceneObject::Create("Screen");
        screen.Add<Canvas>();
        // The box is placed from the middle of a 1280 by 720 screen, so the point (500, 250)
        // becomes (-140, -110).
        Templates::Make("widgets/Button", &screen).Get<Box>()->SetPosition(atButton - Vector2(640, 360));
        Wait(1);
    }

    static MasterCamera& Rig() { return *MasterCamera::Instance(); }
    static Vector2 Seen(const Vector3& place) { return Vector2(PointOnScreen(*Rig().MainCam(), place)); }
    // Moves the view until a place lies behind the button.
    void HideBehindButton(const Vector3& place) {
        // Goes half of what is left each time and measures again, so it closes in without
        // overshooting. If the view follows exactly, a place 400 away is within 5 after seven
        // steps. The limit of 100 ends the loop if the place can't be brought there.
        for (int i = 0; i < 100 && glm::distance(Seen(place), atButton) > 5; ++i) {
            Rig().MovePanCam((atButton - Seen(place)) / 2.f);
            Wait(0.5);
        }
        ASSERT_LT(glm::distance(Seen(place), atButton), 6);
    }

    // Has its value before the constructor's body runs, which places the button by it.
    const Vector2 atButton{500, 250};
};

TEST_F(PawInHouseTest, BringsBackWhatLiesBehindAButton) {
    int changes = 0;
    MasterCamera::onCameraNodeTypeChanged->Add([&](CameraNode::CameraNodeTypes) { ++changes; });
    for (const bool isInRoom : {false, true}) {
        SCOPED_TRACE(isInRoom ? "in a room" : "in the whole house");
        const Vector3 place = Room("R01").Centre() + Vector3(0, isInRoom ? 0 : 3, 0);
        if (isInRoom) Rig().EnterRoomCam(&Room("R01"), instantly);
        Wait(1);
        // Remembered before the view is moved, to compare with where the camera ends up.
        const Vector3 usual = Rig().CamFollowObject().Position();
        HideBehindButton(place);
        // Whatever the way into the room and the panning have counted is dropped; from here on, no
        // change of camera type is allowed.
        changes = 0;
        PawManager::Instance()->PlayTapHandInWorld(place);
        // The notches cancel out, and so do the swipes below, which end where they began. The view
        // stays put while an input comes every 0.6, so the paw finds no quiet moment to move it.
        for (const float notch : {1, -1, 1, -1}) {
            Wait(0.6);
            engine.input.TurnWheel({0, notch});
        }
        for (int swipe = 0; swipe < 4; ++swipe) {
            Wait(0.6);
            engine.input.Press(1, {900, 600});
            // A frame before each move lets the finger be seen travelling to 960 and back, not
            // just pressed and lifted.
            for (const float x : {930.f, 960.f, 930.f, 900.f}) {
                Frame();
                engine.input.Move(1, {x, 600});
            }
            Frame();
            engine.input.Lift(1, {900, 600});
        }
        EXPECT_LT(glm::distance(Seen(place), atButton), 40) << "he still looks around";
        Wait(0.7);
        engine.input.Press(1, {900, 600});
        // Long enough for the view to return if nothing held it back; the resting finger alone
        // must prevent that.
        Wait(3);
        EXPECT_LT(glm::distance(Seen(place), atButton), 6) << "a finger may be about to move it";
        engine.input.Lift(1, {900, 600});
        Wait(2);
        EXPECT_GT(glm::distance(Seen(place), atButton), 60);
        EXPECT_EQ(changes, 0) << "steps of the story would begin anew";
        // In a room the camera goes back to exactly where it was. For the whole house it is enough
        // that the place has come out from behind the button.
        if (isInRoom) EXPECT_EQ(Rig().CamFollowObject().Position(), usual);
        PawManager::Instance()->CleanupAllHands(true);
    }
}

// How it looks over a button in each corner.
void ShowHandIn(const std::string& corner) {
    Templates::Make("managers/PawManager");
    SceneObject& screen = SceneObject::Create("Buttons");
    screen.Add<Canvas>();
    SceneObject& button = Templates::Make("widgets/Tile", &screen);
    Box& box = *button.Get<Box>();
    Engine::Current().Frame(0.01);
    const auto has = [&](const char* edge) { return corner.find(edge) != corner.npos; };
    // Leaves 80 to the edges: on 1280 by 720 this is (560, 280) from the middle.
    const Vector2 way = screen.Get<Box>()->Size() / 2.f - 80.f;
    // A corner counts as right unless it says left, and as top unless it says bottom. "top left"
    // gives (-560, 280): positions of boxes count y upwards, unlike the places in the tests above.
    box.SetPosition(way * Vector2(has("left") ? -1 : 1, has("bottom") ? -1 : 1));
    PawManager::Instance()->PlayTapHandOnUI(box);
}

// Constants like these are built before any test runs, so each holds a lambda that makes its scene
// later.
const PanelPicture upperLeft(
    "TutorialHand, top left", [] { ShowHandIn("top left"); }, 0.5f);
const PanelPicture upperRight(
    "TutorialHand, top right", [] { ShowHandIn("top right"); }, 0.5f);
const PanelPicture lowerLeft(
    "TutorialHand, bottom left", [] { ShowHandIn("bottom left"); }, 0.8f);
const PanelPicture lowerRight(
    "TutorialHand, bottom right", [] { ShowHandIn("bottom right"); }, 0.8f);

}  // namespace

}  // namespace game
