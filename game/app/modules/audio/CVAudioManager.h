#pragma once
// All that the player hears:
//
//   CVAudioManager::Play("Meow", "Sounds");
//   CVAudioManager::PlayMusic("Background", "Music", 1);
//
// Sounds are asked for by their bank and their group, of which any clip is played. The sounds of one bank form a
// category; they can be paused, resumed and stopped together.

#include <map>
#include <memory>

#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "engine/sound/SoundLibrary.h"
#include "game/app/modules/audio/AudioCategory.h"
#include "game/app/modules/audio/MusicPlayer.h"

namespace game {

// How a sound is played.
struct SoundOptions {
    bool loop = false;
    float volume = 1;
    float pitch = 1;             // 2 is an octave higher, and takes half the time
    float minDoubleUpTime = -1;  // the same clip does not start again within so many seconds
    float maxDistance = 500;     // from which a sound in the world can't be heard
    float from = 0;              // leaves out so many seconds of its begin
};

class CVAudioManager : public engine::Component {
    using Clip = engine::SoundClip;
    using Source = engine::SoundSource;
    using Name = std::string_view;

public:
    static constexpr Name defaultCategory = "default";

    // Makes the manager, unless it is there. The game does so before the first scene.
    static void Init();

    // --- The player's switches

    static bool MusicEnabled();
    static void SetMusicEnabled(bool enabled);
    static bool SoundEffectsEnabled();
    static void SetSoundEffectsEnabled(bool enabled);
    // The engine is silent while the player looks at another app. This says whether each sound is paused as well; at
    // first none is.
    static bool AutoPauseResumeOnFocus();
    static void SetAutoPauseResumeOnFocus(bool enabled);

    // --- Sounds. None comes back when nothing plays. When a sound is over its source plays others: who wants to end
    // one early keeps an OwnSound.
    //
    // While the player is away nothing begins. He would hear all of it at once when he is back.
    //
    // What is asked for by its name differs a little from play to play. Two that come at once are one: nobody hears the
    // same clip twice within a twentieth of a second.

    static Source* Play(Name clipName, Name bankName, const SoundOptions& options = {});
    static Source* Play(Clip* clip, Name category = defaultCategory, const SoundOptions& options = {});
    // At a place in the world.
    static Source* Play3D(Name clipName, Name bankName, const engine::Vector3& worldPos,
                          const SoundOptions& options = {});
    static Source* Play3D(Clip* clip, const engine::Vector3& worldPos, const SoundOptions& options = {},
                          Name category = defaultCategory);
    // After so many seconds of game time. The clip is chosen now.
    static engine::TaskHandle PlayDelayed(Name clipName, Name bankName, float delay, const SoundOptions& options = {});
    static engine::TaskHandle PlayDelayed(Clip* clip, float delay, const SoundOptions& options = {});
    static engine::TaskHandle PlayDelayed3D(Name clipName, Name bankName, float delay, const engine::Vector3& worldPos,
                                            const SoundOptions& options = {});
    static engine::TaskHandle PlayDelayed3D(Clip* clip, Name category, float delay, const engine::Vector3& worldPos,
                                            const SoundOptions& options = {});

    // Whether the clip did not start within the last seconds.
    static bool CanPlayClip(const Clip* clip, float minOverlapTime);

    // Of all categories, or of one. Fades take real time.
    static void PauseSounds();
    static void ResumeSounds(float fadeTime = 0);
    static void StopSounds(float fadeTime = 0);
    static void PauseSounds(Name category);
    static void ResumeSounds(Name category, float fadeTime = 0);
    static void StopSounds(Name category, float fadeTime = 0);

    // --- Music. The old piece fades out and the new one in.

    static void PlayMusic(Name musicName, Name bankName, float fadeTime, MusicOptions options = {});
    static void PlayMusic(Clip* music, float fadeTime, const MusicOptions& options = {});
    // Follows when the piece before it ends.
    static void QueueMusic(Clip* music, float fadeTime, const MusicOptions& options = {});
    static void ClearMusicQueue();
    static void SetMusicSpeed(float speed);
    static void PauseMusic(float fadeTime = 0);
    static void ResumeMusic(float fadeTime = 0);
    static void StopMusic(float fadeTime = 0);
    // The two channels, to look at.
    static std::array<const Source*, 2> MusicChannels();

    // --- Both

    static void PauseAll(float fadeTime = 0);
    static void ResumeAll(float fadeTime = 0);
    static void StopAll(float fadeTime = 0);

    // --- Memory. What was unloaded is made again when it is needed.

    static void UnloadBank(Name bankName);
    static void UnloadUnusedAudio();

    // Each sound that begins, but no music.
    static inline engine::PerRun<engine::Event<const Clip&>> onPlayed;

    CVAudioManager();
    void OnCreated() override;
    void OnFrame() override;
    void OnAppFocused(bool focused) override;

private:
    // Where a sound comes from; none for one that is heard the same from everywhere.
    using Place = std::optional<engine::Vector3>;

    static CVAudioManager& Manager();
    // Any clip of a group; none, with a line in the log, when there is none.
    static std::optional<engine::SoundBank::Choice> FindClip(Name clipName, Name bankName);
    static Source* Start(Clip* clip, const Place& place, Name category, const SoundOptions& options);
    Source& FreeSource();
    AudioCategory* FindCategory(Name name);

    engine::SoundLibrary library;
    engine::Ref<MusicPlayer> music;
    std::vector<std::unique_ptr<Source>> allSources;
    std::vector<Source*> sourcesPool;  // those that are free
    std::vector<std::unique_ptr<AudioCategory>> activeCategories;
    std::map<const Clip*, double> clipLastPlayTimes;  // in seconds of real time
    bool musicEnabled = true, soundEffectsEnabled = true;
    bool autoPauseResumeOnFocus = false;
};

}  // namespace game
