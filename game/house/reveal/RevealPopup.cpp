#include "game/house/reveal/RevealPopup.h"

#include "engine/interface/Canvas.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomInfoPanel.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/reveal/RevealPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

REGISTER_COMPONENT(RevealPopup)

bool RevealPopup::IsIntroductionOver() {
    const std::function<bool()>& isOver = *RuredController::allTutorialGroupsCompleted;
    return !isOver || isOver();
}

void RevealPopup::OnFirstFrame() {
    if (hideRibbon) OnClicked();
}

void RevealPopup::OnFrame() {
    // It belongs to the view of the whole house: from the next room it would hang into the picture.
    const MasterCamera* camera = MasterCamera::Instance();
    const bool isFarAway = !camera || camera->CurrentCamType() == CameraNode::CameraNodeTypes::Pan;
    Object().Get<Canvas>()->SetEnabled(isFarAway);
}

void RevealPopup::OnClicked() {
    if (!ribbon->ActiveSelf() || !Object().ActiveSelf()) return;
    ribbon->SetActive(false);
    RoomManager& room = *Object().GetInParents<RoomManager>(true);
    if (auto* panel = PanelManager::Instance()->GetPanel<RevealPanel>()) {
        // Later, the room itself shows it when the renovation is done.
        if (!IsIntroductionOver()) panel->ShowForRoom(room.RoomNumber());
        Object().SetActive(false);
    }
    if (room.RoomInfoPanel()) room.RoomInfoPanel()->RoomEntered();

    const bool knowsRenovation = !*hasCompletedRoomRenovation || (*hasCompletedRoomRenovation)();
    MasterCamera* camera = MasterCamera::Instance();
    if (!IsIntroductionOver() || !knowsRenovation || !camera) return;
    if (camera->CurrentCamType() != CameraNode::CameraNodeTypes::Room) camera->EnterRoomCam(&room, false);
}

}  // namespace game
