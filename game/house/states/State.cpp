#include "game/house/states/State.h"

#include "game/app/util/StepList.h"
#include "game/house/HouseController.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

State::State() : house(HouseController::Instance()) {}

Panel* State::HUDPanelRef() {
    const PanelManager* panels = PanelManager::Instance();
    if (!hudPanel && panels) hudPanel = dynamic_cast<Panel*>(panels->GetPanel("HUDPanel"));
    return hudPanel.Get();
}

void State::UnlockAllHudButtons() {
    StepList<HudLock>::Run();
}

}  // namespace game
