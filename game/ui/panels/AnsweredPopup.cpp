/*
 * Runs the action that belongs to the player's answer, then hides the popup.
 */
#include "game/ui/panels/AnsweredPopup.h"

#include "game/ui/panels/PanelManager.h"

namespace game {

void AnsweredPopup::SetMessageDelegate(OnMessageDelegate confirm, OnMessageDelegate cancel) {
    confirmDelegate = std::move(confirm);
    cancelDelegate = std::move(cancel);
}

// Takes the action by value, as both members are emptied before it runs. A second tap while the
// popup closes finds nothing left to repeat.
void AnsweredPopup::Answer(OnMessageDelegate answer) {
    SetMessageDelegate({});
    answer();
    Hide();
}

void AnsweredPopup::OnHide() {
    const bool isCopy = PanelManager::Instance()->GetPanel(Type().name) != this;
    // The popup that the manager itself holds under this name has to stay, for later copies.
    if (isCopy) Object().Destroy();
}

}  // namespace game
