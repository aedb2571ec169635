/*
 * Ties a reward of an event to the place on the map where cats find it; both methods act only for
 * the type Exploration.
 */
#include "game/events/seasons/SpecialEventRewardGiver.h"

#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopItem.h"
#include "game/exploration/LocationManager.h"

namespace game {

const LocationItem* SpecialEventRewardGiver::RewardGiver() const {
    const LocationManager* places = LocationManager::Instance();
    return places && type == RewardGiverType::Exploration ? places->GetLocationWithName(locationItem) : nullptr;
}

void SpecialEventRewardGiver::ConfigureReward() const {
    const ShopItem* item =
        type == RewardGiverType::Exploration && specialEventReward ? specialEventReward->ShopItemReward() : nullptr;
    // The reward hands out a const item, so the entry to change is looked up by its id.
    if (item) ShopCatalogue::Find(item->ItemId())->SetLocation(locationItem);
}

}  // namespace game
