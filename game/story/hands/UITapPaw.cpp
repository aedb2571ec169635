/*
 * Destroys the paw when it is enabled again after its animation has called Shown; until then,
 * enabling changes nothing.
 */
#include "game/story/hands/UITapPaw.h"

#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"

namespace game {

REGISTER_COMPONENT(UITapPaw)

void UITapPaw::OnEnabled() {
    if (!played) return;
    const engine::SceneObject* parent = Object().Parent();
    engine::Log::Info("DESTROYING FTU HAND: " + (parent ? parent->name : ""));
    Die();
}

}  // namespace game
