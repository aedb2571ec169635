#pragma once
// The player looks at what the garden takes, and some of it is missing. Whoever has all of it may begin at once.

#include "game/story/moments/StoryMomentTryUnlockRoom.h"

namespace game {

class Panel;

class StoryMomentRoomRenovationTryUnlockRoom : public StoryMomentTryUnlockRoom {
public:
    static constexpr auto typeName = "StoryMomentRoomRenovationTryUnlockRoom";

    void TriggerMoment() override {}

    BOOST_DESCRIBE_CLASS(StoryMomentRoomRenovationTryUnlockRoom, (StoryMomentTryUnlockRoom), (), (), ())

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

private:
    void OnPanelShown(Panel& panel);
};

}  // namespace game
