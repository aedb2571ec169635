#pragma once
// The loudspeaker, reached through OpenAL.

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/math/Vector.h"

struct ALCcontext_struct;
struct ALCdevice_struct;

namespace engine {

// Where the player listens from. Only sounds that have a place in the world depend on it.
struct SoundListener {
    Vector3 position{0};
    Vector3 forward{0, 0, 1};
    Vector3 up{0, 1, 0};
};

class SoundDevice {
public:
    // The device of this machine. None when there is none, which the log then says.
    static std::unique_ptr<SoundDevice> Open();

    // Takes over an OpenAL device that was opened; the attributes are those of alcCreateContext.
    explicit SoundDevice(ALCdevice_struct* device, const int* attributes = nullptr);
    ~SoundDevice();
    SoundDevice(const SoundDevice&) = delete;
    SoundDevice& operator=(const SoundDevice&) = delete;

    void Place(const SoundListener& listener);

    // Holds every sound where it is.
    void Pause();
    void Resume();

private:
    ALCdevice_struct* device;
    ALCcontext_struct* context;
};

// One sound on the device. It holds its own copy of the samples.
class SoundVoice {
public:
    struct Settings {
        float volume = 1;
        float pitch = 1;
        bool loop = false;
        bool inWorld = false;  // else it is heard the same from everywhere
        Vector3 position{0};
        float maxDistance = 500;  // from here on it is silent
    };

    // Starts to sound, so many seconds after the begin. Stays silent when the device has no voice left.
    SoundVoice(const std::vector<int16_t>& samples, float seconds, const Settings& settings);
    ~SoundVoice();
    SoundVoice(SoundVoice&& other) noexcept;
    SoundVoice& operator=(SoundVoice&& other) noexcept;

    void Change(const Settings& settings);
    void Pause();
    void Resume();
    bool HasEnded() const;

private:
    unsigned source = 0, buffer = 0;
};

}  // namespace engine
