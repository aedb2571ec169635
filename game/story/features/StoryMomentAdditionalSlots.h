/*
 * A step made of words alone, which it says as soon as it is prepared.
 */
#pragma once
// A room can get more places for cats.

#include "game/story/features/FeatureStep.h"

namespace game {

class StoryMomentAdditionalSlots : public FeatureStep {
public:
    static constexpr auto typeName = "StoryMomentAdditionalSlots";

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override {
        FeatureStep::PrepareMoment(firstMomentAfterRestart);
        // It listens to no panels, so WhenDone, after the words, is what ends it here.
        Say(DialogueCharacters::Dive, dialogueIntroduction, WhenDone());
    }

    Pages dialogueIntroduction;
    BOOST_DESCRIBE_CLASS(StoryMomentAdditionalSlots, (FeatureStep), (), (dialogueIntroduction), ())
};

}  // namespace game
