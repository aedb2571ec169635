#include "game/cats/adoption/NewCatRoom.h"

#include "engine/content/Templates.h"
#include "engine/navigation/NavAgent.h"
#include "engine/staging/Camera.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/CatScenes.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/RoomShape.h"
#include "game/house/camera/MasterCamera.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(NewCatRoom)

void NewCatRoom::ConfigureRoom(const CatRecord& kitty, bool focusCamera) {
    rured = kitty;
    if (!kitty) return;
    kitty->owned = true;
    kitty->placed = false;
    kitty->roomNumber.clear();
    PlayerKitties::Instance()->AddToCatCollection(kitty);

    RoomManager& room = *newCatRoomManager;
    room.Object().SetActive(true);
    room.Object().Get<RoomShape>()->Show(RoomShape::State::Renovated);
    const SceneObject* model = HouseCats::LoadRured(kitty, &room, true, false);
    if (!model) return;
    ruredController = model->Get<RuredController>();
    PutIntoTheMiddle();
    ShowConfetti(true);
    if (MasterCamera* camera = MasterCamera::Instance(); camera && focusCamera) {
        camera->ignoreNextShowCatMenu = true;
        camera->EnterRoomCam(&room, true);
        camera->EnterRuredCam(ruredController.Get(), true, true);
    }
    SetCamNode(ruredController->CameraNodeRef());
}

void NewCatRoom::PutIntoTheMiddle() {
    const RoomManager& room = *newCatRoomManager;
    const Vector3 middle = room.Centre();
    ruredController->NavMeshAgent()->Warp(SampleNavigation(middle, 1, room.NavMeshMask()).value_or(middle));
}

void NewCatRoom::ClearRoom() {
    if (!ruredController) return;
    newCatRoomManager->RoomKitties()->LeaveRoom(*ruredController);
    ruredController->Object().Destroy();
    ruredController = nullptr;
    ShowConfetti(false);
}

void NewCatRoom::ResetRuredPosition() {
    if (!ruredController) return;
    PutIntoTheMiddle();
    FaceTheCamera();
}

void NewCatRoom::FaceTheCamera() {
    ruredController->ForceIdle(0);
    const Vector3 way = newCatCamera->Object().Position() - ruredController->Object().Position();
    ruredController->Object().SetRotation(FromEuler({0, glm::degrees(std::atan2(way.x, way.z)), 0}));
}

void NewCatRoom::ShowAdoptionIntroAnim() {
    if (!ruredController) return;
    FaceTheCamera();
    const SceneObject& cat = ruredController->Object();
    SceneObject& place = Templates::Make("cat/AdoptionIntro");
    place.SetPosition({cat.Position().x, newCatRoomManager->GroundHeight(true), cat.Position().z});
    place.SetRotation(cat.Rotation());
    ruredController->MoveToAdoptionIntro(place.Get<RuredAdoptionIntro>(), true);
}

void NewCatRoom::ShowConfetti(bool show) {
    if (confetti) confetti->SetActive(show);
}

void NewCatRoom::SetCamNode(CameraNode* to) {
    node = to;
    if (!to || !to->Object().GetInParents<RuredController>(true)) return;
    newCatCamera->Object().SetPosition(to->Object().Position() + offset);
    newCatCamera->Object().SetLocalRotation(FromEuler({to->CameraAngle(), 180, 0}));
    newCatCamera->fieldOfView = to->InitialZoom();
}

void NewCatRoom::OnFrame() {
    if (node && newCatCamera && newCatCamera->Object().ActiveInHierarchy())
        newCatCamera->Object().SetPosition(node->Object().Position() + offset);
}

}  // namespace game
