#pragma once
// After the first challenge: ribbons buy something in the store.

#include "game/story/features/FeatureStep.h"

namespace game {

class StoryMomentAdventureEventEnded : public FeatureStep {
public:
    static constexpr auto typeName = "StoryMomentAdventureEventEnded";

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;
    void OnPanelShown(Panel& panel) override;

    DialogueComponent dialogueComponent;
    BOOST_DESCRIBE_CLASS(StoryMomentAdventureEventEnded, (FeatureStep), (), (dialogueComponent), ())
};

}  // namespace game
