#pragma once
// The next cat takes its time, and the player learns how to hurry its visit.

#include "game/story/StoryMoment.h"

namespace game {

class StoryMomentForceRushCatVisit : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentForceRushCatVisit";

    bool IsUIMoment() const override { return false; }
    void TriggerMoment() override { Complete(); }

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void SetReminder() override {}
    void TriggerComplete() override;

    Pages dialogueRushVisit;  // Dive's
    BOOST_DESCRIBE_CLASS(StoryMomentForceRushCatVisit, (StoryMoment), (), (dialogueRushVisit), ())

private:
    engine::Task HoldVisitBack();
    void OfferToHurry();

    engine::TaskHandle speaking;
};

}  // namespace game
