/*
 * Prepares a trip: the player picks fish for the chosen cats, sees how the place likes it and what
 * it costs, and sends them off. Configure fills the panel and shows it; from then on, each change
 * of an amount comes back through the cell's callback to UpdateChance, which renews the chance,
 * the needle, the cats' mood and the price. OnExplore pays and sends the cats, whose departure is
 * played before the panel hides. OnHide empties the panel for the next party. The story can lock
 * parts of it until ReturnToNormal.
 */
#include "game/exploration/trips/LuresPanel.h"

#include "engine/animation/WidgetTweens.h"
#include "engine/core/Contains.h"
#include "engine/data/Format.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/StoryCue.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/lures/PlayerLures.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/map/MapPictures.h"
#include "game/exploration/map/MapScenery.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(LuresPanel)

namespace {

constexpr float beamingFrom = 0.75f;  // of all that the place could like

// The house isn't seen in between.
Task LeadToMap(Ref<Panel> trip) {
    constexpr float untilMapCovers = 0.3f;
    PanelManager::Instance()->ShowPanel("MapPanel");
    co_await RealSeconds(untilMapCovers);
    // The panel may have been destroyed during the wait, so the Ref is tested again.
    if (trip) trip->Hide();
}

}  // namespace

void LuresPanel::Configure(const Cats& cats, const LocationItem& place) {
    const size_t most = LocationManager::IsIslandArea(&place) ? 1 : podiums.size();
    // The number of cats also picks the podium, so a party that is empty or too large is turned
    // away before anything changes.
    if (cats.empty() || cats.size() > most) return;
    kitties = cats;
    locationItem = &place;
    // SendCats has disabled it for the trip before.
    visitButton->SetInteractable(true);
    ShowPlace();
    // The cats must be in their cells before the fish: ShowFish may already set their mood, and
    // SetCat would clear it again.
    ShowPodium();
    ShowFish();
    UpdateChance();
    Show();
}

bool LuresPanel::IsIsland() const {
    return LocationManager::IsIslandArea(locationItem);
}

std::vector<LuresCell*> LuresPanel::AllFish() const {
    return {salmonLure.Get(), tunaLure.Get(), mackerelLure.Get(), islandLure.Get()};
}

std::vector<LuresCell*> LuresPanel::Fish() const {
    if (IsIsland()) return {islandLure.Get()};
    return {salmonLure.Get(), tunaLure.Get(), mackerelLure.Get()};
}

void LuresPanel::ShowPlace() {
    location->SetText(locationItem->NameText());
    chests->SetActive(IsIsland());
    const MapPlace* look = MapPictures::LookOf(locationItem->Id());
    landmark->Object().SetActive(look != nullptr);
    if (!look) return;
    landmark->SetSprite("Trips/" + look->landmark);
    ground->SetTint(look->ground);
}

void LuresPanel::ShowPodium() {
    // Each podium is made for one size of party: two cats stand on podiums[1], and the others are
    // hidden.
    for (size_t i = 0; i < podiums.size(); ++i) podiums[i]->SetActive(i + 1 == kitties.size());
    const std::vector<LuresCatCell*> cells = CatCells();
    for (size_t i = 0; i < cells.size() && i < kitties.size(); ++i) cells[i]->SetCat(kitties[i]);
}

std::vector<LuresCatCell*> LuresPanel::CatCells() const {
    // With no cats, size() - 1 would wrap round to a huge index.
    if (kitties.empty()) return {};
    return podiums[kitties.size() - 1]->GetAllInChildren<LuresCatCell>(true);
}

