/*
 * Keeps the player at the cat while the lesson runs, and lifts the lock at its end. The camera
 * moves only if it shows no cat yet.
 */
#include "game/story/moments/StoryMomentOpenRuredMenu.h"

#include "game/house/camera/MasterCamera.h"

namespace game {

static const bool openRuredMenuKnown = StoryMoment::Join<StoryMomentOpenRuredMenu>();

void StoryMomentOpenRuredMenu::LookAtCat(RuredController& cat) {
    MasterCamera& camera = *Camera();
    if (!camera.ShowsCat()) camera.EnterRuredCam(&cat);
    camera.SetLockPlayerInRured(true);
    ShowHintLater(0.5f, -0.2f);
}

void StoryMomentOpenRuredMenu::TriggerComplete() {
    CloseUpLesson::TriggerComplete();
    if (MasterCamera* camera = Camera()) camera->SetLockPlayerInRured(false);
}

}  // namespace game
