/*
 * Prepares the pictures as its base does, then moves the camera into the default room, unless it
 * shows a room already or there is no camera.
 */
#include "game/story/moments/StoryMomentPictureInRoom.h"

#include "game/house/HouseController.h"
#include "game/house/camera/MasterCamera.h"

namespace game {

static const bool pictureInRoomKnown = StoryMoment::Join<StoryMomentPictureInRoom>();

void StoryMomentPictureInRoom::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMomentPicture::PrepareMoment(firstMomentAfterRestart);
    MasterCamera* camera = Camera();
    if (camera && !camera->ShowsRoom()) camera->EnterRoomCam(HouseController::Instance()->DefaultRoom(), instantly);
}

}  // namespace game
