#pragma once
// No bed is free. The player learns where cats can wait, and comes back from there.

#include "game/story/features/FeatureStep.h"

namespace game {

class StoryMomentFullHouse : public FeatureStep {
public:
    static constexpr auto typeName = "StoryMomentFullHouse";

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;
    void OnPanelHidden(Panel& panel) override;

    Pages dialogueIntroduction;
    BOOST_DESCRIBE_CLASS(StoryMomentFullHouse, (FeatureStep), (), (dialogueIntroduction), ())

private:
    void LeadToCollection();
};

}  // namespace game
