#pragma once
// A letter to the makers, who answer by mail. What was typed stays there until it is sent.

#include "engine/interface/InputField.h"
#include "game/netclient/services/CVSupport.h"
#include "game/ui/panels/Panel.h"

namespace game {

class SupportPanel : public Panel {
public:
    void ButtonEvent_OnSubmit();

    void OnShow() override;

protected:
    engine::Ref<engine::SceneObject> inputGroup, sendingGroup;  // one of them is seen
    engine::Ref<engine::InputField> emailInput, messageInput;

    BOOST_DESCRIBE_CLASS(SupportPanel, (Panel), (ButtonEvent_OnSubmit),
                         (inputGroup, sendingGroup, emailInput, messageInput), ())

private:
    void ShowSending(bool sending);
    void SubmitCallback(bool success, CVSupport::Error error);

    bool isSending = false;
};

}  // namespace game
