#include "game/economy/rewards/LocationReward.h"

#include "game/ui/pictures/SpriteWrapper.h"

namespace game {

SpriteWrapper LocationReward::GetSprite() const {
    if (Location.empty()) return BaseReward::GetSprite();
    // A folded map stands for places that have no picture.
    return SpriteWrapper("MapIcons/" + Location, SpriteWrapper("Map").Sprite());
}

}  // namespace game
