/*
 * Works out pitch and yaw towards the target after each frame and adds the offset; without a
 * target the rotation stays.
 */
#include "game/app/util/LookAt.h"

#include "engine/content/ComponentTypes.h"

namespace game {

using namespace engine;

Vector3 LookAt::DegreesTowards(const Vector3& direction) {
    const float along = glm::length(Vector2(direction.x, direction.z));
    // Upwards is a negative pitch: (0, 1, 1) gives -45, 0, 0, and (1, 0, 0) gives a yaw of 90.
    return glm::degrees(Vector3(-std::atan2(direction.y, along), std::atan2(direction.x, direction.z), 0));
}

void LookAt::OnAfterFrame() {
    if (target) Object().SetRotation(FromEuler(DegreesTowards(target->Position() - Object().Position()) + offset));
}

REGISTER_COMPONENT(LookAt)

}  // namespace game
