#pragma once
// Sound, music, reminders and privacy, the ways to the makers' help, and the game's version.

#include "engine/interface/Group.h"
#include "engine/interface/Label.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/RuredToggleButton.h"

namespace game {

class SettingsPanel : public Panel {
public:
    // --- Its switches

    void OnSoundToggle();
    void OnMusicToggle();
    void OnGDPRToggle();
    void NotificationButtonPressed();

    // --- Its buttons

    void OnPrivacyPolicy();
    void OnSupportPressed();
    void OnContentCodePressed();
    void OnDebugPressed();
    void PlayIntroductionVideo();
    // Asks first, then deletes the player's game and starts anew.
    void OnResetData();
    // A player whom the back end doesn't know yet taps ten times on the version to change that.
    void ForceGenerateUserIdPressed();

    // Runs once, when the panel has gone.
    void SetOnHideAction(engine::Action<> action) { onHideAction = std::move(action); }

    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<RuredToggleButton> soundSwitch, musicSwitch, gdprSwitch, notificationsButton;
    engine::Ref<engine::Group> soundIcon, musicIcon, notificationsRow;  // faded while they are off, or not open yet
    engine::Ref<engine::SceneObject> debugButton;
    engine::Ref<engine::Label> version, cvnetId;
    std::string privacyPolicyUrl;

    BOOST_DESCRIBE_CLASS(SettingsPanel, (Panel),
                         (OnSoundToggle, OnMusicToggle, OnGDPRToggle, NotificationButtonPressed, OnPrivacyPolicy,
                          OnSupportPressed, OnContentCodePressed, OnDebugPressed, OnResetData, PlayIntroductionVideo,
                          ForceGenerateUserIdPressed),
                         (soundSwitch, musicSwitch, gdprSwitch, notificationsButton, soundIcon, musicIcon,
                          notificationsRow, debugButton, version, cvnetId, privacyPolicyUrl),
                         ())

private:
    // Shows what is stored, whatever the switches did by themselves.
    void Refresh();

    int forceGenerateIDTapCount = 0;
    engine::Action<> onHideAction;
};

}  // namespace game
