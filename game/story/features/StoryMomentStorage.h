#pragma once
// Where cards are kept, and when the island has chests again.

#include "game/story/features/FeatureStep.h"

namespace game {

class StoryMomentStorage : public FeatureStep {
public:
    static constexpr auto typeName = "StoryMomentStorage";

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

    Pages dialogueComponents;
    BOOST_DESCRIBE_CLASS(StoryMomentStorage, (FeatureStep), (), (dialogueComponents), ())

private:
    void ShowIsland();
};

}  // namespace game
