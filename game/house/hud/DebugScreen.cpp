/*
 * Wraps a debug function so that the menu closes before it runs. The lock is read at each call,
 * and without a HUD nothing holds it back.
 */
#include "game/house/hud/DebugScreen.h"

#include "game/house/hud/HUDPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

void SetDebugScreen(std::string_view id, std::string_view label, DebugMenu::DebugFunction show) {
    DebugMenu::SetFunction(id, label, [show = std::move(show)] {
        DebugMenu::Close();
        const HUDPanel* hud = PanelManager::Find<HUDPanel>();
        if (!hud || !hud->LockTutorialRoomButtons) show();
    });
}

}  // namespace game
