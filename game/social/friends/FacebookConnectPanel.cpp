/*
 * A press closes the panel first, then either reports the missing connection or starts a login
 * that counts as begun on the splash screen.
 */
#include "game/social/friends/FacebookConnectPanel.h"

#include "game/app/util/Connectivity.h"
#include "game/social/friends/FacebookConnectButton.h"
#include "game/social/friends/FacebookManager.h"

namespace game {

REGISTER_COMPONENT(FacebookConnectPanel)

void FacebookConnectPanel::LoginPressed() {
    Hide();
    if (!Utils::Connectivity::HasInternetAccess()) return FacebookConnectButton::SayThatNobodyAnswers();
    if (!FacebookManager::InstanceIsNull()) FacebookManager::Instance()->LogInToFacebook(false);
}

}  // namespace game
