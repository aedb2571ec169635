#pragma once
// The button by which a player takes the cats along to other devices, with a badge that promises coins for the first
// time. Both are hidden while they make no sense.

#include "engine/animation/Animator.h"
#include "engine/content/References.h"

namespace game {

class FacebookConnect : public engine::Component {
public:
    void ConnectToFacebookPressed();

    // The player could connect, and would get the reward.
    static bool ShowFacebookConnectButton();
    static bool CanShowFacebookConnectReward();

    void OnEnabled() override;

protected:
    engine::Ref<engine::SceneObject> facebookConnectButton, facebookConnectReward;
    engine::Ref<engine::Animator> facebookConnectRewardAnimator;
    std::string coinBurst;  // a template
    float particleDestructionDelay = 0.6f;
    float facebookConnectRewardHideDelay = 0.1f;
    float facebookConnectButtonHideDelay = 0.25f;

    BOOST_DESCRIBE_CLASS(FacebookConnect, (), (ConnectToFacebookPressed),
                         (facebookConnectButton, facebookConnectReward, facebookConnectRewardAnimator, coinBurst,
                          particleDestructionDelay, facebookConnectRewardHideDelay, facebookConnectButtonHideDelay),
                         ())

private:
    void OnFacebookAuthenticationComplete(bool success);
    void Refresh();
    engine::Task ShowResult(bool success, bool firstLogin);
    engine::Task ExplodeReward();

    bool facebookConnectButtonClickable = true;  // no login is under way
};

}  // namespace game
