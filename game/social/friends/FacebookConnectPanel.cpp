#include "game/social/friends/FacebookConnectPanel.h"

#include "game/social/friends/FacebookManager.h"

namespace game {

REGISTER_COMPONENT(FacebookConnectPanel)

void FacebookConnectPanel::LoginPressed() {
    if (!FacebookManager::InstanceIsNull()) FacebookManager::Instance()->LogInToFacebook(false);
    Hide();
}

}  // namespace game
