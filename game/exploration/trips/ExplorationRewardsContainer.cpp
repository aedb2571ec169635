/*
 * Builds one cell for each non-empty group of finds and opens a detail popup over the one that is
 * tapped, a single popup at a time.
 */
#include "game/exploration/trips/ExplorationRewardsContainer.h"

#include "engine/content/Templates.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ExplorationRewardsContainer)

void ExplorationRewardsContainer::ShowWithCategorisedRewards(const std::vector<Finds>& rewards) {
    ClearRewards();
    for (const Finds& thing : rewards)
        if (!thing.empty())
            Templates::Make<ExploreRewardCell>(exploreRewardPrefab, scrollContent.Get())
                .ConfigureWithRewards(thing, true, [this](const ExploreRewardCell& cell) { OnCellSelection(cell); });
}

void ExplorationRewardsContainer::ClearRewards() {
    // Children() is copied first, so that detaching cells doesn't change the list being walked.
    for (SceneObject* cell : std::vector(scrollContent->Children())) {
        cell->SetParent(nullptr, false);
        cell->Destroy();
    }
    if (details) details->Object().Destroy();
}

void ExplorationRewardsContainer::OnCellSelection(const ExploreRewardCell& cell) {
    // Nothing here resets details, so the next popup can only open once the Ref reads as null
    // after the old one is destroyed.
    if (details) return;
    auto& popup = Templates::Make<ExploreRewardsDetailPanel>(detailsPanelPrefab, detailsParent.Get());
    popup.ConfigureWithRewards(cell.Rewards());
    popup.StandOver(cell.Object());
    details = &popup;
}

}  // namespace game
