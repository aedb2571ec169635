#pragma once
// Dive reaches the second level and celebrates it, whether the cards were enough for that or not.

#include "game/story/features/FeatureStep.h"

namespace game {

class StoryMomentMysteryIslandLevelUp : public FeatureStep {
public:
    static constexpr auto typeName = "StoryMomentMysteryIslandLevelUp";

    bool CanBegin() const override;
    // The celebration is over.
    void TriggerMoment() override;

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;
    void OnPanelHidden(Panel& panel) override;

    Pages dialogueComponents;
    BOOST_DESCRIBE_CLASS(StoryMomentMysteryIslandLevelUp, (FeatureStep), (), (dialogueComponents), ())
};

}  // namespace game
