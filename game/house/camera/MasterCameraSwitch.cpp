// How the camera changes its viewpoint.

#include "engine/animation/ObjectTweens.h"
#include "engine/animation/Tweens.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/CVExtensions.h"
#include "game/app/util/Feature.h"
#include "game/app/util/Names.h"
#include "game/app/util/StoryCue.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/HideWalls.h"
#include "game/house/camera/MasterCamera.h"

namespace game {

using namespace engine;

namespace {
constexpr float seconds = 0.5f;  // that a change takes
constexpr Vector3 behindRoom{0, 0, -6};

// Where the main camera is, under the object that trails the target.
Vector3 CameraPlace(const CameraNode& node) {
    return {0, node.CameraHeight(), node.CameraDistance()};
}
// It looks back at that object, and down.
Vector3 CameraTurn(const CameraNode& node) {
    return {node.CameraAngle(), 180, 0};
}
}  // namespace

void MasterCamera::SetCamNode(game::CameraNode* node, bool instant) {
    if (!node || StaysWhereItIs()) return;
    moving = true;
    if (currentRuredCamRured) {
        currentRuredCamRured->RuredCamExit();
        onRuredLeft(*currentRuredCamRured);
    }
    UpdateRoofAndDecorationsVisibility(*node);

    const CameraNodeTypes type = node->CameraType();
    if (type == CameraNodeTypes::Room) EnterRoomOf(*node);
    if (type == CameraNodeTypes::Rured) {
        FollowCatOf(*node);
    } else {
        currentRuredCamRured = nullptr;
        cameraFollow->SetStandardFollow();
    }
    if (cameraNode) PlayCameraChangeSound(cameraNode->CameraType(), type);
    cameraNode = node;
    (*onCameraNodeTypeChanged)(type);

    PlaceTarget(*node);
    PlaceWallHiding(*node, type != CameraNodeTypes::Pan);
    instant ? JumpTo(*node) : GlideTo(*node);
}

void MasterCamera::UpdateRoofAndDecorationsVisibility(const game::CameraNode& node) {
    HouseController* house = HouseController::Instance();
    if (!house || node.CameraType() == CameraNodeTypes::Placement) return;
    const bool isPan = node.CameraType() == CameraNodeTypes::Pan;
    const RuredController* cat = node.Object().GetInParents<RuredController>(true);
    const RoomManager* room = cat ? cat->Room() : node.Object().GetInParents<RoomManager>(true);
    if (!isPan && !room) return;
    if (house->Roof()) house->Roof()->SetActive(CanShowRoof(&node, room));
    if (house->HouseDecorations() && Ask(*canShowHouseDecorations, false))
        house->HouseDecorations()->SetActive(isPan || room->IsOutsideRoom());
    if (isPan) house->RemoveTransparency();
}

void MasterCamera::EnterRoomOf(const game::CameraNode& node) {
    RoomManager* room = node.Object().GetInParents<RoomManager>(true);
    const bool fromAfar = cameraNode && cameraNode->CameraType() == CameraNodeTypes::Pan;
    if (fromAfar || !(lastRoom == room)) roomView.reset();
    lastRoom = room;
    if (fromAfar) KeepInMiddle(node);
}

void MasterCamera::KeepInMiddle(const game::CameraNode& room) {
    Vector3 place = room.CameraPosition().Position() + behindRoom;
    place.y = defaultPanNode->CameraPosition().Position().y;
    defaultPanNode->CameraPosition().SetPosition(place);
}

void MasterCamera::FollowCatOf(const game::CameraNode& node) {
    cameraFollow->SetSlowFollow();
    const CameraNodeTypes before = CurrentCamType();
    RuredController* cat = node.Object().GetInParents<RuredController>(true);
    currentRuredCamRured = cat;
    if (!cat) return;
    cat->RuredCamEnter();
    onRuredEntered(*cat);

    HouseController* house = HouseController::Instance();
    RoomManager* room = cat->Room();
    if (!house || !room) return;
    if (house->CurrentRoom() != room)
        roomView.reset();
    else if (before == CameraNodeTypes::Room)
        roomView = {camFollowObject->Position(), camFollowObject->Rotation()};

    GiveStoryCue("EnterRuredCam");
    // The first tap comes close to a cat, the second one opens its menu.
    if (before == CameraNodeTypes::Rured && !cat->Popups().IsShowingAlert() &&
        !std::exchange(ignoreNextShowCatMenu, false))
        onRuredMenu(*cat);

    house->SetCurrentRoom(room);
    if (room->RoomCameraNode()) KeepInMiddle(*room->RoomCameraNode());
}

void MasterCamera::PlayCameraChangeSound(CameraNodeTypes before, CameraNodeTypes after) {
    using enum CameraNodeTypes;
    const bool in = (before == Pan && after != Pan) || (before == Room && after == Rured);
    const bool out = (before == Room && after != Rured) || (before == Rured && after != Rured);
    if (in || out) CVAudioManager::Play(in ? zoomInSoundName : zoomOutSoundName, Utils::SoundLibraries::Sounds);
}

void MasterCamera::PlaceTarget(const game::CameraNode& node) {
    // A cat is seen from the side from which its room was seen.
    float yaw = node.InitialRotation();
    if (node.CameraType() == CameraNodeTypes::Rured)
        yaw = CVExtensions::ClampAngle(ToEuler(camFollowObject->Rotation()).y, -node.RotationLimit(),
                                       node.RotationLimit());
    Tweens::Stop(*camFollowObject);
    camFollowObject->SetPosition(node.CameraPosition().Position());
    camFollowObject->SetRotation(FromEuler({0, yaw, 0}));
}

void MasterCamera::PlaceWallHiding(const game::CameraNode& node, bool instant) {
    SceneObject& place = hideWalls->Object();
    Tweens::Stop(place);
    if (instant)
        place.SetLocalPosition(CameraPlace(node));
    else
        MoveLocalTo(place, CameraPlace(node), seconds);
    hideWalls->sphereRadius = node.WallHideWidth();
    hideWalls->projectionDistance = node.WallHideDepth();
}

void MasterCamera::JumpTo(const game::CameraNode& node) {
    SceneObject& camera = mainCam->Object();
    Tweens::Stop(*mainCam);
    Tweens::Stop(camera);
    cameraFollow->SnapToTarget();
    mainCam->fieldOfView = node.InitialZoom();
    camera.SetLocalPosition(CameraPlace(node));
    camera.SetLocalRotation(FromEuler(CameraTurn(node)));
    moving = false;
    CatAndFurnitureVisibility(node.CameraType());
}

void MasterCamera::GlideTo(const game::CameraNode& node) {
    SceneObject& camera = mainCam->Object();
    Tweens::Stop(*mainCam);
    Tweens::Stop(camera);
    TweenTo(*mainCam, &Camera::fieldOfView, node.InitialZoom(), seconds);
    RotateTo(camera, CameraTurn(node), seconds);
    MoveLocalTo(camera, CameraPlace(node), seconds).Then({this, &MasterCamera::MoveComplete});
    if (node.CameraType() == CameraNodeTypes::Room && roomView) RestoreRoomView(node);
}

void MasterCamera::RestoreRoomView(const game::CameraNode& node) {
    const Vector3 away = glm::abs(roomView->position - node.Object().Position());
    const Vector3 farthest = (node.Bounds().high - node.Bounds().low) / 2.f;
    if (glm::all(glm::lessThanEqual(away, farthest))) MoveTo(*camFollowObject, roomView->position, seconds);
    RotateTo(*camFollowObject, ToEuler(roomView->turn), seconds);
    roomView.reset();
}

void MasterCamera::MoveComplete() {
    moving = false;
    if (CurrentCamType() == CameraNodeTypes::Pan) return;
    ShowOnlyCurrentRoom();
    if (HouseController* house = HouseController::Instance()) house->DisableInfoPanelsOutsideRoom(house->CurrentRoom());
}

}  // namespace game
