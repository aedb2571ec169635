#pragma once
// A cat in the house: whose record it is, in which room it lives, and what it does at the moment.

#include <memory>

#include "engine/content/ComponentTypes.h"

namespace game {

class CustomRuredAttributes;
class FurnitureItem;
class RoomManager;

class RuredController : public engine::Component {
public:
    enum class CurrentActions {
        Idle,
        WalkingToRandom,
        WalkingToProp,
        RunningPropAnim,
        Dragging,
        WalkingToTreat,
        RunningTreatAnim,
        WalkToCelebate,
        Celebrate,
        AdoptionIntro,
        WalkToAdoptionIntro
    };
    BOOST_DESCRIBE_NESTED_ENUM(CurrentActions, Idle, WalkingToRandom, WalkingToProp, RunningPropAnim, Dragging,
                               WalkingToTreat, RunningTreatAnim, WalkToCelebate, Celebrate, AdoptionIntro,
                               WalkToAdoptionIntro)

    // Its record, shared with the collection; none before it was given one.
    CustomRuredAttributes* Attributes() const { return attributes.get(); }
    void SetAttributes(std::shared_ptr<CustomRuredAttributes> record) { attributes = std::move(record); }

    // Where it lives.
    RoomManager* Room() const { return room.Get(); }
    void SetRoom(RoomManager* to);

    CurrentActions CurrentAction() const { return currentAction; }
    // The furniture it walks to, plays on or sleeps on; none when it does none of that.
    FurnitureItem* CurrentProp() const { return currentProp.Get(); }

    // Whether it is seen. A hidden one goes on living.
    void ShowCat() { SetShown(true); }
    void HideCat() { SetShown(false); }

    // Leaves what it is doing and walks to any place of its room.
    void ForceMoveToRandomDestination();
    // Whether it is on its way to furniture, and still further from it than that.
    bool CanRuredPropWalkBeCancelled(float distance) const;
    // Its play on furniture is over.
    virtual void PropAnimComplete(bool allowReward);
    // Asleep there from this moment on. Nothing without furniture.
    void SleepOnProp(FurnitureItem* furniture);

protected:
    void SetShown(bool shown);

    CurrentActions currentAction = CurrentActions::Idle;
    engine::Ref<FurnitureItem> currentProp;
    engine::Vector3 destinationPosition{};

    BOOST_DESCRIBE_CLASS(RuredController, (), (), (), (currentAction))

private:
    std::shared_ptr<CustomRuredAttributes> attributes;
    engine::Ref<RoomManager> room;
};

}  // namespace game
