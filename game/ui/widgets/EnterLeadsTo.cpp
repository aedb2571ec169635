/*
 * Sends Enter on to the object in `next`. An input field there starts to listen; failing that, a
 * button there is clicked, but only while it is interactable.
 */
#include "game/ui/widgets/EnterLeadsTo.h"

#include "engine/content/ComponentTypes.h"
#include "engine/interface/InputField.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(EnterLeadsTo)

void EnterLeadsTo::OnCreated() {
    Object().Get<InputField>()->onEntered.Add(this, &EnterLeadsTo::GoOn);
}

void EnterLeadsTo::GoOn(const std::string&) {
    if (auto* field = next->Get<InputField>()) return field->Listen();
    auto* button = next->Get<RuredButton>();
    if (button && button->Interactable()) button->OnClick();
}

}  // namespace game
