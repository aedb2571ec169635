// The closed house stands in the garden, and never between a cat and the player.

#include "engine/animation/Tweens.h"
#include "engine/physics/Physics.h"
#include "engine/staging/ScreenPoints.h"
#include "game/app/util/Names.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomShape.h"
#include "game/house/camera/MasterCamera.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

class GardenViewTest : public HouseFixture {
protected:
    // In the middle, where it stays.
    static RuredController& NewCat(std::string_view garden) {
        // The cat is loaded the way the house does it, not put together by hand, and the lock
        // keeps it from choosing an action that would lead it away while the camera looks.
        RuredController& cat =
            *HouseCats::LoadRured(PlayerKitties::Instance()->CreateRured(), &Room(garden))->Get<RuredController>();
        cat.SetChooseActionLock(true);
        return cat;
    }
};

TEST_F(GardenViewTest, NoWallAndNoRoofHidesACat) {
    EnterHome();
    WaitUntilIdle();
    MasterCamera& camera = *MasterCamera::Instance();
    for (RoomManager* garden : House().AllRooms()) {
        if (!garden->IsOutsideRoom()) continue;
        RuredController& cat = NewCat(garden->RoomNumber());
        for (const float yaw : {-60.f, 0.f, 60.f}) {
            // Goes through the room first, since that is where the yaw can be set from which the
            // flight to the cat then starts.
            camera.EnterRoomCam(garden, instantly);
            camera.ForceCameraYRotation(yaw);
            Wait(0.5);
            camera.EnterRuredCam(&cat, instantly);
            Wait(1);
            const Vector3 eye = camera.MainCam()->Object().Position();
            // Aims 0.9 above the cat's position, at its body instead of the floor. The vector
            // isn't normalised: its length is the distance to the cat, and limits the ray below,
            // so a wall behind the cat doesn't count.
            const Vector3 way = cat.Object().Position() + Vector3(0, 0.9f, 0) - eye;
            for (const RayHit& hit : Physics::RayCastAll(Ray(eye, way), glm::length(way), Utils::LayerMasks::Wall))
                ADD_FAILURE() << hit.collider->Object().Path() << " before " << garden->Name() << " at " << yaw;
        }
    }
}

TEST_F(GardenViewTest, TheHouseClosesOnceOnTheWay) {
    EnterHome();
    WaitUntilIdle();
    MasterCamera& camera = *MasterCamera::Instance();
    const SceneObject &roof = *House().Roof(), &top = *roof.Find("Top");
    for (RoomManager* garden : House().AllRooms()) {
        if (!garden->IsOutsideRoom()) continue;
        camera.EnterPanCam(instantly);
        Frame(2);
        camera.EnterRoomCam(garden);
        // Asked before a frame has passed: the roof has to start moving in the very call that
        // sends the camera off.
        EXPECT_TRUE(Tweens::Running(roof)) << "it doesn't drop";
        int changes = 0;
        bool isClosed = false;
        for (int frame = 0; frame < 20; ++frame) {
            Frame();
            const bool closes = top.ActiveInHierarchy();
            // Compares the state of the last frame with this one and stores the new one. Open,
            // open, closed, closed gives 1; open, closed, open, closed gives 3, which is the
            // flicker that this test is after.
            changes += std::exchange(isClosed, closes) != closes;
        }
        EXPECT_EQ(changes, 1) << garden->Name();
        // Nor does it vanish, while what was in the way stays away.
        const auto parts = [&] {
            return std::ranges::count_if(roof.Children(), [](const SceneObject* part) { return part->ActiveSelf(); });
        };
        // Counted while the camera is still in the garden, since some parts may be hidden there;
        // the number must hold while the view goes back.
        const auto before = parts();
        camera.EnterPanCam();
        // Looks first and then lets a frame pass, so the moment right after the call is checked as
        // well.
        for (int frame = 0; frame < 8; ++frame, Frame()) EXPECT_TRUE(roof.ActiveSelf() && parts() == before) << frame;
        Wait(0.5);
        EXPECT_FALSE(roof.ActiveSelf());
        // Nor does it open on the way from another garden.
        for (RoomManager* other : House().AllRooms()) {
            if (!other->IsOutsideRoom() || other == garden) continue;
            camera.EnterRoomCam(other, instantly);
            Frame(2);
            camera.EnterRoomCam(garden);
            for (int frame = 0; frame < 20; ++frame) {
                Frame();
                // Asks for each part by itself, as the roof could be active while some of its
                // parts are not. The assertion ends the test at the first missing part instead of
                // reporting it in frame after frame.
                for (const SceneObject* part : House().Roof()->Children())
                    ASSERT_TRUE(part->ActiveSelf())
                        << part->Path() << " from " << other->Name() << " in frame " << frame;
            }
        }
        // Nor does the roof come in pieces for whoever was in a room meanwhile.
        camera.EnterRoomCam(House().DefaultRoom());
        Wait(1);
        camera.EnterRoomCam(garden);
        Frame();
        for (const SceneObject* part : roof.Children()) EXPECT_TRUE(part->ActiveInHierarchy()) << part->Path();
    }
}

