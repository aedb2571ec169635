/*
 * Speaks its dialogue when triggered, and completes through the callback that SayDialogue hands to
 * Say. The trigger and the completion each log the frame in which they happen.
 */
#include "game/story/moments/StoryMomentDialogue.h"

#include "engine/core/Time.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

static const bool dialogueMomentKnown = StoryMoment::Join<StoryMomentDialogue>();

void StoryMomentDialogue::TriggerMoment() {
    CVLog::LogFormat("Trigger dialogue moment: ({0}){1}", engine::Time::Frame(), momentId);
    SayDialogue();
}

void StoryMomentDialogue::TriggerComplete() {
    CVLog::LogFormat("StoryMomentDialogue TriggerComplete called {0} ", engine::Time::Frame());
    StoryMoment::TriggerComplete();
}

}  // namespace game
