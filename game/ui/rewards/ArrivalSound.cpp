/*
 * Plays its sound unless one was started less than 0.07 seconds ago.
 */
#include "game/ui/rewards/ArrivalSound.h"

#include "engine/core/PerRun.h"
#include "engine/core/Time.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/Names.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ArrivalSound)

void ArrivalSound::Play() {
    constexpr double secondsBetween = 0.07;
    // Shared by all ArrivalSounds: of arrivals 0.03 and 0.09 seconds after a heard one, only the
    // second is heard.
    static PerRun<double> nextHeard;  // in real time
    if (sound.empty() || Time::Real() < *nextHeard) return;
    *nextHeard = Time::Real() + secondsBetween;
    CVAudioManager::Play(sound, Utils::SoundLibraries::Sounds);
}

}  // namespace game
