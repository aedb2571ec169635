/*
 * Decides whether a shop-style window tied to special events is open, and which dates it spans.
 * The selector stands either for one event or for a whole category, and nearly each step here
 * branches on that. A category gets its dates from the manager's search, while a single event is
 * asked directly. The availability check first makes sure that a matching event exists, then tests
 * the conditions, and only then compares the date with the event according to the suffix.
 */
#include "game/events/seasons/SpecialEventAvailabilityItem.h"

#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using engine::DateTime;

namespace {

// Registers the type as a kind of AvailabilityItem during static initialization. The comma
// expression only gives the constant a value to hold.
[[maybe_unused]] const bool eventWindowsKnown =
    (engine::Subclasses<AvailabilityItem>::Add<SpecialEventAvailabilityItem>(), true);

using Search = SpecialEventManager::EventCategorySearchCategory;

// Of the events that a window names, the one that begins first or ends last.
const SpecialEvent* FirstOrLast(const SpecialEventSelector& selector, Search search) {
    if (!selector.IsEventCategory()) return selector.OneTimeSpecialEvent();
    // Only the search by category needs the manager; a one-time event has been returned above
    // without it.
    if (SpecialEventManager::InstanceIsNull()) return nullptr;
    return SpecialEventManager::Instance()->GetEventForCategory(selector.EventCategory(), search, 0);
}

}  // namespace

SpecialEventAvailabilityItem::SpecialEventAvailabilityItem(AvailabilityType type, Suffix suffix,
                                                           game::SpecialEventSelector selector)
    : eventSuffix(suffix), specialEventSelector(std::move(selector)) {
    this->type = type;
}

DateTime SpecialEventAvailabilityItem::StartDate() const {
    const SpecialEvent* event = FirstOrLast(specialEventSelector, Search::Earliest);
    // Without an event the start is the latest date there is, so no ordinary date reaches it.
    return event ? event->StartDate() : DateTime::Max();
}

DateTime SpecialEventAvailabilityItem::EndDate() const {
    const SpecialEvent* event = FirstOrLast(specialEventSelector, Search::Latest);
    return event ? event->EndDate() : DateTime();
}

// Asks only whether a known event matches the selector, by category or by the very same object;
// the dates themselves are not compared.
bool SpecialEventAvailabilityItem::ValidateStartDate() const {
    return std::ranges::any_of(SpecialEvent::All(), [&](const SpecialEvent* event) {
        return specialEventSelector.IsEventCategory() ? specialEventSelector.EventCategory() == event->EventCategory()
                                                      : specialEventSelector.OneTimeSpecialEvent() == event;
    });
}

bool SpecialEventAvailabilityItem::IsAvailableAt(const DateTime& date) const {
    if (!ValidateDates()) return false;
    if (!MeetsConditions()) {
        CVLog::Log("Conditions Not Met For an event's window");
        return false;
    }
    if (!specialEventSelector.IsEventCategory()) {
        const SpecialEvent* event = specialEventSelector.OneTimeSpecialEvent();
        return event && IsOpenAround(*event, date);
    }
    // Each event is asked by itself, so gaps between them stay closed. With events on days 1 to 5
    // and 20 to 25, StartDate gives 1 and EndDate gives 25, yet day 10 is not available.
    if (eventSuffix == Suffix::During)
        return std::ranges::any_of(specialEventSelector.GetEventsInCategory(),
                                   [&](const SpecialEvent* event) { return event->IsActiveAt(date); });
    CVLog::Log("Not Yet Implmented");
    return false;
}

bool SpecialEventAvailabilityItem::IsOpenAround(const SpecialEvent& event, const DateTime& date) const {
    // These two types are settled before the event's dates are read.
    if (type == AvailabilityType::Always) return true;
    if (type == AvailabilityType::Never) return false;
    const DateTime start = event.StartDate(), end = event.EndDate();
    switch (eventSuffix) {
        case Suffix::Before:
            // Closes with the event's start, or with its end for EndDateOnly, both inclusive. For
            // an event from day 10 to day 20, day 15 is open only with EndDateOnly.
            return date <= (type == AvailabilityType::EndDateOnly ? end : start);
        case Suffix::During:
            return AvailabilityItem::IsAvailableAt(type, start, end, date);
        case Suffix::After:
            // Opens at the very moment of the end. Past Always and Never, the type makes no
            // difference here.
            return end <= date;
    }
    return false;
}

}  // namespace game
