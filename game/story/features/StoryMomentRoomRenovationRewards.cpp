/*
 * Runs Join for this step during static initialisation.
 */
#include "game/story/features/StoryMomentRoomRenovationRewards.h"

namespace game {

static const bool materialFoundKnown = StoryMoment::Join<StoryMomentRoomRenovationRewards>();

}  // namespace game
