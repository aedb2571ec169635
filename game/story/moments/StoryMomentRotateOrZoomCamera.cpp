/*
 * Shows a hint beside the centre of the default room until the player has moved the view, then
 * ends the step half a second later. The popup reference also marks the step as open: the first
 * trigger clears it, and later ones fall through. A zoom is watched for by a task here; other
 * triggers have to come from a caller of TriggerMoment.
 */
#include "game/story/moments/StoryMomentRotateOrZoomCamera.h"

#include "engine/content/Templates.h"
#include "engine/input/gestures/Gestures.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"

namespace game {

using namespace engine;

static const bool rotateOrZoomKnown = StoryMoment::Join<StoryMomentRotateOrZoomCamera>();

std::string StoryMomentRotateOrZoomCamera::ProcessedReminderText() const {
    return GetReminderText(Gestures::ByMouse() && terms.size() > 1 ? 1 : 0);
}

void StoryMomentRotateOrZoomCamera::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    const HouseController* house = HouseController::Instance();
    RoomManager* room = house ? house->DefaultRoom() : nullptr;
    MasterCamera* camera = Camera();
    if (!room || !camera) return Complete();
    if (!camera->ShowsRoom()) camera->EnterRoomCam(room, firstMomentAfterRestart);
    popup = &Templates::Make<TutorialFloatingImageSwap>(
        Gestures::ByMouse() ? mousePopupTemplate : tutorialPopupTemplate, &room->Object());
    popup->Object().SetPosition(room->Centre() + Vector3(2, 0, 0));
    if (momentTrigger == MomentTriggers::CameraZoomed) tapRoutine = StartTask(WatchZoom());
}

// On a phone, one pinch is short. Several lead to the same view, from which no other one could lead any further.
Task StoryMomentRotateOrZoomCamera::WatchZoom() {
    constexpr float enough = 5;  // degrees, as for a single pinch
    // The view must be at rest and differ by more than 5 in either direction: from 60, 54 passes
    // and 55 doesn't.
    co_await Until([camera = Camera()] {
        return !camera->Moving() && camera->ShowsRoom() &&
               std::abs(camera->MainCam()->fieldOfView - camera->CameraNode()->InitialZoom()) > enough;
    });
    TriggerMoment();
}

void StoryMomentRotateOrZoomCamera::TriggerMoment() {
    if (!popup) return;  // he has done it already
    popup->Hide();
    // Cleared before the wait in CompleteLater, so that a second trigger during that half second
    // starts no second completion.
    popup = nullptr;
    StartTask(CompleteLater());
}

Task StoryMomentRotateOrZoomCamera::CompleteLater() {
    co_await RealSeconds(0.5f);
    Complete();
}

}  // namespace game