// It begins with the fish of the last trip there.
void LuresPanel::ShowFish() {
    // The island's fish is priced for one cat, as no more can go there. The callback also runs
    // when the amounts of the last trip are set below.
    for (LuresCell* cell : AllFish())
        cell->Configure(cell == islandLure ? 1 : static_cast<int>(kitties.size()), [this, cell] {
            tutorialHand.Remove();
            UpdateChance(cell);
        });
    const Lures* last = PlayerLures::Instance()->GetLure(locationItem->Id());
    // Only the three common fish are restored from the record; the island's cell keeps the amount
    // it has.
    if (last && !IsIsland()) {
        salmonLure->SetAmount(last->salmon);
        tunaLure->SetAmount(last->tuna);
        mackerelLure->SetAmount(last->mackerel);
    }
    const std::vector<std::string> unlocked = PlayerLevel::Instance()->GetUnlockedLures();
    for (const Kind& kind : Kinds()) kind.cell->Object().SetActive(!IsIsland() && Contains(unlocked, kind.lure));
    islandLure->Object().SetActive(IsIsland());
    // Reads the visibility set just above, so it has to come last.
    OfferFish(std::ranges::any_of(Fish(), [](const auto* cell) { return cell->Object().ActiveSelf(); }));
}

void LuresPanel::OfferFish(bool hasFish) {
    taste->SetActive(hasFish);
    noTaste->SetActive(!hasFish);
    tray->SetActive(hasFish);
    smallTray->SetActive(!hasFish);
    description->Object().SetActive(hasFish);
    clearButton->Object().SetActive(hasFish);
}

// --- What the place thinks of it, and what it costs

void LuresPanel::UpdateChance(const LuresCell* changed) {
    constexpr float swing = 0.4f;
    fishTaken = 0;
    for (const LuresCell* cell : Fish()) fishTaken += cell->Amount();
    // On an island the chance is the share of the limit that is filled: 3 fish of at most 10 give
    // 0.3. Elsewhere the place judges the mix.
    specialRewardChance =
        IsIsland() ? static_cast<float>(islandLure->Amount()) /
                         static_cast<float>(PlayerDataManager::Instance().lures.maxLimit)
                   : locationItem->CalculateChance({salmonLure->Amount(), tunaLure->Amount(), mackerelLure->Amount()});
    for (const CatRecord& cat : kitties) cat->SetLuresChanceModifier(specialRewardChance);
    description->SetText(Opinion(changed));

    // No chance points the needle to 90 degrees, an even one to 0 and a full one to -90.
    const float angle = 90 - 180 * specialRewardChance;
    if (Live())
        TweenTo(*this, &LuresPanel::NeedleAngle, &LuresPanel::TurnNeedle, angle, swing)
            .Ease(Ease::OutBack)
            .InRealTime();
    else
        TurnNeedle(angle);
    for (LuresCatCell* cell : CatCells()) cell->SetHappy(specialRewardChance >= beamingFrom);

    const int cost = ExplorationCoinCost();
    explore->SetText(cost > 0 ? Format("<sprite name=\"Coin\">{0:n0}", cost)
                              : Translation::Get("Panels/Common/Status/Free"));
    clearButton->SetInteractable(LureCost() > 0);
}

std::vector<LuresPanel::Kind> LuresPanel::Kinds() const {
    // Joins each cell with the name that the level table uses and the amount that this place
    // likes. The names are compared as text with the unlocked fish, so they must match that table;
    // LuresCell spells one of them differently.
    const LocationItem::LureCombo& liked = locationItem->LocationLureCombo();
    return {{salmonLure.Get(), "Salmon", liked.salmon},
            {tunaLure.Get(), "Tuna", liked.tuna},
            {mackerelLure.Get(), "Mackerel", liked.mackerel}};
}

// The first text that fits wins. Advice about fish of a later level comes before the hint that
// more of the changed one is in vain.
std::string LuresPanel::Opinion(const LuresCell* changed) const {
    if (IsIsland()) return Translation::Get("Panels/LuresPanel/ChestsDescription");
    if (specialRewardChance >= 1) return Translation::Get("Panels/LuresPanel/Delighted");
    if (const std::string later = LaterFish(); !later.empty()) return later;
    if (changed && HasEnoughOf(*changed)) return Format(Translation::Get("Panels/LuresPanel/InVain"), changed->Name());
    return Translation::Get("Panels/LuresPanel/Description");
}

