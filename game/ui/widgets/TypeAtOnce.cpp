#include "game/ui/widgets/TypeAtOnce.h"

#include "engine/content/ComponentTypes.h"
#include "engine/interface/InputField.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(TypeAtOnce)

void TypeAtOnce::OnCreated() {
    panel = Object().GetInParents<Panel>(true);
    for (auto* event : {&PanelManager::Instance()->onPanelShown, &PanelManager::Instance()->onPanelHidden})
        event->Add(this, [this](Panel&) { FollowPanels(); });
}

void TypeAtOnce::FollowPanels() {
    auto& field = *Object().Get<InputField>();
    if (Object().ActiveInHierarchy() && PanelManager::Instance()->GetActivePanel() == panel) return field.Expect();
    // Keys are for what covers it now. What the player has begun to type goes on.
    if (!field.Listening()) field.StopListening();
}

}  // namespace game
