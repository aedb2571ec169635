/*
 * Keeps track of the finger and runs the click's calls, while each change of a flag goes on to the
 * Skin through ShowState.
 */
#include "engine/interface/Button.h"

#include "engine/interface/Skin.h"

namespace engine {

REGISTER_COMPONENT(Button)

void Button::SetInteractable(bool to) {
    interactable = to;
    ShowState();
}

void Button::OnDisabled() {
    // No up or exit may follow, so a stale press would show again later.
    pressed = under = false;
    ShowState();
}

void Button::ShowState() {
    // Disabled wins over pressed. A held finger that slides off shows the plain state, and pressed
    // again once back.
    if (Skin* skin = Object().Get<Skin>())
        skin->SetState(!interactable ? "disabled" : pressed && under ? "pressed" : "");
}

bool Button::OnPointerDown(const Pointer&) {
    pressed = true;
    ShowState();
    return true;
}

bool Button::OnPointerUp(const Pointer&) {
    pressed = false;
    ShowState();
    return true;
}

void Button::OnPointerEnter(const Pointer&) {
    under = true;
    ShowState();
}

void Button::OnPointerExit(const Pointer&) {
    under = false;
    ShowState();
}

bool Button::OnPointerClick(const Pointer&) {
    if (!interactable) return true;
    onClick();
    const std::vector<Call> calls = click;  // one of them may destroy this button
    for (const Call& call : calls) call();
    return true;
}

}  // namespace engine
