#pragma once

#include "engine/core/Action.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

// Lets in cats that came back before the map opened. The first of them looks out of it.
class MapButton : public RuredButton {
public:
    using CollectRewardsDelegate = engine::Action<>;

    void ConfigureWithRured(const CatRecord& kitty, bool thumbnail, CollectRewardsDelegate onCollect);
    void ClearRuredSprite() { ruredImage->SetSpriteAsTransparent(); }
    void OnCollectExplorationRewards();

protected:
    engine::Ref<engine::SceneObject> collectBadge;
    engine::Ref<ManagedImage> ruredImage;

    BOOST_DESCRIBE_CLASS(MapButton, (RuredButton), (OnCollectExplorationRewards), (collectBadge, ruredImage), ())

private:
    CollectRewardsDelegate collectRewardsDelegate;
};

}  // namespace game
