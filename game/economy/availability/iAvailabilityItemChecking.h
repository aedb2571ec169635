#pragma once

#include "game/economy/availability/AvailabilityItem.h"

namespace game {

// What is on offer at certain times only: things in the store, and cats.
class iAvailabilityItemChecking {
public:
    virtual ~iAvailabilityItemChecking() = default;

    virtual AvailabilityItem::List& AvailabilityItems() = 0;
    // By the back end's clock, which players can't set.
    virtual bool AvailableInStore() const = 0;
    virtual bool AvailableInStoreAt(const engine::DateTime& dateTime) const = 0;
    virtual bool AddAvailability(std::shared_ptr<AvailabilityItem> availabilityItem) = 0;
};

}  // namespace game
