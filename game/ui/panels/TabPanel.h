#pragma once
// A drawer at the side of the screen that shows only its tabs. Pressing one slides it in with that tab's page in front;
// pressing the same again, or the back key, slides it out.

#include "game/ui/panels/Panel.h"
#include "game/ui/panels/TabPanelAnimator.h"
#include "game/ui/panels/TabSubPanel.h"

namespace game {

class TabPanel : public Panel {
public:
    void TabSelected(int buttonIndex);
    void HideAllTabs();
    void SetAllTabsInactive();

    // It leaves the stack at once and slides out, but its tabs stay in sight.
    void Hide() override;
    void HideComplete() override;
    void OnShow() override;
    void OnHide() override { showingPanel = false; }
    void OnFirstFrame() override;

protected:
    std::vector<engine::Ref<TabSubPanel>> tabPanels;  // in the order of their tabs
    engine::Ref<TabPanelAnimator> tabAnimator;
    // The chosen tab stands in front of the pages, the others behind them.
    engine::Ref<engine::SceneObject> frontTabParent, backTabsParent;

    BOOST_DESCRIBE_CLASS(TabPanel, (Panel), (), (tabPanels, tabAnimator, frontTabParent, backTabsParent),
                         (lastButtonIndex, showingPanel))

private:
    int lastButtonIndex = 0;
    bool showingPanel = false;
};

}  // namespace game
