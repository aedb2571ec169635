#pragma once
// Shows the player where his keepsakes are, and lets him look at one.

#include "game/story/StoryMoment.h"
#include "game/story/hands/TutorialHand.h"

namespace game {

class StoryMomentViewKeepsake : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentViewKeepsake";

    bool IsUIMoment() const override { return false; }
    // The player has read about one.
    void TriggerMoment() override;

    BOOST_DESCRIBE_CLASS(StoryMomentViewKeepsake, (StoryMoment), (), (), ())

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;

private:
    engine::Ref<TutorialHand> tutorialHand;
};

}  // namespace game
