#include "game/house/reveal/RevealPopup.h"

#include "engine/interface/Canvas.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomInfoPanel.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/reveal/RevealPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/house/HouseFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;

namespace {
const PanelPicture newRoom("RevealPanel, ballroom",
                           [] { PanelManager::Instance()->GetPanel<RevealPanel>()->ShowForRoom("R04"); });
}

class RevealPopupTest : public HouseFixture {
protected:
    RevealPopupTest() {
        EnterHouse();
        Templates::Make("house/CameraRig");
        Wait(1);
    }
    // The dust settles after some seconds.
    void Renovate() {
        House().SetRenovatedRoom("R02");
        Wait(6);
    }
    static RevealPopup& Popup() { return *Room("R02").RevealPopup(); }
    static bool SeesInfo() { return Room("R02").RoomInfoPanel()->Object().Get<Canvas>()->Enabled(); }
    static bool Celebrates() { return PanelManager::Instance()->IsPanelActive<RevealPanel>(); }
    static CameraNode::CameraNodeTypes View() { return MasterCamera::Instance()->CurrentCamType(); }
};

TEST_F(RevealPopupTest, ARibbonLeadsIntoTheNewRoom) {
    Renovate();
    EXPECT_TRUE(Celebrates());
    EXPECT_TRUE(Popup().Ribbon()->ActiveInHierarchy());
    EXPECT_FALSE(SeesInfo());
    PanelManager::Instance()->HidePanel<RevealPanel>();
    Wait(1);

    Popup().OnClicked();
    Wait(1);
    EXPECT_FALSE(Celebrates());
    EXPECT_TRUE(SeesInfo());
    EXPECT_EQ(View(), CameraNode::CameraNodeTypes::Room);
    EXPECT_EQ(House().CurrentRoom(), &Room("R02"));

    // It is cut for good.
    MasterCamera::Instance()->EnterPanCam(true);
    Popup().OnClicked();
    Wait(1);
    EXPECT_EQ(View(), CameraNode::CameraNodeTypes::Pan);
}

TEST_F(RevealPopupTest, TheIntroductionCelebratesWhenTheRibbonIsCut) {
    *RuredController::allTutorialGroupsCompleted = [] { return false; };
    Renovate();
    EXPECT_FALSE(Celebrates());
    Popup().OnClicked();
    Wait(1);
    EXPECT_TRUE(Celebrates());
    EXPECT_EQ(View(), CameraNode::CameraNodeTypes::Pan);
}

}  // namespace game
