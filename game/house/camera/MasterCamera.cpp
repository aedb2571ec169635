// Where the camera looks, and what of the house is seen from there.
#include "game/house/camera/MasterCamera.h"

#include "engine/Engine.h"
#include "engine/animation/Tween.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/interface/OverlappingThings.h"
#include "engine/staging/ScreenPoints.h"
#include "game/app/util/CVExtensions.h"
#include "game/app/util/General.h"
#include "game/app/util/StoryCue.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/RoomUnlock.h"
#include "game/house/camera/HideWalls.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/house/dialogue/StoryMomentReminder.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

namespace {

PerRun<Ref<MasterCamera>> masterCamera;

// In front of a place, so that the view of the whole house, which looks down from afar, has it in its middle.
constexpr Vector3 inFront{0, 0, 7};

// Rooms that may be renovated, or are under renovation.
std::vector<RoomManager*> OpenRooms(const HouseController& house) {
    std::vector<RoomManager*> rooms = house.AllUnlockedRooms();
    std::erase_if(rooms, [](const RoomManager* room) { return room->IsRenovated(); });
    return rooms;
}

// The cat that open screens are about; none without one.
void SelectCat(const RuredController* cat) {
    if (PlayerKitties::InstanceIsNull()) return;
    PlayerKitties& kitties = *PlayerKitties::Instance();
    kitties.SelectedRured = cat && cat->Attributes() ? kitties.GetRured(cat->Attributes()->catId) : nullptr;
}

}  // namespace

MasterCamera* MasterCamera::Instance() {
    return masterCamera->Get();
}

void MasterCamera::OnCreated() {
    *masterCamera = this;
    EnterPanCam();
    defaultCamNodeResetPos = defaultPanNode->CameraPosition().Position();
    gestures.Begin();
    *OverlappingThings::findMeant = [](const Vector2& finger) -> SceneObject* {
        const RuredController* cat = Instance() ? Instance()->CatAt(finger) : nullptr;
        return cat ? &cat->Object() : nullptr;
    };
}

void MasterCamera::OnDestroyed() {
    if (*masterCamera == this) *masterCamera = nullptr;
}

void MasterCamera::OnFrame() {
    // The cat that it followed has gone while it had to stay.
    if (!cameraNode) return EnterPanCam(instantly);
    if (CurrentCamType() != CameraNodeTypes::Pan) seenCats.Remember(*mainCam, *cameraNode);
    if (moving) return;
    if (CurrentCamType() == CameraNodeTypes::Rured) RideAlong();
    if (CurrentCamType() == CameraNodeTypes::Pan && roomCheck.IsOver(Time::Delta())) RevealRoomInTheMiddle();
}

void MasterCamera::RideAlong() {
    // Whoever speaks takes up the lower part of the screen. The cat's face stays above that. And what floats above its
    // ears stays below a hint.
    constexpr float ofSpeech = 0.2f, ofHint = -0.085f;
    const PanelManager* panels = PanelManager::Instance();
    const bool somebodySpeaks = panels && panels->IsPanelActive<DialoguePanel>();
    const float away = glm::length(Vector2(cameraNode->CameraHeight(), cameraNode->CameraDistance()));
    const float seenHeight = 2 * away * std::tan(glm::radians(mainCam->fieldOfView / 2));
    const float partOfScreen = somebodySpeaks ? ofSpeech : StoryMomentReminder::Seen() ? ofHint : 0;
    cameraNode->LookLower(partOfScreen * seenHeight);
    camFollowObject->SetPosition(cameraNode->CameraPosition().Position());
}

void MasterCamera::RevealRoomInTheMiddle() {
    HouseController* house = HouseController::Instance();
    if (!house) return;
    house->SetSeenFromAfar(true);
    if (RoomManager* room = RoomAt(Utils::General::ScreenCenter())) {
        // In a room that is still to be renovated there is nothing to see. The last one keeps its furniture, or the
        // player's home would look empty.
        const bool isBare = !room->IsRenovated() && room->GetLoadedFurniture().empty();
        if (room != house->LastRevealedRoom() && !isBare) {
            house->HideFurnitureOutsideRoom(room);
            house->HideCatsOutsideRoom(room);
        }
        house->DisableInfoPanelsOutsideRoom(room);
    } else if (house->LastRevealedRoom()) {
        house->HideAllFurniture(true);
        house->HideAllCats(nullptr);
        house->DisableAllInfoPanels();
    }
}

