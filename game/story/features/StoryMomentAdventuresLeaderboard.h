#pragma once
// What the ranking is about. From there the player finds the store where ribbons count.

#include "game/story/features/FeatureStep.h"

namespace game {

class StoryMomentAdventuresLeaderboard : public FeatureStep {
public:
    static constexpr auto typeName = "StoryMomentAdventuresLeaderboard";

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;
    void OnPanelShown(Panel& panel) override;

    DialogueComponent dialogueComponent;
    BOOST_DESCRIBE_CLASS(StoryMomentAdventuresLeaderboard, (FeatureStep), (), (dialogueComponent), ())
};

}  // namespace game
