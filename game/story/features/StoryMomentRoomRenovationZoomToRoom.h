#pragma once
// The player goes into the new garden.

#include "game/story/moments/StoryMomentEnterRoom.h"

namespace game {

class StoryMomentRoomRenovationZoomToRoom : public StoryMomentEnterRoom {
public:
    static constexpr auto typeName = "StoryMomentRoomRenovationZoomToRoom";

    // The garden gets ready by itself. Nobody is led away from what he does, or from the cat that he follows.
    bool CanBegin() const override;
    void TriggerMoment() override {}

    BOOST_DESCRIBE_CLASS(StoryMomentRoomRenovationZoomToRoom, (StoryMomentEnterRoom), (), (), ())

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

private:
    void ZoomToRoom() { StoryMomentEnterRoom::TriggerMoment(); }
};

}  // namespace game
