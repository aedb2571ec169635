/*
 * Leads home from a friend's house, by the button or by a press of back that no panel takes.
 */
#include "game/social/friends/FriendsHousePanel.h"

#include "game/app/util/Names.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/start/SceneTransitionCanvas.h"

namespace game {

REGISTER_COMPONENT(FriendsHousePanel)

void FriendsHousePanel::OnFirstFrame() {
    PanelManager::Instance()->onBackPressedWithoutPanel = {this, &FriendsHousePanel::ReturnHomePressed};
}

void FriendsHousePanel::ReturnHomePressed() {
    SceneTransitionCanvas::GoTo(Utils::Scenes::Home);
}

}  // namespace game
