/*
 * Registers the store's treat cell as a component; its behaviour stands in the header.
 */
#include "game/shop/store/StoreTreatsCell.h"

namespace game {

REGISTER_COMPONENT(StoreTreatsCell)

}  // namespace game
