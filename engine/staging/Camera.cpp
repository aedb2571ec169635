#include "engine/staging/Camera.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/World.h"

namespace engine {

Camera* Camera::Main() { return World::Current().Find<Camera>(); }

View Camera::SeenFrom() const {
    return {.place = Object().Position(),
            .turn = Object().Rotation(),
            .fieldOfView = fieldOfView,
            .nearest = nearest,
            .farthest = farthest};
}

REGISTER_COMPONENT(Camera)

}  // namespace engine
