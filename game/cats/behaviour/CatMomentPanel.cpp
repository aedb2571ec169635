#include "game/cats/behaviour/CatMomentPanel.h"

#include "engine/Engine.h"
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

bool CatMomentPanel::GoesOn() {
    const auto* panel = PanelManager::Find<CatMomentPanel>();
    return panel && panel->isBeingPresented;
}

Wait CatMomentPanel::UntilViewIsFree() {
    return Until([] { return !GoesOn() && !Occupation::NeedsHouse(); });
}

void CatMomentPanel::Afterwards(Action<> action) {
    if (!action) return;
    auto* panel = PanelManager::Find<CatMomentPanel>();
    // What another screen brings meanwhile is seen there. Only naming the cat is a part of its moment.
    const bool looksElsewhere = panel && panel->IsCovered() && !Occupation::Is(Doing::NamingCat);
    if (!GoesOn() || looksElsewhere) return action();
    panel->waiting.push_back(std::move(action));
}

bool CatMomentPanel::IsCovered() const {
    const PanelManager& panels = *PanelManager::Instance();
    return Contains(panels.ActivePanels(), this) && panels.GetActivePanel() != this;
}

void CatMomentPanel::OnBackPressed() {
    PanelManager& panels = *PanelManager::Instance();
    const bool isAlone = panels.ActivePanels().size() == 1;
    End();
    if (isAlone) panels.onBackPressedWithoutPanel();
}

// Only while nothing covers it. What waits doesn't come over a cat that the player has just turned to, nor between him
// and a question.
void CatMomentPanel::OnFrame() {
    constexpr float longEnough = 2.5f;
    if (IsCovered()) return;
    seen += Time::RealDelta();
    if (seen < longEnough || Occupation::Is(Doing::CarryingCat) || Occupation::Is(Doing::ChoosingDeed)) return;
    End();
}

void CatMomentPanel::End() {
    letsOthersCome = true;
    Hide();
}

void CatMomentPanel::OnHide() {
    // A finger may be on its way to the house, and prices lie there now.
    const bool isFollowed = !waiting.empty() || PanelManager::Instance()->GetActivePanel();
    if (std::exchange(letsOthersCome, false) && isFollowed) Engine::Current().interface.pointers.IgnoreForOffer(0.4f);
    for (const Action<>& action : std::exchange(waiting, {})) action();
}

}  // namespace game
