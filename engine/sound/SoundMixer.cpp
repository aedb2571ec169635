/*
 * Drives the sources: each step of time hands the listener to the device, moves the sources on,
 * then clears out the destroyed ones and the last tones that have ended. Sources enter the list
 * themselves and ask here for their group's volume.
 */
#include "engine/sound/SoundMixer.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/sound/SoundSource.h"

namespace engine {
namespace {

SoundMixer* currentMixer = nullptr;

}

SoundMixer::SoundMixer(std::unique_ptr<SoundDevice> device) : device(std::move(device)) {
    currentMixer = this;
}

SoundMixer::~SoundMixer() {
    for (SoundSource* source : sources) {
        if (!source) continue;
        // Gives up the source's voice while the device still exists.
        source->Stop();
        source->mixer = nullptr;
    }
    if (currentMixer == this) currentMixer = nullptr;
}

SoundMixer& SoundMixer::Current() {
    if (!currentMixer) throw std::logic_error("There is no sound mixer");
    return *currentMixer;
}

void SoundMixer::Advance(float seconds) {
    if (paused) return;
    if (device) device->Place(listener);
    // What is called at a sound's end may make and destroy sources.
    for (size_t i = 0, count = sources.size(); i < count; ++i)
        if (sources[i]) sources[i]->Advance(seconds);
    // Only now, since erasing during the walk would shift the indices. Sources added meanwhile lie
    // beyond count and wait for the next call.
    std::erase(sources, nullptr);
    std::erase_if(lastTones, [](const SoundVoice& voice) { return voice.HasEnded(); });
}

void SoundMixer::SetDecibels(std::string_view group, float newDecibels) {
    decibels.insert_or_assign(std::string(group), newDecibels);
}

float SoundMixer::Decibels(std::string_view group) const {
    auto found = decibels.find(group);
    return found == decibels.end() ? 0 : found->second;
}

// Turns decibels into a factor: -20 gives 0.1, -40 gives 0.01, and -80 gives exactly 0 rather than
// 0.0001.
float SoundMixer::Volume(const std::string& group) const {
    constexpr float silence = -80;
    float volume = Decibels(group);
    return volume > silence ? std::pow(10.f, volume / 20) : 0;
}

void SoundMixer::Pause() {
    paused = true;
    if (device) device->Pause();
}

void SoundMixer::Resume() {
    paused = false;
    if (device) device->Resume();
}

}  // namespace engine
