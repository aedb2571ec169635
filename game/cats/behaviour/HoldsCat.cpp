/*
 * Stops a walking cat when this component has its first frame somewhere below it, and tells others
 * whether a cat has one.
 */
#include "game/cats/behaviour/HoldsCat.h"

#include "game/cats/behaviour/RuredController.h"

namespace game {

REGISTER_COMPONENT(HoldsCat)

bool HoldsCat::Above(const RuredController& cat) {
    const HoldsCat* there = cat.RuredFollowTarget().GetInChildren<HoldsCat>();
    // One that is already going doesn't count.
    return there && !there->Object().Going();
}

void HoldsCat::OnFirstFrame() {
    RuredController* cat = Object().GetInParents<RuredController>(true);
    if (!cat) return;
    const CurrentActions action = cat->CurrentAction();
    // Other actions, such as playing on furniture or celebrating, go on undisturbed.
    if (action != CurrentActions::WalkingToRandom && action != CurrentActions::WalkingToProp) return;
    // It may be about to jump down from furniture.
    cat->Body().HasToGetDown() ? cat->MoveToSetDestination(cat->Body().Floor()) : cat->Rest().Idle();
}

}  // namespace game
