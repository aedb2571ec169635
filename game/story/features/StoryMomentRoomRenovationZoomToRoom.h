#pragma once
// The player goes into the new garden.

#include "game/story/moments/StoryMomentEnterRoom.h"

namespace game {

class StoryMomentRoomRenovationZoomToRoom : public StoryMomentEnterRoom {
public:
    static constexpr auto typeName = "StoryMomentRoomRenovationZoomToRoom";

    void TriggerMoment() override {}

    BOOST_DESCRIBE_CLASS(StoryMomentRoomRenovationZoomToRoom, (StoryMomentEnterRoom), (), (), ())

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

private:
    void ZoomToRoom() { StoryMomentEnterRoom::TriggerMoment(); }
};

}  // namespace game
