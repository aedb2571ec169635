#pragma once
// A switch: each click turns it on or off, before anything else hears of the click.

#include "engine/interface/Label.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class RuredToggleButton : public RuredButton {
public:
    bool IsChecked() const { return isChecked; }
    void SetIsChecked(bool value);
    void SetState(bool checked) { SetIsChecked(checked); }

    // Empty without a label.
    std::string ButtonText() const { return text ? text->Text() : ""; }
    void SetButtonText(const std::string& to);

    void OnCreated() override;
    void OnClick() override;

protected:
    // Each is shown in its own state.
    engine::Ref<engine::SceneObject> checkedObject, uncheckedObject;
    engine::Ref<engine::Label> text;
    bool isChecked = false;

    BOOST_DESCRIBE_CLASS(RuredToggleButton, (RuredButton), (), (checkedObject, uncheckedObject, text, isChecked), ())
};

}  // namespace game
