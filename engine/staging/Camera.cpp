#include "engine/staging/Camera.h"

#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "engine/core/World.h"

namespace engine {

Camera* Camera::Main() {
    // Each canvas in the world asks in every frame, and the scene is large. The last answer holds while it is on.
    static PerRun<Ref<Camera>> main;
    if (!*main || !(*main)->Live()) {
        const std::vector<Camera*> all = World::Current().FindAll<Camera>();
        const auto found = std::ranges::find_if(all, &Camera::onScreen);
        *main = found == all.end() ? nullptr : *found;
    }
    return main->Get();
}

View Camera::SeenFrom() const {
    const Vector2 screen = Engine::Current().screen.Size();
    const float higher = onScreen ? std::max(1.f, narrowest * screen.y / screen.x) : 1;
    const float up = std::tan(glm::radians(fieldOfView) / 2) * higher;
    return {.place = Object().Position(),
            .turn = Object().Rotation(),
            .fieldOfView = higher > 1 ? glm::degrees(2 * std::atan(up)) : fieldOfView,
            .nearest = nearest,
            .farthest = farthest};
}

REGISTER_COMPONENT(Camera)

}  // namespace engine
