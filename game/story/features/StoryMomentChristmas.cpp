#include "game/story/features/StoryMomentChristmas.h"

#include "game/cats/RuredManager.h"
#include "game/events/candy/EventCatOffers.h"

namespace game {

static const bool christmasKnown = StoryMoment::Join<StoryMomentChristmas>();

void StoryMomentChristmas::TriggerComplete() {
    GiveCandy();
    SeasonStep::TriggerComplete();
    EventCatOffers::ShowEventDeal(RuredManager::Instance()->SantaPaws());
}

}  // namespace game
