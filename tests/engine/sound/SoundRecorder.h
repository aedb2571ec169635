#pragma once
// Hears what a loudspeaker would play, as fast as the machine can.

#include <filesystem>
#include <memory>
#include <vector>

#include "engine/sound/SoundDevice.h"

namespace engine {

class SoundRecorder {
public:
    // From now on, games that have a sound play for the recorder, as long as it lives.
    SoundRecorder();
    ~SoundRecorder();
    SoundRecorder(const SoundRecorder&) = delete;
    SoundRecorder& operator=(const SoundRecorder&) = delete;

    static std::unique_ptr<SoundDevice> Device();

    // What is heard in the next seconds: left, right, left ... from -1 to 1.
    std::vector<float> Hear(double seconds);

private:
    double rest = 0;  // samples that were not yet due
};

// As a WAV file, with one or two channels.
void WriteWav(const std::filesystem::path& file, const std::vector<int16_t>& samples, int channels);

}  // namespace engine
