/*
 * Switches groups of objects so that only the match for an event is shown.
 */
#include "game/events/seasons/ThemeUIGroup.h"

namespace game {

void ThemeUIGroup::Show(bool show) const {
    for (const auto& object : eventUI)
        if (object) object->SetActive(show);
}

void ThemeUIGroup::UpdateThemeUI(const List& groups, const SpecialEvent* event) {
    // Points into the list itself, which lets the loop recognise it by its address.
    const ThemeUIGroup* match = game::SpecialEventSelector::FindMatch(groups, event);
    // The match last: groups may share objects.
    for (const ThemeUIGroup& group : groups)
        if (&group != match) group.Show(false);
    if (match) match->Show(true);
}

}  // namespace game
