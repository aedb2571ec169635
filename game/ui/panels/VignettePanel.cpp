/*
 * Registers a panel that differs from its base only in ignoring the back key.
 */
#include "game/ui/panels/VignettePanel.h"

namespace game {

REGISTER_COMPONENT(VignettePanel)

}  // namespace game
