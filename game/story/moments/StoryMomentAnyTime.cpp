/*
 * Makes StoryMomentAnyTime known to StoryMoment when static variables are initialised.
 */
#include "game/story/moments/StoryMomentAnyTime.h"

namespace game {

static const bool anytimeMomentKnown = StoryMoment::Join<StoryMomentAnyTime>();

}  // namespace game
