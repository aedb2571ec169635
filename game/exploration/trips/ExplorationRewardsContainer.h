#pragma once
// Shows what many cats have brought home: a cell for each kind, or for each reward.

#include "game/exploration/trips/ExploreRewardsDetailPanel.h"

namespace game {

class ExplorationRewardsContainer : public engine::Component {
public:
    void ShowWithRewards(const Finds& rewards);
    // A tap on a kind lists what belongs to it.
    void ShowWithCategorisedRewards(const std::vector<Finds>& rewards);
    void ClearRewards();
    bool HasRewards() const { return scrollContent->GetInChildren<ExploreRewardCell>(true) != nullptr; }

protected:
    std::string exploreRewardPrefab, detailsPanelPrefab;  // templates
    engine::Ref<engine::SceneObject> scrollContent, detailsParent;

    BOOST_DESCRIBE_CLASS(ExplorationRewardsContainer, (), (),
                         (exploreRewardPrefab, detailsPanelPrefab, scrollContent, detailsParent), ())

private:
    void OnCellSelection(const ExploreRewardCell& cell);

    engine::Ref<ExploreRewardsDetailPanel> details;
};

}  // namespace game
