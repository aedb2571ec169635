#pragma once
// What ribbons buy. The player gets the first ones.

#include "game/story/features/FeatureStep.h"

namespace game {

class StoryMomentAdventuresRibbonShop : public FeatureStep {
public:
    static constexpr auto typeName = "StoryMomentAdventuresRibbonShop";

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;
    void OnPanelHidden(Panel& panel) override;

    DialogueComponent dialogueComponent;  // "[RIBBONS ICON]" is the picture of one
    BOOST_DESCRIBE_CLASS(StoryMomentAdventuresRibbonShop, (FeatureStep), (), (dialogueComponent), ())
};

}  // namespace game
