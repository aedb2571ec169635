/*
 * Turns contacts of a ball into blockers on furniture: Met registers this component with the
 * piece, Left and OnDestroyed take it back. The piece itself decides from its list of blockers
 * whether it may become solid again.
 */
#include "game/house/furniture/FurnitureBlocker.h"

#include "engine/core/Contains.h"
#include "engine/core/Present.h"
#include "engine/physics/SphereCollider.h"
#include "game/house/furniture/FurnitureItem.h"

namespace game {

using namespace engine;

namespace {

// Looks only at the collider's direct parent, and passes over rugs and pieces without a buffer.
FurnitureItem* FurnitureOf(const Collider& collider) {
    const SceneObject* around = collider.Object().Parent();
    FurnitureItem* item = around ? around->Get<FurnitureItem>() : nullptr;
    return item && item->FurnitureBuffer() && !item->IsRug() ? item : nullptr;
}

}  // namespace

void FurnitureBlocker::OnCreated() {
    SphereCollider& ball = *Object().Get<SphereCollider>();
    ball.onContact.Add(this, &FurnitureBlocker::Met);
    ball.onContactEnd.Add(this, &FurnitureBlocker::Left);
}

void FurnitureBlocker::OnDestroyed() {
    for (FurnitureItem* item : Present(furniture)) item->RemoveBlocker(*this);
}

void FurnitureBlocker::Met(Collider& other) {
    FurnitureItem* item = FurnitureOf(other);
    if (!item) return;
    furniture.push_back(item);
    item->AddBlocker(*this);
}

void FurnitureBlocker::Left(Collider& other) {
    FurnitureItem* item = FurnitureOf(other);
    const auto one = std::find(furniture.begin(), furniture.end(), item);
    if (!item || one == furniture.end()) return;
    furniture.erase(one);
    // A piece met with two colliders is listed twice; after the first leaves, one entry remains
    // and the piece stays see-through.
    if (!Contains(furniture, item)) item->RemoveBlocker(*this);
}

REGISTER_COMPONENT(FurnitureTreatCollider)
REGISTER_COMPONENT(FurnitureCelebrationCollider)

}  // namespace game
