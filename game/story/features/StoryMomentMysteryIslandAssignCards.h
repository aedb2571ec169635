#pragma once
// Dive gets a card, or more, until the next level is reached.

#include "game/cats/CustomRuredAttributes.h"
#include "game/story/features/FeatureStep.h"

namespace game {

class StoryMomentMysteryIslandAssignCards : public FeatureStep {
public:
    static constexpr auto typeName = "StoryMomentMysteryIslandAssignCards";

    bool CanBegin() const override;

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;
    void OnPanelHidden(Panel& panel) override;

    Pages dialogueComponents;
    BOOST_DESCRIBE_CLASS(StoryMomentMysteryIslandAssignCards, (FeatureStep), (), (dialogueComponents), ())

private:
    static void BringNextLevelNear(CustomRuredAttributes& dive);
    void LetGive();
};

}  // namespace game
