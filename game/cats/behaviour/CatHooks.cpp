#include "game/cats/behaviour/CatHooks.h"

#include "engine/core/Random.h"
#include "game/app/util/StoryCue.h"
#include "game/cats/behaviour/RuredController.h"

namespace game {

using engine::Animator;
using engine::Random;

namespace {

// The cat that the animator moves; none for a mere model, as in a portrait.
RuredController* CatOf(const Animator& animator) {
    return animator.Object().GetInParents<RuredController>(true);
}

void DrawNumber(Animator& animator, const char* parameter, int highest) {
    animator.SetInt(parameter, Random::Between(0, highest));
}

}  // namespace

void RuredIdleAnimBehaviour::OnLeave(Animator& animator) {
    RuredController* cat = CatOf(animator);
    if (!cat) return;
    using Action = RuredController::CurrentActions;
    if (cat->CurrentAction() == Action::Dragging) return animator.SetTrigger("PickedUp");
    // Whoever was told to do something else meanwhile has chosen already.
    if (cat->CurrentAction() == Action::Idle) cat->IdleAnimComplete();
}

void RuredFurnitureAnimBehaviour::OnLeave(Animator& animator) {
    RuredController* cat = CatOf(animator);
    if (cat && cat->CurrentAction() == RuredController::CurrentActions::RunningPropAnim) cat->PropAnimComplete(true);
}

void RuredTreatExitAnimBehaviour::OnEnter(Animator& animator) {
    if (RuredController* cat = CatOf(animator)) cat->HideTreat();
    DrawNumber(animator, "TreatExitRandom", 4);
}

void RuredTreatExitAnimBehaviour::OnLeave(Animator& animator) {
    DrawNumber(animator, "TreatExitRandom", 4);
}

void RuredTreatCompleteBehaviour::OnLeave(Animator& animator) {
    if (RuredController* cat = CatOf(animator)) cat->TreatAnimComplete(true);
}

void RuredCelebrateAnimBehaviour::OnLeave(Animator& animator) {
    if (RuredController* cat = CatOf(animator)) cat->CelebrateAnimCompleted();
    GiveStoryCue("MI6_LevelUp");
}

void RuredAdoptionIntroAnimBehaviour::OnEnter(Animator& animator) {
    DrawNumber(animator, "AdoptionIntro_Intro", TotalIntroductions - 1);
}

void RuredAdoptionIntroCompleteAnimBehaviour::OnLeave(Animator& animator) {
    if (RuredController* cat = CatOf(animator)) cat->AdoptionIntroComplete();
}

REGISTER_STATE_HOOK(RuredIdleAnimBehaviour)
REGISTER_STATE_HOOK(RuredFurnitureAnimBehaviour)
REGISTER_STATE_HOOK(RuredTreatExitAnimBehaviour)
REGISTER_STATE_HOOK(RuredTreatCompleteBehaviour)
REGISTER_STATE_HOOK(RuredCelebrateAnimBehaviour)
REGISTER_STATE_HOOK(RuredAdoptionIntroAnimBehaviour)
REGISTER_STATE_HOOK(RuredAdoptionIntroCompleteAnimBehaviour)

}  // namespace game
