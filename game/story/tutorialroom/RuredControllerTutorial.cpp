/*
 * Reports to a story what the player does with a cat. The overrides here let the base class act
 * first and call their delegate afterwards, so a listener finds the cat already changed.
 * ChooseAction is the exception: it replaces the base choice with a walk to a free place.
 */
#include "game/story/tutorialroom/RuredControllerTutorial.h"

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/cats/behaviour/CatSpace.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RuredControllerTutorial)

void RuredControllerTutorial::StopListening() {
    // These six share one type, so a single loop can empty them. The one below passes an id and
    // has to be emptied apart.
    for (auto* listener : {&pickedUpDelegate, &droppedOnGroundDelegate, &ruredCamEnterDelegate, &ruredCamExitDelegate,
                           &ruredReceivedTreatDelegate, &ruredTreatCompleteDelegate})
        *listener = nullptr;
    droppedOnFurnitureDelegate = nullptr;
}

// It never rests, nor plays on anything by itself.
void RuredControllerTutorial::ChooseAction() {
    // A cat in the player's hand keeps its prop and gets no destination.
    if (CurrentAction() == CurrentActions::Dragging) return;
    Log::Info(Format("Choose action. Current: {0}", CurrentAction()));
    SetProp(nullptr);
    if (Room()) MoveToSetDestination(CatSpace(*this).FreePlaceOnFreeWay());
}

void RuredControllerTutorial::TreatGiven() {
    RuredController::TreatGiven();
    ruredReceivedTreatDelegate();
}

void RuredControllerTutorial::PickUp() {
    RuredController::PickUp();
    pickedUpDelegate();
}

void RuredControllerTutorial::DropProp(FurnitureItem* item) {
    RuredController::DropProp(item);
    // The listener is called even for a cat without attributes, whose id can't be read.
    droppedOnFurnitureDelegate(Attributes() ? Attributes()->catId : "");
}

void RuredControllerTutorial::TreatAnimComplete(bool allowReward) {
    RuredController::TreatAnimComplete(allowReward);
    ruredTreatCompleteDelegate();
}

void RuredControllerTutorial::DropGroundBegin() {
    RuredController::DropGroundBegin();
    droppedOnGroundDelegate();
}

}  // namespace game
