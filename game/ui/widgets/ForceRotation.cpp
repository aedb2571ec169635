/*
 * Sets the same turn again after each frame, over whatever turned the object during it.
 */
#include "game/ui/widgets/ForceRotation.h"

#include "engine/content/ComponentTypes.h"

namespace game {

REGISTER_COMPONENT(ForceRotation)

void ForceRotation::OnAfterFrame() {
    const engine::Quaternion turn = engine::FromEuler(forcedRotation);
    local ? Object().SetLocalRotation(turn) : Object().SetRotation(turn);
}

}  // namespace game
