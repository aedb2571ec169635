#include "tests/engine/sound/SoundFiles.h"

#include <cmath>
#include <cstdio>
#include <fstream>
#include <stdexcept>

#include "engine/sound/Acoustics.h"
#include "engine/sound/SoundLibrary.h"

namespace engine {

namespace {

void WriteNumber(std::ostream& file, uint32_t number, int bytes) {
    for (int i = 0; i < bytes; ++i) file.put(static_cast<char>(number >> (8 * i)));
}

void WriteWav(const std::filesystem::path& path, const std::vector<int16_t>& samples) {
    constexpr int bytesPerSample = 2, plainNumbers = 1, channels = 1, headerSize = 16;
    std::ofstream file(path, std::ios::binary);
    const auto size = static_cast<uint32_t>(samples.size() * bytesPerSample);
    file << "RIFF";
    WriteNumber(file, 36 + size, 4);
    file << "WAVEfmt ";
    WriteNumber(file, headerSize, 4);
    WriteNumber(file, plainNumbers, 2);
    WriteNumber(file, channels, 2);
    WriteNumber(file, samplesPerSecond, 4);
    WriteNumber(file, samplesPerSecond * bytesPerSample, 4);
    WriteNumber(file, bytesPerSample, 2);
    WriteNumber(file, 8 * bytesPerSample, 2);
    file << "data";
    WriteNumber(file, size, 4);
    for (const int16_t sample : samples) WriteNumber(file, static_cast<uint16_t>(sample), bytesPerSample);
    if (!file.flush()) throw std::runtime_error("Can't write " + path.string());
}

// What is left without low tones, each pass of the filter taking half of their loudness at its frequency.
std::vector<float> ThroughAPhone(std::vector<float> samples) {
    constexpr float lowestHertz = 450;
    constexpr int passes = 4;
    const float follows = 1 - std::exp(-2 * 3.14159265f * lowestHertz / samplesPerSecond);
    for (int pass = 0; pass < passes; ++pass) {
        float low = 0;
        for (float& sample : samples) {
            low += (sample - low) * follows;
            sample -= low;
        }
    }
    return samples;
}

float Decibels(float loudness) {
    return 20 * std::log10(std::max(loudness, 1e-5f));
}

}  // namespace

void WriteSoundFiles(const std::filesystem::path& folder) {
    std::filesystem::create_directories(folder);
    SoundLibrary library(SOURCE_FOLDER "/content/sounds");
    std::printf("%-28s %8s %9s %8s %15s\n", "", "seconds", "loudness", "peak", "lost on a phone");
    for (auto& [name, clip] : library.Clips()) {
        const std::vector<int16_t>& recording = clip.Samples();
        WriteWav(folder / (name + ".wav"), recording);
        std::vector<float> samples;
        float peak = 0;
        for (const int16_t sample : recording) {
            samples.push_back(static_cast<float>(sample) / 32768);
            peak = std::max(peak, std::abs(samples.back()));
        }
        const float loudness = Decibels(Loudness(samples));
        std::printf("%-28s %8.1f %6.1f dB %5.1f dB %12.1f dB\n", name.c_str(), clip.Length(), loudness, Decibels(peak),
                    loudness - Decibels(Loudness(ThroughAPhone(samples))));
        clip.Unload();
    }
}

}  // namespace engine
