/*
 * Moves borrowed sources between a list of active and a list of paused ones, and hands those that
 * have stopped to the caller's pool.
 */
#include "game/app/modules/audio/AudioCategory.h"

#include "game/app/modules/audio/CVAudioExtensions.h"

namespace game {

using engine::SoundSource;

void AudioCategory::Pause() {
    std::erase_if(activeSources, [&](SoundSource* source) {
        if (!source->IsPlaying()) return false;
        // In the middle of a fade this is the volume reached so far, and Resume returns to it.
        pausedSources.push_back({source, source->settings.volume});
        source->Pause();
        return true;
    });
}

void AudioCategory::Resume(float fadeTime) {
    for (const auto& [source, volume] : std::exchange(pausedSources, {})) {
        source->Resume();
        CVAudioExtensions::FadeTo(*source, volume, fadeTime);
        activeSources.push_back(source);
    }
}

void AudioCategory::Stop(float fadeTime) {
    // Paused sources stop without a fade, but join the active ones again, because Update looks for
    // stopped sources only there.
    for (const PausedAudio& paused : std::exchange(pausedSources, {})) {
        paused.audioSource->Stop();
        activeSources.push_back(paused.audioSource);
    }
    for (SoundSource* source : activeSources) CVAudioExtensions::FadeTo(*source, 0, fadeTime, AfterFadeAction::Stop);
}

void AudioCategory::Update(std::vector<SoundSource*>& freeSources) {
    std::erase_if(activeSources, [&](SoundSource* source) {
        if (!source->IsStopped()) return false;
        freeSources.push_back(source);
        return true;
    });
}

}  // namespace game
