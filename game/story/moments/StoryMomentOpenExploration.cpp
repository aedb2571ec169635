/*
 * Brings the player to a cat in the named room, opens its menu and forces the exploration there.
 * The player stays locked to the cat until TriggerComplete lifts the lock. Without a cat or a
 * camera the step logs this and completes at once.
 */
#include "game/story/moments/StoryMomentOpenExploration.h"

#include "game/catcare/menu/CatMenu.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/HouseController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using namespace engine;

static const bool openExplorationKnown = StoryMoment::Join<StoryMomentOpenExploration>();

void StoryMomentOpenExploration::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    RuredController* cat = FindCommonCat(HouseController::Instance()->GetRoom(roomName));
    MasterCamera* camera = Camera();
    if (!cat || !camera) {
        CVLog::Log(MomentId() + ": no cat in " + roomName + " could explore");
        return Complete();
    }
    if (firstMomentAfterRestart || !camera->ShowsCat()) {
        camera->EnterRuredCam(cat);
        cat->Popups().ShowCatMenu();
    }
    // When the camera showed a cat already, the branch above was skipped and the menu may still be
    // closed. The next line tests again before it uses the menu.
    if (!cat->Popups().CatMenu()) cat->Popups().ShowCatMenu();
    if (cat->Popups().CatMenu()) cat->Popups().CatMenu()->Get<CatMenu>()->ForceExploration(true);
    camera->SetLockPlayerInRured(true);
}

void StoryMomentOpenExploration::TriggerComplete() {
    StoryMoment::TriggerComplete();
    if (MasterCamera* camera = Camera()) camera->SetLockPlayerInRured(false);
}

}  // namespace game
