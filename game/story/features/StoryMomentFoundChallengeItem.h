#pragma once
// A cat has brought home what the weekly challenge asks for, for the first time.

#include "game/story/features/FeatureStep.h"

namespace game {

class StoryMomentFoundChallengeItem : public FeatureStep {
public:
    static constexpr auto typeName = "StoryMomentFoundChallengeItem";

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;

    DialogueComponent dialogueComponent;  // "[Cat name]" is who has found it
    BOOST_DESCRIBE_CLASS(StoryMomentFoundChallengeItem, (FeatureStep), (), (dialogueComponent), ())
};

}  // namespace game
