#include "game/cats/behaviour/CatSounds.h"

#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/Names.h"
#include "game/house/camera/MasterCamera.h"

namespace game {

void PlayRandomMeow() {
    using View = CameraNode::CameraNodeTypes;
    const MasterCamera* camera = MasterCamera::Instance();
    if (camera && (camera->CurrentCamType() == View::Room || camera->CurrentCamType() == View::Rured))
        CVAudioManager::Play("Meow", Utils::SoundLibraries::Sounds);
}

}  // namespace game
