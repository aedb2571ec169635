/*
 * Remembers a source together with its play count, so that a later sound on the same source is not
 * taken for this one.
 */
#include "game/app/modules/audio/OwnSound.h"

#include "game/app/modules/audio/CVAudioExtensions.h"

namespace game {

using engine::SoundSource;

OwnSound& OwnSound::operator=(SoundSource* begun) {
    Stop();
    source = begun;
    play = begun ? begun->Plays() : 0;
    return *this;
}

SoundSource* OwnSound::Playing() const {
    return source && source->Plays() == play ? source.Get() : nullptr;
}

void OwnSound::Stop() {
    if (SoundSource* playing = Playing()) playing->Stop();
    source = nullptr;
}

// Lets go of the source right away, so the destructor does not cut the fade short.
void OwnSound::FadeOut(float seconds) {
    if (SoundSource* playing = Playing()) CVAudioExtensions::FadeTo(*playing, 0, seconds, AfterFadeAction::Stop);
    source = nullptr;
}

}  // namespace game
