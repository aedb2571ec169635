#pragma once
// Plays one piece of music after the other, on two channels, so that one can fade into the next.

#include <deque>

#include "engine/core/Component.h"
#include "engine/sound/SoundSource.h"

namespace game {

enum class FadeTypes { FadeOutFadeIn, CrossFade };

// How a piece of music is played.
struct MusicOptions {
    float volume = 1;
    bool loop = true;
    FadeTypes fadeType = FadeTypes::FadeOutFadeIn;
    bool clearQueue = true;  // forgets what was to follow
};

class MusicPlayer : public engine::Component {
public:
    // Music that plays already only changes its volume.
    void Play(engine::SoundClip& music, float fadeTime, const MusicOptions& options);

    // Lets a piece follow when the one before it comes to its end, or at once when nothing plays.
    void Queue(engine::SoundClip& music, float fadeTime, const MusicOptions& options);
    void ClearQueue() { queuedMusic.clear(); }

    void SetSpeed(float speed);
    void Pause(float fadeTime);
    void Resume(float fadeTime);
    // What was to follow is forgotten, too.
    void Stop(float fadeTime);

    std::array<const engine::SoundSource*, 2> Channels() const {
        return {&musicChannel1.source, &musicChannel2.source};
    }

    void OnFrame() override;

private:
    struct Channel {
        engine::SoundSource source{"Music"};
        float startVolume = 1;  // the one it returns to after a pause
    };
    struct QueuedMusic {
        engine::SoundClip* music;
        float fadeTime;
        MusicOptions options;
    };

    engine::Task Change(Channel& previous, Channel& next, float fadeTime, FadeTypes fadeType);
    // The end of a change, which may come early.
    void EndChange();

    Channel musicChannel1, musicChannel2;
    Channel* current = &musicChannel1;
    engine::TaskHandle musicFadeRoutine;
    std::deque<QueuedMusic> queuedMusic;
};

}  // namespace game