bool LuresPanel::HasEnoughOf(const LuresCell& fish) const {
    const std::vector<Kind> kinds = Kinds();
    // The result isn't compared with end(), so the fish must be one of the three in Kinds().
    // Opinion has returned before this for an island.
    const auto kind = std::ranges::find(kinds, &fish, &Kind::cell);
    return fish.Amount() > 0 && fish.Amount() >= kind->liked;
}

std::string LuresPanel::LaterFish() const {
    const std::vector<Kind> kinds = Kinds();
    // The first row that unlocks a fish still short of what the place likes decides. If salmon is
    // complete and tuna comes at level 8, a player at level 5 is told of tuna and level 8; from
    // level 8 on, the result is empty.
    for (const LevelData& row : PlayerLevel::Instance()->AllLevelData()) {
        const auto kind = std::ranges::find(kinds, row.lureUnlock, &Kind::lure);
        if (kind == kinds.end() || kind->cell->Amount() >= kind->liked) continue;
        // One that is known already would help, too.
        if (row.level <= PlayerLevel::Now()) return "";
        return Format(Translation::Get("Panels/LuresPanel/Later"), kind->cell->Name(), row.level);
    }
    return "";
}

void LuresPanel::TurnNeedle(float degrees) {
    // Kept so that the next swing starts from where the needle is now.
    needleAngle = degrees;
    meterPointer->SetLocalRotation(FromEuler({0, 0, degrees}));
}

int LuresPanel::LureCost() const {
    int cost = 0;
    for (const LuresCell* cell : Fish()) cost += cell->Cost();
    return cost;
}

int LuresPanel::ExplorationCoinCost() const {
    const PlayerDataLures& tuning = PlayerDataManager::Instance().lures;
    // A free trip drops only the share per cat; the fish is still paid for. Two cats at 10 each
    // with fish for 30 cost 50, or 30 if the trip is free.
    const bool tripIsFree = forceFreeExploringCost || !tuning.enableBaseExplorationCost;
    const int perCat = tripIsFree ? 0 : tuning.GetBaseCoinCostForLevel(PlayerLevel::Now());
    return perCat * static_cast<int>(kitties.size()) + LureCost();
}

void LuresPanel::OnClearChance() {
    // Each cell reports its change, so chance and price are renewed without a call here.
    for (LuresCell* cell : Fish()) cell->ClearDetails();
}

// --- Explore

void LuresPanel::OnExplore() {
    // The button stays disabled while the cats leave, so a second tap can't pay and send them
    // again.
    if (kitties.empty() || !visitButton->Interactable()) return;
    // Taken now, so that the delegate at the end hears of this place even if a call in between
    // configures the panel anew.
    const LocationItem& place = *locationItem;
    // Whom the player had chosen before the map opened is no longer chosen there, also when the coins don't suffice.
    if (MapManager* map = MapManager::Instance()) map->ForgetExplorer();
    if (PlayerCurrency::Instance()->SpendCoins(ExplorationCoinCost(), PlayerCurrency::SpendTypes::Lures))
        SendCats();
    else
        OnCannotAfford(ShopItemCost::CostTypes::Coin);
    // Cleared only after the price was worked out, and good for one attempt, whether or not the
    // coins sufficed.
    forceFreeExploringCost = false;
    exploreDelegate.RunOnce();
    lurePanelExploreLocationDelegate(place);
}

