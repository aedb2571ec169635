/*
 * Shows the stored settings and changes them. Each switch flips the stored value and then calls
 * Refresh, which reads everything back, so the display follows the store and not the tap. The
 * other buttons open panels, a web page or the debug menu, or ask before a reset.
 */
#include "game/ui/settings/SettingsPanel.h"

#include "engine/Engine.h"
#include "engine/core/Build.h"
#include "game/app/device/Notifications.h"
#include "game/app/device/OpenAppOrPage.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/save/DeleteAllDataScene.h"
#include "game/app/save/UserOnDemand.h"
#include "game/app/start/GDPR.h"
#include "game/app/util/Connectivity.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/settings/NotificationsPanel.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(SettingsPanel)

void SettingsPanel::OnShow() {
    // Taps count within one showing only; opening the panel again starts from 0.
    forceGenerateIDTapCount = 0;
    debugButton->SetActive(Build::development || CVUserData::GetBool("CVNet_Debug"));
    version->SetText(Format("v{0}", Build::version));
    const CVUser* user = CVUserID::CurrentUser();
    // Without a current user the label is hidden, and its text isn't touched.
    cvnetId->Object().SetActive(user);
    if (user) cvnetId->SetText("ID: " + user->userId);
    // Another device may have taken his account. Whoever wants a new game has to know.
    if (CVUserID::HasAccount()) CVUserID::FindOwner(user->facebookId, {});
    Refresh();
}

void SettingsPanel::OnHide() {
    onHideAction.RunOnce();
}

void SettingsPanel::Refresh() {
    constexpr float off = 0.5f;
    const bool sound = CVAudioManager::SoundEffectsEnabled(), music = CVAudioManager::MusicEnabled();
    soundSwitch->SetIsChecked(sound);
    soundIcon->SetOpacity(sound ? 1 : off);
    musicSwitch->SetIsChecked(music);
    musicIcon->SetOpacity(music ? 1 : off);
    gdprSwitch->SetIsChecked(GDPR::HasAcceptedGDPR());

    const bool introduced = NotificationsPanel::HaveNotificationsBeenIntroduced();
    notificationsButton->SetIsChecked(Notifications::IsActive());
    // Until the offer has been made or the tutorial groups are completed, the switch can't be used
    // and its row is faded, though it still shows whether reminders are active.
    notificationsButton->SetInteractable(introduced);
    notificationsRow->SetOpacity(introduced ? 1 : off);
}

// --- Its switches

void SettingsPanel::OnSoundToggle() {
    CVAudioManager::SetSoundEffectsEnabled(!CVAudioManager::SoundEffectsEnabled());
    Refresh();
}

void SettingsPanel::OnMusicToggle() {
    CVAudioManager::SetMusicEnabled(!CVAudioManager::MusicEnabled());
    Refresh();
}

void SettingsPanel::OnGDPRToggle() {
    // Without an instance nothing is stored, and Refresh puts the switch back to the stored
    // answer.
    if (!GDPR::InstanceIsNull()) GDPR::Instance()->SaveGDPR(!GDPR::Instance()->LoadGDPR());
    Refresh();
}

void SettingsPanel::NotificationButtonPressed() {
    // As with privacy, a missing instance means no change, and Refresh shows the state as it is.
    if (Notifications* reminders = Notifications::Instance())
        Notifications::IsActive() ? reminders->DeactivateNotifications() : reminders->ActivateNotifications();
    Refresh();
}

// --- Its buttons

void SettingsPanel::OnPrivacyPolicy() {
    OpenAppOrPage::OpenURL(privacyPolicyUrl);
}

void SettingsPanel::OnSupportPressed() {
    PanelManager::Instance()->ShowPanel("SupportPanel");
}

void SettingsPanel::OnContentCodePressed() {
    PanelManager::Instance()->ShowPanel("ContentCodePanel");
}

void SettingsPanel::OnDebugPressed() {
    DebugMenu::Show();
    Hide();
}

void SettingsPanel::PlayIntroductionVideo() {
    PanelManager::Instance()->ShowPanel("VideoPlayerPanel");
}

// The running game would write back what it remembers, so it ends first.
void SettingsPanel::OnResetData() {
    // Needs both an account and a connection. It chooses only the wording of the question; the
    // delegate is the same in both cases.
    const bool comesBack = CVUserID::HasAccount() && Utils::Connectivity::HasInternetAccess();
    const char* question =
        comesBack ? "Panels/SettingsPanel/Reset/QuestionWithAccount" : "Panels/SettingsPanel/Reset/Question";
    MessagePanel::ShowMessage(MessagePanel::MessageType::AreYouSure, {question})
        ->WarnOfLoss()
        ->SetMessageDelegate(DeleteAllDataScene::BeginNewGame);
}

void SettingsPanel::ForceGenerateUserIdPressed() {
    constexpr int taps = 10;
    // Compares for equality, so the tenth tap starts it and an eleventh doesn't start it again.
    if (++forceGenerateIDTapCount == taps) UserOnDemand::InitOnDemand();
}

}  // namespace game
