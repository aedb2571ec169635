/*
 * Registers the component, which has no behaviour of its own.
 */
#include "game/ui/start/BugInfoPanel.h"

#include "engine/content/ComponentTypes.h"

namespace game {

REGISTER_COMPONENT(BugInfoPanel)

}  // namespace game
