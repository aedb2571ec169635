/*
 * Builds one widget for each entry of DebugMenu whenever the panel is shown, and destroys them
 * when it is hidden. Clicks go back to DebugMenu by id, so the widgets hold no functions
 * themselves.
 */
#include "game/ui/debug/DebugMenuPanel.h"

#include "engine/content/Templates.h"
#include "game/ui/debug/ConsoleDebug.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/RuredTextButton.h"
#include "game/ui/widgets/RuredToggleButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(DebugMenuPanel)

void DebugMenuPanel::OnShow() {
    // The console's entry has to join before the buttons are built below, or it would be missing
    // the first time. Showing the panel again replaces it under the same id.
    if (PanelManager::Instance()->GetPanel<ConsoleDebug>())
        DebugMenu::SetFunction("Console_Toggle", "View Console",
                               [] { PanelManager::Instance()->ShowPanel<ConsoleDebug>(); });
    Clear();
    for (const DebugMenu::Button& entry : DebugMenu::Buttons()) {
        auto& button = Templates::Make<RuredTextButton>(buttonTemplate, buttons.Get());
        button.SetText(entry.label);
        // The handler keeps its own copy of the id, as the entry may move or vanish while the
        // button still stands.
        button.onClickHandler.Add(this, [id = entry.id] { DebugMenu::Run(id); });
    }
    for (const DebugMenu::Toggle& entry : DebugMenu::Toggles()) {
        auto& toggle = *Templates::Make(toggleTemplate, toggles.Get()).GetInChildren<RuredToggleButton>(true);
        toggle.SetButtonText(entry.label);
        toggle.SetIsChecked(entry.checked);
        toggle.onClickHandler.Add(this, [id = entry.id] { DebugMenu::Run(id); });
    }
}

void DebugMenuPanel::OnHide() {
    Clear();
}

void DebugMenuPanel::ShowPage(bool ofToggles) {
    // One page is active at a time. OnShow leaves this alone, so the last choice remains.
    buttonsScroll->SetActive(!ofToggles);
    togglesScroll->SetActive(ofToggles);
}

void DebugMenuPanel::Clear() {
    for (const SceneObject* page : {buttons.Get(), toggles.Get()})
        for (SceneObject* entry : page->Children()) entry->Destroy();
}

}  // namespace game
