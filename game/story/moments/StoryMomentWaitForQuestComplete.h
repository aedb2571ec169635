#pragma once
// Waits until the player has done what the first quest asks for.

#include "game/story/StoryMoment.h"

namespace game {

class StoryMomentWaitForQuestComplete : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentWaitForQuestComplete";

    bool IsUIMoment() const override { return false; }
    void TriggerMoment() override;

    BOOST_DESCRIBE_CLASS(StoryMomentWaitForQuestComplete, (StoryMoment), (), (), ())

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
};

}  // namespace game
