#pragma once
// Shows all that joined DebugMenu: functions on one page, switches on the other. It opens on the page that was left
// last.

#include "game/ui/panels/Panel.h"

namespace game {

class DebugMenuPanel : public Panel {
public:
    void ShowFunctions() { ShowPage(false); }
    void ShowToggles() { ShowPage(true); }

    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<engine::SceneObject> buttonsScroll, togglesScroll;  // the pages
    engine::Ref<engine::SceneObject> buttons, toggles;              // what stands on them
    std::string buttonTemplate = "widgets/DebugButton", toggleTemplate = "widgets/DebugToggle";

    BOOST_DESCRIBE_CLASS(DebugMenuPanel, (Panel), (ShowFunctions, ShowToggles),
                         (buttonsScroll, togglesScroll, buttons, toggles, buttonTemplate, toggleTemplate), ())

private:
    void ShowPage(bool ofToggles);
    void Clear();
};

}  // namespace game
