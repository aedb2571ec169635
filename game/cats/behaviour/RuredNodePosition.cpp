#include "game/cats/behaviour/RuredNodePosition.h"

#include "engine/core/Time.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RuredNodePosition)

void RuredNodePosition::OnAfterFrame() {
    if (!followTarget) return;
    const float part = std::min(1.f, lerpSpeed * Time::Delta());
    const Vector3 target = followTarget->Position();
    position = position ? glm::mix(*position, target, part) : target;
    Object().SetPosition(*position);
    Object().SetRotation(Quaternion(1, 0, 0, 0));
}

}  // namespace game
