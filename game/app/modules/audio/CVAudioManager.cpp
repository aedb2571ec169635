/*
 * Plays sounds and music through static calls on one component, which Manager makes on demand. A
 * sound asked for by name gets its clip from FindClip and its variation from As; Start then
 * decides whether it may play, takes a source from FreeSource and files it under a category named
 * like the bank. Each frame the categories give stopped sources back to sourcesPool, from which
 * FreeSource takes the next. Delayed sounds wait in a task of CoroutineHelper and then go the same
 * way through Start. Music calls are passed on to the MusicPlayer on the same object.
 */
#include "game/app/modules/audio/CVAudioManager.h"

#include "engine/content/Templates.h"
#include "engine/core/PerRun.h"
#include "engine/core/Time.h"
#include "engine/data/Format.h"
#include "game/app/modules/CoroutineHelper.h"
#include "game/app/modules/audio/CVAudioExtensions.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using namespace engine;

namespace {

PerRun<Ref<CVAudioManager>> cvAudioManager;

// A switch of the player: heard at once, and kept.
void Switch(bool& flag, bool on, const char* mixerGroup, const char* key) {
    constexpr float muteVolume = -80, playingVolume = 0;  // in decibels
    SoundMixer::Current().SetDecibels(mixerGroup, on ? playingVolume : muteVolume);
    CVPlayerPrefs::SetBool(key, on);
    flag = on;
}

constexpr const char* musicKey = "CV_MusicEnabled";
constexpr const char* soundEffectsKey = "CV_SoundEffectsEnabled";

// The category is a string of its own, because the text behind the caller's view may be gone when
// the delay is over.
Task PlayLater(SoundClip* clip, std::string category, float delay, SoundOptions options) {
    co_await GameSeconds(delay);
    CVAudioManager::Play(clip, category, options);
}

Task PlayLater3D(SoundClip* clip, std::string category, float delay, Vector3 worldPos, SoundOptions options) {
    co_await GameSeconds(delay);
    CVAudioManager::Play3D(clip, worldPos, options, category);
}

TaskHandle StartLater(Task task) {
    return CoroutineHelper::Instance().StartTask(std::move(task));
}

// Multiplies the caller's volume and pitch by those of the choice: 0.5 with a choice of 0.9 gives
// 0.45. The gap between two starts is raised to at least 0.05 seconds, so the default of -1
// becomes 0.05 while a caller's 0.2 stays.
SoundOptions As(const SoundBank::Choice& choice, SoundOptions options) {
    constexpr float atOnce = 0.05f;
    options.volume *= choice.volume;
    options.pitch *= choice.pitch;
    options.minDoubleUpTime = std::max(options.minDoubleUpTime, atOnce);
    return options;
}

}  // namespace

CVAudioManager::CVAudioManager() : library(Templates::ContentFolder() + "/sounds") {}

void CVAudioManager::Init() {
    if (*cvAudioManager) return;
    // The preferences come first, since OnCreated reads the switches from them.
    CVPlayerPrefs::Init();
    SceneObject& object = SceneObject::Create("CVAudioManager");
    object.KeepAcrossScenes();
    *cvAudioManager = &object.Add<CVAudioManager>();
    CVLog::Log("CVAudioManager created", "green");
}

CVAudioManager& CVAudioManager::Manager() {
    Init();
    return **cvAudioManager;
}

void CVAudioManager::OnCreated() {
    music = &Object().Add<MusicPlayer>();
    const auto readSwitches = [this](const std::vector<std::string>&) {
        // The present value is the default, so a key that was never stored leaves the switch as it
        // is. Switch also brings the mixer in line with it.
        Switch(musicEnabled, CVPlayerPrefs::GetBool(musicKey, musicEnabled), "Music", musicKey);
        Switch(soundEffectsEnabled, CVPlayerPrefs::GetBool(soundEffectsKey, soundEffectsEnabled), "SoundEffects",
               soundEffectsKey);
    };
    readSwitches({});
    // Those of another device may take their place.
    CVPlayerPrefs::AddKeyChangeListener(this, readSwitches);
}

// --- Switches

bool CVAudioManager::MusicEnabled() {
    return Manager().musicEnabled;
}
void CVAudioManager::SetMusicEnabled(bool enabled) {
    Switch(Manager().musicEnabled, enabled, "Music", musicKey);
}
bool CVAudioManager::SoundEffectsEnabled() {
    return Manager().soundEffectsEnabled;
}
void CVAudioManager::SetSoundEffectsEnabled(bool enabled) {
    Switch(Manager().soundEffectsEnabled, enabled, "SoundEffects", soundEffectsKey);
}
bool CVAudioManager::AutoPauseResumeOnFocus() {
    return Manager().autoPauseResumeOnFocus;
}
void CVAudioManager::SetAutoPauseResumeOnFocus(bool enabled) {
    Manager().autoPauseResumeOnFocus = enabled;
}

