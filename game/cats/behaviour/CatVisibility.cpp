/*
 * Decides what of a cat is drawn, touched and moving. Models are enabled when it is shown or seen
 * from afar, while colliders, canvases, animators and the walk follow isShown alone. Being
 * see-through is separate from both and changes just the opacity, through a tween.
 */
#include "game/cats/behaviour/CatVisibility.h"

#include "engine/animation/Animator.h"
#include "engine/interface/Canvas.h"
#include "engine/navigation/NavAgent.h"
#include "engine/physics/Collider.h"
#include "engine/staging/ModelView.h"
#include "game/cats/behaviour/RuredController.h"

namespace game {

using namespace engine;

void CatVisibility::SetShown(bool to) {
    if (isShown == to) return;
    isShown = to;
    ShowModels();
    const SceneObject& object = cat.Object();
    for (Collider* touched : object.GetAllInChildren<Collider>(true)) touched->SetEnabled(to);
    for (Canvas* above : object.GetAllInChildren<Canvas>(true)) above->SetEnabled(to);
    // What it has in its paws stands still with it.
    if (const Animator* own = cat.Animator())
        for (Animator* animator : own->Object().GetAllInChildren<Animator>(true)) animator->SetEnabled(to);
    // Who sits on furniture, hangs in the hand or is about to jump stays there. Who walked goes on.
    NavAgent* agent = cat.NavMeshAgent();
    if (!agent || !cat.Now().IsWalk() || cat.Body().IsAboutTo()) return;
    agent->SetEnabled(to);
    // The goal is handed to the agent again so that the interrupted walk continues.
    if (to && cat.Now().goal) agent->SetDestination(*cat.Now().goal);
}

void CatVisibility::SetSeenFromAfar(bool seen) {
    if (seen == isSeenFromAfar) return;
    isSeenFromAfar = seen;
    ShowModels();
}

void CatVisibility::SetSeeThrough(bool to) {
    // Stores the new value and compares the old one, so a repeated call doesn't restart the fade.
    if (std::exchange(isSeeThrough, to) == to) return;
    constexpr float whenInTheWay = 0.15f, seconds = 0.3f;
    // Two fades would both write the opacity. The new one starts from the present value: stopped
    // at 0.6, it goes from there back to 1.
    fade.Stop();
    fade = TweenTo(
        cat, [](RuredController& on) { return on.Visibility().opacity; },
        [](RuredController& on, float now) { on.Visibility().SetOpacity(now); }, to ? whenInTheWay : 1, seconds);
}

void CatVisibility::SetOpacity(float to) {
    opacity = to;
    ModelView::SetOpacity(cat.Object(), to);
}

void CatVisibility::ShowModels() {
    for (ModelView* view : cat.Object().GetAllInChildren<ModelView>(true)) view->SetEnabled(isShown || isSeenFromAfar);
    // Applies the stored opacity again, so that a cat which reappears in mid-fade looks as faint
    // as it should.
    SetOpacity(opacity);
}

}  // namespace game
