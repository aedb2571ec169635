#pragma once

#include "game/economy/availability/AvailabilityItem.h"
#include "game/events/seasons/SpecialEventSelector.h"

namespace game {

// A window that opens or closes with an event, wherever the back end moves it.
class SpecialEventAvailabilityItem : public AvailabilityItem {
public:
    static constexpr std::string_view typeName = "SpecialEventAvailabilityItem";

    enum class Suffix { Before, During, After };
    BOOST_DESCRIBE_NESTED_ENUM(Suffix, Before, During, After)

    SpecialEventAvailabilityItem() = default;
    SpecialEventAvailabilityItem(AvailabilityType type, Suffix suffix, SpecialEventSelector selector);

    // Of the earliest and the latest event that it names.
    engine::DateTime StartDate() const override;
    engine::DateTime EndDate() const override;
    // Goods are read with their windows, before there is a manager of events.
    bool ValidateStartDate() const override;
    bool ValidateEndDate() const override { return ValidateStartDate(); }
    // For a kind of events it is open while any of them is on. "Before" and "After" need a single one.
    bool IsAvailableAt(const engine::DateTime& date) const override;

    BOOST_DESCRIBE_CLASS(SpecialEventAvailabilityItem, (AvailabilityItem), (), (), (eventSuffix, specialEventSelector))

private:
    bool IsOpenAround(const SpecialEvent& event, const engine::DateTime& date) const;

    Suffix eventSuffix = Suffix::During;
    game::SpecialEventSelector specialEventSelector;
};

}  // namespace game
