#pragma once
// The switch in the settings that logs the player in and out. It always shows how things really stand: also while a
// login that it began is under way.

#include "game/ui/widgets/RuredToggleButton.h"

namespace game {

class FacebookConnectButton : public RuredToggleButton {
public:
    // It shows another state now, or begins to show one.
    engine::Event<bool> onStateChanged;

    static bool IsConnected();
    static bool FacebookUserLoginOptIn();
    // The login needs a connection.
    static void SayThatNobodyAnswers();

    // With `force` it tells its state also if that is the old one.
    void ValidateState(bool force);
    // Whether the device is in a network, as it is remembered from now on.
    bool CheckInternetConnectivity();

    void OnClick() override;
    void OnEnabled() override;
    void OnFrame() override;

    BOOST_DESCRIBE_CLASS(FacebookConnectButton, (RuredToggleButton), (), (), ())

private:
    void ToggleLogin();

    bool internetConnected = false;
};

}  // namespace game
