/*
 * Connects the tabs of a drawer to its pages and its slide. A press reaches TabSelected with the
 * index given out in OnFirstFrame, and opens the drawer, changes the page or closes it. Closing
 * takes two steps: Hide takes the panel off the stack and starts the slide, and HideComplete ends
 * the presentation after it.
 */
#include "game/ui/panels/TabPanel.h"

#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(TabPanel)

void TabPanel::OnFirstFrame() {
    for (size_t i = 0; i < tabPanels.size(); ++i)
        tabPanels[i]->Join(static_cast<int>(i), {this, &TabPanel::TabSelected});
}

void TabPanel::TabSelected(int buttonIndex) {
    // Pressed while it slides out: it is closed now, and opens again.
    tabAnimator->Finish(TabPanelAnimator::AnimationState::Out);
    if (!showingPanel)
        Show();
    else if (buttonIndex == lastButtonIndex)
        return Hide();
    lastButtonIndex = buttonIndex;
    // All tabs go back first, so that only the chosen one stands in front.
    HideAllTabs();
    TabSubPanel& page = *tabPanels.at(buttonIndex);
    page.ShowTab();
    page.GetTab().Object().SetParent(frontTabParent.Get(), false);
}

void TabPanel::HideAllTabs() {
    for (const Ref<TabSubPanel>& page : tabPanels) {
        page->HideTab();
        page->GetTab().Object().SetParent(backTabsParent.Get(), false);
    }
}

void TabPanel::SetAllTabsInactive() {
    for (const Ref<TabSubPanel>& page : tabPanels) page->SetInactive();
}

void TabPanel::OnShow() {
    tabAnimator->AnimateOn(false);
    // Must follow AnimateOn, which may finish a slide out whose HideComplete sets this to false.
    showingPanel = true;
}

void TabPanel::Hide() {
    // Closed already, a further slide would take its tabs out of sight.
    if (!showingPanel) return;
    SetAllTabsInactive();
    PanelManager::Instance()->RemoveActivePanel(*this);
    PanelManager::Instance()->PanelDidHide(*this);
    tabAnimator->AnimateOff(false, {{this, &TabPanel::HideAllTabs}, {this, &TabPanel::HideComplete}});
}

void TabPanel::HideComplete() {
    OnHide();
    isBeingPresented = false;
    FreePlayer();
    PanelManager::Instance()->PanelDidHide(*this);
}

}  // namespace game