// --- Entering a view

bool MasterCamera::StaysWhereItIs() const {
    if (furnishedRoom) {
        Log::Error("The camera stays in " + furnishedRoom->RoomNumber() +
                   ", which the player furnishes. Whoever wants to lead it away has come too early.");
        return true;
    }
    return lockCamera || Utils::General::IsSelectingRoom();
}

void MasterCamera::EnterPanCam(bool instant) {
    if (StaysWhereItIs()) return;
    SelectCat(nullptr);
    HouseController* house = HouseController::Instance();
    if (house) house->SetCurrentRoom(nullptr);
    ShowDebrisForLockedRooms(true);
    SetCamNode(defaultPanNode.Get(), instant);
    if (!house) return;
    house->SetSeenFromAfar(true);
    for (RoomManager* room : OpenRooms(*house)) room->UpdateRenovationVisibilty(true);
}

void MasterCamera::EnterRoomCam(RoomManager* room, bool instant) {
    HouseController* house = HouseController::Instance();
    if (!room || StaysWhereItIs() || (!house && !room->IsRenovated())) return;
    if (!forceRoomSelect.empty() && room->RoomNumber() != forceRoomSelect) return;
    forceRoomSelect.clear();

    SelectCat(nullptr);
    if (house) house->SetCurrentRoom(room);
    SetCamNode(room->RoomCameraNode(), instant);
    room->Entered();
    GiveStoryCue("ZoomedToRoom");
    (*zoomedToRoomDelegate)();
    if (CurrentCamType() == CameraNodeTypes::Room) {
        ShowOnlyCurrentRoom();
        ShowDebrisForLockedRooms(false);
    }
    if (!house) return;
    for (RoomManager* open : OpenRooms(*house)) open->UpdateRenovationVisibilty(false);
}

void MasterCamera::ReturnToRoom(bool instant) {
    if (StaysWhereItIs()) return;
    HouseController* house = HouseController::Instance();
    if (!house) return EnterPanCam(instant);
    if (!house->CurrentRoom()) house->SetCurrentRoom(house->DefaultRoom());
    RoomManager* room = house->CurrentRoom();
    room && room->RoomCameraNode() ? EnterRoomCam(room, instant) : EnterPanCam(instant);
    ShowOnlyCurrentRoom();
}

void MasterCamera::EnterRuredCam(RuredController* kitty, bool instant, bool ignoreRoom) {
    if (!kitty || StaysWhereItIs()) return;
    HouseController* house = HouseController::Instance();
    if (house && !ignoreRoom && kitty->Room() && kitty->Room()->IsRenovated()) house->SetCurrentRoom(kitty->Room());
    SetCamNode(kitty->Object().GetInChildren<game::CameraNode>(true), instant);
    SelectCat(kitty);
}

void MasterCamera::EnterFurnitureCam(RoomManager* room, bool instant) {
    if (!room || StaysWhereItIs()) return;
    SelectCat(nullptr);
    if (HouseController* house = HouseController::Instance()) house->SetCurrentRoom(room);
    SetCamNode(room->RoomFurniturePlacementNode(), instant);
}

// --- The view of the whole house

void MasterCamera::SetPassiveCamPosition(const Vector3& position, bool instant) {
    if (CurrentCamType() != CameraNodeTypes::Pan) return;
    defaultPanNode->CameraPosition().SetPosition(position - inFront);
    if (cameraNode) cameraNode->CameraPosition().SetPosition(position - inFront);
    PlaceTarget(*defaultPanNode);
    PlaceWallHiding(*defaultPanNode, instant);
    if (!instant) return GlideTo(*defaultPanNode);
    JumpTo(*defaultPanNode);
    MoveComplete();
}

void MasterCamera::SetPassiveCamPosition(const RoomManager& room, bool instant) {
    SetPassiveCamPosition(room.RoomCameraNode()->CameraPosition().Position(), instant);
}

Task MasterCamera::CenterOnRoom(RoomManager* room) {
    ReturnToPan();
    if (!room) co_return;
    const Ref<RoomManager> still = room;
    co_await EndOfFrame();
    if (still) SetPassiveCamPosition(*still);
}

