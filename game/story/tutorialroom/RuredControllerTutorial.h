#pragma once
// A cat of the room in which the first touches are learned. It walks about until the player does something with it, and
// tells the story of that.

#include "game/cats/behaviour/RuredController.h"

namespace game {

class RuredControllerTutorial : public RuredController {
public:
    // Each has one listener at most.
    using PickedUpDelegate = engine::Action<>;
    using DroppedOnFurnitureDelegate = engine::Action<const std::string&>;  // with the cat's id
    PickedUpDelegate pickedUpDelegate, droppedOnGroundDelegate;
    DroppedOnFurnitureDelegate droppedOnFurnitureDelegate;
    engine::Action<> ruredCamEnterDelegate, ruredCamExitDelegate;
    engine::Action<> ruredReceivedTreatDelegate, ruredTreatCompleteDelegate;

    void StopListening();

    void ChooseAction() override;
    void PickUp() override;
    void DropProp(FurnitureItem* item) override;
    void DropGroundBegin() override;
    void TreatAnimComplete(bool allowReward) override;
    bool HasMenu() const override { return false; }
    void RuredCamEnter() override { ruredCamEnterDelegate(); }
    void RuredCamExit() override { ruredCamExitDelegate(); }

protected:
    void CheckAura() override {}
    void TreatGiven() override;

    BOOST_DESCRIBE_CLASS(RuredControllerTutorial, (RuredController), (), (), ())
};

}  // namespace game
