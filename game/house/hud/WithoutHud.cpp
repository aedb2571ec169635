/*
 * Switches the objects of two panels, found by name, and skips whichever of them is not there.
 */
#include "game/house/hud/WithoutHud.h"

#include "game/ui/panels/PanelManager.h"

namespace game {

void WithoutHud::Show(bool show) {
    const PanelManager* panels = PanelManager::Instance();
    if (!panels) return;
    for (const char* name : {"HUDPanel", "QuestPopupPanel"})
        if (const engine::Component* panel = panels->GetPanel(name)) panel->Object().SetActive(show);
}

}  // namespace game
