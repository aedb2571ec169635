#pragma once
// Takes a code, such as one from a friend, and gives what it holds.

#include "engine/interface/InputField.h"
#include "game/economy/rewards/PlayerReward.h"
#include "game/ui/panels/Panel.h"

namespace game {

class ContentCodePanel : public Panel {
public:
    // What the makers write for a code.
    struct WhiskerholmContent {
        std::vector<PlayerReward> rewards;
    };

    void ButtonEvent_RedeemCode();

    // A code on its way may come back with presents, which need the house.
    void Hide() override;
    void OnShow() override;

protected:
    engine::Ref<engine::SceneObject> inputGroup, sendingGroup, closeButton;  // one of the groups is seen
    engine::Ref<engine::InputField> codeInput;

    BOOST_DESCRIBE_CLASS(ContentCodePanel, (Panel), (ButtonEvent_RedeemCode),
                         (inputGroup, sendingGroup, closeButton, codeInput), ())

private:
    void ShowSending(bool sending);
    // Leaves the code in its field, and says what is wrong with it.
    void Refuse(const std::string& error);
    void Accept();

    bool isSending = false;
};
BOOST_DESCRIBE_STRUCT(ContentCodePanel::WhiskerholmContent, (), (rewards))

}  // namespace game
