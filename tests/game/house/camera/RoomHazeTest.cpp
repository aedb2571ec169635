/*
 * Moves the camera about the house and reads from the models on show how much haze and paleness
 * they carry. A shared helper boils the house down to the set of hazy room numbers, so one
 * comparison covers the rooms that must have haze and those that must not. The tests enter home
 * and wait until idle before they touch the camera. After a gliding move they let time pass, while
 * a jump made with `instantly` has to be right after one frame.
 */
#include "game/house/camera/RoomHaze.h"

#include "engine/staging/ModelView.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomKitties.h"
#include "game/house/camera/MasterCamera.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

class RoomHazeTest : public HouseFixture {
protected:
    RoomHazeTest() : HouseFixture({.display = Display::Options{.width = 64, .height = 36, .hidden = true}}) {}

    // One hazy model is enough to put its room into the set, so an empty set is the stricter
    // result: no model shown anywhere has haze. Shown() is null for a model that is not on show,
    // hence the test before haze is read.
    static std::set<std::string> RoomsInHaze() {
        std::set<std::string> rooms;
        for (const RoomManager* room : House().AllRooms())
            for (const ModelView* view : room->Object().GetAllInChildren<ModelView>(true))
                if (view->Shown() && view->Shown()->haze > 0) rooms.insert(room->RoomNumber());
        return rooms;
    }
};

TEST_F(RoomHazeTest, LiesOverAllOtherRoomsWhileThePlayerIsInOne) {
    EnterHome();
    WaitUntilIdle();
    MasterCamera& camera = *MasterCamera::Instance();
    EXPECT_THAT(RoomsInHaze(), testing::IsEmpty());

    camera.EnterRoomCam(House().DefaultRoom());
    Wait(1);
    std::set<std::string> others;
    // Outside rooms are left out of the expected set, so the comparison also demands that they
    // stay free of haze, just like the room the player is in.
    for (const RoomManager* room : House().AllRooms())
        if (room != House().DefaultRoom() && !room->IsOutsideRoom()) others.insert(room->RoomNumber());
    EXPECT_EQ(RoomsInHaze(), others);

    // What is new in a room lies in it as well.
    House().GetRoom("R02")->Object().GetInChildren<ModelView>()->SetEnabled(false);
    // The view was just switched off, so it is looked up with true here, which finds disabled ones
    // too.
    House().GetRoom("R02")->Object().GetInChildren<ModelView>(true)->SetEnabled(true);
    Wait(0.3);
    EXPECT_GT(House().GetRoom("R02")->Object().GetInChildren<ModelView>()->Shown()->haze, 0);

    camera.EnterPanCam();
    // A lesson, or a cat's new level, says where the player is at home.
    House().SetCurrentRoom(House().DefaultRoom());
    Wait(1);
    EXPECT_THAT(RoomsInHaze(), testing::IsEmpty());
}

// They get out of the way, and come back when the player looks from elsewhere.
TEST_F(RoomHazeTest, LiesOverWallsAsSoonAsTheyComeBack) {
    EnterHome();
    WaitUntilIdle();
    MasterCamera::Instance()->EnterRoomCam(House().DefaultRoom());
    Wait(1);
    const auto wallsElsewhere = [] {
        std::set<const ModelView*> seen;
        for (const RoomManager* room : House().AllRooms())
            for (const char* name : {"BackWall", "SideWall", "LeftWall"}) {
                const SceneObject* wall = room->Object().Find(name);
                // The order of the conditions matters: wall is used only for inside rooms other
                // than the player's, so only those need all three names.
                const bool counts = room != House().DefaultRoom() && room->IsInsideRoom() && wall->ActiveSelf();
                if (counts) seen.insert(wall->Get<ModelView>());
            }
        return seen;
    };
    size_t comeBack = 0;
    for (const float yaw : {-60.f, 60.f}) {
        MasterCamera::Instance()->ForceCameraYRotation(yaw);
        for (int frame = 0; frame < 20; ++frame) {
            // Taken before the frame, so a wall that is missing here but present afterwards came
            // back within this very frame and must have haze at once.
            const std::set<const ModelView*> before = wallsElsewhere();
            Frame();
            for (const ModelView* wall : wallsElsewhere()) {
                comeBack += !before.contains(wall);
                EXPECT_GT(wall->Shown()->haze, 0) << wall->Object().Path();
            }
        }
    }
    // Without a single returning wall the loop above would have proved nothing.
    EXPECT_GT(comeBack, 0);
}

