#pragma once
// The player reaches the next level at once. Its panel opens with locked buttons, for the next steps to lead.

#include "game/story/StoryMoment.h"

namespace game {

class StoryMomentLevelUp : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentLevelUp";

    bool IsUIMoment() const override { return false; }
    void TriggerMoment() override { StartTask(CompleteLater()); }

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;

    float triggerDelayAfterLevelUp = 0;  // seconds of game time
    BOOST_DESCRIBE_CLASS(StoryMomentLevelUp, (StoryMoment), (), (triggerDelayAfterLevelUp), ())

private:
    engine::Task CompleteLater();
};

}  // namespace game
