/*
 * Declares a placing step that ends through an event of the placement.
 */
#pragma once
// The first piece stands in the garden.

#include "game/story/moments/StoryMomentPlaceFurniture.h"

namespace game {

class StoryMomentRoomRenovationPlaceFurniture : public StoryMomentPlaceFurniture {
public:
    static constexpr auto typeName = "StoryMomentRoomRenovationPlaceFurniture";

    // Does nothing, so a trigger from outside doesn't run the version of the base.
    // OnFurniturePlaced completes the step instead.
    void TriggerMoment() override {}

    BOOST_DESCRIBE_CLASS(StoryMomentRoomRenovationPlaceFurniture, (StoryMomentPlaceFurniture), (), (), ())

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

private:
    void OnFurniturePlaced() { Complete(); }
};

}  // namespace game
