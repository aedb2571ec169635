#pragma once
// Sounds that are paused, resumed and stopped together, such as all of one bank.

#include <string>
#include <vector>

#include "engine/sound/SoundSource.h"

namespace game {

class AudioCategory {
public:
    explicit AudioCategory(std::string name) : name(std::move(name)) {}
    const std::string& Name() const { return name; }

    // A source that has just started to play.
    void Add(engine::SoundSource& source) { activeSources.push_back(&source); }

    void Pause();
    void Resume(float fadeTime);
    void Stop(float fadeTime);

    // Moves the sources whose sound is over to the free ones.
    void Update(std::vector<engine::SoundSource*>& freeSources);

private:
    // Where a source was when it was paused.
    struct PausedAudio {
        engine::SoundSource* audioSource;
        float startVolume;
    };

    std::string name;
    std::vector<engine::SoundSource*> activeSources;
    std::vector<PausedAudio> pausedSources;
};

}  // namespace game
