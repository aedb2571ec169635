// How fingers move the camera.

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "engine/input/gestures/Gestures.h"
#include "game/app/util/CVExtensions.h"
#include "game/app/util/Feature.h"
#include "game/app/util/Names.h"
#include "game/app/util/StoryCue.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/widgets/InputHelper.h"

namespace game {

using namespace engine;

namespace {

constexpr double gestureRepeatLockDuration = 0.1;  // real seconds

std::string TrueOrFalse(bool value) {
    return value ? "True" : "False";
}

}  // namespace

void MasterCamera::SetUpGestures() {
    panRecognizer.onRecognized.Add(this, &MasterCamera::OnPan);
    pinchRecognizer.onRecognized.Add(this, &MasterCamera::OnPinch);
    rotateRecognizer.onRecognized.Add(this, &MasterCamera::OnRotate);
    tapRecognizer.onRecognized.Add(this, &MasterCamera::OnTap);
    for (GestureRecognizer* recognizer : Recognizers()) {
        const bool zooms = recognizer == &pinchRecognizer;
        recognizer->onCompleted.Add(this, zooms ? &MasterCamera::OnZoomCompleted : &MasterCamera::OnGestureCompleted);
        Gestures::Add(*recognizer);
    }
}

std::array<GestureRecognizer*, 4> MasterCamera::Recognizers() {
    return {&tapRecognizer, &pinchRecognizer, &rotateRecognizer, &panRecognizer};
}

// --- What they do

bool MasterCamera::IgnoresGestures() const {
    // The time of a frame is not exact, so neither is the comparison.
    const bool tooSoon =
        static_cast<float>(Time::Real() - lastGestureEnd) < static_cast<float>(gestureRepeatLockDuration);
    return pauseGestures || tooSoon || Time::Scale() == 0;
}

void MasterCamera::OnGestureCompleted() {
    panningActive = false;
    lastGestureEnd = Time::Real();
    zoomBegan = turnBegan = {};
}

// Some time after the last notch. No finger left the screen, so the next click is meant.
void MasterCamera::OnZoomCompleted() {
    const double before = lastGestureEnd;
    OnGestureCompleted();
    if (pinchRecognizer.ByWheel()) lastGestureEnd = before;
}

void MasterCamera::OnPan() {
    const Vector2 delta = panRecognizer.DeltaTranslation();
    const Vector2 finger = panRecognizer.Focus();
    const bool holdsFurniture = Ask(*isHoldingFurniture, false);
    if (CurrentCamType() == CameraNodeTypes::Placement && !holdsFurniture &&
        !Touched(finger, Utils::LayerMasks::PlacementGuide, 60) && Touched(finger, "RoomGrid"))
        MoveRoomPlacementCam(delta);
    panningActive = !moving && !IgnoresGestures() && !InputHelper::IsPointerOverUIObject();
    if (panningActive) MovePanCam(delta);
}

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

void MasterCamera::OnPinch() {
    if (IgnoresGestures() || InputHelper::IsPointerOverUIObject() || !cameraNode) return;
    rotateRecognizer.Reset();
    // Nobody with a wheel looks for another way out of a cat's view.
    const bool backsOff = pinchRecognizer.ByWheel() && pinchRecognizer.DeltaScale() < 0;
    if (backsOff && CurrentCamType() == CameraNodeTypes::Rured && mainCam->fieldOfView >= cameraNode->ZoomMax())
        return lockPlayerInRured ? void() : ReturnToRoom();
    // The first notch is a large part of the way already; fingers begin with next to nothing.
    if (pinchRecognizer.ByWheel() && !zoomBegan.value) zoomBegan.value = mainCam->fieldOfView;
    const float wanted = mainCam->fieldOfView - pinchRecognizer.DeltaScale() * cameraNode->ZoomSpeed();
    mainCam->fieldOfView = std::clamp(wanted, cameraNode->ZoomMin(), cameraNode->ZoomMax());
    zoomBegan.TellOnce(mainCam->fieldOfView, 5, "CameraZoomed");
}

void MasterCamera::OnRotate() {
    if (IgnoresGestures() || InputHelper::IsPointerOverUIObject() || !cameraNode) return;
    pinchRecognizer.Reset();
    const float yaw =
        ToEuler(camFollowObject->Rotation()).y - rotateRecognizer.DeltaRotation() * cameraNode->RotationSpeed();
    turnBegan.TellOnce(yaw, 20, "CameraRotated");
    TurnTarget(yaw);
}

void MasterCamera::TurnTarget(float yaw) {
    if (!cameraNode) return;
    Vector3 turn = ToEuler(camFollowObject->Rotation());
    turn.y = CVExtensions::ClampAngle(yaw, -cameraNode->RotationLimit(), cameraNode->RotationLimit());
    camFollowObject->SetRotation(FromEuler(turn));
}

void MasterCamera::Beginning::TellOnce(float now, float distance, std::string_view cue) {
    if (!value) value = now;
    if (told || std::abs(now - *value) <= distance) return;
    told = true;
    GiveStoryCue(cue);
}

// --- Locks

void MasterCamera::LockGestures(bool lockGestures) {
    CVLog::Log("Lock Gestures: " + TrueOrFalse(lockGestures));
    ResetGestures();
    for (GestureRecognizer* recognizer : Recognizers()) recognizer->SetEnabled(!lockGestures);
    if (lockGestures) panningActive = false;
}

void MasterCamera::Lock(GestureRecognizer& recognizer) {
    recognizer.Reset();
    recognizer.SetEnabled(false);
}

void MasterCamera::LockPan() {
    Lock(panRecognizer);
    panningActive = false;
}

void MasterCamera::SetPauseGestures(bool pause) {
    pauseGestures = pause;
    ResetGestures();
}

void MasterCamera::ResetGestures() {
    for (GestureRecognizer* recognizer : Recognizers()) recognizer->Reset();
}

void MasterCamera::SetLockPlayerInRured(bool lock) {
    lockPlayerInRured = lock;
    CVLog::Log("LockPlayerInRured  set to " + TrueOrFalse(lock), "green");
}

void MasterCamera::SetLockRuredTap(bool lock) {
    lockRuredTap = lock;
    CVLog::Log("LockRuredTap  set to " + TrueOrFalse(lock), "green");
}

}  // namespace game
