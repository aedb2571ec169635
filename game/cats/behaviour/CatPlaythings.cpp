/*
 * Makes an object from a template when an animation state begins and destroys it when that ends.
 * OnEnter keeps it in shown, OnUpdate turns it along with the cat, and PutAway clears it, also
 * from the destructor.
 */
#include "game/cats/behaviour/CatPlaythings.h"

#include "engine/content/Templates.h"
#include "engine/staging/ModelView.h"
#include "game/cats/behaviour/CurrentState.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/furniture/FurnitureMoves.h"

namespace game {

using namespace engine;

void CatPlaythings::OnEnter(Animator& animator) {
    // shown holds a single object, so one left from an earlier entry has to go before it is
    // overwritten.
    PutAway();
    const RuredController* cat = animator.Object().GetInParents<RuredController>(true);
    if (!cat) return;
    Animator& theirs = Templates::Make<Animator>("playthings/" + things, &animator.Object());
    theirs.SetSpeed(CurrentState(animator)->speed);
    shown = &theirs.Object();
    const FurnitureMoves* moves = cat->CurrentProp() ? cat->CurrentProp()->Object().Get<FurnitureMoves>() : nullptr;
    // Without a prop, its moves or a named thing, the template's own "Thing" stays as it is.
    const SceneObject* thing = moves && !moves->use.thing.empty() ? shown->Find("Thing") : nullptr;
    if (thing) thing->Get<ModelView>()->Show({.model = moves->use.thing, .coat = {}, .colors = {}});
}

void CatPlaythings::OnUpdate(Animator& animator) {
    if (shown && !turnWithCat) shown->SetRotation(animator.Object().Parent()->Rotation());
}

void CatPlaythings::PutAway() {
    if (shown) shown->Destroy();
    shown = nullptr;
}

REGISTER_STATE_HOOK(CatPlaythings)

}  // namespace game
