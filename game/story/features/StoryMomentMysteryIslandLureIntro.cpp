/*
 * Leads the player over the map to a free trip of twenty minutes. PrepareMoment opens the map,
 * sets up the lure screen and has the words said, after which PointAtArea shows where to tap. When
 * the card of the area appears, OnCard points at the visit. The lure screen calls GiveCoins for
 * the coins and completes the step through its explore delegate. If a panel hides before that, the
 * player is led back to the map, where LeadOverMap starts the pointing again.
 */
#include "game/story/features/StoryMomentMysteryIslandLureIntro.h"

#include "game/economy/PlayerCurrency.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/map/MapPanel.h"
#include "game/exploration/map/MapZoomedView.h"
#include "game/exploration/trips/LuresPanel.h"
#include "game/story/features/Sailing.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

using namespace engine;

static const bool firstSailKnown = StoryMoment::Join<StoryMomentMysteryIslandLureIntro>();

bool StoryMomentMysteryIslandLureIntro::CanBegin() const {
    return Sailing::IsPossible();
}

void StoryMomentMysteryIslandLureIntro::PrepareMoment(bool firstMomentAfterRestart) {
    constexpr float minutes = 20;
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    Sailing::Open(location);
    MapPanel& map = *Map();
    Card()->FtuMode = true;
    ListenToCard(true);
    map.ShowMysteryIsland();
    // A quick finger must not open another card.
    map.LockAll(false);
    ListenToHiddenPanels();

    LuresPanel& lures = *Lures();
    // Set on the panel and not on this step, so TriggerComplete has to take it back with
    // ReturnToNormal.
    lures.ForceExplorationDuration = minutes;
    lures.forceFreeExploringCost = true;
    lures.ForceAddLureAllowExplore({this, &StoryMomentMysteryIslandLureIntro::GiveCoins}, false, true);
    lures.SetLurePanelExploreDelegate(WhenDone());
    SayLater(0.2f, DialogueCharacters::HaraldBrineholm, dialogueComponents,
             {this, &StoryMomentMysteryIslandLureIntro::PointAtArea});
}

void StoryMomentMysteryIslandLureIntro::PointAtArea() {
    Later(0.1f, {this, [this] {
                     // Whoever was there before the paw goes on from its card.
                     Card()->CurrentLocation() ? Map()->ForceVisit() : Map()->ForceTapLocation(FindPlace(location));
                 }});
}

void StoryMomentMysteryIslandLureIntro::LeadOverMap() {
    ListenToCard(true);
    PointAtArea();
}

void StoryMomentMysteryIslandLureIntro::OnCard(bool shown) {
    if (!shown) return;
    // One showing is enough to point at the visit. LeadOverMap listens again if the player has to
    // start over.
    ListenToCard(false);
    Map()->ForceVisit();
}

void StoryMomentMysteryIslandLureIntro::GiveCoins() {
    StartTask(LetCoinsFly());
}

Task StoryMomentMysteryIslandLureIntro::LetCoinsFly() {
    constexpr int coins = 5000;
    // The purse first shows what was there before.
    co_await NextFrame();
    PlayerCurrency::Instance()->AddCoins(coins, PlayerCurrency::CurrencyTypes::Soft, "FTU_MysteryIsland");
    ParticleStorms* storms = ParticleStorms::Instance();
    if (!storms) co_return;
    // The target belongs to the storms as a whole, so it is lent to the lure screen for this one
    // call and put back right after. No co_await may come in between, or other coins could fly to
    // the wrong purse. The coins themselves are added above, even when there are no storms to show
    // them.
    const Ref<Box> purseOfHouse = std::exchange(storms->coinTarget, Lures()->CoinPurse());
    storms->SpawnCoinStorm(PlaceOfWords(), ParticleStorms::smallCount);
    storms->coinTarget = purseOfHouse;
}

void StoryMomentMysteryIslandLureIntro::TriggerComplete() {
    ListenToPanels(false);
    Card()->FtuMode = false;
    Map()->ReturnToNormal();
    Lures()->ReturnToNormal();
    FeatureStep::TriggerComplete();
    TriggerNext(MomentTriggers::MI3_Exploration);
}

}  // namespace game
