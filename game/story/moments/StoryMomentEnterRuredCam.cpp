/*
 * Brings the camera into the lesson's room unless a room is on view already, then has the hint
 * follow later.
 */
#include "game/story/moments/StoryMomentEnterRuredCam.h"

#include "game/house/camera/MasterCamera.h"

namespace game {

static const bool enterRuredCamKnown = StoryMoment::Join<StoryMomentEnterRuredCam>();

void StoryMomentEnterRuredCam::LookAtCat(RuredController&) {
    MasterCamera& camera = *Camera();
    if (!camera.ShowsRoom()) camera.EnterRoomCam(targetRoom.Get());
    ShowHintLater(2, -0.5f);
}

}  // namespace game
