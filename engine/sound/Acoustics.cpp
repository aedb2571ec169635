#include "engine/sound/Acoustics.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstddef>

#include "engine/sound/SoundRecipe.h"

namespace engine {
namespace {

// Holds a sound back for a while.
class DelayLine {
public:
    explicit DelayLine(float seconds) : samples(static_cast<size_t>(seconds * samplesPerSecond)) {}

    float Oldest() const { return samples[at]; }
    void Replace(float newest) {
        samples[at] = newest;
        if (++at == samples.size()) at = 0;
    }

private:
    std::vector<float> samples;
    size_t at = 0;
};

}  // namespace

void AddEcho(std::vector<float>& samples, float delay, float volume) {
    auto distance = static_cast<size_t>(delay * samplesPerSecond);
    for (size_t i = distance; i < samples.size(); ++i) samples[i] += samples[i - distance] * volume;
}

void AddRoom(std::vector<float>& samples, float volume) {
    // Echoes whose delays share no rhythm, each losing its high tones on the way, and then smeared, so that no
    // single one is heard.
    std::array echoes{DelayLine(0.0297f), DelayLine(0.0371f), DelayLine(0.0411f), DelayLine(0.0437f)};
    std::array smears{DelayLine(0.005f), DelayLine(0.0017f)};
    std::array<float, echoes.size()> soft{};
    for (float& sample : samples) {
        float answer = 0;
        for (size_t i = 0; i < echoes.size(); ++i) {
            float heard = echoes[i].Oldest();
            soft[i] += (heard - soft[i]) * 0.6f;
            echoes[i].Replace(sample + soft[i] * 0.72f);
            answer += heard / echoes.size();
        }
        for (DelayLine& smear : smears) {
            float held = smear.Oldest();
            float fed = answer + held * 0.7f;
            smear.Replace(fed);
            answer = held - fed * 0.7f;
        }
        sample += answer * volume;
    }
}

float Loudness(const std::vector<float>& samples) {
    // The ear adds up what it hears within about a fifth of a second.
    constexpr size_t window = samplesPerSecond / 5, hop = window / 4;
    constexpr float lowTones = 0.06f;  // the part of a low-pass at about 300 Hz
    std::vector<float> energies(samples.size() / hop + 1);
    float low = 0;
    for (size_t i = 0; i < samples.size(); ++i) {
        low += (samples[i] - low) * lowTones;
        float heard = samples[i] - low * 0.8f;
        energies[i / hop] += heard * heard;
    }
    float loudest = 0;
    for (size_t i = 0; i < energies.size(); ++i) {
        float energy = 0;
        for (size_t j = i; j < std::min(i + window / hop, energies.size()); ++j) energy += energies[j];
        loudest = std::max(loudest, energy);
    }
    return std::sqrt(loudest / window);
}

}  // namespace engine
