#pragma once

#include "game/economy/availability/AvailabilityItem.h"

namespace game {

// What is on offer at certain times only: things in the store, and cats.
class iAvailabilityItemChecking {
public:
    virtual ~iAvailabilityItemChecking() = default;

    AvailabilityItem::List& AvailabilityItems() { return availabilityItems; }
    // By the back end's clock, which players can't set.
    bool AvailableInStore() const;
    bool AvailableInStoreAt(const engine::DateTime& dateTime) const;
    bool AddAvailability(std::shared_ptr<AvailabilityItem> availabilityItem);

    BOOST_DESCRIBE_CLASS(iAvailabilityItemChecking, (), (), (), (availabilityItems))

private:
    AvailabilityItem::List availabilityItems;
};

}  // namespace game