TEST_F(GardenViewTest, TheRoofComesAfterTheFlightToACat) {
    EnterHome();
    WaitUntilIdle();
    MasterCamera& camera = *MasterCamera::Instance();
    const SceneObject& roof = *House().Roof();
    RuredController &cat = NewCat("FY03"), &other = NewCat("FY02");
    camera.EnterRuredCam(&cat);
    // Five frames are too few to arrive, so the second flight starts in the middle of the first,
    // and the roof must wait for the end of the second.
    Frame(5);
    camera.EnterRuredCam(&other);  // on the way
    // Ends when the camera stands still, or after 60 frames so that a camera that never arrives
    // can't hang the test.
    for (int frame = 0; frame < 60 && camera.Moving(); ++frame, Frame()) EXPECT_FALSE(roof.ActiveSelf()) << frame;
    EXPECT_TRUE(roof.ActiveSelf());
    // Once it is there, it stays.
    camera.EnterRuredCam(&cat);
    // No frame has passed since the call, so even a roof that went for a single frame would be
    // noticed.
    EXPECT_TRUE(roof.ActiveSelf());
    camera.EnterPanCam(instantly);
    camera.EnterRuredCam(&cat, instantly);
    EXPECT_TRUE(roof.ActiveSelf());
}

// The view neither sweeps over other rooms nor flies through a tree.
TEST_F(GardenViewTest, ACatIsSeenOnTheWholeWayToItAndBack) {
    EnterHome();
    WaitUntilIdle();
    MasterCamera& camera = *MasterCamera::Instance();
    // Distance from the middle of the screen in halves of its height, so the limits below don't
    // depend on the resolution. On a screen 720 high, a point 90 pixels from the middle gives 90 /
    // 360 = 0.25.
    const auto fromMiddle = [&](const Vector3& place) {
        const Vector2 middle = engine.screen.Size() / 2.f;
        return glm::distance(Vector2(PointOnScreen(*camera.MainCam(), place)), middle) / middle.y;
    };
    for (RoomManager* room : House().AllRooms()) {
        RuredController& cat = NewCat(room->RoomNumber());
        cat.Object().SetPosition(room->Centre());
        const auto face = [&] { return cat.Object().Position() + Vector3(0, 0.7f, 0); };
        camera.EnterPanCam(instantly);
        camera.SetPassiveCamPosition(*House().DefaultRoom(), instantly);
        Frame(2);
        // The flight may begin with the cat far from the middle, so the limit is where it was at
        // the start, but at least 0.35 to leave room for a cat that was near the middle already.
        const float before = fromMiddle(face());
        camera.EnterRuredCam(&cat);
        for (int frame = 0; frame < 40; ++frame) {
            // Over 40 frames that makes 0.8, so the camera has to aim at where the cat is now, not
            // where it was when the flight began.
            cat.Object().SetPosition(cat.Object().Position() + Vector3(0.02f, 0, 0));  // it walks on
            Frame();
            EXPECT_LT(fromMiddle(face()), std::max(before, 0.35f)) << room->Name() << " in frame " << frame;
            const Vector3 eye = camera.MainCam()->Object().Position(), way = face() - eye;
            // The first three frames are exempt: the view from afar may have a tree before the
            // cat, and the camera needs a moment to get past it.
            EXPECT_TRUE(frame < 3 || !Physics::RayCast(Ray(eye, way), glm::length(way), "Tree")) << room->Name();
        }
        EXPECT_LT(fromMiddle(face()), 0.2f);
        // The first pass goes back straight from the cat, the second from the view of the room.
        for (const bool fromRoom : {false, true}) {
            if (fromRoom) camera.EnterRoomCam(room, instantly);
            camera.EnterPanCam();
            for (int frame = 0; frame < 40; ++frame, Frame()) {
                const SceneObject& eye = camera.MainCam()->Object();
                const Ray sight(eye.Position(), eye.Rotation() * Vector3(0, 0, 1));
                // Where the middle of the view meets the floor at height 0, seen from the centre
                // of the room. The room's size is flat, so its y is compared with z here: a room
                // 10 by 8 allows 5 to either side and 4 to front and back.
                const Vector3 seen = sight.At(*sight.MeetsPlane({0, 0, 0}, {0, 1, 0})) - room->Centre();
                const Vector2 half = room->RoomSize() / 2.f;
                EXPECT_TRUE(std::abs(seen.x) < half.x && std::abs(seen.z) < half.y)
                    << "not in " << room->Name() << " in frame " << frame << " of the way back";
            }
        }
    }
}

