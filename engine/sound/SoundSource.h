#pragma once
// Plays one sound at a time.

#include <functional>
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

    // Plays the clip from its begin, or from so many seconds after it. One that was never heard has to be made first,
    // and is heard a moment later.
    void Play(float from = 0);
    // Holds the sound, and lets it go on from there. Resuming does nothing to a sound that was not paused.
    void Pause();
    void Resume();
    void Stop();
    bool IsPlaying() const { return state == State::Playing; }
    // Neither playing nor paused.
    bool IsStopped() const { return state == State::Stopped; }

    // Since the clip's begin.
    float Seconds() const { return seconds; }
    // How often it has begun to play: tells one sound from the next.
    int Plays() const { return plays; }
    // How loud it is heard, beside a sound of volume 1 that is near by.
    float Loudness() const;

    // Called once each time that a clip has played to its end; not when it was stopped.
    Action<> onEnded;

    // What the player hears of a sound: a short one may begin and end, others are stopped or held in the middle.
    enum class Turn { Begins, Ends, Stops };
    // Hears of each, also without a device. For whoever writes down what is heard.
    static inline std::function<void(const SoundSource&, Turn)> onTurn;

private:
    friend class SoundMixer;
    enum class State { Stopped, Playing, Paused };

    void Advance(float passed);
    // On a device; not yet, while the clip is made.
    void StartVoice();
    bool IsAwaited() const { return mixer->device && !voice; }
    SoundVoice::Settings Mixed() const;
    void Tell(Turn turn);

    SoundMixer* mixer;  // none once the mixer is gone
    std::string group;
    SoundClip* clip = nullptr;
    State state = State::Stopped;
    float seconds = 0;
    int plays = 0;
    bool isHeard = false;
    std::optional<SoundVoice> voice;  // none without a device, and until it has started
};

}  // namespace engine
