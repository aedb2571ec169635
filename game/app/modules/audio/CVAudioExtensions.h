#pragma once
// Changes the volume of a sound little by little, in real time.

#include "engine/sound/SoundSource.h"

namespace game {

enum class AfterFadeAction { Stop, Pause, Nothing };

class CVAudioExtensions {
public:
    // Replaces a fade of the same source, which then does nothing at its end. A time of 0 does it all at once.
    static void FadeTo(engine::SoundSource& source, float targetVolume, float time,
                       AfterFadeAction action = AfterFadeAction::Nothing);
    // Leaves the source as loud as it is.
    static void StopFade(engine::SoundSource& source);
};

}  // namespace game
