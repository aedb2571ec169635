#pragma once
// A card with something that a cat has brought home. Cats stay a secret until the player meets them.

#include "engine/interface/Label.h"
#include "engine/interface/Particles.h"
#include "engine/interface/Skin.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class BaseReward;

class ExplorationCell : public engine::Component {
public:
    void Configure(const BaseReward& reward);
    // For a find that is worth it.
    void Celebrate();

protected:
    engine::Ref<engine::Skin> card;
    engine::Ref<ManagedImage> itemImage, rarityBadge;
    engine::Ref<engine::Label> amount;
    engine::Ref<engine::SceneObject> lightRays;
    engine::Ref<engine::Particles> sparks;

    BOOST_DESCRIBE_CLASS(ExplorationCell, (), (), (card, itemImage, rarityBadge, amount, lightRays, sparks), ())
};

}  // namespace game
