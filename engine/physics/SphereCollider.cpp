/*
 * Makes SphereCollider known as a component type through REGISTER_COMPONENT.
 */
#include "engine/physics/SphereCollider.h"

#include "engine/content/ComponentTypes.h"

namespace engine {

REGISTER_COMPONENT(SphereCollider)

}  // namespace engine
