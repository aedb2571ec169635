/*
 * Hands the sound that content names to PlaySound.
 */
#include "game/ui/widgets/SoundCue.h"

#include "game/ui/widgets/PlaySound.h"

namespace game {

REGISTER_COMPONENT(SoundCue)

void SoundCue::Play() {
    PlaySound(sound);
}

}  // namespace game
