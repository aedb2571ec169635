/*
 * Says its pages after a delay of 1, completes when they are over and then triggers the step that
 * shows the explore loop.
 */
#pragma once
// Somebody admires what the cat has brought.

#include "game/story/features/FeatureStep.h"

namespace game {

class StoryMomentRoomRenovationRewards : public FeatureStep {
public:
    static constexpr auto typeName = "StoryMomentRoomRenovationRewards";

    bool IsUIMoment() const override { return false; }

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override {
        FeatureStep::PrepareMoment(firstMomentAfterRestart);
        SayLater(1, dialogueCharacter, dialogue, WhenDone(), false);
    }
    void TriggerComplete() override {
        // The base completes this step first, so that it is over when the next one is triggered.
        FeatureStep::TriggerComplete();
        TriggerNext(MomentTriggers::RR6_ExploreLoop);
    }

    DialogueCharacters dialogueCharacter = DialogueCharacters::Dive;
    Pages dialogue;
    BOOST_DESCRIBE_CLASS(StoryMomentRoomRenovationRewards, (FeatureStep), (), (dialogueCharacter, dialogue), ())
};

}  // namespace game
