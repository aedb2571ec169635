#pragma once
// Dive gets a card, or more, until there are none left or Dive has reached the next level.

#include "game/story/features/FeatureStep.h"

namespace game {

class StoryMomentMysteryIslandAssignCards : public FeatureStep {
public:
    static constexpr auto typeName = "StoryMomentMysteryIslandAssignCards";

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;
    void OnPanelHidden(Panel& panel) override;

    Pages dialogueComponents;
    BOOST_DESCRIBE_CLASS(StoryMomentMysteryIslandAssignCards, (FeatureStep), (), (dialogueComponents), ())

private:
    void LetGive();
};

}  // namespace game
