/*
 * Registers the component that shows one of two signs and hides the other.
 */
#include "game/cats/behaviour/DropIndicator.h"

namespace game {

REGISTER_COMPONENT(DropIndicator)

}  // namespace game
