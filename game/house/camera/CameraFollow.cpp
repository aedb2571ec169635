/*
 * Draws its object towards followTarget after each frame, or puts it there at once through
 * SnapToTarget. Without a target, both leave it where it is.
 */
#include "game/house/camera/CameraFollow.h"

#include "engine/core/Time.h"

namespace game {

using namespace engine;

void CameraFollow::SnapToTarget() {
    if (!followTarget) return;
    Object().SetPosition(followTarget->Position());
    Object().SetRotation(followTarget->Rotation());
}

void CameraFollow::OnAfterFrame() {
    if (!followTarget) return;
    // At speed 10, a frame of 0.02 seconds covers a fifth of the remaining way. The limit of 1
    // keeps a long frame from overshooting.
    const float part = std::min(Time::Delta() * followSpeed, 1.f);
    const Vector3 position = Object().Position(), target = followTarget->Position();
    const Quaternion rotation = Object().Rotation(), targetRotation = followTarget->Rotation();
    // Once there, it stands still, so that nothing has to be placed anew.
    if (position != target) Object().SetPosition(glm::mix(position, target, part));
    if (rotation != targetRotation) Object().SetRotation(glm::slerp(rotation, targetRotation, part));
}

REGISTER_COMPONENT(CameraFollow)

}  // namespace game
