#pragma once

#include <functional>
#include <memory>

#include "engine/sound/SoundDevice.h"

namespace engine {

// Opens what the next game plays on, in place of this machine's loudspeaker: so a test hears what a player would.
extern std::function<std::unique_ptr<SoundDevice>()> openLoudspeaker;

}  // namespace engine
