/*
 * Compares the current event with the shown one in each frame, and updates the groups only on a
 * change.
 */
#include "game/events/seasons/ThemedUI.h"

#include "engine/content/ComponentTypes.h"
#include "game/events/seasons/SpecialEventManager.h"

namespace game {

REGISTER_COMPONENT(ThemedUI)

void ThemedUI::OnFrame() {
    const SpecialEvent* event = SpecialEventManager::CurrentSpecialEvent();
    // Only who takes part sees it.
    if (!SpecialEventManager::SpecialEventHasReachedMinimumLevelRequirements(event)) event = nullptr;
    // As shown starts out null, nothing is switched before the first event.
    if (std::exchange(shown, event) != event) ThemeUIGroup::UpdateThemeUI(themesUIGroups, event);
}

}  // namespace game
