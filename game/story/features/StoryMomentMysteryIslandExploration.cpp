/*
 * Brings the cat home from the location early and has the cards from its chest explained. While
 * the cat is away, PrepareMoment fixes the next rewards to a small chest, and ShowWayHome leads
 * over the map to OfferRush, which gives gems and points at the rush. OnCatReturned marks the
 * chest as found and sets up the reveal panel, whose callback says the remaining pages; their end
 * completes the step. TriggerComplete takes back the locks, the handler and the forced rewards.
 */
#include "game/story/features/StoryMomentMysteryIslandExploration.h"

#include "engine/core/Time.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/util/Currency.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/rewards/ChestReward.h"
#include "game/events/cards/CardRevealPanel.h"
#include "game/events/chests/RuredChestsManager.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/map/MapPanel.h"
#include "game/exploration/map/MapZoomedView.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

using namespace engine;

static const bool firstChestKnown = StoryMoment::Join<StoryMomentMysteryIslandExploration>();

// Finds the first exploring cat whose location is the one of this step, or gives null if there is
// none. Callers use null as the sign that the trip is over.
CatRecord StoryMomentMysteryIslandExploration::Sailor() const {
    const std::vector<CatRecord>& away = ExplorationManager::Instance()->ExploringCats();
    const auto found = std::ranges::find_if(away, [&](const CatRecord& cat) { return cat->location == location; });
    return found == away.end() ? nullptr : *found;
}

void StoryMomentMysteryIslandExploration::PrepareMoment(bool firstMomentAfterRestart) {
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    // Whoever owns cards already skips the whole step. TriggerComplete then also runs when no
    // handler or reward was set.
    if (!RuredCardManager::Instance()->PlayerCards().empty()) return Complete();
    const CatRecord sailor = Sailor();
    if (!sailor) {
        // The panel gets its callback before it is shown below, so that the last pages follow the
        // cards.
        ExplainCards();
        // The game has ended before the chest was opened.
        if (RuredChestsManager::Instance()->GetFoundCount() > 0)
            PanelOf<CardRevealPanel>()->ShowWithChestType(RuredChestType::Small);
        return;
    }
    ExplorationManager& explorers = *ExplorationManager::Instance();
    const PlayerReward chest{PlayerReward::Reward::Chest, 0, ""};
    explorers.ForceNextRewards(
        std::make_shared<Finds>(Finds{std::make_shared<ChestReward>(chest, RuredChestType::Small, true)}));
    // The rewards and this handler are in place before LetInWhoIsBack, since a cat may come in
    // from then on.
    explorers.onCatExplorationEnd.Add(this, &StoryMomentMysteryIslandExploration::OnCatReturned);
    LetInWhoIsBack(true);
    // Who waits at the door comes in as soon as no screen is open.
    if (!sailor->HasFinishedExploring()) ShowWayHome();
}

// --- The way home

void StoryMomentMysteryIslandExploration::ShowWayHome() {
    MapPanel& map = *Map();
    map.MapManager()->LockWatchAd = true;
    map.ShowMysteryIsland();
    map.LockAll(false);
    ListenToHiddenPanels();
    SayLater(0.2f, DialogueCharacters::Dive, {dialogueComponents.front()},
             {this, &StoryMomentMysteryIslandExploration::OfferRush});
}

// Runs after the first page and again through LeadOverMap whenever the player is led back, so the
// step or the trip may be over by now.
void StoryMomentMysteryIslandExploration::OfferRush() {
    const CatRecord sailor = Sailor();
    if (!GoesOn() || !sailor) return;
    GiveGems();
    MapPanel& map = *Map();
    const LocationItem* area = FindPlace(location);
    map.SoftRush(area);
    map.ForceZoomedView(area);
    // Whoever has spent them can wait, and do something else meanwhile.
    const double hours = sailor->Trip().Left().TotalHours();
    // The price is worked out from the hours left, so it falls as the trip goes on. If the gems
    // don't cover it, the map is released.
    if (!PlayerCurrency::Instance()->CanSpendGems(Utils::Currency::CalculateGemCost(static_cast<float>(hours))))
        map.ReturnToNormal();
}

void StoryMomentMysteryIslandExploration::GiveGems() {
    constexpr int gems = 5;
    const std::string given = "MysteryIslandExploration_AddGems";
    // OfferRush can run many times, and again after a restart. The key isn't deleted at the end of
    // the step, so the five gems come once.
    if (CVPlayerPrefs::HasKey(given)) return;
    PlayerCurrency::Instance()->AddGems(gems, PlayerCurrency::CurrencyTypes::Soft, "FTU_MysteryIsland");
    CVPlayerPrefs::SetBool(given, true);
    if (ParticleStorms* storms = ParticleStorms::Instance())
        storms->SpawnGemStorm(PlaceOfWords(), ParticleStorms::smallCount);
}

// Whoever came home first has the chest.
bool StoryMomentMysteryIslandExploration::NeedsMap() const {
    return FeatureStep::NeedsMap() && ExplorationManager::Instance()->CanShowForcedRewards();
}

// --- The chest

void StoryMomentMysteryIslandExploration::OnCatReturned(const CatRecord&, const LocationItem&) {
    RuredChestsManager::Instance()->UpdateChest({RuredChestType::Small, ChestFoundStates::Found});
    Map()->UpdateChestCells();
    ExplainCards();
}

void StoryMomentMysteryIslandExploration::ExplainCards() {
    PanelOf<CardRevealPanel>()->ConfigureForFTU({this, &StoryMomentMysteryIslandExploration::SayLastPages});
}

void StoryMomentMysteryIslandExploration::SayLastPages() {
    // Leaves out the first page, which ShowWayHome uses: of pages A, B and C, this says B and C.
    // The list must not be empty, or begin() + 1 would be past its end.
    Say(DialogueCharacters::HaraldBrineholm, Pages(dialogueComponents.begin() + 1, dialogueComponents.end()),
        WhenDone(), true);
}

void StoryMomentMysteryIslandExploration::TriggerComplete() {
    LetInWhoIsBack(false);
    ListenToPanels(false);
    MapPanel& map = *Map();
    map.MapManager()->LockWatchAd = false;
    map.ReturnToNormal();
    ExplorationManager& explorers = *ExplorationManager::Instance();
    // Without this, the return of a cat from a later trip would still call this step.
    explorers.onCatExplorationEnd.Remove(this, &StoryMomentMysteryIslandExploration::OnCatReturned);
    explorers.ForceNextRewards(nullptr);
    PanelOf<CardRevealPanel>()->ReturnToNormal();
    map.HideMysteryIsland();
    map.Hide();
    FeatureStep::TriggerComplete();
}

}  // namespace game
