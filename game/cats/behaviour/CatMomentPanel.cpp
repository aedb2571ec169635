#include "game/cats/behaviour/CatMomentPanel.h"

#include "engine/core/Contains.h"
#include "engine/core/Time.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CatMomentPanel)

void CatMomentPanel::Begin() {
    auto* panel = PanelManager::Find<CatMomentPanel>();
    if (!panel) return;
    panel->seen = 0;
    // Screens that have come since the last cat would return over this one.
    if (panel->IsCovered()) {
        PanelManager::Instance()->RemoveActivePanel(*panel);
        panel->isBeingPresented = false;
    }
    panel->Show();
}

void CatMomentPanel::Afterwards(Action<> action) {
    auto* panel = PanelManager::Find<CatMomentPanel>();
    // What another screen brings meanwhile is seen there. Only naming the cat is a part of its moment.
    const bool looksElsewhere = panel && panel->IsCovered() && !Occupation::Is(Doing::NamingCat);
    if (!panel || !panel->isBeingPresented || looksElsewhere) return action();
    panel->waiting.push_back(std::move(action));
}

bool CatMomentPanel::IsCovered() const {
    const PanelManager& panels = *PanelManager::Instance();
    return Contains(panels.ActivePanels(), this) && panels.GetActivePanel() != this;
}

void CatMomentPanel::OnBackPressed() {
    PanelManager& panels = *PanelManager::Instance();
    const bool isAlone = panels.ActivePanels().size() == 1;
    Hide();
    if (isAlone) panels.onBackPressedWithoutPanel();
}

// Only while nothing covers it. What waits doesn't come over a cat that the player has just turned to, nor between him
// and a question.
void CatMomentPanel::OnFrame() {
    constexpr float longEnough = 2.5f;
    if (IsCovered()) return;
    seen += Time::RealDelta();
    if (seen >= longEnough && !Occupation::Is(Doing::CarryingCat) && !Occupation::Is(Doing::ChoosingDeed)) Hide();
}

void CatMomentPanel::OnHide() {
    for (const Action<>& action : std::exchange(waiting, {})) action();
}

}  // namespace game
