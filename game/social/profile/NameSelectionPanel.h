#pragma once
// The player types the name that others read on the ranking.

#include "engine/interface/InputField.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/RuredButton.h"
#include "game/ui/widgets/TapHand.h"

namespace game {

class NameSelectionPanel : public Panel {
public:
    engine::InputField* InputField() const { return inputField.Get(); }
    // A paw shows where to type. Set before the panel is shown.
    bool FtuEnabled = false;

    // Takes the name, or refuses it.
    void OnNameSelection();

    // The player can't do without a name.
    void OnBackPressed() override {}
    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;

protected:
    engine::Ref<engine::InputField> inputField;
    engine::Ref<RuredButton> okButton;

    BOOST_DESCRIBE_CLASS(NameSelectionPanel, (Panel), (OnNameSelection), (inputField, okButton), ())

private:
    void ShowPaw();
    void RemovePaw();
    void Refuse();

    TapHand tutorialHand;
    bool handShown = false, wasListening = false;
};

}  // namespace game
