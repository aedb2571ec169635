#pragma once

#include "engine/content/ComponentTypes.h"

namespace game {

class BaseReward;
class ManagedImage;

// Previews a cat or a piece of furniture before turning rays, and says whether the player has it.
class ItemCell : public engine::Component {
public:
    void Configure(const BaseReward& reward);

protected:
    engine::Ref<ManagedImage> item;
    engine::Ref<engine::SceneObject> found;
    BOOST_DESCRIBE_CLASS(ItemCell, (), (), (item, found), ())
};

}  // namespace game
