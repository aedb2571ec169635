#pragma once
// The player sends a cat to a place on the map. A story of the town may begin with that.

#include "game/story/moments/MapLesson.h"

namespace game {

class StoryMomentSendExploringFromHUD : public MapLesson {
public:
    static constexpr auto typeName = "StoryMomentSendExploringFromHUD";

    bool IsUIMoment() const override { return false; }
    void TriggerMoment() override { Complete(); }

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

    float infoDialogueDelay = 3;                    // seconds of real time
    Pages infoDialogue;                             // said once the card of the place is open
    std::vector<std::string> forceLocationOptions;  // the first that has room for another cat
    std::string storyChain;                         // its id; empty for none
    std::string skipIfCatOwnedCatId;                // nothing is left to do for who has this cat
    bool lockHardwarePurchase = false;
    bool forceFreeExploring = false;
    BOOST_DESCRIBE_CLASS(StoryMomentSendExploringFromHUD, (MapLesson), (),
                         (infoDialogueDelay, infoDialogue, forceLocationOptions, storyChain, skipIfCatOwnedCatId,
                          lockHardwarePurchase, forceFreeExploring),
                         ())

    engine::Task BeginStory();

    // --- The way: the map, a place, its card, and fish for the road

    void OnPanelHidden(Panel& panel) override;
    void OnPanelShown(Panel& panel) override;
    void LeadToPlace();
    void OnCard(bool shown) override;
    engine::Task TellOfPlace();
    void LetVisit();
    // What the player sees once the cat is on its way.
    virtual void LeaveMap();
    void OnExplorationStart(const CatRecord& cat, const LocationItem& location);
    void ListenToExplorers(bool on);

    const LocationItem* forcedLocation = nullptr;
    engine::TaskHandle telling;
};

}  // namespace game
