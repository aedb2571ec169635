/*
 * Fills a place on the map with one cell for each thing that exploration can bring there during an
 * event. ConfigureWithItems adds to the cells that are present, so the old ones must be cleared
 * before the next place; OnDisabled sees to that whenever the container is hidden.
 */
#include "game/events/seasons/EventItemsContainer.h"

#include "engine/content/ComponentTypes.h"
#include "engine/content/Templates.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/exploration/map/MapFindableCell.h"

namespace game {

REGISTER_COMPONENT(EventItemsContainer)

void EventItemsContainer::ConfigureWithItems(const SpecialEvent* event, const LocationItem* location) {
    using Kind = PlayerReward::Reward;
    if (!event) return;
    bool isEmpty = true;
    for (const Kind kind : {Kind::Cat, Kind::Furniture, Kind::Hat})
        for (const SpecialEventReward* reward : event->GetRewardsOfType(kind, RewardGiverType::Exploration, location)) {
            // Hats stay a secret: cats find more than one.
            const bool found = kind != Kind::Hat && SpecialEventManager::SpecialEventRewardWasCollected(reward);
            // Cats and furniture show whether they were collected; a hat is passed on as not
            // found, even if the player has it.
            engine::Templates::Make<MapFindableCell>(findableCellPrefab, contentParent.Get())
                .Configure(SpecialEventManager::GetSpecialEventRewardSprite(reward), found);
            isEmpty = false;
        }
    // Also brings back a container that an earlier place without rewards had hidden.
    Object().SetActive(!isEmpty);
}

void EventItemsContainer::ClearItems() {
    for (engine::SceneObject* cell : contentParent->Children()) cell->Destroy();
}

}  // namespace game
