#include "game/events/chests/ChestHudGroup.h"

#include "game/events/chests/ChestCell.h"
#include "game/events/chests/RuredChestsManager.h"
#include "game/house/HouseController.h"
#include "game/house/hud/HUDPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ChestHudGroup)

std::string ChestHudGroup::ChestCount() {
    RuredChestsManager& chests = *RuredChestsManager::Instance();
    return Format("{0} / {1}", chests.GetFoundCount(), chests.FoundChests().size());
}

void ChestHudGroup::OnFrame() {
    RuredChestsManager* chests = RuredChestsManager::Instance();
    if (!chests) return;
    remainingTime->SetText(chests->GatherDateTimeFormat());
    cell->Light(chests->CanFindChestCells());
    const int found = chests->GetFoundCount();
    if (std::exchange(shownCount, found) == found) return;
    chestCount->SetText(ChestCount());
    cell->Configure({RuredChestType::Small, found > 0 ? ChestFoundStates::Found : ChestFoundStates::Locate});
}

void ChestHudGroup::UpdateHud() {
    const auto* hud = PanelManager::Instance()->GetPanel<HUDPanel>();
    if (!hud) return;
    for (SceneObject* part : {hud->ChestHud(), hud->ChestHudGroup()})
        if (part) part->SetActive(!part->ActiveInHierarchy());
}

void ChestHudGroup::OnSelect() {
    UpdateHud();
    // This goes meanwhile, and would end a task of its own.
    if (HouseController* house = HouseController::Instance()) house->StartTask(CloseLater());
}

Task ChestHudGroup::CloseLater() {
    co_await RealSeconds(3);
    const PanelManager* panels = PanelManager::Instance();
    const auto* hud = panels ? panels->GetPanel<HUDPanel>() : nullptr;
    if (hud && hud->ChestHud() && hud->ChestHud()->ActiveInHierarchy()) UpdateHud();
}

}  // namespace game
