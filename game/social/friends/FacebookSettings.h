#pragma once
// The row of the settings that is about friends: a switch for the login, the badge of its present, and the way to the
// friends. It is only there where the social network is.

#include "game/social/friends/FacebookConnectButton.h"
#include "game/social/friends/FacebookFirstLoginGiftbox.h"

namespace game {

class FacebookSettings : public engine::Component {
public:
    void OnFriends();

    void OnEnabled() override;

protected:
    engine::Ref<engine::SceneObject> facebookRow;
    engine::Ref<FacebookConnectButton> facebookConnectButtonWithFacebookConnectionStatus;
    engine::Ref<FacebookFirstLoginGiftbox> facebookFirstLoginGiftbox;

    BOOST_DESCRIBE_CLASS(FacebookSettings, (), (OnFriends),
                         (facebookRow, facebookConnectButtonWithFacebookConnectionStatus, facebookFirstLoginGiftbox),
                         ())

private:
    static bool CanShowFirstLoginGiftBox();
    void ShowFirstLoginGiftBox();
    void UpdateFacebookFirstLoginGiftBox(bool connected);

    engine::TaskHandle hiding;
};

}  // namespace game
