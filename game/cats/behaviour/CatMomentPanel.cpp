#include "game/cats/behaviour/CatMomentPanel.h"

#include "engine/core/Time.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CatMomentPanel)

void CatMomentPanel::Begin() {
    auto* panel = PanelManager::Find<CatMomentPanel>();
    if (!panel) return;
    panel->seen = 0;
    panel->Show();
}

void CatMomentPanel::Afterwards(Action<> action) {
    auto* panel = PanelManager::Find<CatMomentPanel>();
    if (!panel || !panel->isBeingPresented) return action();
    panel->waiting.push_back(std::move(action));
}

void CatMomentPanel::OnBackPressed() {
    PanelManager& panels = *PanelManager::Instance();
    const bool isAlone = panels.ActivePanels().size() == 1;
    Hide();
    if (isAlone) panels.onBackPressedWithoutPanel();
}

// Only while nothing covers it. What waits doesn't come over a cat that the player has just turned to.
void CatMomentPanel::OnFrame() {
    constexpr float longEnough = 2.5f;
    seen += Time::RealDelta();
    if (seen >= longEnough && !Occupation::Is(Doing::CarryingCat) && !Occupation::Is(Doing::ChoosingDeed)) Hide();
}

void CatMomentPanel::OnHide() {
    for (const Action<>& action : std::exchange(waiting, {})) action();
}

}  // namespace game
