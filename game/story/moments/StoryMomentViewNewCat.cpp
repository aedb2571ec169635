/*
 * Brings the camera to one cat and then lets a character speak. PrepareMoment settles which cat is
 * meant, enters its camera and closes its menu one frame later. TriggerMoment starts the speech,
 * which comes after two seconds and reports its end through WhenDone. Without a cat in the house
 * or a camera, the step completes at once.
 */
#include "game/story/moments/StoryMomentViewNewCat.h"

#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredManager.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using namespace engine;

static const bool viewNewCatKnown = StoryMoment::Join<StoryMomentViewNewCat>();

void StoryMomentViewNewCat::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    PlayerKitties& cats = *PlayerKitties::Instance();
    const bool isKnown = RuredManager::Instance()->GetRuredItem(catId) || cats.GetRured(catId);
    // The last of the collection stands in for an unknown id. If the collection is empty, the id
    // stays as it is.
    if (!isKnown && !cats.CatCollection().empty()) catId = cats.CatCollection().back()->catId;
    const Ref<RuredController> cat = HouseCats::Find(catId);
    MasterCamera* camera = Camera();
    if (!cat || !camera) {
        CVLog::Log(MomentId() + ": " + catId + " lives in no room");
        return Complete();
    }
    camera->EnterRuredCam(cat.Get());
    StartTask(CloseMenu(cat));
}

Task StoryMomentViewNewCat::CloseMenu(Ref<RuredController> cat) {
    co_await EndOfFrame();
    // The cat may have gone while the task waited for the frame to end.
    if (cat) cat->Popups().HideCatMenu();
}

void StoryMomentViewNewCat::TriggerMoment() {
    // More triggers during the two seconds start no second speech.
    if (!speaking.Running()) speaking = StartTask(SpeakLater());
}

Task StoryMomentViewNewCat::SpeakLater() {
    co_await GameSeconds(2);
    Say(dialogueCharacter, dialogue, WhenDone());
}

}  // namespace game
