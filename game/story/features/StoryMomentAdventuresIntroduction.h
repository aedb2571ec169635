#pragma once
// The first weekly challenge presents itself. The player gets a name and a face for its ranking, and opens that.

#include "game/story/features/FeatureStep.h"

namespace game {

class StoryMomentAdventuresIntroduction : public FeatureStep {
public:
    static constexpr auto typeName = "StoryMomentAdventuresIntroduction";

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;
    void OnPanelShown(Panel& panel) override;
    void OnPanelHidden(Panel& panel) override;

    DialogueComponent dialogueComponent;
    BOOST_DESCRIBE_CLASS(StoryMomentAdventuresIntroduction, (FeatureStep), (), (dialogueComponent), ())
};

}  // namespace game
