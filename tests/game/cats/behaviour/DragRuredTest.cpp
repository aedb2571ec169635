/*
 * Plays the player's hand on a cat: real presses, moves and lifts go in through the engine's
 * input, and the tests look at what the cat, the camera and the furniture make of them. Carry
 * presses and moves a finger and leaves it down, so the cat hangs until LetGo or until something
 * else ends the drag. A fall takes time, in which the cat still counts as Dragging, so tests wait
 * before they ask whether it has landed. Many of them compare actions by order, where what lies
 * below Dragging means that the cat is free again.
 */
#include "game/cats/behaviour/DragRured.h"

#include "engine/animation/Animator.h"
#include "engine/physics/Collider.h"
#include "game/house/placement/ItemPlacement.h"
#include "tests/game/cats/behaviour/CatsAtHome.h"

namespace game {

using namespace engine;

using Action = RuredController::CurrentActions;

class DragRuredTest : public CatsAtHome {
protected:
    // The centre of a collider is given in its object's own space. The 1 as fourth component makes
    // the matrix apply the object's position too, and not just its rotation and scale.
    static Vector3 Middle(const SceneObject& furniture) {
        const Collider& area = *furniture.Find("TouchArea")->Get<Collider>();
        return Vector3(area.Object().ToWorld() * Vector4(area.Center(), 1));
    }
};

// First the sofa has room and the cat plays there as soon as it is let go. Then others fill it,
// and the same gesture ends on the floor.
TEST_F(DragRuredTest, ACatPlaysWhereItIsDropped) {
    RuredController& cat = Dive();
    Carry(cat, Middle(Sofa().Object()));
    EXPECT_EQ(cat.CurrentAction(), Action::Dragging);
    EXPECT_EQ(&DragRured::ActiveDrag()->Object(), &cat.Object());
    LetGo();
    EXPECT_EQ(cat.CurrentAction(), Action::RunningPropAnim);
    EXPECT_EQ(cat.CurrentProp(), &Sofa());
    EXPECT_FALSE(DragRured::ActiveDrag());

    // Where others play already, it lands on the floor.
    cat.PickUp();
    // Lifting the cat and ending its drop by hand takes it off the sofa, so that the loop below
    // fills each place with others.
    cat.DropGroundComplete();
    cat.SetPosition(Room("R01").Centre());
    while (Sofa().IsAvailable()) MoveIn("Mochi").Play().InstantFurnitureInteraction(&Sofa());
    Carry(cat, Middle(Sofa().Object()));
    LetGo();
    // The fall ends between 1.2 and 1.5 seconds after the finger is lifted. Until then the action
    // stays Dragging.
    Wait(1.2);
    EXPECT_EQ(cat.CurrentAction(), Action::Dragging) << "still on its way down";
    Wait(0.3);
    EXPECT_LT(cat.CurrentAction(), Action::RunningPropAnim);
    EXPECT_NEAR(cat.Object().Position().y, Room("R01").GroundHeight(true), 0.1f);
}

TEST_F(DragRuredTest, NobodyLandsOnWhoIsStillGettingDown) {
    RuredController& other = MoveIn("Mochi");
    other.SetPosition(Room("R01").Centre());
    Dive().Play().InstantFurnitureInteraction(&Sofa());
    Wait(2);
    // The play is over, but Dive has not had the time to leave the sofa. The other cat is carried
    // there at once, since after a wait the place would really be free.
    Dive().Play().PropAnimComplete(false);
    Carry(other, Middle(Sofa().Object()));
    LetGo();
    EXPECT_NE(other.CurrentProp(), &Sofa());
}

// A hand that clicks is never quite still.
TEST_F(DragRuredTest, AFingerThatSlipsStillTaps) {
    // Once as a touch with the id 1, and once as the mouse.
    for (const int64_t hand : {int64_t{1}, Input::mouse}) {
        const Vector2 place = OnScreen(Dive().CameraNodeRef()->Object().Position());
        engine.input.Press(hand, place);
        Frame();
        // Density is in pixels per inch, and an inch has 2.54 centimetres. At 254 a centimetre is
        // 100 pixels, and the finger slips by 20.
        const float centimetre = engine.screen.density / 2.54f;
        engine.input.Move(hand, place + Vector2(0.2f * centimetre, 0));
        Frame(2);
        EXPECT_NE(Dive().CurrentAction(), Action::Dragging);
        engine.input.Lift(hand, place + Vector2(0.2f * centimetre, 0));
        Frame(2);
        EXPECT_EQ(MasterCamera::Instance()->CurrentRuredCamRured(), &Dive());
        // The tap led to the close-up. The second hand has to begin in the room like the first.
        MasterCamera::Instance()->EnterRoomCam(&Room("R01"), instantly);
        Wait(1);
    }
}

TEST_F(DragRuredTest, ASlowTapOnACatMeansItAndNotTheFurnitureBelowIt) {
    Dive().Play().InstantFurnitureInteraction(&Sofa());
    Wait(2);
    const Vector2 place = OnScreen(Dive().CameraNodeRef()->Object().Position());
    engine.input.Press(1, place);
    // Held for nine frames without moving: long for a tap, but it still has to open the close-up
    // of the cat and not pick the sofa.
    Frame(9);
    engine.input.Lift(1, place);
    Frame(2);
    EXPECT_EQ(MasterCamera::Instance()->CurrentRuredCamRured(), &Dive());
}

TEST_F(DragRuredTest, FingersReachTheCatBehindOneThatIsSeeThrough) {
    MasterCamera& camera = *MasterCamera::Instance();
    RuredController &cat = Dive(), &front = MoveIn("Mochi");
    for (RuredController* one : {&cat, &front}) {
        // Idle and with their choice locked, both stay where they are put. Otherwise one could
        // walk off before the points below are tried.
        one->Rest().ForceIdle(0);
        one->SetChooseActionLock(true);
        one->SetPosition(Room("R01").Centre());
    }
    // Nearer to the viewer and a little aside, so that it covers part of the cat behind it.
    front.SetPosition(Room("R01").Centre() + Vector3(0.6f, 0, 1));
    // Waits before it asks, as the cat doesn't change in the same frame as the camera or the
    // occupation.
    const auto isSeeThrough = [&] {
        Wait(0.3);
        return front.Visibility().IsSeeThrough();
    };
    camera.EnterRuredCam(&cat);
    Wait(2);
    ASSERT_TRUE(isSeeThrough());
    // Twelve points over the body of the rear cat, also where the front one covers it.
    for (const float x : {-0.3f, 0.f, 0.3f, 0.6f})
        for (const float y : {0.2f, 0.5f, 0.8f})
            EXPECT_EQ(camera.CatAt(OnScreen(cat.Object().Position() + Vector3(x, y, 0))), &cat) << x << " " << y;
    // Nor is it lifted where it stands alone.
    Pointer pointer;
    pointer.position = OnScreen(front.Object().Position() + Vector3(0.5f, 0.5f, 0));
    EXPECT_FALSE(front.Object().Get<DragRured>()->OnBeginDrag(pointer));

    // Photos show it as it is.
    Occupation photo(Doing::TakingPhotos);
    EXPECT_FALSE(isSeeThrough());
    // Replacing the occupation with an empty one ends the photos, and the cat in front fades
    // again.
    photo = {};
    EXPECT_TRUE(isSeeThrough());
    camera.ReturnToRoom();
    Frame();
    EXPECT_EQ(camera.CatAt(OnScreen(front.CameraNodeRef()->Object().Position())), &front);
}

// Also while a story waits for a visit to another room.
TEST_F(DragRuredTest, ACatThatIsLiftedFromItsCloseUpIsCarriedThroughItsRoom) {
    MasterCamera& camera = *MasterCamera::Instance();
    // Set before the close-up, so that the drag has to bring back the cat's own room although
    // another one is to be visited.
    camera.SetForceRoomSelection("R02");
    camera.EnterRuredCam(&Dive(), instantly);
    Wait(1);
    Carry(Dive(), Middle(Sofa().Object()));
    EXPECT_EQ(Dive().CurrentAction(), Action::Dragging);
    EXPECT_TRUE(MasterCamera::ShowsRoom());
    LetGo();
}

TEST_F(DragRuredTest, ACatThatIsCarriedIntoTheCornerHangsBeforeBothWalls) {
    const Vector3 corner = Room("R01").GetBounds(false).low;
    Carry(Dive(), corner);
    Wait(1);
    ASSERT_EQ(Dive().CurrentAction(), Action::Dragging);
    constexpr float tall = 2.9f;  // with a hat
    // The cat may lean while it hangs, so the top of its hat is found with its rotation. It has to
    // be inside both walls that meet in the corner, hence the check of x and of z.
    const Vector3 top = Dive().Object().Position() + Dive().Object().Rotation() * Vector3(0, tall, 0);
    EXPECT_GT(top.x, corner.x);
    EXPECT_GT(top.z, corner.z);
}

TEST_F(DragRuredTest, AQuickHandSwingsTheCat) {
    const Vector3 middle = Room("R01").Centre();
    Carry(Dive(), middle);
    Wait(3);
    EXPECT_EQ(Dive().Animator()->State(), "Dangling");
    // To the right first, then back to the left by the same way. The finger remembers its place,
    // so the second move starts where the first ended.
    for (const auto& [way, state] : {std::pair(200.f, "Swinging"), {-200.f, "SwingingLeft"}}) {
        finger.x += way;
        engine.input.Move(1, finger);
        Frame(3);
        EXPECT_EQ(Dive().Animator()->State(), state);
        Wait(4);
        EXPECT_EQ(Dive().Animator()->State(), "Dangling") << "it calms down";
    }
}

TEST_F(DragRuredTest, AnotherFingerLetsTheCatFall) {
    Carry(Dive(), Room("R01").Centre());
    // Away from the first finger in both directions, so it doesn't touch the cat. Its mere arrival
    // ends the drag: the gestures of the camera are free after two frames, the cat itself only
    // after its fall.
    engine.input.Press(2, finger + 200.f);
    Frame(2);
    EXPECT_FALSE(MasterCamera::Instance()->PauseGestures());
    Wait(1.1);
    EXPECT_LT(Dive().CurrentAction(), Action::Dragging);
}

TEST_F(DragRuredTest, TheViewStandsStillAlsoRightAfterFurnishing) {
    ItemPlacement::Instance()->EditAllFurnitureItems(nullptr);
    Wait(1);
    ItemPlacement::Instance()->Done();
    // Shorter than the other waits on purpose, so that the cat is lifted while the end of
    // furnishing is still fresh.
    Wait(0.2);
    Carry(Dive(), Room("R01").Centre());
    ASSERT_EQ(Dive().CurrentAction(), Action::Dragging);
    Wait(1);
    EXPECT_TRUE(MasterCamera::Instance()->PauseGestures());
    LetGo();
    EXPECT_FALSE(MasterCamera::Instance()->PauseGestures());
}

TEST_F(DragRuredTest, WhoMayNoLongerBeTouchedLands) {
    Carry(Dive(), Room("R01").Centre());
    // The finger is still down here, so it isn't the player who ends the drag.
    DragRured::SetTouchable(Dive(), false);
    Frame(2);
    EXPECT_FALSE(MasterCamera::Instance()->PauseGestures());
    Wait(1.1);
    // Lifted only after the cat has landed. This late end of the gesture must not start another
    // drop.
    LetGo();
    EXPECT_LT(Dive().CurrentAction(), Action::Dragging);
    EXPECT_NEAR(Dive().Object().Position().y, Room("R01").GroundHeight(true), 0.1f);
}

TEST_F(DragRuredTest, AVisitorStaysOnTheFloor) {
    Dive().Attributes()->SetVisiting(true);
    Carry(Dive(), Room("R01").Centre());
    EXPECT_NE(Dive().CurrentAction(), Action::Dragging);
}

}  // namespace game