// What a cat lies on must not vanish under it.
TEST_F(GardenViewTest, OnlyLeavesGoThatHideACat) {
    EnterHome();
    WaitUntilIdle();
    MasterCamera& camera = *MasterCamera::Instance();
    struct Case {
        const char *garden, *thing;
        Vector3 cat;  // from the thing, which stands before it where z is below 0
        bool goes;
    };
    // The same bush goes for a cat 1.2 behind it and stays for one 1.5 before it. The birch stays
    // when the cat is 2.5 to the side, and the picnic stays in both places, as cats lie on it.
    const Case cases[] = {
        {"FY03", "rose bush", {0, 0, -1.2f}, true},        {"FY03", "rose bush", {0, 0, 1.5f}, false},
        {"FY03", "yellow rose bush", {0, 0, -1.2f}, true}, {"FY06", "little pear tree", {0, 0, -2}, true},
        {"FY07", "little birch", {0, 0, -2}, true},        {"FY07", "little birch", {2.5f, 0, -2}, false},
        {"FY05", "picnic on the grass", {0, 0, 0}, false}, {"FY05", "picnic on the grass", {0, 0, -1}, false},
    };
    for (const Case& one : cases) {
        Room(one.garden).Object().Get<RoomShape>()->Show(RoomShape::State::Renovated);
        const SceneObject& thing = *Room(one.garden).Object().Find(std::string("Things/") + one.thing);
        RuredController& cat = NewCat(one.garden);
        cat.Object().SetPosition(thing.Position() + one.cat);
        camera.EnterRoomCam(&Room(one.garden), instantly);
        // The offsets in z mean behind and before the thing for a view straight from the front, so
        // the yaw is fixed before the flight.
        camera.ForceCameraYRotation(0);
        camera.EnterRuredCam(&cat, instantly);
        Wait(1);
        EXPECT_EQ(thing.ActiveSelf(), !one.goes) << one.thing << one.cat.z;
        camera.EnterPanCam(instantly);
        Wait(1);
        EXPECT_TRUE(thing.ActiveSelf()) << one.thing;
        // Being active isn't enough: a thing that came back smaller than it was would pass the
        // check above.
        EXPECT_EQ(thing.LocalScale(), Vector3(1)) << one.thing;
    }
}

}  // namespace game
