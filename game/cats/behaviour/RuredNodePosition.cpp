#include "game/cats/behaviour/RuredNodePosition.h"

#include "engine/core/Time.h"
#include "engine/staging/Camera.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RuredNodePosition)

namespace {
constexpr float viewOfRoom = 17.5f;  // the field of view in which a room is first seen
}

void RuredNodePosition::OnAfterFrame() {
    if (!followTarget) return;
    const float part = std::min(1.f, lerpSpeed * Time::Delta());
    const Vector3 target = followTarget->Position();
    position = position ? glm::mix(*position, target, part) : target;
    Object().SetPosition(*position);
    Object().SetRotation(Quaternion(1, 0, 0, 0));

    // Close up, what floats over the cat would fill the screen.
    const Camera* camera = Camera::Main();
    const float scale = camera ? std::clamp(camera->fieldOfView / viewOfRoom, 0.35f, 1.f) : 1;
    if (Object().LocalScale().x != scale) Object().SetLocalScale(Vector3(scale));
}

}  // namespace game
