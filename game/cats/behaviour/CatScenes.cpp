/*
 * Registers the scene components and lets a treat start its food's animation and its effect when
 * the cat begins to eat.
 */
#include "game/cats/behaviour/CatScenes.h"

#include "engine/animation/Animator.h"
#include "engine/content/Templates.h"

namespace game {

REGISTER_COMPONENT(RuredTreat)
REGISTER_COMPONENT(RuredCelebration)
REGISTER_COMPONENT(RuredAdoptionIntro)

void RuredTreat::BeginEating() {
    if (auto* food = Object().Get<engine::Animator>()) food->SetTrigger("Eat");
    if (!effect.empty()) engine::Templates::Make(effect, &Object());
}

}  // namespace game
