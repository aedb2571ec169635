/*
 * Draws a tab as chosen or not. A press goes to the FriendsPanel, which then calls Deselect and
 * Select on its tabs.
 */
#include "game/social/friends/FriendsTabButton.h"

#include "engine/content/ComponentTypes.h"
#include "engine/interface/Skin.h"
#include "game/social/friends/FriendsPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

REGISTER_COMPONENT(FriendsTabButton)

void FriendsTabButton::OnCreated() {
    // The base goes first, since Deselect already changes whether the button can be pressed.
    RuredButton::OnCreated();
    Deselect();
}

void FriendsTabButton::Show(bool selected) {
    engine::Skin& tab = *Object().Get<engine::Skin>();
    tab.SetState(selected ? "selected" : "");
    tab.SetColors(selected ? "sky" : "quiet");
    SetInteractableSilently(!selected);
}

void FriendsTabButton::TabPressed() {
    if (FriendsPanel* panel = PanelManager::Instance()->GetPanel<FriendsPanel>()) panel->TabSelected(this);
}

}  // namespace game
