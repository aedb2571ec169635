#pragma once
// Stands for all rewards of one thing: its picture, and how much of it there is in all.

#include <functional>

#include "engine/interface/Label.h"
#include "game/exploration/ExplorationFeatures.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class ExploreRewardCell : public engine::Component {
public:
    // Hears that the player wants to know more about it.
    using SelectionDelegate = std::function<void(const ExploreRewardCell& cell)>;

    void ConfigureWithRewards(const Finds& theirs, bool showLightRays, SelectionDelegate whenSelected = {});
    const Finds& Rewards() const { return rewards; }
    void OnSelect();

protected:
    engine::Ref<engine::SceneObject> lightRays;
    engine::Ref<ManagedImage> item;
    engine::Ref<engine::Label> amount;

    BOOST_DESCRIBE_CLASS(ExploreRewardCell, (), (OnSelect), (lightRays, item, amount), ())

private:
    Finds rewards;
    SelectionDelegate selectionDelegate;
};

}  // namespace game
