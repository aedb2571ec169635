/*
 * Gives the owner of a list of windows its answers, for the server's present time or a chosen
 * date, by passing the list to the shared rules of AvailabilityItem.
 */
#include "game/economy/availability/iAvailabilityItemChecking.h"

#include "game/app/util/Date.h"

namespace game {

bool iAvailabilityItemChecking::AvailableInStore() const {
    return AvailableInStoreAt(Utils::Date::GetServerTime());
}

bool iAvailabilityItemChecking::AvailableInStoreAt(const engine::DateTime& dateTime) const {
    return AvailabilityItem::CheckAvailablitiesAt(availabilityItems, dateTime);
}

// A null window is refused and leaves the list unchanged.
bool iAvailabilityItemChecking::AddAvailability(std::shared_ptr<AvailabilityItem> availabilityItem) {
    return AvailabilityItem::AddAvailability(availabilityItems, std::move(availabilityItem));
}

}  // namespace game
