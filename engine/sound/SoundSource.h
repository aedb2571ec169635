#pragma once
// Plays one sound at a time.

#include <optional>
#include <string>

#include "engine/core/Action.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/SoundMixer.h"

namespace engine {

class SoundSource : public Referable {
public:
    // Plays through a group of the mixer, such as "Music".
    explicit SoundSource(std::string group);
    ~SoundSource();
    SoundSource(const SoundSource&) = delete;
    SoundSource& operator=(const SoundSource&) = delete;

    // How it sounds; may change while it plays.
    SoundVoice::Settings settings;

    // What it plays. Another clip, or none, ends what was playing.
    SoundClip* Clip() const { return clip; }
    void SetClip(SoundClip* newClip);

    // Plays the clip from its begin. One that was never heard has to be made first, and begins a moment later.
    void Play();
    // Holds the sound, and lets it go on from there. Resuming does nothing to a sound that was not paused.
    void Pause();
    void Resume();
    void Stop();
    bool IsPlaying() const { return state == State::Playing; }
    // Neither playing nor paused.
    bool IsStopped() const { return state == State::Stopped; }

    // Since the clip's begin.
    float Seconds() const { return seconds; }

    // Called once each time that a clip has played to its end; not when it was stopped.
    Action<> onEnded;

private:
    friend class SoundMixer;
    enum class State { Stopped, Playing, Paused };

    void Advance(float passed);
    // On a device; not yet, while the clip is made.
    void StartVoice();
    bool IsAwaited() const { return mixer->device && !voice; }
    SoundVoice::Settings Mixed() const;

    SoundMixer* mixer;  // none once the mixer is gone
    std::string group;
    SoundClip* clip = nullptr;
    State state = State::Stopped;
    float seconds = 0;
    std::optional<SoundVoice> voice;  // none without a device, and until it has started
};

}  // namespace engine
