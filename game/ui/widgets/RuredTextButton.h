#pragma once
// A button whose text changes.

#include "engine/interface/Label.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class RuredTextButton : public RuredButton {
public:
    void SetText(const std::string& text);
    std::string GetText() const { return buttonText ? buttonText->Text() : ""; }

    void OnCreated() override;

protected:
    engine::Ref<engine::Label> buttonText;  // that of its own object if content names none

    BOOST_DESCRIBE_CLASS(RuredTextButton, (RuredButton), (), (buttonText), ())
};

}  // namespace game
