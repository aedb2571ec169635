#pragma once
// Praises the player at the end of a lesson, and gives him something for it. What the lesson has held back comes again.

#include "game/story/StoryMoment.h"

namespace game {

class StoryMomentCleanUp : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentCleanUp";

    bool IsUIMoment() const override { return false; }
    void TriggerMoment() override;

    BOOST_DESCRIBE_CLASS(StoryMomentCleanUp, (StoryMoment), (), (),
                         (dialogueCongratulations, dialogueRewards, coinReward, furnitureReward))

private:
    void GiveRewards();

    DialogueComponent dialogueCongratulations, dialogueRewards;  // Dive's
    int coinReward = 0;
    std::string furnitureReward;  // its id; none without one
};

}  // namespace game
