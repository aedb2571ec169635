#include "engine/sound/SoundSource.h"

#include <algorithm>
#include <cmath>

namespace engine {

SoundSource::SoundSource(std::string group) : mixer(&SoundMixer::Current()), group(std::move(group)) {
    mixer->sources.push_back(this);
}

SoundSource::~SoundSource() {
    if (mixer) std::ranges::replace(mixer->sources, this, nullptr);
}

void SoundSource::SetClip(SoundClip* newClip) {
    if (newClip == clip) return;
    Stop();
    clip = newClip;
}

void SoundSource::Play() {
    Stop();
    if (!clip || !mixer) return;
    state = State::Playing;
    StartVoice();
}

void SoundSource::Pause() {
    if (state != State::Playing) return;
    state = State::Paused;
    if (voice) voice->Pause();
}

void SoundSource::Resume() {
    if (state != State::Paused) return;
    state = State::Playing;
    if (voice) voice->Resume();
}

void SoundSource::Stop() {
    state = State::Stopped;
    seconds = 0;
    voice.reset();
}

void SoundSource::SetSeconds(float newSeconds) {
    if (state == State::Stopped) return;
    seconds = std::clamp(newSeconds, 0.f, clip->Length());
    StartVoice();
    if (voice && state == State::Paused) voice->Pause();
}

void SoundSource::Advance(float passed) {
    if (state != State::Playing) return;
    seconds += passed * std::max(0.f, settings.pitch);
    if (seconds < clip->Length() || settings.loop) {
        seconds = std::fmod(seconds, clip->Length());
        if (voice) voice->Change(Mixed());
        return;
    }
    if (voice) mixer->lastTones.push_back(std::move(*voice));
    Stop();
    onEnded();  // may destroy this source
}

void SoundSource::StartVoice() {
    voice.reset();
    if (mixer->device) voice.emplace(clip->Samples(), seconds, Mixed());
}

SoundVoice::Settings SoundSource::Mixed() const {
    SoundVoice::Settings mixed = settings;
    mixed.volume *= mixer->Volume(group);
    return mixed;
}

}  // namespace engine
