/*
 * Registers the panel as a component; its behaviour comes from Panel.
 */
#include "game/catcare/treats/TreatsInfoPanel.h"

namespace game {

REGISTER_COMPONENT(TreatsInfoPanel)

}  // namespace game
