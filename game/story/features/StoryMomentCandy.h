#pragma once
// What candy is for, when the player first sees its store.

#include "game/story/features/FeatureStep.h"

namespace game {

class StoryMomentCandy : public FeatureStep {
public:
    static constexpr auto typeName = "StoryMomentCandy";

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override {
        FeatureStep::PrepareMoment(firstMomentAfterRestart);
        SayLater(0.2f, DialogueCharacters::Dive, dialogueComponents, WhenDone());
    }
    // The bubble below the quests may say something, too.
    void SetReminder() override { StoryMoment::SetReminder(); }

    Pages dialogueComponents;
    BOOST_DESCRIBE_CLASS(StoryMomentCandy, (FeatureStep), (), (dialogueComponents), ())
};

}  // namespace game
