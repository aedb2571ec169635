#include "game/economy/rewards/LocationReward.h"

#include "game/ui/pictures/SpriteManager.h"
#include "game/ui/pictures/SpriteWrapper.h"

namespace game {

SpriteWrapper LocationReward::GetSprite() const {
    if (Location.empty()) return BaseReward::GetSprite();
    return SpriteWrapper("MapIcons/" + Location, SpriteManager::TransparentSprite());
}

}  // namespace game
