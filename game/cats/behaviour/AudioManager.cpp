/*
 * Passes a meow on to the audio manager only while the camera's type is Room or Rured; without a
 * camera nothing is played.
 */
#include "game/cats/behaviour/AudioManager.h"

#include "game/app/modules/audio/CVAudioManager.h"
#include "game/house/camera/MasterCamera.h"

namespace game {

void AudioManager::PlayRandomMeow() {
    using enum MasterCamera::CameraNodeTypes;
    const MasterCamera* camera = MasterCamera::Instance();
    if (camera && (camera->CurrentCamType() == Room || camera->CurrentCamType() == Rured))
        CVAudioManager::Play("Meow", "Sounds");
}

}  // namespace game
