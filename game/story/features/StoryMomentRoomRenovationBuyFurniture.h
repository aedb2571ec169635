#pragma once
// A garden needs something to sit on. The player gets the coins for it, once.

#include "game/story/moments/StoryMomentBuyFurniture.h"

namespace game {

class StoryMomentRoomRenovationBuyFurniture : public StoryMomentBuyFurniture {
public:
    static constexpr auto typeName = "StoryMomentRoomRenovationBuyFurniture";

    void TriggerMoment() override {}

    BOOST_DESCRIBE_CLASS(StoryMomentRoomRenovationBuyFurniture, (StoryMomentBuyFurniture), (), (), ())

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

private:
    void OnFurniturePlacement() { Complete(); }
};

}  // namespace game
