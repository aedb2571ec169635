/*
 * Picks a room and a cat when the step begins, and leaves it to the subclass in LookAtCat how the
 * player is led there. TriggerMoment then completes the step if the camera follows that cat, and
 * otherwise goes back to the room. A hint may appear over the cat in the meantime; TriggerComplete
 * hides it.
 */
#include "game/story/moments/CloseUpLesson.h"

#include "engine/content/Templates.h"
#include "game/house/HouseController.h"
#include "game/house/RoomKitties.h"
#include "game/house/camera/MasterCamera.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using namespace engine;

void CloseUpLesson::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    targetRoom = HouseController::FindRoom(targetRoomName);
    // Cleared first, because the loop takes a cat only while there is none: the first that isn't a
    // hero stays.
    targetCat = nullptr;
    if (targetRoom)
        for (RuredController* cat : targetRoom->RoomKitties()->KittiesInRoom())
            if (!targetCat && !cat->isHeroCat) targetCat = cat;
    if (targetCat && Camera()) return LookAtCat(*targetCat);
    // The player would wait for ever.
    CVLog::LogError(MomentId() + " has no cat in the room " + targetRoomName);
    Complete();
}

Task CloseUpLesson::ShowHint(float seconds, float height) {
    co_await GameSeconds(seconds);
    // Checked after the wait, as the cat may have gone in the meantime.
    if (!targetCat) co_return;
    SceneObject& over = targetCat->RuredFollowTarget();
    popup = &Templates::Make<TutorialFloatingImageSwap>(tutorialPopupTemplate, &over);
    popup->Object().SetPosition(over.Position() + Vector3(0, height, 0));
}

void CloseUpLesson::TriggerMoment() {
    const MasterCamera* camera = Camera();
    if (camera && targetCat && camera->CurrentRuredCamRured() == targetCat.Get()) return Complete();
    StartTask(ReturnToRoom());
}

Task CloseUpLesson::ReturnToRoom() {
    co_await EndOfFrame();
    if (MasterCamera* camera = Camera()) camera->EnterRoomCam(targetRoom.Get());
}

void CloseUpLesson::TriggerComplete() {
    StoryMoment::TriggerComplete();
    if (popup) popup->Hide();
    popup = nullptr;
}

}  // namespace game
