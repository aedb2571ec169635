#pragma once
// Brings all sound sources together: their groups' volumes, the player's ears, and the clock. There is one mixer
// at a time.

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/sound/SoundDevice.h"

namespace engine {

class SoundSource;

class SoundMixer {
public:
    // Without a device all is silent, but sounds still take their time and end.
    explicit SoundMixer(std::unique_ptr<SoundDevice> device = nullptr);
    ~SoundMixer();
    SoundMixer(const SoundMixer&) = delete;
    SoundMixer& operator=(const SoundMixer&) = delete;
    static SoundMixer& Current();

    // Lets time pass: sounds move on and end, and changed volumes are heard.
    void Advance(float seconds);

    // A group's volume in decibels: 0 is as recorded, -80 and below is silence. Groups exist by being named.
    void SetDecibels(std::string_view group, float decibels);
    float Decibels(std::string_view group) const;

    // Holds all sounds, also those that start meanwhile, until it is resumed.
    void Pause();
    void Resume();
    bool IsPaused() const { return paused; }

    SoundListener listener;

private:
    friend class SoundSource;

    float Volume(const std::string& group) const;

    std::unique_ptr<SoundDevice> device;
    std::map<std::string, float, std::less<>> decibels;
    std::vector<SoundSource*> sources;  // none where one was destroyed since time last passed
    std::vector<SoundVoice> lastTones;  // of sounds whose time is over, while the device still plays their end
    bool paused = false;
};

}  // namespace engine
