/*
 * Plays music on two channels that take turns. Play puts the new piece on the channel that is not
 * current, makes it the current one and starts Change, the task that fades between the two.
 * EndChange brings both channels to their final state, either when Change is through or early,
 * when Pause or Stop comes in between. OnFrame watches the time left and starts the next piece of
 * the queue.
 */
#include "game/app/modules/audio/MusicPlayer.h"

#include "game/app/modules/audio/CVAudioExtensions.h"

namespace game {

using namespace engine;

void MusicPlayer::Play(SoundClip& music, float fadeTime, const MusicOptions& options) {
    if (current->source.Clip() == &music && current->source.IsPlaying()) {
        current->startVolume = options.volume;
        return CVAudioExtensions::FadeTo(current->source, options.volume, fadeTime);
    }
    // A change still under way would go on fading the channels in their old roles, and its
    // EndChange would cut into the new one.
    musicFadeRoutine.Stop();
    Channel& previous = *current;
    current = &previous == &musicChannel1 ? &musicChannel2 : &musicChannel1;
    current->startVolume = options.volume;

    // A fade of what played here before would silence the new music.
    SoundSource& source = current->source;
    CVAudioExtensions::StopFade(source);
    source.SetClip(&music);
    source.settings = {.volume = 0, .loop = options.loop};
    source.Play();
    if (current == &musicChannel1) CVAudioExtensions::FadeTo(source, options.volume, fadeTime);

    musicFadeRoutine = StartTask(Change(previous, *current, fadeTime, options.fadeType));
    if (options.clearQueue) ClearQueue();
}

Task MusicPlayer::Change(Channel& previous, Channel& next, float fadeTime, FadeTypes fadeType) {
    if (fadeType == FadeTypes::CrossFade) {
        CVAudioExtensions::FadeTo(previous.source, 0, fadeTime, AfterFadeAction::Stop);
    } else {
        // A fadeTime of 2 gives the old piece 1 second to fade out; the fade below starts after
        // that and takes 1 second more.
        fadeTime /= 2;
        CVAudioExtensions::FadeTo(previous.source, 0, fadeTime, AfterFadeAction::Stop);
        co_await RealSeconds(fadeTime);
    }
    CVAudioExtensions::FadeTo(next.source, next.startVolume, fadeTime);
    co_await RealSeconds(fadeTime);
    EndChange();
}

void MusicPlayer::EndChange() {
    musicFadeRoutine.Stop();
    SoundSource& previous = current == &musicChannel1 ? musicChannel2.source : musicChannel1.source;
    CVAudioExtensions::StopFade(previous);
    previous.settings.volume = 0;
    // Resume turns to both channels, so the old piece is taken off its channel.
    previous.SetClip(nullptr);
    CVAudioExtensions::StopFade(current->source);
    current->source.settings.volume = current->startVolume;
}

void MusicPlayer::Queue(SoundClip& music, float fadeTime, const MusicOptions& options) {
    queuedMusic.push_back({&music, fadeTime, options});
    queuedMusic.back().options.clearQueue = false;  // those behind it shall follow, too
}

void MusicPlayer::OnFrame() {
    if (queuedMusic.empty()) return;
    const SoundSource& playing = current->source;
    const float fadeTime = queuedMusic.front().fadeTime / 2;
    // The check for a stopped source comes first, because the channel may have no clip to ask for
    // its length. With a fadeTime of 4, a piece of 60 seconds gives way at second 58.
    if (!playing.IsStopped() && playing.Clip()->Length() - playing.Seconds() > fadeTime) return;
    // A copy, since pop_front destroys the entry.
    const QueuedMusic next = queuedMusic.front();
    queuedMusic.pop_front();
    Play(*next.music, next.fadeTime, next.options);
}

void MusicPlayer::SetSpeed(float speed) {
    musicChannel1.source.settings.pitch = musicChannel2.source.settings.pitch = speed;
}

void MusicPlayer::Pause(float fadeTime) {
    // Otherwise the task would later raise the volume again during the pause.
    if (musicFadeRoutine.Running()) EndChange();
    for (Channel* channel : {&musicChannel1, &musicChannel2})
        CVAudioExtensions::FadeTo(channel->source, 0, fadeTime, AfterFadeAction::Pause);
}

void MusicPlayer::Resume(float fadeTime) {
    for (Channel* channel : {&musicChannel1, &musicChannel2}) {
        channel->source.Resume();
        CVAudioExtensions::FadeTo(channel->source, channel->startVolume, fadeTime);
    }
}

void MusicPlayer::Stop(float fadeTime) {
    ClearQueue();
    if (musicFadeRoutine.Running()) EndChange();
    for (Channel* channel : {&musicChannel1, &musicChannel2})
        CVAudioExtensions::FadeTo(channel->source, 0, fadeTime, AfterFadeAction::Stop);
}

}  // namespace game
