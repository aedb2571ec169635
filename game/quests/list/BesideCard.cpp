#include "game/quests/list/BesideCard.h"

#include <algorithm>

#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"
#include "game/house/hud/HUDPanel.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(BesideCard)

void BesideCard::Clicked(const Pointer& pointer) {
    const Ref<RuredButton> below = ButtonBelow(pointer.position);
    // A finger that was drawn there over the house has only let go of that.
    if (!below || !(below == ButtonBelow(pointer.start))) return OnClick();
    // Only the card closes. The button below plays its own sound, and notes the tap.
    for (const Call& call : click) call();
    // It stays with a card that a lesson keeps open.
    if (Object().ActiveSelf() || !below) return;
    for (const Hook hook :
         {&PointerHandler::OnPointerDown, &PointerHandler::OnPointerUp, &PointerHandler::OnPointerClick})
        Send(&below->Object(), hook, pointer);
}

RuredButton* BesideCard::ButtonBelow(Vector2 point) const {
    const std::vector<SceneObject*> touched = Engine::Current().interface.At(point);
    const auto own = std::ranges::find(touched, &Object());
    if (own == touched.end() || std::next(own) == touched.end()) return nullptr;
    auto* button = (*std::next(own))->GetInParents<RuredButton>();
    return button && button->Object().GetInParents<HUDPanel>() ? button : nullptr;
}

}  // namespace game
