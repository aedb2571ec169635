/*
 * Joins the candy lesson to the story moments at program start.
 */
#include "game/story/features/StoryMomentCandy.h"

namespace game {

static const bool candyKnown = StoryMoment::Join<StoryMomentCandy>();

}  // namespace game
