/*
 * Registers the component, whose behaviour stands whole in its header.
 */
#include "game/house/furniture/FurnitureMoves.h"

namespace game {

REGISTER_COMPONENT(FurnitureMoves)

}  // namespace game
