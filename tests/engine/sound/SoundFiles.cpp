/*
 * Measures recordings in decibels and writes each clip of the library as a WAV file. Hearing::Of
 * scales the samples to floats and compares their loudness before and after a filter that takes
 * away low tones. WriteSoundFiles keeps the loudness of each clip, so that it can compare the
 * clips of a group afterwards.
 */
#include "tests/engine/sound/SoundFiles.h"

#include <cmath>
#include <cstdio>
#include <map>
#include <set>

#include "engine/sound/Acoustics.h"
#include "engine/sound/SoundLibrary.h"
#include "tests/engine/sound/SoundRecorder.h"

namespace engine {

namespace {

// What is left without low tones, each pass of the filter taking half of their loudness at its frequency.
std::vector<float> ThroughAPhone(std::vector<float> samples) {
    constexpr float lowestHertz = 450;
    constexpr int passes = 4;
    // The share of the gap to the current sample that the running low part closes with each step.
    const float follows = 1 - std::exp(-2 * 3.14159265f * lowestHertz / samplesPerSecond);
    for (int pass = 0; pass < passes; ++pass) {
        float low = 0;
        for (float& sample : samples) {
            low += (sample - low) * follows;
            // Taking away what follows slowly leaves the quick changes, the higher tones.
            sample -= low;
        }
    }
    return samples;
}

float Decibels(float loudness) {
    // The floor keeps the logarithm from zero: silence becomes -100 dB.
    return 20 * std::log10(std::max(loudness, 1e-5f));
}

}  // namespace

Hearing Hearing::Of(const std::vector<int16_t>& recording) {
    std::vector<float> samples;
    float peak = 0;
    for (const int16_t sample : recording) {
        samples.push_back(static_cast<float>(sample) / 32768);
        peak = std::max(peak, std::abs(samples.back()));
    }
    const float loudness = Decibels(Loudness(samples));
    // A difference of decibels, so 6 means that the phone plays it half as strong.
    return {loudness, Decibels(peak), loudness - Decibels(Loudness(ThroughAPhone(samples)))};
}

void WriteSoundFiles(const std::filesystem::path& folder) {
    SoundLibrary library(SOURCE_FOLDER "/content/sounds");
    std::map<const SoundClip*, float> loudness;
    std::printf("%-28s %8s %9s %8s %15s\n", "", "seconds", "loudness", "peak", "lost on a phone");
    for (auto& [name, clip] : library.Clips()) {
        WriteWav(folder / (name + ".wav"), clip.Samples(), 1);
        const Hearing heard = Hearing::Of(clip.Samples());
        std::printf("%-28s %8.1f %6.1f dB %5.1f dB %12.1f dB\n", name.c_str(), clip.Length(), heard.loudness,
                    heard.peak, heard.lostOnPhone);
        loudness[&clip] = heard.loudness;
        clip.Unload();
    }
    for (auto& [bankName, bank] : library.Banks())
        for (const SoundBank::Group& group : bank.groups) {
            std::set<float> all;
            for (const SoundBank::Entry& entry : group.clips) all.insert(loudness[entry.clip]);
            // The set is sorted, so its ends are the quietest and the loudest clip: -20 and -24 dB
            // differ by 4 and are printed.
            if (*all.rbegin() - *all.begin() > evenly)
                std::printf("%s/%s: from %.1f to %.1f dB\n", bankName.c_str(), group.name.c_str(), *all.begin(),
                            *all.rbegin());
        }
}

}  // namespace engine
