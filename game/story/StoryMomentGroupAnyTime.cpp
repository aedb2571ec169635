/*
 * Picks a stand-alone moment by its trigger and its saved mark, then begins it in a task of the
 * story manager, so that preparing and beginning are a frame's end apart.
 */
#include "game/story/StoryMomentGroupAnyTime.h"

#include "game/story/StoryMomentManager.h"

namespace game {

using namespace engine;

static const bool anytimeGroupKnown = (Subclasses<StoryMomentGroupBase>::Add<StoryMomentGroupAnyTime>(), true);

void StoryMomentGroupAnyTime::TriggerMoment(AnytimeMomentTriggers trigger) {
    for (const auto& moment : storyMoments) {
        if (moment->AnytimeTrigger() != trigger || GetMomentComplete(*moment)) continue;
        StoryMomentManager::Instance()->StartTask(Begin(*moment));
        return;
    }
}

Task StoryMomentGroupAnyTime::Begin(StoryMoment& moment) {
    moment.Prepare(false);
    co_await EndOfFrame();
    // Preparing it, or the rest of the frame, may have ended the step already.
    if (moment.GoesOn()) moment.TriggerMoment();
}

}  // namespace game