TEST_F(RoomHazeTest, NobodySeesFurnitureOfOtherRoomsGo) {
    EnterHome();
    WaitUntilIdle();
    FurnitureItem& sofa = Place("R02", "00028a", {-5, 0, -5});
    sofa.SetRenderersActive(false);
    const ModelView& view = *sofa.Object().GetInChildren<ModelView>(true);
    Wait(0.5);
    MasterCamera::Instance()->EnterRoomCam(House().DefaultRoom());
    float last = 0;
    // The sofa has to be on show when the loop starts, or last stays 0 and the final check fails.
    // After it, last holds the paleness of the last frame in which the sofa was shown; 1 means it
    // went only once it had paled completely.
    for (int frame = 0; frame < 60 && view.Shown(); ++frame) {
        last = view.Shown()->pale.part;
        Frame();
    }
    EXPECT_FALSE(view.Shown());
    EXPECT_EQ(last, 1);
}

TEST_F(RoomHazeTest, IsGoneAtOnceWhereTheViewJumps) {
    EnterHome();
    WaitUntilIdle();
    FurnitureItem& sofa = Place("R02", "00028a", {-5, 0, -5});
    sofa.SetRenderersActive(false);
    MasterCamera::Instance()->EnterRoomCam(House().DefaultRoom());
    Wait(1);
    // Had the sofa not gone first, its return after the jump would say nothing.
    ASSERT_FALSE(sofa.Model().Shown());
    MasterCamera::Instance()->EnterPanCam(instantly);
    Frame();
    EXPECT_THAT(RoomsInHaze(), testing::IsEmpty());
    ASSERT_TRUE(sofa.Model().Shown());
    EXPECT_EQ(sofa.Model().Shown()->pale.part, 0);
    EXPECT_EQ(sofa.Object().LocalScale(), Vector3(1));
}

TEST_F(RoomHazeTest, NobodyIsSeenWhoComesHomeNextDoor) {
    EnterHome();
    WaitUntilIdle();
    MasterCamera::Instance()->EnterRoomCam(House().DefaultRoom(), instantly);
    Frame();
    PlayerKitties& cats = *PlayerKitties::Instance();
    const CatRecord lent = cats.CreateRured();
    // The two cats come by different ways: this one through its record and ReturnToHouse, the next
    // straight through LoadRured.
    lent->MoveIn("R02");
    cats.ReturnToHouse(lent);
    HouseCats::LoadRured(cats.CreateRured(), &Room("R02"));
    const auto areSeen = [] {
        std::vector<bool> seen;
        for (const RuredController* cat : Room("R02").RoomKitties()->KittiesInRoom())
            seen.push_back(cat->Object().GetInChildren<ModelView>(true)->Shown());
        return seen;
    };
    for (int frame = 0; frame < 3; ++frame) {
        Frame();
        // ElementsAre also fixes the number of cats at two, so a cat that failed to arrive would
        // not pass as unseen.
        EXPECT_THAT(areSeen(), testing::ElementsAre(false, false)) << frame;
    }
    MasterCamera::Instance()->EnterPanCam();
    // No frame runs in between: EnterPanCam itself has to bring the cats back.
    EXPECT_THAT(areSeen(), testing::ElementsAre(true, true));
}

}  // namespace game
