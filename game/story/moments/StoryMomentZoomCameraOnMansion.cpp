/*
 * Plays a scene in one task: darkness, a new viewpoint with the roof on, a slow zoom, darkness
 * again, and the way back to the usual camera. PrepareMoment hides the default room's renovation
 * info beforehand, and TriggerMoment starts the scene unless it is already running. The end of the
 * zoom, not the end of the task, reports that the step is done.
 */
#include "game/story/moments/StoryMomentZoomCameraOnMansion.h"

#include "engine/animation/Tween.h"
#include "engine/content/Templates.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/renovation/RenovateInfo.h"
#include "game/ui/panels/FadeToBlackPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool zoomOnMansionKnown = StoryMoment::Join<StoryMomentZoomCameraOnMansion>();

void StoryMomentZoomCameraOnMansion::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    const HouseController* house = HouseController::Instance();
    if (const RoomManager* room = house ? house->DefaultRoom() : nullptr; room && room->RenovateInfo())
        room->RenovateInfo()->Object().SetActive(false);
}

void StoryMomentZoomCameraOnMansion::TriggerMoment() {
    if (!showing.Running()) showing = StartTask(ShowMansion());
}

Task StoryMomentZoomCameraOnMansion::ShowMansion() {
    constexpr float nearView = 18, secondsOfZoom = 4;
    PanelManager* panels = PanelManager::Instance();
    panels->ShowPanel<FadeToBlackPanel>();
    co_await GameSeconds(1);

    // Nothing is seen now.
    SetHudActive(false);
    CleanUpTutorialRoom();
    const Ref<CameraNode> node = &Templates::Make<CameraNode>(ZoomCameraNode);
    MasterCamera& camera = *Camera();
    camera.SetCamNode(node.Get(), true);
    if (SceneObject* roof = HouseController::Instance()->Roof()) roof->SetActive(true);
    co_await GameSeconds(1.5f);

    // The zoom takes 4 seconds and the task waits 3.5 of them, so the darkness begins half a
    // second before the zoom ends. WhenDone is therefore due about half a second before the camera
    // is given back below.
    TweenTo(*camera.MainCam(), &engine::Camera::fieldOfView, nearView, secondsOfZoom).Then(WhenDone());
    co_await GameSeconds(secondsOfZoom - 0.5f);
    panels->ShowPanel<FadeToBlackPanel>();
    co_await GameSeconds(1);
    SetHudActive(true);
    // The viewpoint may have been destroyed during the waits. The HUD is switched on before this
    // check, so it returns either way.
    if (!node) co_return;
    // If something else has set another node meanwhile, that one is kept.
    if (camera.CameraNode() == node.Get()) camera.ReturnToPan(instantly);
    node->Object().Destroy();
}

}  // namespace game
