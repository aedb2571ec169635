#pragma once
// A window of time in which something is on offer. Things hold a list of them: one open window is enough, and with
// no window at all they are always on offer. Content names the kind of window in "$type".

#include <memory>
#include <vector>

#include "engine/data/DateTime.h"
#include "game/economy/availability/ConditionalObject.h"

namespace game {

class AvailabilityItem {
public:
    using List = std::vector<std::shared_ptr<AvailabilityItem>>;

    enum class AvailabilityType { Never, Always, StartDateOnly, EndDateOnly, LimitedTimeOnly };
    BOOST_DESCRIBE_NESTED_ENUM(AvailabilityType, Never, Always, StartDateOnly, EndDateOnly, LimitedTimeOnly)

    virtual ~AvailabilityItem() = default;

    static bool CheckAvailablitiesAt(const List& windows, const engine::DateTime& date);
    // False, with a line in the log, when there is nothing to add.
    static bool AddAvailability(List& windows, std::shared_ptr<AvailabilityItem> item);
    // Whether a date lies within a window of that type. Both ends belong to it.
    static bool IsAvailableAt(AvailabilityType type, const engine::DateTime& start, const engine::DateTime& end,
                              const engine::DateTime& date);

    AvailabilityType Type() const { return type; }
    virtual engine::DateTime StartDate() const = 0;
    virtual engine::DateTime EndDate() const = 0;
    virtual bool ValidateStartDate() const = 0;
    virtual bool ValidateEndDate() const = 0;

    // Whether it has the dates that its type needs.
    bool ValidateDates() const;
    bool MeetsConditions() const;
    virtual bool IsAvailableAt(const engine::DateTime& date) const;

    // The same as ValidateDates, and the log says which date is wrong.
    bool ValidateTypeAgainstDateTimes(bool log) const;

    BOOST_DESCRIBE_CLASS(AvailabilityItem, (), (), (type, conditions), ())

protected:
    // The dates as the log shows them.
    virtual std::string StartText() const { return StartDate().Text(); }
    virtual std::string EndText() const { return EndDate().Text(); }

    AvailabilityType type = AvailabilityType::Never;
    std::vector<std::shared_ptr<ConditionalObject>> conditions;
};

// Tells in the log about a window that lacks a date which its type needs.
void ReadValue(const engine::Json& json, std::shared_ptr<AvailabilityItem>& out, const engine::Place& place);

}  // namespace game
