/*
 * Follows the back key through the views of the camera: from a cat to its room, from the room to
 * the question whether to leave, and back out of that question. The fixture puts BackKey on the
 * camera rig, and the test moves the camera and presses the key.
 */
#include "game/house/camera/BackKey.h"

#include "game/app/util/StoryQuestions.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/ui/panels/CloseAppPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;
using CameraNodeTypes = CameraNode::CameraNodeTypes;

class BackKeyTest : public HouseFixture {
protected:
    BackKeyTest() {
        EnterHouse();
        Templates::Make("house/CameraRig").Add<BackKey>();
        Frame();
    }
    // Whether the game asks now whether to leave it.
    bool PressBack() {
        engine.input.PressBack();
        // The answer is read two frames after the press, not at once.
        Frame(2);
        return PanelManager::Instance()->IsPanelActive<CloseAppPanel>();
    }
};

TEST_F(BackKeyTest, LeadsFromACatToItsRoomAndThenOutOfTheGame) {
    MasterCamera& camera = *MasterCamera::Instance();
    SceneObject& object = SceneObject::Create("Cat");
    Templates::Make("house/CatNode", &object);
    RuredController& cat = object.Add<RuredController>();
    cat.SetRoom(&Room("R01"));
    camera.EnterRuredCam(&cat, instantly);

    // While the tutorial is unfinished the key leaves the view of the cat as it is; without this
    // answer it leads to the room.
    storyQuestions->allTutorialGroupsCompleted = [] { return false; };
    EXPECT_FALSE(PressBack());
    EXPECT_EQ(camera.CurrentCamType(), CameraNodeTypes::Rured);
    storyQuestions->allTutorialGroupsCompleted = nullptr;
    EXPECT_FALSE(PressBack());
    EXPECT_EQ(camera.CurrentCamType(), CameraNodeTypes::Room);

    EXPECT_TRUE(PressBack());
    // A second press closes the question; a second later no panel may be left.
    PressBack();
    Wait(1);
    EXPECT_EQ(PanelManager::Instance()->GetActivePanel(), nullptr) << "the player stays";

    // From furnishing the key doesn't ask, but from the view of the whole house it does.
    camera.EnterFurnitureCam(&Room("R01"), instantly);
    EXPECT_FALSE(PressBack());
    camera.EnterPanCam(instantly);
    EXPECT_TRUE(PressBack());
}

}  // namespace game
