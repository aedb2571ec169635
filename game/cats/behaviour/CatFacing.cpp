/*
 * Turns a cat's model under its parent towards the camera for a stretch of the clip, and straight
 * again when the state is left.
 */
#include "game/cats/behaviour/CatFacing.h"

#include "engine/staging/Camera.h"
#include "game/cats/behaviour/CurrentState.h"

namespace game {

using namespace engine;

void CatFacing::OnUpdate(Animator& animator) {
    const AnimatorController::State* now = CurrentState(animator);
    SceneObject& body = animator.Object();
    if (!now || !now->clip || !body.Parent() || !Camera::Main()) return;
    const float time = animator.StateTime() * now->clip->seconds;
    constexpr float secondsToTurn = 0.4f, mostOfTheWay = 0.8f;
    // Grows for 0.4 seconds after `from` and shrinks for as long before `until`: from 1 to 3, a
    // time of 1.2 gives 0.5.
    const float part = std::clamp(std::min(time - from, until - time) / secondsToTurn, 0.f, 1.f);
    const float toPlayer = ToEuler(Camera::Main()->Object().Rotation()).y + 180 - ToEuler(body.Parent()->Rotation()).y;
    const float yaw = std::remainder(toPlayer, 360.f) * mostOfTheWay * glm::smoothstep(0.f, 1.f, part);
    body.SetLocalRotation(FromEuler({0, yaw, 0}));
}

void CatFacing::OnLeave(Animator& animator) {
    animator.Object().SetLocalRotation({1, 0, 0, 0});
}

REGISTER_STATE_HOOK(CatFacing)

}  // namespace game
