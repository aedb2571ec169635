#pragma once
// Shows what many cats have brought home: a cell for each thing.

#include "game/exploration/trips/ExploreRewardsDetailPanel.h"

namespace game {

class ExplorationRewardsContainer : public engine::Component {
public:
    // A tap on a thing lists its rewards one by one.
    void ShowWithCategorisedRewards(const std::vector<Finds>& rewards);
    void ClearRewards();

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
