#pragma once
// A sound of somebody who may end it early, and with whom it ends at the latest:
//
//     purr = CVAudioManager::Play3D("Purr", "FurnitureSounds", place);

#include "engine/sound/SoundSource.h"

namespace game {

class OwnSound {
public:
    OwnSound() = default;
    OwnSound(const OwnSound&) {}  // a copy has made none yet
    ~OwnSound() { Stop(); }

    // What was just begun, if anything, takes the place of the one before.
    OwnSound& operator=(engine::SoundSource* begun);

    void Stop();
    void FadeOut(float seconds);

private:
    // None once it is over: its source plays others then.
    engine::SoundSource* Playing() const;

    engine::Ref<engine::SoundSource> source;
    int play = 0;
};

}  // namespace game
