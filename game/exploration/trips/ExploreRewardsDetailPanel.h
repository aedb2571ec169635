#pragma once
// Lists the rewards of one thing one by one, beside the cell that stands for them. Any tap closes it.

#include "engine/input/gestures/TapRecognizer.h"
#include "game/exploration/trips/ExploreRewardCell.h"

namespace game {

class ExploreRewardsDetailPanel : public engine::Component {
public:
    void ConfigureWithRewards(const Finds& rewards);
    // From a cell downwards, but not beyond the edges of what it stands in.
    void StandOver(const engine::SceneObject& cell);

    void OnDestroyed() override;

protected:
    std::string exploreRewardsPrefab;  // a template
    engine::Ref<engine::SceneObject> scrollContent;

    BOOST_DESCRIBE_CLASS(ExploreRewardsDetailPanel, (), (), (exploreRewardsPrefab, scrollContent), ())

private:
    engine::TapRecognizer tapRecognizer;
};

}  // namespace game
