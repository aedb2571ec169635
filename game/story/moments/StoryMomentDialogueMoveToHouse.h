#pragma once
// Shows the whole house with one of its rooms in the middle, and speaks of it.

#include "game/story/moments/StoryMomentDialogue.h"

namespace game {

class StoryMomentDialogueMoveToHouse : public StoryMomentDialogue {
public:
    static constexpr auto typeName = "StoryMomentDialogueMoveToHouse";

    void TriggerMoment() override { StartTask(ShowHouse()); }

    BOOST_DESCRIBE_CLASS(StoryMomentDialogueMoveToHouse, (StoryMomentDialogue), (), (), (targetRoomId))

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;

private:
    engine::Task ShowHouse();

    std::string targetRoomId = "R01";
};

}  // namespace game
