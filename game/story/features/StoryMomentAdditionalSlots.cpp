/*
 * Joins the step to StoryMoment during static initialisation, before anything asks.
 */
#include "game/story/features/StoryMomentAdditionalSlots.h"

namespace game {

static const bool morePlacesKnown = StoryMoment::Join<StoryMomentAdditionalSlots>();

}  // namespace game
