/*
 * Fills one row with the cats that are away at a place and with its free places, and sells the
 * cats' immediate return for gems. The row works on a copy of the cats taken when it was
 * configured: the price, the button and the rush all use that copy. After a return it only calls
 * its owner back, which then makes the rows anew.
 */
#include "game/exploration/trips/ReturningCatsCell.h"

#include "engine/content/Templates.h"
#include "game/app/util/Currency.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/PlayerCurrency.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationItem.h"
#include "game/netclient/userdata/ByItself.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ReturningCatsCell)

void ReturningCatsCell::ConfigureWithLocation(const LocationItem& place, Action<> whenChanged) {
    changed = std::move(whenChanged);
    locationIcon->SetSprite(place.MapIconSpriteResourcePath(false));
    locationName->SetText(place.NameText());
    kitties = ExplorationManager::Instance()->GetExploringCatsForLocation(&place);
    for (const CatRecord& cat : kitties)
        Templates::Make<ExploringRuredButton>(exploringRuredPrefab, container.Get())
            .ConfigureRured(cat, place, [this](const CatRecord& back) { OnCatReturned(back); });
    for (int free = ExplorationManager::Instance()->FreePlacesAt(place); free > 0; --free)
        Templates::Make<ExploringRuredButton>(exploringRuredPrefab, container.Get()).ConfigureAddRured(place);
    rushAllButton->SetInteractable(!kitties.empty());
    ShowCost();
}

int ReturningCatsCell::RushCostOf(const std::vector<CatRecord>& cats) {
    int cost = 0;
    for (const CatRecord& cat : cats) {
        const double hours = cat->Trip().Left().TotalHours();
        // The minimum holds for each cat, not for the sum: three cats whose trips are nearly over
        // cost three gems.
        cost += std::max(1, Utils::Currency::CalculateGemCost(static_cast<float>(hours)));
    }
    return cost;
}

void ReturningCatsCell::ShowCost() {
    shownCost = RushCostOf(kitties);
    gemCost->SetText(std::to_string(shownCost));
}

void ReturningCatsCell::OnCatReturned(const CatRecord& cat) {
    {
        const ByItself clockDoesIt;
        ExplorationManager::Instance()->CompleteCatExploration(cat, true);
    }
    changed();
}

void ReturningCatsCell::OnRushAll() {
    PlayerCurrency& purse = *PlayerCurrency::Instance();
    if (kitties.empty()) return;
    if (!purse.CanSpendGems(shownCost)) return OnCannotAfford(ShopItemCost::CostTypes::Gem);
    purse.SpendGems(shownCost, {}, "hurryExploringRured");
    // The member is emptied before the first cat comes home, so a second press finds nobody and
    // pays nothing.
    for (const CatRecord& cat : std::exchange(kitties, {}))
        ExplorationManager::Instance()->CompleteCatExploration(cat, true);
    changed();
}

}  // namespace game
