/*
 * Switches the animator off as soon as its state is left, from within the state's own hook.
 */
#include "game/story/preview/PreviewHouseCompleteBehaviour.h"

#include "engine/animation/Animator.h"

namespace game {

REGISTER_STATE_HOOK(PreviewHouseCompleteBehaviour)

void PreviewHouseCompleteBehaviour::OnLeave(engine::Animator& animator) {
    animator.SetEnabled(false);
}

}  // namespace game
