#include "engine/sound/SoundDevice.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <fcntl.h>
#include <unistd.h>

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/sound/Loudspeaker.h"
#include "engine/sound/SoundRecipe.h"

namespace engine {
namespace {

// OpenAL's world is right-handed: there z comes towards who looks along it.
Vector3 Mirrored(Vector3 place) {
    return {place.x, place.y, -place.z};
}

// Opens the default device. Where there is none, the system's sound libraries fill the error stream with complaints
// that help nobody; it is closed to them meanwhile.
ALCdevice* OpenQuietly() {
    int errors = dup(STDERR_FILENO), nowhere = open("/dev/null", O_WRONLY | O_CLOEXEC);
    dup2(nowhere, STDERR_FILENO);
    ALCdevice* device = alcOpenDevice(nullptr);
    dup2(errors, STDERR_FILENO);
    close(errors);
    close(nowhere);
    return device;
}

// However much is heard at once, it is turned down before it would be distorted.
constexpr int neverTooLoud[] = {ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE, 0};

}  // namespace

std::function<std::unique_ptr<SoundDevice>()> openLoudspeaker;

std::unique_ptr<SoundDevice> SoundDevice::Open() {
    if (openLoudspeaker) return openLoudspeaker();
    if (ALCdevice* device = OpenQuietly()) {
        auto opened = std::make_unique<SoundDevice>(device);
        if (opened->context) return opened;
    }
    Log::Info("This machine has no sound device: the game plays in silence");
    return nullptr;
}

SoundDevice::SoundDevice(ALCdevice* device, const int* attributes)
    : device(device), context(alcCreateContext(device, attributes ? attributes : neverTooLoud)) {
    alcMakeContextCurrent(context);
    if (!context) return;
    // Sounds are made soft, so that many can meet. One is to be as loud as what other apps play.
    constexpr float loudEnough = 1.8f;
    alListenerf(AL_GAIN, loudEnough);
    alDistanceModel(AL_NONE);  // a source knows how far away it is
}

SoundDevice::~SoundDevice() {
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(context);
    alcCloseDevice(device);
}

void SoundDevice::Place(const SoundListener& listener) {
    Vector3 position = Mirrored(listener.position);
    Vector3 directions[] = {Mirrored(listener.forward), Mirrored(listener.up)};
    alListenerfv(AL_POSITION, &position.x);
    alListenerfv(AL_ORIENTATION, &directions[0].x);
}

void SoundDevice::Pause() {
    static const auto pause = reinterpret_cast<LPALCDEVICEPAUSESOFT>(alcGetProcAddress(device, "alcDevicePauseSOFT"));
    if (pause) pause(device);
}

void SoundDevice::Resume() {
    static const auto resume =
        reinterpret_cast<LPALCDEVICERESUMESOFT>(alcGetProcAddress(device, "alcDeviceResumeSOFT"));
    if (resume) resume(device);
}

SoundVoice::SoundVoice(const std::vector<int16_t>& samples, float seconds, const Settings& settings) {
    alGetError();
    alGenSources(1, &source);
    if (alGetError() != AL_NO_ERROR) {
        source = 0;
        return;
    }
    alGenBuffers(1, &buffer);
    alBufferData(buffer, AL_FORMAT_MONO16, samples.data(), static_cast<ALsizei>(samples.size() * sizeof(int16_t)),
                 samplesPerSecond);
    alSourcei(source, AL_BUFFER, static_cast<ALint>(buffer));
    alSourcef(source, AL_SEC_OFFSET, seconds);
    Change(settings);
    alSourcePlay(source);
}

SoundVoice::~SoundVoice() {
    if (!source) return;
    alDeleteSources(1, &source);
    alDeleteBuffers(1, &buffer);
}

SoundVoice::SoundVoice(SoundVoice&& other) noexcept
    : source(std::exchange(other.source, 0)), buffer(std::exchange(other.buffer, 0)) {}

SoundVoice& SoundVoice::operator=(SoundVoice&& other) noexcept {
    std::swap(source, other.source);
    std::swap(buffer, other.buffer);
    return *this;
}

void SoundVoice::Change(const Settings& settings) {
    if (!source) return;
    Vector3 position = settings.inWorld ? Mirrored(settings.position) : Vector3(0);
    alSourcef(source, AL_GAIN, settings.volume);
    alSourcef(source, AL_PITCH, settings.pitch);
    alSourcei(source, AL_LOOPING, settings.loop);
    alSourcei(source, AL_SOURCE_RELATIVE, !settings.inWorld);
    alSourcefv(source, AL_POSITION, &position.x);
}

void SoundVoice::Pause() {
    if (source) alSourcePause(source);
}

void SoundVoice::Resume() {
    if (source) alSourcePlay(source);
}

bool SoundVoice::HasEnded() const {
    ALint state = AL_STOPPED;
    if (source) alGetSourcei(source, AL_SOURCE_STATE, &state);
    return state == AL_STOPPED;
}

}  // namespace engine
