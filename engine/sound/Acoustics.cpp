#include "engine/sound/Acoustics.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cmath>
#include <cstddef>
#include <cstdint>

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

// What the ear gets from each hop of so many samples.
std::vector<float> HeardEnergies(const std::vector<float>& samples, size_t hop) {
    constexpr float lowTones = 0.06f;  // the part of a low-pass at about 300 Hz
    // Each sample waits for the low tones of the one before it, so the sound's four quarters are heard side by side. A
    // quarter begins without knowing them; the one before it goes on for a hop, and puts that right.
    constexpr size_t quarters = 4;
    const size_t hops = samples.size() / hop / quarters + 1;  // in a quarter
    std::vector<float> energies(quarters * hops + 1);
    std::array<float, quarters> low{}, heard;
    for (size_t at = 0; at <= hops; ++at) {
        std::array<float, quarters> energy{};
        for (size_t i = at * hop; i < (at + 1) * hop; ++i) {
            for (size_t quarter = 0; quarter < quarters; ++quarter) {
                const size_t place = quarter * hops * hop + i;
                heard[quarter] = place < samples.size() ? samples[place] : 0;
            }
            for (size_t quarter = 0; quarter < quarters; ++quarter) {
                low[quarter] += (heard[quarter] - low[quarter]) * lowTones;
                heard[quarter] -= low[quarter] * 0.8f;
                energy[quarter] += heard[quarter] * heard[quarter];
            }
        }
        for (size_t quarter = 0; quarter < quarters; ++quarter) energies[quarter * hops + at] = energy[quarter];
    }
    return energies;
}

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

float Peak(const std::vector<float>& samples) {
    // Positive numbers are in the same order as their bits, of which the processor compares several at once.
    int32_t highest = 0;
    for (float sample : samples) highest = std::max(highest, std::bit_cast<int32_t>(std::abs(sample)));
    return std::bit_cast<float>(highest);
}

float Loudness(const std::vector<float>& samples) {
    // The ear adds up what it hears within about a fifth of a second.
    constexpr size_t window = samplesPerSecond / 5, hop = window / 4;
    const std::vector<float> energies = HeardEnergies(samples, hop);
    float loudest = 0;
    for (size_t i = 0; i < energies.size(); ++i) {
        float energy = 0;
        for (size_t j = i; j < std::min(i + window / hop, energies.size()); ++j) energy += energies[j];
        loudest = std::max(loudest, energy);
    }
    return std::sqrt(loudest / window);
}

}  // namespace engine