void CVAudioManager::OnAppFocused(bool focused) {
    if (!autoPauseResumeOnFocus) return;
    CVLog::Log(focused ? "Resuming audio: the game has the focus again" : "Pausing audio: the game lost the focus",
               "magenta");
    focused ? ResumeAll() : PauseAll();
}

// --- Sounds

std::optional<SoundBank::Choice> CVAudioManager::FindClip(Name clipName, Name bankName) {
    // A missing bank is logged as an error, a missing group as a plain line. Both give an empty
    // result, on which the callers begin nothing.
    SoundBank* bank = Manager().library.FindBank(bankName);
    if (!bank) {
        CVLog::LogError(Format("AudioBank {0} does not exists", bankName));
        return {};
    }
    const std::optional<SoundBank::Choice> choice = bank->PickClip(clipName);
    if (!choice) CVLog::Log(Format("{0} does not exist in {1}", clipName, bankName));
    return choice;
}

SoundSource* CVAudioManager::Play(Name clipName, Name bankName, const SoundOptions& options) {
    const auto choice = FindClip(clipName, bankName);
    return choice ? Start(choice->clip, {}, bankName, As(*choice, options)) : nullptr;
}

// The options are used as they are, without the variation and the least gap of As. With the
// default gap of -1 the same clip may start several times at the same moment.
SoundSource* CVAudioManager::Play(Clip* clip, Name category, const SoundOptions& options) {
    return Start(clip, {}, category, options);
}

SoundSource* CVAudioManager::Play3D(Name clipName, Name bankName, const Vector3& worldPos,
                                    const SoundOptions& options) {
    const auto choice = FindClip(clipName, bankName);
    return choice ? Start(choice->clip, worldPos, bankName, As(*choice, options)) : nullptr;
}

SoundSource* CVAudioManager::Play3D(Clip* clip, const Vector3& worldPos, const SoundOptions& options, Name category) {
    return Start(clip, worldPos, category, options);
}

SoundSource* CVAudioManager::Start(Clip* clip, const Place& place, Name category, const SoundOptions& options) {
    // CanPlayClip also turns away a null clip, so the lines below can rely on having one.
    if (SoundMixer::Current().IsPaused() || !CanPlayClip(clip, options.minDoubleUpTime)) return nullptr;
    CVAudioManager& manager = Manager();
    // Noted only for a sound that goes ahead. A refused one does not push back the moment from
    // which the clip may start again.
    manager.clipLastPlayTimes[clip] = Time::Real();

    Source& source = manager.FreeSource();
    source.SetClip(clip);
    // Replaces the settings as a whole, because a source from the pool still has those of its last
    // sound.
    source.settings = {.volume = options.volume,
                       .pitch = options.pitch,
                       .loop = options.loop,
                       .inWorld = place.has_value(),
                       .position = place.value_or(Vector3(0)),
                       .maxDistance = options.maxDistance};
    source.Play(options.from);
    (*onPlayed)(*clip);

    AudioCategory* sounds = manager.FindCategory(category);
    if (!sounds)
        sounds = manager.activeCategories.emplace_back(std::make_unique<AudioCategory>(std::string(category))).get();
    // A source finds its way back to the pool only through the Update of its category, so each one
    // started here has to be added to one.
    sounds->Add(source);
    return &source;
}

TaskHandle CVAudioManager::PlayDelayed(Name clipName, Name bankName, float delay, const SoundOptions& options) {
    const auto choice = FindClip(clipName, bankName);
    if (!choice) return {};
    // As is applied here, once, because PlayLater calls the Play that takes a clip and leaves the
    // options alone. The checks in Start are made when the delay is over, so the sound may still
    // be refused then.
    return StartLater(PlayLater(choice->clip, std::string(bankName), delay, As(*choice, options)));
}

TaskHandle CVAudioManager::PlayDelayed(Clip* clip, float delay, const SoundOptions& options) {
    return StartLater(PlayLater(clip, std::string(defaultCategory), delay, options));
}

TaskHandle CVAudioManager::PlayDelayed3D(Name clipName, Name bankName, float delay, const Vector3& worldPos,
                                         const SoundOptions& options) {
    const auto choice = FindClip(clipName, bankName);
    return choice ? PlayDelayed3D(choice->clip, bankName, delay, worldPos, As(*choice, options)) : TaskHandle();
}

TaskHandle CVAudioManager::PlayDelayed3D(Clip* clip, Name category, float delay, const Vector3& worldPos,
                                         const SoundOptions& options) {
    return StartLater(PlayLater3D(clip, std::string(category), delay, worldPos, options));
}

