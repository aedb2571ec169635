#pragma once
// One page of a drawer, and its tab.

#include "engine/core/Action.h"
#include "game/ui/panels/TabPanelTab.h"

namespace game {

class TabSubPanel : public engine::Component {
public:
    using TabDelegate = engine::Action<int>;

    // The drawer says which page it is, and hears when its tab is pressed.
    void Join(int index, TabDelegate delegate);
    // For the tab's button.
    void TabPressed() { tabDelegate(tabIndex); }

    void ShowTab();
    void HideTab();
    // Only looks as if it were hidden: the page is still seen, but answers no finger.
    void SetInactive();

    TabPanelTab& GetTab() const { return *tab; }

protected:
    engine::Ref<engine::SceneObject> mainPanel;
    engine::Ref<TabPanelTab> tab;

    BOOST_DESCRIBE_CLASS(TabSubPanel, (), (TabPressed), (mainPanel, tab), (tabIndex))

private:
    void SetTouchable(bool to);

    TabDelegate tabDelegate;
    int tabIndex = 0;
};

}  // namespace game
