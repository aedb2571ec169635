/*
 * Resolves a selector to the events it stands for, and checks a named event while the selector is
 * read.
 */
#include "game/events/seasons/SpecialEventSelector.h"

#include "engine/data/ReadValue.h"
#include "game/events/seasons/SpecialEventManager.h"

namespace game {

std::vector<SpecialEvent*> SpecialEventSelector::GetEventsInCategory() const {
    // The kind goes first: with both a kind and a name, the name is ignored here.
    if (IsEventCategory()) {
        if (SpecialEventManager::InstanceIsNull()) return {};
        return SpecialEventManager::Instance()->GetEventsOfCategory(eventCategory);
    }
    SpecialEvent* event = OneTimeSpecialEvent();
    return event ? std::vector{event} : std::vector<SpecialEvent*>();
}

void ReadValue(const engine::Json& json, SpecialEventSelector& out, const engine::Place& place) {
    engine::FieldsOf<SpecialEventSelector>().Read(json, &out, place);
    if (out.IsSingleEvent() && !out.OneTimeSpecialEvent()) place.Fail(json, "there is no such event");
}

}  // namespace game
