/*
 * Registers the box among the component types.
 */
#include "engine/physics/BoxCollider.h"

#include "engine/content/ComponentTypes.h"

namespace engine {

REGISTER_COMPONENT(BoxCollider)

}  // namespace engine
