/*
 * Connects four recognizers to the camera: pans move it, pinches change its field of view,
 * rotations turn it and taps are handed on. Begin has to run once before anything arrives. Each
 * handler asks AreIgnored, which depends on the pause, the time scale and the end of the last
 * gesture. The completion handlers note that end and forget where zoom and turn began, so the next
 * gesture is measured afresh.
 */
#include "game/house/camera/CameraGestures.h"

#include "engine/animation/Tweens.h"
#include "engine/core/Time.h"
#include "engine/input/gestures/Gestures.h"
#include "game/app/util/Feature.h"
#include "game/app/util/StoryCue.h"
#include "game/house/camera/MasterCamera.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/widgets/InputHelper.h"

namespace game {

using namespace engine;

namespace {

// Keeps what is left of one gesture, such as a finger lifted late, from counting as another.
constexpr double gestureRepeatLockDuration = 0.1;  // real seconds

}  // namespace

void CameraGestures::Begin() {
    pan.onRecognized.Add(this, &CameraGestures::OnPan);
    pinch.onRecognized.Add(this, &CameraGestures::OnPinch);
    rotation.onRecognized.Add(this, &CameraGestures::OnRotate);
    tap.onRecognized.Add(this, &CameraGestures::OnTap);
    for (GestureRecognizer* recognizer : All()) {
        const bool zooms = recognizer == &pinch;
        // Only the pinch has its own ending, because a wheel drives it too and must not lock out
        // the click that follows.
        recognizer->onCompleted.Add(this, zooms ? &CameraGestures::OnZoomCompleted : &CameraGestures::OnCompleted);
        Gestures::Add(*recognizer);
    }
}

// --- What they do

bool CameraGestures::AreIgnored() const {
    // The time of a frame is not exact, so neither is the comparison.
    const bool tooSoon = static_cast<float>(Time::Real() - lastEnd) < static_cast<float>(gestureRepeatLockDuration);
    // The lock counts in real time, so it also runs out while the game's time stands still.
    return arePaused || tooSoon || Time::Scale() == 0;
}

void CameraGestures::OnCompleted() {
    isPanning = false;
    lastEnd = Time::Real();
    zoomBegan = turnBegan = {};
}

// Some time after the last notch. No finger left the screen, so the next click is meant.
void CameraGestures::OnZoomCompleted() {
    // OnCompleted overwrites lastEnd, so the old value is kept first and put back for a wheel.
    const double before = lastEnd;
    OnCompleted();
    if (pinch.ByWheel()) lastEnd = before;
}

void CameraGestures::OnPan() {
    const Vector2 delta = pan.DeltaTranslation(), finger = pan.Focus();
    const bool holdsFurniture = Ask(*MasterCamera::isHoldingFurniture, false);
    if (camera.CurrentCamType() == CameraNode::CameraNodeTypes::Placement && !holdsFurniture &&
        camera.FurnitureUnder(finger).empty() && camera.Touched(finger, "RoomGrid"))
        camera.MoveRoomPlacementCam(delta);
    // Judged anew at each step, so a pan stops moving the view as soon as the camera flies or the
    // finger is over the interface.
    isPanning = !camera.Moving() && !AreIgnored() && !InputHelper::IsPointerOverUIObject();
    if (isPanning) camera.MovePanCam(delta);
}

void CameraGestures::OnPinch() {
    const CameraNode* node = camera.CameraNode();
    if (AreIgnored() || InputHelper::IsPointerOverUIObject() || !node) return;
    // Pinch and rotation reset each other, so that two fingers don't zoom and turn at the same
    // time.
    rotation.Reset();
    float& fieldOfView = camera.MainCam()->fieldOfView;
    // Nobody with a wheel looks for another way out of a cat's view.
    const bool backsOff = pinch.ByWheel() && pinch.DeltaScale() < 0;
    if (backsOff && node->CameraType() == CameraNode::CameraNodeTypes::Rured && fieldOfView >= node->ZoomMax())
        return camera.LockPlayerInRured() ? void() : camera.ReturnToRoom();
    // The first notch is a large part of the way already; fingers begin with next to nothing.
    if (pinch.ByWheel() && !zoomBegan.value) zoomBegan.value = fieldOfView;
    // A positive scale narrows the view: from 20, a step of 1 at speed 2 gives 18. Past the node's
    // limits it stays at the limit.
    const float wanted = fieldOfView - pinch.DeltaScale() * node->ZoomSpeed();
    fieldOfView = std::clamp(wanted, node->ZoomMin(), node->ZoomMax());
    zoomBegan.TellOnce(fieldOfView, 5, "CameraZoomed");
}

void CameraGestures::OnRotate() {
    const CameraNode* node = camera.CameraNode();
    if (AreIgnored() || InputHelper::IsPointerOverUIObject() || !node) return;
    pinch.Reset();
    const float yaw = ToEuler(camera.CamFollowObject().Rotation()).y - rotation.DeltaRotation() * node->RotationSpeed();
    // The story hears of it once the yaw is more than 20 degrees from where this gesture began.
    turnBegan.TellOnce(yaw, 20, "CameraRotated");
    camera.ForceCameraYRotation(yaw);
}

void CameraGestures::OnTap() {
    if (AreIgnored() || Ask(*MasterCamera::isHoldingFurniture, false)) return;
    const bool isOnHouse = !tap.WasOnInterface() && !InputHelper::IsPointerOverUIObject();
    // While the field of view is still gliding, a tap on the house goes to TapInFlight and the
    // drawer hears nothing of it.
    if (Tweens::Running(*camera.MainCam())) {
        if (isOnHouse) camera.TapInFlight();
        return;
    }
    // Independent of isOnHouse: a tap on another part of the interface counts as beside the drawer
    // too.
    if (!InputHelper::IsPointerOverSlidingDrawer()) camera.onTapBesideDrawer();
    if (isOnHouse) camera.Tap();
}

void CameraGestures::Beginning::TellOnce(float now, float distance, std::string_view cue) {
    // The first call merely sets the start unless one was set before, as for the wheel. From 20
    // with a distance of 5, 25 is not yet enough, but 25.5 is.
    if (!value) value = now;
    if (told || std::abs(now - *value) <= distance) return;
    told = true;
    GiveStoryCue(cue);
}

// --- Locks

void CameraGestures::Lock(bool locks) {
    CVLog::Log(locks ? "Lock Gestures: True" : "Lock Gestures: False");
    Reset();
    // Unlocking enables all four, including one that was locked singly.
    for (GestureRecognizer* recognizer : All()) recognizer->SetEnabled(!locks);
    if (locks) isPanning = false;
}

void CameraGestures::Lock(GestureRecognizer& recognizer) {
    recognizer.Reset();
    recognizer.SetEnabled(false);
}

void CameraGestures::LockPan() {
    Lock(pan);
    isPanning = false;
}

void CameraGestures::Pause(bool pauses) {
    arePaused = pauses;
    Reset();
}

void CameraGestures::Reset() {
    for (GestureRecognizer* recognizer : All()) recognizer->Reset();
}

}  // namespace game
