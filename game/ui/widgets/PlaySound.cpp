#include "game/ui/widgets/PlaySound.h"

#include <optional>

#include "engine/core/PerRun.h"
#include "engine/core/Time.h"
#include "game/app/modules/audio/CVAudioManager.h"

namespace game {

using namespace engine;

namespace {

// When the last of these sounds was heard, in seconds of real time.
PerRun<std::optional<double>> lastHeard;

// For so many seconds after another one a sound tells nothing new. The next panel comes when the last has gone.
double SecondsToKeepQuiet(std::string_view sound) {
    if (sound == "Sounds/ButtonClick") return 0.05;
    return sound == "Sounds/menu pop up" || sound == "Sounds/menu close" ? 0.6 : 0;
}

}  // namespace

SoundSource* PlaySound(std::string_view bankAndGroup) {
    const size_t slash = bankAndGroup.find('/');
    if (slash == bankAndGroup.npos || bankAndGroup.find('/', slash + 1) != bankAndGroup.npos) return nullptr;
    if (*lastHeard && Time::Real() - **lastHeard < SecondsToKeepQuiet(bankAndGroup)) return nullptr;
    *lastHeard = Time::Real();
    return CVAudioManager::Play(bankAndGroup.substr(slash + 1), bankAndGroup.substr(0, slash));
}

}  // namespace game