bool CVAudioManager::CanPlayClip(const Clip* clip, float minOverlapTime) {
    if (!clip) return false;
    const auto& times = Manager().clipLastPlayTimes;
    const auto last = times.find(clip);
    return last == times.end() || Time::Real() - minOverlapTime >= last->second;
}

SoundSource& CVAudioManager::FreeSource() {
    // A new source is made only when none is free, so their number grows to the most that were in
    // use at once. allSources owns them; the pool and the categories hold plain pointers, which
    // stay valid as the vector grows because each source is allocated on its own.
    if (sourcesPool.empty()) return *allSources.emplace_back(std::make_unique<Source>("SoundEffects"));
    Source& source = *sourcesPool.back();
    sourcesPool.pop_back();
    // It may have come to its end while it was faded.
    CVAudioExtensions::StopFade(source);
    return source;
}

void CVAudioManager::OnFrame() {
    // Sources that stopped since the last frame become free here, not at the moment they end.
    for (const auto& category : activeCategories) category->Update(sourcesPool);
}

// --- Categories

AudioCategory* CVAudioManager::FindCategory(Name name) {
    // The pointer handed out stays good when more categories are added, since the list holds them
    // by unique_ptr.
    for (const auto& category : activeCategories)
        if (category->Name() == name) return category.get();
    return nullptr;
}

void CVAudioManager::PauseSounds() {
    for (const auto& category : Manager().activeCategories) category->Pause();
}
void CVAudioManager::ResumeSounds(float fadeTime) {
    for (const auto& category : Manager().activeCategories) category->Resume(fadeTime);
}
void CVAudioManager::StopSounds(float fadeTime) {
    for (const auto& category : Manager().activeCategories) category->Stop(fadeTime);
}

void CVAudioManager::PauseSounds(Name category) {
    // A category exists from its first sound on. Before that, or with an unknown name, this does
    // nothing, and the same goes for resuming and stopping.
    if (AudioCategory* found = Manager().FindCategory(category)) found->Pause();
}
void CVAudioManager::ResumeSounds(Name category, float fadeTime) {
    if (AudioCategory* found = Manager().FindCategory(category)) found->Resume(fadeTime);
}
void CVAudioManager::StopSounds(Name category, float fadeTime) {
    if (AudioCategory* found = Manager().FindCategory(category)) found->Stop(fadeTime);
}

// --- Music

void CVAudioManager::PlayMusic(Name musicName, Name bankName, float fadeTime, MusicOptions options) {
    const auto choice = FindClip(musicName, bankName);
    if (!choice) return;
    // A group can be found and still give no clip. For sounds CanPlayClip catches that; music does
    // not pass through it, so it is checked here.
    if (!choice->clip) return CVLog::LogError(Format("{0} does not exist in {1}", musicName, bankName));
    // Only the volume of the choice counts for music; MusicOptions has no pitch to apply the other
    // to.
    options.volume *= choice->volume;
    PlayMusic(choice->clip, fadeTime, options);
}

void CVAudioManager::PlayMusic(Clip* music, float fadeTime, const MusicOptions& options) {
    if (music) Manager().music->Play(*music, fadeTime, options);
}
void CVAudioManager::QueueMusic(Clip* music, float fadeTime, const MusicOptions& options) {
    if (music) Manager().music->Queue(*music, fadeTime, options);
}
void CVAudioManager::ClearMusicQueue() {
    Manager().music->ClearQueue();
}
void CVAudioManager::SetMusicSpeed(float speed) {
    Manager().music->SetSpeed(speed);
}
void CVAudioManager::PauseMusic(float fadeTime) {
    Manager().music->Pause(fadeTime);
}
void CVAudioManager::ResumeMusic(float fadeTime) {
    Manager().music->Resume(fadeTime);
}
void CVAudioManager::StopMusic(float fadeTime) {
    Manager().music->Stop(fadeTime);
}
std::array<const SoundSource*, 2> CVAudioManager::MusicChannels() {
    return Manager().music->Channels();
}

// --- Both

void CVAudioManager::PauseAll(float fadeTime) {
    PauseMusic(fadeTime);
    // Sounds pause at once, even while the music takes fadeTime to fade.
    PauseSounds();
}
void CVAudioManager::ResumeAll(float fadeTime) {
    ResumeMusic(fadeTime);
    ResumeSounds(fadeTime);
}
void CVAudioManager::StopAll(float fadeTime) {
    StopMusic(fadeTime);
    StopSounds(fadeTime);
}

// --- Memory

void CVAudioManager::UnloadBank(Name bankName) {
    if (SoundBank* bank = Manager().library.FindBank(bankName)) bank->Unload();
}

void CVAudioManager::UnloadUnusedAudio() {
    // A source in the pool may still hold the clip it played last; those without one are passed
    // over.
    for (const Source* source : Manager().sourcesPool)
        if (source->Clip()) source->Clip()->Unload();
}

}  // namespace game
