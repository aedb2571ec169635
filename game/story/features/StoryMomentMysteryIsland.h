#pragma once
// Somebody has seen an island in the mist. The player finds it on the map.

#include "game/story/features/FeatureStep.h"

namespace game {

class StoryMomentMysteryIsland : public FeatureStep {
public:
    static constexpr auto typeName = "StoryMomentMysteryIsland";

    // Somebody must be there to sail.
    bool CanBegin() const override;

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;
    void OnPanelShown(Panel& panel) override;

    Pages dialogueComponents;
    BOOST_DESCRIBE_CLASS(StoryMomentMysteryIsland, (FeatureStep), (), (dialogueComponents), ())
};

}  // namespace game
