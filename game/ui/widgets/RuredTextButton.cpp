/*
 * Puts text into a label, and switches the label off while the text is empty.
 */
#include "game/ui/widgets/RuredTextButton.h"

#include "engine/content/ComponentTypes.h"

namespace game {

REGISTER_COMPONENT(RuredTextButton)

void RuredTextButton::OnCreated() {
    RuredButton::OnCreated();
    if (!buttonText) buttonText = Object().Get<engine::Label>();
}

void RuredTextButton::SetText(const std::string& text) {
    // Looked for here too, so that a text can be set before OnCreated.
    if (!buttonText) buttonText = Object().Get<engine::Label>();
    if (!buttonText) return;
    buttonText->SetText(text);
    buttonText->SetEnabled(!text.empty());
}

}  // namespace game
