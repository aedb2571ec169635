/*
 * Joins the Christmas step to the story moments, and gives candy before the season step completes.
 */
#include "game/story/features/StoryMomentChristmas.h"

namespace game {

static const bool christmasKnown = StoryMoment::Join<StoryMomentChristmas>();

void StoryMomentChristmas::TriggerComplete() {
    GiveCandy();
    SeasonStep::TriggerComplete();
}

}  // namespace game
