#include "game/ui/widgets/PlaySound.h"

#include "game/app/modules/audio/CVAudioManager.h"

namespace game {

engine::SoundSource* PlaySound(std::string_view bankAndGroup) {
    const size_t slash = bankAndGroup.find('/');
    if (slash == bankAndGroup.npos || bankAndGroup.find('/', slash + 1) != bankAndGroup.npos) return nullptr;
    return CVAudioManager::Play(bankAndGroup.substr(slash + 1), bankAndGroup.substr(0, slash));
}

}  // namespace game
