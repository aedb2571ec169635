#pragma once
// Says for which events something is meant: for a single one, or for all of a kind.
//
//     const ThemeUIGroup* group = SpecialEventSelector::FindMatch(groups, event);

#include "game/events/seasons/SpecialEvent.h"

namespace game {

class SpecialEventSelector {
public:
    SpecialEventSelector() = default;
    explicit SpecialEventSelector(game::EventCategory category, std::string event = {})
        : eventCategory(category), oneTimeSpecialEvent(std::move(event)) {}

    bool IsEventCategory() const { return eventCategory != game::EventCategory::None; }
    game::EventCategory EventCategory() const { return eventCategory; }
    bool IsSingleEvent() const { return !oneTimeSpecialEvent.empty(); }
    SpecialEvent* OneTimeSpecialEvent() const { return SpecialEvent::Find(oneTimeSpecialEvent); }
    std::vector<SpecialEvent*> GetEventsInCategory() const;

    // Among things that each have a SpecialEventSelector(), the first that is meant for this very event, or else for
    // its kind. None when nothing is, and for no event.
    template <class T>
    static const T* FindMatch(const std::vector<T>& things, const SpecialEvent* event) {
        if (!event) return nullptr;
        for (const T& thing : things)
            if (thing.SpecialEventSelector().oneTimeSpecialEvent == event->Name()) return &thing;
        for (const T& thing : things)
            if (thing.SpecialEventSelector().IsEventCategory() &&
                thing.SpecialEventSelector().eventCategory == event->EventCategory())
                return &thing;
        return nullptr;
    }

    BOOST_DESCRIBE_CLASS(SpecialEventSelector, (), (), (), (eventCategory, oneTimeSpecialEvent))

private:
    game::EventCategory eventCategory = game::EventCategory::None;
    std::string oneTimeSpecialEvent;  // its name
};

// Fails for an event that there isn't.
void ReadValue(const engine::Json& json, SpecialEventSelector& out, const engine::Place& place);

}  // namespace game
