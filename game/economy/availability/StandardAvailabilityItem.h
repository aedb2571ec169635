#pragma once

#include "game/economy/availability/AvailabilityItem.h"

namespace game {

// A window between fixed dates, written as "12/01/2025 00:00:00".
class StandardAvailabilityItem : public AvailabilityItem {
public:
    static constexpr std::string_view typeName = "StandardAvailabilityItem";

    StandardAvailabilityItem() = default;
    StandardAvailabilityItem(AvailabilityType type, std::string startDate, std::string endDate);

    // A text that is no date never lets the window open.
    engine::DateTime StartDate() const override;
    engine::DateTime EndDate() const override;
    bool ValidateStartDate() const override { return !startDate.empty(); }
    bool ValidateEndDate() const override { return !endDate.empty(); }

    BOOST_DESCRIBE_CLASS(StandardAvailabilityItem, (AvailabilityItem), (), (), (startDate, endDate))

protected:
    std::string StartText() const override { return startDate; }
    std::string EndText() const override { return endDate; }

private:
    std::string startDate, endDate;
};

}  // namespace game
