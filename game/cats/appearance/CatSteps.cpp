#include "game/cats/appearance/CatSteps.h"

#include "engine/animation/Animator.h"
#include "engine/core/Time.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CatSteps)

void CatSteps::OnCreated() {
    animator = Object().GetInChildren<Animator>(true);
}

void CatSteps::OnFrame() {
    const Vector3 place = Object().Position(), way = place - std::exchange(last, place);
    if (!animator || Time::Delta() <= 0) return;
    if (animator->State() != "Walk") return animator->SetSpeed(1);
    const float speed = glm::length(Vector2(way.x, way.z)) / Time::Delta() / (fits * animator->Object().LocalScale().x);
    // Put elsewhere, it has not run there; and standing, it still finishes its step.
    constexpr float slowest = 0.3f, fastest = 1.6f;
    animator->SetSpeed(std::clamp(speed, slowest, fastest));
}

}  // namespace game