void LuresPanel::SendCats() {
    constexpr float candySteps = 12.5f;
    CVAnalytics::ReportRuredEvent("sent_cat_to_explore", {{"amount_spent_on_lures", LureCost()}});
    for (const CatRecord& cat : kitties)
        ExplorationManager::Instance()->AddExploringCat(cat, *locationItem, ForceExplorationDuration);
    // ShowFish reads this record when the place is next opened. The candy is cut to a whole
    // number: a chance of 0.5 gives 6, a full one 12.
    PlayerLures::Instance()->UpdateLure({.location = locationItem->Id(),
                                         .salmon = salmonLure->Amount(),
                                         .tuna = tunaLure->Amount(),
                                         .mackerel = mackerelLure->Amount(),
                                         .island = islandLure->Amount(),
                                         .candy = static_cast<int>(specialRewardChance * candySteps)});
    GiveStoryCue("RuredSentExploring");
    visitButton->SetInteractable(false);
    // Stays set until OnHide, so that OnEnabled can start the departure again if it was broken
    // off.
    hasSent = true;
    leaving = StartTask(LeaveAndHide());
}

Task LuresPanel::LeaveAndHide() {
    constexpr float betweenCats = 0.12f, untilGone = 0.45f;
    float delay = 0;
    for (LuresCatCell* cell : CatCells()) {
        cell->Leave(delay);
        delay += betweenCats;
    }
    // Three cats start at 0, 0.12 and 0.24 seconds. The wait is 0.36 + 0.45 = 0.81, and the last
    // cat's jump and run are over at 0.76.
    co_await RealSeconds(delay + untilGone);
    // The way to the map runs as a task of the PanelManager, since it goes on while this panel is
    // covered and then hides it.
    std::exchange(leadsToMap, false) ? void(PanelManager::Instance()->StartTask(LeadToMap(this))) : Hide();
}

// --- It shows and goes. Below it waits whoever opened it: the card of the place, or the list of explorers.

// Something may have covered it while the cats were leaving.
void LuresPanel::OnEnabled() {
    if (hasSent && !leaving.Running()) leaving = StartTask(LeaveAndHide());
}

void LuresPanel::OnShow() {
    showDelegate.RunOnce();
    GiveStoryCue("MI3_Exploration");
}

void LuresPanel::OnHide() {
    tutorialHand.Remove();
    // CatCells finds the podium by the number of cats, so this must come before they are cleared.
    for (LuresCatCell* cell : CatCells()) cell->ClearCats();
    kitties.clear();
    hasSent = leadsToMap = false;
}

// --- For the story

void LuresPanel::ForceAddLureAllowExplore(Action<> whenShown, bool returnToMap, bool lockActiveState) {
    showDelegate = std::move(whenShown);
    if (lockActiveState) islandLure->SetActiveState(false);
    // Here returnToMap decides whether the close button can be used.
    ForceButton(returnToMap);
}

void LuresPanel::ForceVisit() {
    // The fish of the last trip may cost more than the player has left, and here is no way back.
    if (!PlayerCurrency::Instance()->CanSpendCoins(ExplorationCoinCost())) OnClearChance();
    // Read after the fish may have been cleared, since clearing brings fishTaken up to date
    // through the callbacks. Fish already chosen stays in view, though locked.
    const bool hidesFish = fishTaken == 0 && !IsIsland();
    for (LuresCell* cell : AllFish()) {
        cell->SetActiveState(false);
        if (hidesFish) cell->Object().SetActive(false);
    }
    if (hidesFish) OfferFish(false);
    ForceButton(false);
}

void LuresPanel::ForceButton(bool canLeave) {
    closeButton->SetInteractable(canLeave);
    visitButton->SetInteractable(true);
    visitButton->SetPulsing(true);
    tutorialHand.TapOn(*visitButton->Object().Get<Box>());
}

void LuresPanel::ReturnToNormal() {
    visitButton->SetPulsing(false);
    closeButton->SetInteractable(true);
    // This unlocks the cells but doesn't show those that ForceVisit has hidden; the next Configure
    // does that.
    for (LuresCell* cell : AllFish()) cell->SetActiveState(true);
    ForceExplorationDuration = 0;
}

}  // namespace game
