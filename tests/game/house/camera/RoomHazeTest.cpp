#include "game/house/camera/RoomHaze.h"

#include "engine/staging/ModelView.h"
#include "game/house/camera/MasterCamera.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

class RoomHazeTest : public HouseFixture {
protected:
    RoomHazeTest() : HouseFixture({.display = Display::Options{.width = 64, .height = 36, .hidden = true}}) {}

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
    for (const RoomManager* room : House().AllRooms())
        if (room != House().DefaultRoom() && !room->IsOutsideRoom()) others.insert(room->RoomNumber());
    EXPECT_EQ(RoomsInHaze(), others);

    // What is new in a room lies in it as well.
    House().GetRoom("R02")->Object().GetInChildren<ModelView>()->SetEnabled(false);
    House().GetRoom("R02")->Object().GetInChildren<ModelView>(true)->SetEnabled(true);
    Wait(0.3);
    EXPECT_GT(House().GetRoom("R02")->Object().GetInChildren<ModelView>()->Shown()->haze, 0);

    camera.EnterPanCam();
    // A lesson, or a cat's new level, says where the player is at home.
    House().SetCurrentRoom(House().DefaultRoom());
    Wait(1);
    EXPECT_THAT(RoomsInHaze(), testing::IsEmpty());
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
    for (int frame = 0; frame < 60 && view.Shown(); ++frame) {
        last = view.Shown()->pale.part;
        Frame();
    }
    EXPECT_FALSE(view.Shown());
    EXPECT_EQ(last, 1);
}

}  // namespace game
