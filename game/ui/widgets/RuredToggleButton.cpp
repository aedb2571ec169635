/*
 * Flips a checked state on each click and shows one of two objects for it.
 */
#include "game/ui/widgets/RuredToggleButton.h"

#include "engine/content/ComponentTypes.h"

namespace game {

REGISTER_COMPONENT(RuredToggleButton)

void RuredToggleButton::OnCreated() {
    RuredButton::OnCreated();
    // Brings both objects in line with the state that content gives.
    SetIsChecked(isChecked);
}

// Runs no click handlers.
void RuredToggleButton::SetIsChecked(bool value) {
    isChecked = value;
    if (uncheckedObject) uncheckedObject->SetActive(!value);
    if (checkedObject) checkedObject->SetActive(value);
}

void RuredToggleButton::SetButtonText(const std::string& to) {
    if (text) text->SetText(to);
}

void RuredToggleButton::OnClick() {
    SetIsChecked(!isChecked);
    RuredButton::OnClick();
}

}  // namespace game
