/*
 * Lists the available places with their explorers, and sells the return of all of them at once. A
 * rush pays, ends the trips and gathers the finds in allRewards, which stays filled until the
 * player collects them and meanwhile blocks another rush. The rows are made by one task at the end
 * of the frame. The price follows the clock in every frame, but whether the button can be pressed
 * is only worked out after the rows are made or when the story asks.
 */
#include "game/exploration/trips/ReturningExplorationCatsPanel.h"

#include "engine/content/Templates.h"
#include "engine/data/Format.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/rewards/BaseReward.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ReturningExplorationCatsPanel)

void ReturningExplorationCatsPanel::OnShow() {
    // The player may have left before collecting them. They are paid for, which is heard again.
    if (!allRewards.empty()) PlayerCurrency::Instance()->SpendGems(0, {}, "hurryExploringRured");
    ShowRewards();
}

// Also when what covered it has gone: cats may have left or come home.
void ReturningExplorationCatsPanel::OnEnabled() {
    RefreshLocations();
}

// --- The list

std::vector<const LocationItem*> ReturningExplorationCatsPanel::FilterLocationsList() {
    const LocationManager& manager = *LocationManager::Instance();
    LocationManager::Places places = manager.LocationsWithoutMysteryIslandAreas();
    std::erase_if(places, [&](const LocationItem* place) { return !manager.IsLocationAvailable(place); });
    // Sorted by the level that unlocks them; places of the same level keep the manager's order.
    std::ranges::stable_sort(places, {}, [&](const LocationItem* place) { return manager.GetUnlockedLevel(place); });
    return places;
}

// Asks the places that the list leaves out as unavailable too, so a cat that is still there is
// paid for and comes home with the others.
std::vector<CatRecord> ReturningExplorationCatsPanel::ListedCats() {
    std::vector<CatRecord> cats;
    for (const LocationItem* place : LocationManager::Instance()->LocationsWithoutMysteryIslandAreas())
        for (const CatRecord& cat : ExplorationManager::Instance()->GetExploringCatsForLocation(place))
            cats.push_back(cat);
    return cats;
}

// Whoever asks for it may be a row itself.
void ReturningExplorationCatsPanel::RefreshLocations() {
    // Requests made while a task is waiting join it: if three cats come home in one frame, the
    // rows are made once.
    if (!filling.Running()) filling = StartTask(FillItems());
}

Task ReturningExplorationCatsPanel::FillItems() {
    // A row that asked is still inside its own function, so it must not be destroyed before that
    // has returned.
    co_await EndOfFrame();
    ClearItems();
    for (const LocationItem* place : FilterLocationsList())
        Templates::Make<ReturningCatsCell>(returningCatsCellPrefab, scrollContent.Get())
            .ConfigureWithLocation(*place, {this, &ReturningExplorationCatsPanel::RefreshLocations});
    ShowCost();
    AllowRushAll();
}

void ReturningExplorationCatsPanel::ClearItems() {
    // Walks over a copy, since destroying a row may change the list of children.
    for (SceneObject* row : std::vector(scrollContent->Children())) row->Destroy();
}

// --- All home at once

void ReturningExplorationCatsPanel::ShowCost() {
    shownCost = ReturningCatsCell::RushCostOf(ListedCats());
    rewardsCost->SetText(Format("<sprite name=\"Gem\"> {0:n0}", shownCost));
}

void ReturningExplorationCatsPanel::AllowRushAll() {
    rewardsButton->SetInteractable(!rushAllIsLocked && allRewards.empty() && shownCost > 0);
}

void ReturningExplorationCatsPanel::OnRushAllCats() {
    const std::vector<CatRecord> cats = ListedCats();
    // The button stays as it is until the rows are made anew, so a second press in the same frame
    // has to be stopped here.
    if (cats.empty() || !allRewards.empty()) return;
    PlayerCurrency& purse = *PlayerCurrency::Instance();
    if (!purse.CanSpendGems(shownCost)) return OnCannotAfford(ShopItemCost::CostTypes::Gem);
    purse.SpendGems(shownCost, {}, "hurryExploringRured");
    ExplorationManager& explorers = *ExplorationManager::Instance();
    for (auto cat = cats.rbegin(); cat != cats.rend(); ++cat) {
        const Finds finds = explorers.CompleteCatExplorationAndCollectRewards(*cat);
        allRewards.insert(allRewards.end(), finds.begin(), finds.end());
    }
    ShowRewards();
    RefreshLocations();
}

// Without any finds, the list goes on as it was.
void ReturningExplorationCatsPanel::ShowRewards() {
    const bool hasRewards = !allRewards.empty();
    rewardsArea->SetActive(hasRewards);
    closeButton->SetInteractable(!hasRewards);
    rewardsContainer->ShowWithCategorisedRewards(ExplorationRewards::OrganiseRewardsIntoCategories(allRewards));
}

void ReturningExplorationCatsPanel::OnCollectRewards() {
    // Emptied before anything is handed out, so the same finds can't be collected twice.
    for (const auto& reward : ExplorationRewards::HatsFirst(std::exchange(allRewards, {})))
        reward->ApplyWithParticles(Object().Position());
    closeButton->SetInteractable(true);
    Hide();
}

// --- It goes

void ReturningExplorationCatsPanel::OnHide() {
    // The finds in allRewards are left alone here, which lets OnShow bring them back.
    ClearItems();
    rewardsContainer->ClearRewards();
}

// --- For the story

void ReturningExplorationCatsPanel::ConfigurePanelForFTU(bool canClosePanel, bool unlockRushAll) {
    closeButton->SetInteractable(canClosePanel);
    rushAllIsLocked = !unlockRushAll;
    AllowRushAll();
}

void ReturningExplorationCatsPanel::ReturnPanelToNormal() {
    ConfigurePanelForFTU(true, true);
}

}  // namespace game
