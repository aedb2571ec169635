#pragma once
// A suitcase shakes in the living room. The player opens it, and reads what lies in it.

#include "game/story/StoryMoment.h"
#include "game/story/hands/TutorialHand.h"

namespace game {

class StoryMomentKeepsake : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentKeepsake";

    bool IsUIMoment() const override { return false; }
    // The suitcase is opened.
    void TriggerMoment() override { TakeAway(tutorialHand); }

    BOOST_DESCRIBE_CLASS(StoryMomentKeepsake, (StoryMoment), (), (), ())

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;

private:
    engine::Task PointAtSuitcase();
    void OnRead();
    engine::Task CompleteLater();

    engine::Ref<TutorialHand> tutorialHand;
};

}  // namespace game
