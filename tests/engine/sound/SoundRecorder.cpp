/*
 * Lets OpenAL render into memory instead of a loudspeaker, and writes samples as WAV files. While
 * a recorder lives, openLoudspeaker points to its Device, which opens a loopback device. Sound is
 * then made only when Hear asks for it, for just as long as asked.
 */
#include "tests/engine/sound/SoundRecorder.h"

#include <AL/alc.h>
#include <AL/alext.h>

#include <fstream>
#include <stdexcept>

#include "engine/sound/Loudspeaker.h"
#include "engine/sound/SoundRecipe.h"

namespace engine {

namespace {

// Extension functions are looked up by name at run time. The type has to fit the name, as nothing
// checks the cast.
template <class Function>
Function Find(const char* name) {
    return reinterpret_cast<Function>(alcGetProcAddress(nullptr, name));
}

void WriteNumber(std::ostream& file, uint32_t number, int bytes) {
    // Lowest byte first, as WAV files want it: 0x0102 in two bytes becomes 02 01.
    for (int i = 0; i < bytes; ++i) file.put(static_cast<char>(number >> (8 * i)));
}

}  // namespace

SoundRecorder::SoundRecorder() {
    openLoudspeaker = Device;
}

SoundRecorder::~SoundRecorder() {
    openLoudspeaker = nullptr;
}

std::unique_ptr<SoundDevice> SoundRecorder::Device() {
    // Pairs of a name and its value; the 0 ends the list.
    static constexpr int format[] = {ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT,
                                     ALC_FLOAT_SOFT,           ALC_FREQUENCY,   samplesPerSecond,
                                     ALC_OUTPUT_LIMITER_SOFT,  ALC_TRUE,        0};
    static const auto open = Find<LPALCLOOPBACKOPENDEVICESOFT>("alcLoopbackOpenDeviceSOFT");
    return std::make_unique<SoundDevice>(open(nullptr), format);
}

std::vector<float> SoundRecorder::Hear(double seconds) {
    static const auto render = Find<LPALCRENDERSAMPLESSOFT>("alcRenderSamplesSOFT");
    // Carries the fraction of a sample over to the next call: 10.5 samples asked for twice give 10
    // and then 11, so no time is lost.
    rest += seconds * samplesPerSecond;
    const auto count = static_cast<size_t>(rest);
    rest -= static_cast<double>(count);
    // Two values for each moment. They stay zero, as silence, if no context is current.
    std::vector<float> heard(count * 2);
    if (ALCcontext* context = alcGetCurrentContext())
        render(alcGetContextsDevice(context), heard.data(), static_cast<ALCsizei>(count));
    return heard;
}

void WriteWav(const std::filesystem::path& path, const std::vector<int16_t>& samples, int channels) {
    constexpr int bytesPerSample = 2, plainNumbers = 1, headerSize = 16;
    std::ofstream file(path, std::ios::binary);
    const auto size = static_cast<uint32_t>(samples.size() * bytesPerSample);
    file << "RIFF";
    // The size of all that follows this number: 4 for "WAVE", 24 for the format, 8 for the head of
    // the data, and the data.
    WriteNumber(file, 36 + size, 4);
    file << "WAVEfmt ";
    WriteNumber(file, headerSize, 4);
    WriteNumber(file, plainNumbers, 2);
    WriteNumber(file, static_cast<uint32_t>(channels), 2);
    WriteNumber(file, samplesPerSecond, 4);
    WriteNumber(file, static_cast<uint32_t>(samplesPerSecond * bytesPerSample * channels), 4);
    WriteNumber(file, static_cast<uint32_t>(bytesPerSample * channels), 2);
    WriteNumber(file, 8 * bytesPerSample, 2);
    file << "data";
    WriteNumber(file, size, 4);
    for (const int16_t sample : samples) WriteNumber(file, static_cast<uint16_t>(sample), bytesPerSample);
    // Also fails if the file could not be opened, so one check is enough.
    if (!file.flush()) throw std::runtime_error("Can't write " + path.string());
}

}  // namespace engine
