/*
 * Keeps a toggle in step with the Facebook login and turns a tap into logging in or out. Online it
 * follows the login itself, offline the device's opt-in. Connectivity is looked up on enabling and
 * on a tap, and the frames between go by the result kept in internetConnected.
 */
#include "game/social/friends/FacebookConnectButton.h"

#include "engine/content/ComponentTypes.h"
#include "game/app/util/Connectivity.h"
#include "game/social/friends/FacebookManager.h"
#include "game/ui/panels/CharacterMessagePanel.h"
#include "game/ui/panels/Translation.h"

namespace game {

REGISTER_COMPONENT(FacebookConnectButton)

bool FacebookConnectButton::IsConnected() {
    return !FacebookManager::InstanceIsNull() && FacebookManager::Instance()->IsLoggedIn();
}

bool FacebookConnectButton::FacebookUserLoginOptIn() {
    return !FacebookManager::InstanceIsNull() && FacebookManager::Instance()->DeviceFacebookLoginOptIn();
}

bool FacebookConnectButton::CheckInternetConnectivity() {
    return internetConnected = Utils::Connectivity::HasInternetAccess();
}

void FacebookConnectButton::OnEnabled() {
    // Has to come first, as ValidateState chooses by its result.
    CheckInternetConnectivity();
    ValidateState(true);
    RuredToggleButton::OnEnabled();
}

void FacebookConnectButton::OnFrame() {
    ValidateState(false);
    RuredToggleButton::OnFrame();
}

void FacebookConnectButton::ValidateState(bool force) {
    const bool wanted = internetConnected ? IsConnected() : FacebookUserLoginOptIn();
    // Frames pass only when the toggle differs from what it should show. Enabling forces it, so
    // that onStateChanged is called even when nothing has changed.
    if (!force && wanted == IsChecked()) return;
    SetState(wanted);
    onStateChanged(wanted);
}

void FacebookConnectButton::OnClick() {
    // ToggleLogin takes the toggle as what the player wants now, so the base class handles the tap
    // first.
    RuredToggleButton::OnClick();
    ToggleLogin();
}

void FacebookConnectButton::ToggleLogin() {
    const bool online = CheckInternetConnectivity();
    if (FacebookManager::InstanceIsNull()) return;
    FacebookManager& manager = *FacebookManager::Instance();
    if (online) {
        // Acts only where wish and login differ: a toggle that is on while the player is connected
        // starts no second login.
        if (IsChecked() && !IsConnected()) manager.LogInToFacebook(true);
        if (!IsChecked() && IsConnected()) manager.LogOutOfFacebook();
        return;
    }
    // Offline, switching off just withdraws the opt-in. Switching on cannot be done, so the toggle
    // goes back and the player is told why.
    if (!IsChecked()) return FacebookManager::SetDeviceFacebookLoginOptIn(false);
    SetState(false);
    SayThatNobodyAnswers();
}

void FacebookConnectButton::SayThatNobodyAnswers() {
    const auto text = [](const char* part) {
        return Translation::Get("Panels/SettingsPanel/FacebookConnection/NetworkUnavailable/{0}", {part});
    };
    CharacterMessagePanel::ShowMessage(SpriteWrapper("InGameUI/ConstructionDive512"), text("Title"), text("Message"),
                                       Translation::Get("Panels/Common/Term/Okay"));
}

}  // namespace game
