/*
 * Completes as soon as it is triggered, and ticks the reminder first if there is a default text.
 */
#include "game/story/moments/StoryMomentCompleteOnTrigger.h"

namespace game {

static const bool completeOnTriggerKnown = StoryMoment::Join<StoryMomentCompleteOnTrigger>();

void StoryMomentCompleteOnTrigger::TriggerMoment() {
    if (!DefaultReminderText().empty()) SetReminderTick(true);
    Complete();
}

}  // namespace game
