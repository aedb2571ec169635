#pragma once
// Before cats leave, the player may give them fish for the road. The needle shows at once whether the place likes it;
// the better, the more special finds they bring home. The large button takes the coins and sends the cats.

#include "engine/core/Action.h"
#include "game/exploration/trips/LuresCatCell.h"
#include "game/exploration/trips/LuresCell.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/TapHand.h"

namespace game {

class LocationItem;

class LuresPanel : public Panel {
public:
    using Cats = std::vector<CatRecord>;

    // Up to three cats; exactly one for an area of the island, which likes another fish. Otherwise nothing happens.
    void Configure(const Cats& cats, const LocationItem& place);

    // How well the place likes the fish, from 0 to 1. The cats remember it.
    float SpecialRewardChance() const { return specialRewardChance; }
    int ExplorationCoinCost() const;

    void OnExplore();
    void OnClearChance();

    // Where coins land while this covers the purse of the house.
    engine::Box* CoinPurse() const { return coinPurse.Get(); }

    // --- For the story

    bool forceFreeExploringCost = false;  // the next trip costs nothing but its fish
    float ForceExplorationDuration = 0;   // in minutes; 0 leaves it to chance
    // Only Explore pulses. The action runs once, when this is next shown.
    void ForceAddLureAllowExplore(engine::Action<> whenShown, bool returnToMap, bool lockActiveState);
    void ForceVisit();
    void ReturnToNormal();
    // The next time, the map takes its place as soon as the cats have left.
    bool leadsToMap = false;
    // Runs once, after the player has pressed Explore.
    void SetLurePanelExploreDelegate(engine::Action<> whenExplored) { exploreDelegate = std::move(whenExplored); }
    engine::Event<const LocationItem&> lurePanelExploreLocationDelegate;

    void OnEnabled() override;
    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<engine::Label> location, description, explore;
    engine::Ref<engine::SceneObject> taste, noTaste, meterPointer, chests, tray, smallTray;
    engine::Ref<LuresCell> salmonLure, tunaLure, mackerelLure, islandLure;
    engine::Ref<RuredButton> closeButton, visitButton, clearButton;
    std::vector<engine::Ref<engine::SceneObject>> podiums;  // for one, two and three cats
    engine::Ref<ManagedImage> landmark;
    engine::Ref<engine::Image> ground;
    engine::Ref<engine::Box> coinPurse;

    BOOST_DESCRIBE_CLASS(LuresPanel, (Panel), (OnExplore, OnClearChance),
                         (location, description, explore, taste, noTaste, meterPointer, chests, tray, smallTray,
                          salmonLure, tunaLure, mackerelLure, islandLure, closeButton, visitButton, clearButton,
                          podiums, landmark, ground, coinPurse),
                         (SpecialRewardChance, NeedleAngle))

private:
    bool IsIsland() const;
    std::vector<LuresCell*> Fish() const;  // those that count here
    std::vector<LuresCell*> AllFish() const;
    std::vector<LuresCatCell*> CatCells() const;
    void ShowPlace();
    void ShowPodium();
    void ShowFish();
    // While there is none to give, nobody praises it, and no place has an opinion.
    void OfferFish(bool hasFish);
    // With the fish whose amount has changed, if the player did that.
    void UpdateChance(const LuresCell* changed = nullptr);
    // A kind of fish, what the levels call it, and how many of it the place likes.
    struct Kind {
        LuresCell* cell;
        std::string_view lure;
        int liked;
    };
    std::vector<Kind> Kinds() const;
    // What is said about the fish. One more of the kind whose amount has just changed may change nothing: whoever reads
    // that hasn't paid for it yet.
    std::string Opinion(const LuresCell* changed) const;
    // As much as the place likes of it, or more. What isn't there can still be tried.
    bool HasEnoughOf(const LuresCell& fish) const;
    // Once the place has enough of all fish that is known: the next one that it likes, and its level. Else nothing.
    std::string LaterFish() const;
    int LureCost() const;

    void SendCats();
    engine::Task LeaveAndHide();
    void ForceButton(bool canLeave);

    float NeedleAngle() const { return needleAngle; }
    void TurnNeedle(float degrees);

    Cats kitties;
    const LocationItem* locationItem = nullptr;
    float specialRewardChance = 0;
    int fishTaken = 0;
    float needleAngle = 90;
    bool hasSent = false;  // and closes as soon as all have left
    engine::TaskHandle leaving;
    engine::Action<> showDelegate, exploreDelegate;
    TapHand tutorialHand;
};

}  // namespace game
