#pragma once

#include "engine/core/Action.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

// Shows who comes home next, and lets in who is back already.
class MapButton : public RuredButton {
public:
    using CollectRewardsDelegate = engine::Action<>;

    // The action runs after a tap that has let in nobody.
    void ConfigureWithRured(const CatRecord& kitty, CollectRewardsDelegate onCollect);
    const CatRecord& Rured() const { return rured; }
    void OnCollectExplorationRewards();

    void OnFrame() override;

protected:
    engine::Ref<engine::SceneObject> collectBadge;
    engine::Ref<ManagedImage> ruredImage;

    BOOST_DESCRIBE_CLASS(MapButton, (RuredButton), (OnCollectExplorationRewards), (collectBadge, ruredImage), ())

private:
    CatRecord rured;
    CollectRewardsDelegate collectRewardsDelegate;
};

}  // namespace game
