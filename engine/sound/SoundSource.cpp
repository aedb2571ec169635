#include "engine/sound/SoundSource.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

// How loud something is from so far away: from near by all of it, then less and less, and nothing from the farthest.
float Nearness(float distance, float farthest) {
    constexpr float near = 25, falling = 1.5f;
    const auto heard = [](float from) { return near / (near + falling * std::max(0.f, from - near)); };
    if (distance >= farthest) return 0;
    return distance <= near ? 1 : (heard(distance) - heard(farthest)) / (1 - heard(farthest));
}

// A camera shows a narrow part of the world, and loudspeakers stand far apart: what is seen at the side of the picture
// is also heard from the side.
Vector3 Spread(const Vector3& place, const SoundListener& listener) {
    constexpr float wider = 3;
    const Vector3 side = glm::cross(listener.up, listener.forward);
    return place + side * glm::dot(place - listener.position, side) * (wider - 1);
}

}  // namespace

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

void SoundSource::Play(float from) {
    Stop();
    if (!clip || !mixer) return;
    ++plays;
    seconds = from;
    state = State::Playing;
    StartVoice();
}

void SoundSource::Pause() {
    if (state != State::Playing) return;
    state = State::Paused;
    Tell(Turn::Stops);
    if (voice) voice->Pause();
}

void SoundSource::Resume() {
    if (state != State::Paused) return;
    state = State::Playing;
    if (voice) voice->Resume();
}

void SoundSource::Stop() {
    Tell(Turn::Stops);
    state = State::Stopped;
    seconds = 0;
    voice.reset();
}

void SoundSource::Advance(float passed) {
    if (state != State::Playing) return;
    if (IsAwaited()) return StartVoice();
    Tell(Turn::Begins);
    seconds += passed * std::max(0.f, settings.pitch);
    if (seconds < clip->Length() || settings.loop) {
        seconds = std::fmod(seconds, clip->Length());
        if (voice) voice->Change(Mixed());
        return;
    }
    if (voice) mixer->lastTones.push_back(std::move(*voice));
    Tell(Turn::Ends);
    Stop();
    onEnded();  // may destroy this source
}

void SoundSource::StartVoice() {
    voice.reset();
    if (mixer->device && clip->Prepare()) voice.emplace(clip->Samples(), seconds, Mixed());
}

float SoundSource::Loudness() const {
    return clip && mixer ? clip->Volume() * Mixed().volume : 0;
}

void SoundSource::Tell(Turn turn) {
    const bool begins = turn == Turn::Begins;
    if (std::exchange(isHeard, begins) != begins && onTurn) onTurn(*this, turn);
}

SoundVoice::Settings SoundSource::Mixed() const {
    SoundVoice::Settings mixed = settings;
    mixed.volume *= mixer->Volume(group);
    if (mixed.inWorld) {
        mixed.volume *= Nearness(glm::distance(mixed.position, mixer->listener.position), mixed.maxDistance);
        mixed.position = Spread(mixed.position, mixer->listener);
    }
    return mixed;
}

}  // namespace engine
