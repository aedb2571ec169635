#include "game/story/features/StoryMomentHalloween.h"

#include "game/cats/RuredManager.h"
#include "game/events/candy/EventCatOffers.h"

namespace game {

static const bool halloweenKnown = StoryMoment::Join<StoryMomentHalloween>();

void StoryMomentHalloween::TriggerComplete() {
    SeasonStep::TriggerComplete();
    EventCatOffers::ShowEventDeal(RuredManager::Instance()->Nosfurratu());
}

}  // namespace game
