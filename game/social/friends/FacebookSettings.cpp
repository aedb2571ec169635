/*
 * Shows the friends row of the settings if the manager exists and is initialised, and keeps the
 * badge for the first login in step with the connection. OnEnabled hooks the badge to the state
 * changes of the connect button. A disconnect then offers the badge again, and a connection starts
 * the task that hides it.
 */
#include "game/social/friends/FacebookSettings.h"

#include "engine/content/ComponentTypes.h"
#include "game/social/friends/FacebookManager.h"
#include "game/social/friends/FriendsConnectPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

REGISTER_COMPONENT(FacebookSettings)

void FacebookSettings::OnEnabled() {
    const bool isThere = !FacebookManager::InstanceIsNull() && FacebookManager::Instance()->IsInitialised();
    if (isThere) {
        auto& changed = facebookConnectButtonWithFacebookConnectionStatus->onStateChanged;
        // Removed before it is added, so that enabling the row again doesn't leave the handler in
        // there twice.
        changed.Remove(this, &FacebookSettings::UpdateFacebookFirstLoginGiftBox);
        changed.Add(this, &FacebookSettings::UpdateFacebookFirstLoginGiftBox);
        ShowFirstLoginGiftBox();
    }
    facebookRow->SetActive(isThere);
}

void FacebookSettings::OnFriends() {
    PanelManager::Instance()->ShowPanel<FriendsConnectPanel>();
}

// --- The badge of the present

bool FacebookSettings::CanShowFirstLoginGiftBox() {
    if (FacebookManager::InstanceIsNull()) return false;
    const FacebookManager& manager = *FacebookManager::Instance();
    // A login without the opt-in of this device doesn't count as on, so the badge can still show
    // until the reward is collected.
    const bool isOn = manager.IsLoggedIn() && manager.DeviceFacebookLoginOptIn();
    return manager.IsInitialised() && !isOn && !manager.HasCollectedFirstLoginReward();
}

void FacebookSettings::ShowFirstLoginGiftBox() {
    facebookFirstLoginGiftbox->Show(&FacebookSettings::CanShowFirstLoginGiftBox, {}, {});
}

void FacebookSettings::UpdateFacebookFirstLoginGiftBox(bool connected) {
    if (!connected) return ShowFirstLoginGiftBox();
    // The handler may be called again while the badge is on its way out; that must not start a
    // second task.
    if (hiding.Running() || !facebookFirstLoginGiftbox->IsShown()) return;
    const bool firstLogin = !FacebookManager::Instance()->HasCollectedFirstLoginReward();
    hiding = StartTask(facebookFirstLoginGiftbox->HideIE(true, firstLogin));
}

}  // namespace game
