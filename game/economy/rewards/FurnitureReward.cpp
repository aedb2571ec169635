#include "game/economy/rewards/FurnitureReward.h"

#include "game/economy/ItemPictures.h"

namespace game {

SpriteWrapper FurnitureReward::GetSprite() const {
    return shopItem ? GetParameterWrapper(shopItem, true) : BaseReward::GetSprite();
}

}  // namespace game
