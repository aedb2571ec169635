#pragma once
// A cat that is away comes home at once, and brings what the story needs: material for a room, or somebody special.

#include "game/exploration/ExplorationFeatures.h"
#include "game/story/moments/MapLesson.h"

namespace game {

class StoryMomentRushExploration : public MapLesson {
public:
    static constexpr auto typeName = "StoryMomentRushExploration";

    bool IsUIMoment() const override { return false; }
    void TriggerMoment() override;
    bool TakesTime() const override;

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void SetReminder() override {}
    void TriggerComplete() override;

    std::string targetRoomNumber = "R01";  // in the middle of the house after a restart
    DialogueCharacters dialogueCharacter = DialogueCharacters::Dive;
    Pages dialogueComponent;
    std::string rewardMaterial;  // its key
    std::string rewardLocation;  // where the cat is
    bool forceShowMapPanelOnStart = false;
    bool forceStandardReward = false;    // material, with a little of everything
    bool forceHerberbSherbert = false;   // somebody special, who moves in
    std::string forceRoomSelectionRoom;  // the only one where that cat may live
    bool forceRush = true;               // nothing else can be done; or else a paw only shows it
    bool lockHardwarePurchase = false;
    bool softHandHold = true;
    bool mayFurnish = false;  // while he waits, beside the map
    BOOST_DESCRIBE_CLASS(StoryMomentRushExploration, (MapLesson), (),
                         (targetRoomNumber, dialogueCharacter, dialogueComponent, rewardMaterial, rewardLocation,
                          forceShowMapPanelOnStart, forceStandardReward, forceHerberbSherbert, forceRoomSelectionRoom,
                          forceRush, lockHardwarePurchase, softHandHold, mayFurnish),
                         ())

    engine::Task ShowMap();
    static void AddXPAndCoins(Finds& finds);
    void AddMaterial(Finds& finds) const;
    void AddSpecialCat(Finds& finds) const;
    void NameFinds(const Finds& finds) const;
    void PrepareForSpecialCat();
    void SendCatAgain(const RoomManager* room, Finds& finds) const;
    // Whether a cat has brought the finds of this step.
    std::string KeyOfReturn() const { return "Story_Cat_Returned_" + MomentId(); }
    void OnCatReturned(const CatRecord& cat, const LocationItem& location);
    void OnCatMet(const CatRecord& cat);

    engine::Task SpeakLater();
    void LetRush();
    bool NeedsMap() const override;
    void LeadOverMap() override;
    static bool SomebodyIsOnTheWay();
    engine::Task SayWhenHome();
    // And what he may do until then: a term of this step says it. For whoever is at home.
    void SayWhenCatIsBack();

    // --- A paw that shows the way, and locks nothing

    void OnPanelHidden(Panel& panel) override;
    void OnPanelShown(Panel& panel) override;
    void OnCard(bool shown) override;
    void ShowPlace();
    void PointSoftly(engine::Box* place);

    bool isExplained = false;
    engine::TaskHandle speaking, returning;
};

}  // namespace game
