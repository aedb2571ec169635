/*
 * Brings the camera to the cat with the given id, by way of its room if no room is in view yet. A
 * missing cat or camera is logged and completes the moment, so that the story goes on.
 */
#include "game/story/moments/StoryMomentIntroduceCat.h"

#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using namespace engine;

static const bool introduceCatKnown = StoryMoment::Join<StoryMomentIntroduceCat>();

void StoryMomentIntroduceCat::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    RuredController* cat = HouseCats::Find(catId);
    MasterCamera* camera = Camera();
    if (!cat || !camera) {
        CVLog::LogError(MomentId() + " finds no cat " + catId + " in the house");
        return Complete();
    }
    // It may live elsewhere by now than when it came.
    if (!camera->ShowsRoom()) camera->EnterRoomCam(cat->Room(), instantly);
    camera->EnterRuredCam(cat);
}

}  // namespace game
