/*
 * Goes a part of the remaining way after each frame, so it slows down as it comes near.
 */
#include "game/ui/widgets/FollowObject.h"

#include <glm/gtc/quaternion.hpp>

#include "engine/content/ComponentTypes.h"
#include "engine/core/Time.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(FollowObject)

void FollowObject::OnAfterFrame() {
    if (!target) return;
    const float seconds = ignoreTimeScale ? Time::RealDelta() : Time::Delta();
    // With a speed of 20 and a frame of 0.02 seconds this is 0.4. The clamp keeps long frames from
    // overshooting.
    const float part = std::clamp(seconds * lerpSpeed, 0.f, 1.f);
    Object().SetPosition(glm::mix(Object().Position(), target->Position() + offset, part));
    Object().SetRotation(glm::slerp(Object().Rotation(), rotationAsQuaternion, part));
}

}  // namespace game
