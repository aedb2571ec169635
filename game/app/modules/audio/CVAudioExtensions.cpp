/*
 * Fades volumes with one task for each source, found again by the source's address so that a new
 * fade can stop the one before it.
 */
#include "game/app/modules/audio/CVAudioExtensions.h"

#include <map>

#include "engine/core/PerRun.h"
#include "engine/core/Time.h"
#include "game/app/modules/CoroutineHelper.h"

namespace game {

using namespace engine;

namespace {

// The running fade of each source.
PerRun<std::map<const SoundSource*, TaskHandle>> fades;

Task Fade(Ref<SoundSource> source, float target, float time, AfterFadeAction action) {
    const float start = source->settings.volume;
    // A time of 0 skips the loop, and with it the division. Fading from 1 to 0 in 2 seconds, the
    // volume is 0.75 after half a second.
    for (float elapsed = 0; elapsed < time;) {
        elapsed += Time::RealDelta();
        source->settings.volume = glm::mix(start, target, std::min(elapsed / time, 1.f));
        co_await NextFrame();
        // The source may have gone during the wait, so it is checked before it is touched again.
        if (!source) co_return;
    }
    source->settings.volume = target;
    if (action == AfterFadeAction::Pause) source->Pause();
    if (action == AfterFadeAction::Stop) source->Stop();
}

}  // namespace

void CVAudioExtensions::FadeTo(SoundSource& source, float targetVolume, float time, AfterFadeAction action) {
    StopFade(source);
    (*fades)[&source] = CoroutineHelper::Instance().StartTask(Fade(&source, targetVolume, time, action));
}

void CVAudioExtensions::StopFade(SoundSource& source) {
    if (const auto running = fades->find(&source); running != fades->end()) running->second.Stop();
}

}  // namespace game
