/*
 * Decides whether something is on offer at a given date. A window counts as open when it has the
 * dates its type needs, its conditions are met and the date lies inside it. Subclasses supply the
 * dates and say whether they are present, and the rules here combine them. Reading from content
 * logs a window with missing dates but keeps it, and such a window then stays shut.
 */
#include "game/economy/availability/AvailabilityItem.h"

#include <algorithm>

#include "engine/data/ReadValue.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using engine::DateTime;

// Windows are used without a null check, which is why AddAvailability refuses null. A list holding
// only a Never window is closed, unlike an empty list.
bool AvailabilityItem::CheckAvailablitiesAt(const List& windows, const DateTime& date) {
    return windows.empty() ||
           std::any_of(windows.begin(), windows.end(), [&](const auto& window) { return window->IsAvailableAt(date); });
}

bool AvailabilityItem::AddAvailability(List& windows, std::shared_ptr<AvailabilityItem> item) {
    if (!item) {
        CVLog::Log("Unable to Add Availability");
        return false;
    }
    windows.push_back(std::move(item));
    return true;
}

// Only the dates that the type uses are compared. For a limited window from 12/01 to 12/25, both
// at 00:00:00, the last open moment is 12/25 00:00:00 and one second later it is closed.
bool AvailabilityItem::IsAvailableAt(AvailabilityType type, const DateTime& start, const DateTime& end,
                                     const DateTime& date) {
    switch (type) {
        case AvailabilityType::Never:
            return false;
        case AvailabilityType::Always:
            return true;
        case AvailabilityType::StartDateOnly:
            return start <= date;
        case AvailabilityType::EndDateOnly:
            return date <= end;
        case AvailabilityType::LimitedTimeOnly:
            return start <= date && date <= end;
    }
    // A value outside the enum ends up here and counts as closed.
    return false;
}

bool AvailabilityItem::ValidateDates() const {
    switch (type) {
        case AvailabilityType::Never:
            return false;
        case AvailabilityType::Always:
            return true;
        case AvailabilityType::StartDateOnly:
            return ValidateStartDate();
        case AvailabilityType::EndDateOnly:
            return ValidateEndDate();
        case AvailabilityType::LimitedTimeOnly:
            return ValidateStartDate() && ValidateEndDate();
    }
    CVLog::Log("Unable to Validate Dates: Unknown Availability Type");
    return false;
}

// A null condition counts as met, and so does an empty list.
bool AvailabilityItem::MeetsConditions() const {
    return std::all_of(conditions.begin(), conditions.end(),
                       [](const auto& condition) { return !condition || condition->MeetsCondition(); });
}

// The dates are validated first, so a window that lacks a needed one is shut before its
// placeholder dates are compared.
bool AvailabilityItem::IsAvailableAt(const DateTime& date) const {
    return ValidateDates() && MeetsConditions() && IsAvailableAt(type, StartDate(), EndDate(), date);
}

bool AvailabilityItem::ValidateTypeAgainstDateTimes(bool log) const {
    const bool valid = ValidateDates();
    // Never fails validation by definition and needs no dates, so it isn't worth a line in the
    // log.
    if (valid || !log || type == AvailabilityType::Never) return valid;
    std::string problem;
    // Always and Never have returned by now, so excluding the type that has only an end leaves
    // those that need a start.
    if (type != AvailabilityType::EndDateOnly && !ValidateStartDate())
        problem = engine::Format("'{0}' is not a valid startDate.", StartText());
    // The second format begins with a space to separate it from a message about the start, as when
    // both dates are missing.
    if (type != AvailabilityType::StartDateOnly && !ValidateEndDate())
        problem += engine::Format(problem.empty() ? "'{0}' is not a valid endDate." : " '{0}' is not a valid endDate.",
                                  EndText());
    CVLog::Log(engine::Format("{0} for availability type: {1}", problem, type));
    return false;
}

void ReadValue(const engine::Json& json, std::shared_ptr<AvailabilityItem>& out, const engine::Place& place) {
    out = engine::Subclasses<AvailabilityItem>::Read(json, place);
    // The next line uses the window, so it relies on this call not returning.
    if (!out) place.FailExpected("a window of time", json);
    out->ValidateTypeAgainstDateTimes(true);
}

}  // namespace game
