/*
 * Registers the panel as a component; its behaviour stands in the header.
 */
#include "game/shop/purchases/LoadingPurchasePanel.h"

namespace game {

REGISTER_COMPONENT(LoadingPurchasePanel)

}  // namespace game
