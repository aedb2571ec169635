#pragma once
// Somebody explains the cards of the next chest that is opened, perhaps hours later. Nothing is locked meanwhile.

#include "game/story/features/FeatureStep.h"

namespace game {

class StoryMomentMysteryIslandCardRewards : public FeatureStep {
public:
    static constexpr auto typeName = "StoryMomentMysteryIslandCardRewards";

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

    Pages dialogueComponents;
    BOOST_DESCRIBE_CLASS(StoryMomentMysteryIslandCardRewards, (FeatureStep), (), (dialogueComponents), ())

private:
    std::string CardsBeforeKey() const;  // how many the player had when it began
    void Explain();
};

}  // namespace game
