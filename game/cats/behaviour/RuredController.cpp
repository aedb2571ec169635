#include "game/cats/behaviour/RuredController.h"

#include "engine/animation/Animator.h"
#include "engine/staging/ModelView.h"
#include "game/house/RoomManager.h"
#include "game/house/furniture/FurnitureItem.h"

namespace game {

using namespace engine;

void RuredController::SetRoom(RoomManager* to) {
    room = to;
}

void RuredController::SetShown(bool shown) {
    for (ModelView* view : Object().GetAllInChildren<ModelView>(true)) view->SetEnabled(shown);
    for (Animator* animator : Object().GetAllInChildren<Animator>(true)) animator->SetEnabled(shown);
}

void RuredController::ForceMoveToRandomDestination() {
    currentProp = nullptr;
    currentAction = CurrentActions::WalkingToRandom;
    if (room) destinationPosition = room->GetRandomLocation();
}

bool RuredController::CanRuredPropWalkBeCancelled(float distance) const {
    return currentAction == CurrentActions::WalkingToProp &&
           glm::distance(Object().Position(), destinationPosition) > distance;
}

void RuredController::PropAnimComplete(bool) {
    if (currentProp) currentProp->InteractionComplete(this);
    currentProp = nullptr;
    currentAction = CurrentActions::Idle;
}

void RuredController::SleepOnProp(FurnitureItem* furniture) {
    if (!furniture) return;
    currentProp = furniture;
    currentAction = CurrentActions::RunningPropAnim;
    furniture->InteractionBegan(this, FurnitureItem::PropInteractionTypes::Sleep);
}

REGISTER_COMPONENT(RuredController)

}  // namespace game
