#include "game/house/camera/BackKey.h"

#include "game/app/util/StoryQuestions.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/hud/HudFeatures.h"
#include "game/ui/panels/CloseAppPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

REGISTER_COMPONENT(BackKey)

void BackKey::OnFirstFrame() {
    PanelManager::Instance()->onBackPressedWithoutPanel = {this, &BackKey::OnPressed};
}

void BackKey::OnPressed() {
    MasterCamera* camera = MasterCamera::Instance();
    if (!camera || Ask(hudFeatures->closeWish, false)) return;
    switch (camera->CurrentCamType()) {
        case MasterCamera::CameraNodeTypes::Pan:
        case MasterCamera::CameraNodeTypes::Room:
            return PanelManager::Instance()->ShowPanel<CloseAppPanel>();
        case MasterCamera::CameraNodeTypes::Rured:
            // The introduction keeps the player with the cat that it is about.
            if (storyQuestions->allTutorialGroupsCompleted()) camera->ReturnToRoom();
            return;
        case MasterCamera::CameraNodeTypes::Placement:
            return;  // furniture that is being placed would be lost
    }
}

}  // namespace game
