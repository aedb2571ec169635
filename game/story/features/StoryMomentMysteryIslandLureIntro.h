#pragma once
// A cat sails to the island for twenty minutes, for nothing. The player gets coins for the trips to come.

#include "game/story/features/FeatureStep.h"

namespace game {

class LocationItem;

class StoryMomentMysteryIslandLureIntro : public FeatureStep {
public:
    static constexpr auto typeName = "StoryMomentMysteryIslandLureIntro";

    bool CanBegin() const override;

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

    std::string location;  // the area of the island, by its id
    Pages dialogueComponents;
    BOOST_DESCRIBE_CLASS(StoryMomentMysteryIslandLureIntro, (FeatureStep), (), (location, dialogueComponents), ())

private:
    void OnPanelHidden(Panel&) override { ReturnToMap(); }
    void LeadOverMap() override;
    void OnCard(bool shown) override;
    void GiveCoins();
    // They fly to the purse of the screen that is open.
    static engine::Task LetCoinsFly();
    void PointAtArea();
};

}  // namespace game
