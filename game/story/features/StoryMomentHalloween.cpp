/*
 * Joins the Halloween step to the story moments at program start.
 */
#include "game/story/features/StoryMomentHalloween.h"

namespace game {

static const bool halloweenKnown = StoryMoment::Join<StoryMomentHalloween>();

}  // namespace game
