#pragma once
// The cat comes back from the island at once, for gems that it gets for that, and brings a chest. Somebody says what
// the cards in it are for.

#include "game/cats/CustomRuredAttributes.h"
#include "game/story/features/FeatureStep.h"

namespace game {

class LocationItem;

class StoryMomentMysteryIslandExploration : public FeatureStep {
public:
    static constexpr auto typeName = "StoryMomentMysteryIslandExploration";

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

    std::string location;      // where the cat is, by its id
    Pages dialogueComponents;  // the first while it is away, the others when the cards are seen
    BOOST_DESCRIBE_CLASS(StoryMomentMysteryIslandExploration, (FeatureStep), (), (location, dialogueComponents), ())

private:
    CatRecord Sailor() const;  // none when nobody is there
    void ShowWayHome();
    void OnPanelHidden(Panel&) override { ReturnToMap(); }
    bool NeedsMap() const override;
    void LeadOverMap() override { OfferRush(); }
    void OfferRush();
    void GiveGems();
    void OnCatReturned(const CatRecord& kitty, const LocationItem& from);
    void ExplainCards();
    void SayLastPages();
};

}  // namespace game