void MasterCamera::ResetDefaultCamNodePosition() {
    defaultPanNode->CameraPosition().SetPosition(defaultCamNodeResetPos);
}

void MasterCamera::ForceCameraYRotation(float eulerAngle) {
    TurnTarget(eulerAngle);
}

void MasterCamera::ForceCameraZoom(float fieldOfView) {
    TweenTo(*mainCam, &Camera::fieldOfView, fieldOfView, 0.3f).InRealTime();
}

// --- Moved by fingers

void MasterCamera::MovePanCam(const Vector2& deltaTranslation) {
    if (cameraNode) MoveTarget(deltaTranslation, *cameraNode);
}

void MasterCamera::MoveRoomPlacementCam(const Vector2& deltaTranslation) {
    const HouseController* house = HouseController::Instance();
    const RoomManager* room = house ? house->CurrentRoom() : nullptr;
    if (room && room->RoomFurniturePlacementNode()) MoveTarget(deltaTranslation, *room->RoomFurniturePlacementNode());
}

void MasterCamera::MoveTarget(const Vector2& deltaTranslation, const game::CameraNode& node) {
    if (node.PanSpeed() == Vector2(0)) return;
    const Vector2 part = deltaTranslation / Engine::Current().screen.Size() * node.PanSpeed() * 8.f;
    // The house goes with the finger, from whichever side it is seen.
    const Quaternion turn = FromEuler({0, ToEuler(camFollowObject->Rotation()).y, 0});
    const Vector3 place = camFollowObject->Position() + turn * Vector3(part.x, 0, part.y);
    camFollowObject->SetPosition(glm::clamp(place, node.Bounds().low, node.Bounds().high));
}

void MasterCamera::TurnTarget(float yaw) {
    if (!cameraNode) return;
    Vector3 turn = ToEuler(camFollowObject->Rotation());
    turn.y = CVExtensions::ClampAngle(yaw, -cameraNode->RotationLimit(), cameraNode->RotationLimit());
    camFollowObject->SetRotation(FromEuler(turn));
}

// --- What lies under a finger

std::optional<RayHit> MasterCamera::Touched(const Vector2& finger, LayerMask layers, float length) const {
    return Physics::RayCast(RayThrough(*mainCam, finger), length, layers);
}

RoomManager* MasterCamera::RoomAt(const Vector2& point) const {
    const std::optional<RayHit> hit = Touched(point, roomSelectionMask);
    return hit ? hit->collider->Object().GetInParents<RoomManager>() : nullptr;
}

// --- Locks

void MasterCamera::SetLockPlayerInRured(bool lock) {
    lockPlayerInRured = lock;
    CVLog::Log(lock ? "LockPlayerInRured  set to True" : "LockPlayerInRured  set to False", "green");
}

void MasterCamera::SetLockRuredTap(bool lock) {
    lockRuredTap = lock;
    CVLog::Log(lock ? "LockRuredTap  set to True" : "LockRuredTap  set to False", "green");
}

// --- What follows from the view

void MasterCamera::ShowOnlyCurrentRoom() {
    HouseController* house = HouseController::Instance();
    if (!house) return;
    house->HideFurnitureOutsideRoom(house->CurrentRoom());
    house->HideCatsOutsideRoom(house->CurrentRoom());
    if (!moving) house->SetSeenFromAfar(false);
}

void MasterCamera::CatAndFurnitureVisibility(CameraNodeTypes nodeType) {
    if (nodeType != CameraNodeTypes::Pan) ShowOnlyCurrentRoom();
}

void MasterCamera::ShowDebrisForLockedRooms(bool show) {
    HouseController* house = HouseController::Instance();
    if (!house) return;
    for (RoomManager* room : house->AllRooms()) {
        if (!house->IsRoomLocked(room->RoomNumber())) continue;
        show && !room->IsRenovated() ? room->RoomUnlock()->ShowDebris() : room->RoomUnlock()->RemoveDebris();
    }
}

bool MasterCamera::CanShowRoof(const game::CameraNode* node, const RoomManager* room) {
    const bool close =
        node && (node->CameraType() == CameraNodeTypes::Room || node->CameraType() == CameraNodeTypes::Rured);
    return close && room && room->IsOutsideRoom();
}

REGISTER_COMPONENT(MasterCamera)

}  // namespace game
