/*
 * Gives each state the house as it was when the state was made, and access to the HUD panel.
 */
#include "game/house/states/State.h"

#include "game/app/util/StepList.h"
#include "game/house/HouseController.h"
#include "game/house/hud/HUDPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

State::State() : house(HouseController::Instance()) {}

HUDPanel* State::HUDPanelRef() {
    const PanelManager* panels = PanelManager::Instance();
    // Without a panel, the next call looks again.
    if (!hudPanel && panels) hudPanel = panels->GetPanel<HUDPanel>();
    return hudPanel.Get();
}

void State::UnlockAllHudButtons() {
    StepList<HudLock>::Run();
}

}  // namespace game
