/*
 * Switches one page and its tab between active and inactive. HideTab goes through SetInactive and
 * then turns the page off as well; a group on the page decides whether it takes touches.
 */
#include "game/ui/panels/TabSubPanel.h"

#include "engine/interface/Group.h"

namespace game {

REGISTER_COMPONENT(TabSubPanel)
REGISTER_COMPONENT(TabPanelTab)

void TabSubPanel::Join(int index, TabDelegate delegate) {
    tabIndex = index;
    tabDelegate = std::move(delegate);
}

void TabSubPanel::ShowTab() {
    mainPanel->SetActive(true);
    SetTouchable(true);
    tab->SetTabActive();
}

void TabSubPanel::HideTab() {
    SetInactive();
    mainPanel->SetActive(false);
}

void TabSubPanel::SetInactive() {
    SetTouchable(false);
    tab->SetTabInactive();
}

void TabSubPanel::SetTouchable(bool to) {
    // A page without a group gets one on first use.
    auto* group = mainPanel->Get<engine::Group>();
    (group ? *group : mainPanel->Add<engine::Group>()).SetTouchable(to);
}

}  // namespace game
