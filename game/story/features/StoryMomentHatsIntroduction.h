#pragma once
// Somebody has found a hat and waits for a cat to fetch it: the player sends one, and then does as he likes. Where none
// can go, whoever comes home from town next has the hat.

#include "game/cats/CustomRuredAttributes.h"
#include "game/story/features/FeatureStep.h"

namespace game {

class LocationItem;

class StoryMomentHatsIntroduction : public FeatureStep {
public:
    static constexpr auto typeName = "StoryMomentHatsIntroduction";

    bool CanBegin() const override;
    bool IsUIMoment() const override { return false; }

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

    std::string location;  // the ids of the place and of the hat
    std::string hatItem;
    DialogueCharacters dialogueCharacter = DialogueCharacters::Dive;
    // Before a cat goes, over the hat, and when a cat has set out.
    Pages dialogueComponents;
    BOOST_DESCRIBE_CLASS(StoryMomentHatsIntroduction, (FeatureStep), (),
                         (location, hatItem, dialogueCharacter, dialogueComponents), ())

private:
    // Else the map, on which nothing else can be done, would shut the player in.
    bool SomebodyCanGo() const;
    void ForceFind() const;
    void BringFind(const CatRecord& kitty);
    std::string SentKey() const;  // of the cat that is to fetch it
    void LeadToPlace();
    void OnPanelHidden(Panel&) override { ReturnToMap(); }
    bool NeedsMap() const override;
    void LeadOverMap() override { LeadToPlace(); }
    void OnCatSent(const CatRecord& kitty, const LocationItem& to);
    void FreeMap() const;

    // --- The player may have bought such hats before

    int HatsOwned() const;       // in store, and on cats
    std::string HadKey() const;  // how many he had when somebody came home with this one
    bool IsFound() const;
    void OnCatReturned(const CatRecord& kitty, const LocationItem& from);
    void OnFound();
};

}  // namespace game
