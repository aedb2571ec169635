/*
 * Makes windows with fixed dates available to content under their type name, and parses their
 * texts each time a date is asked for.
 */
#include "game/economy/availability/StandardAvailabilityItem.h"

#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"

namespace game {

using engine::DateTime;

namespace {
// The constant exists for its initializer, which registers the type at program start.
[[maybe_unused]] const bool standardAvailabilityKnown =
    (engine::Subclasses<AvailabilityItem>::Add<StandardAvailabilityItem>(), true);
}

StandardAvailabilityItem::StandardAvailabilityItem(AvailabilityType type, std::string startDate, std::string endDate)
    : startDate(std::move(startDate)), endDate(std::move(endDate)) {
    this->type = type;
}

// Validation only rejects empty text, so an unreadable date gets this far and needs a fallback.
DateTime StandardAvailabilityItem::StartDate() const {
    return DateTime::Parse(startDate).value_or(DateTime::Max());
}

DateTime StandardAvailabilityItem::EndDate() const {
    return DateTime::Parse(endDate).value_or(DateTime());
}

}  // namespace game
