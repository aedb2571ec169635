/*
 * Pictures the opening of the daily rewards with a fixed icon, and falls back on a transparent
 * sprite.
 */
#include "game/economy/rewards/DailyPlayerReward.h"

#include "game/ui/pictures/SpriteManager.h"
#include "game/ui/pictures/SpriteWrapper.h"

namespace game {

SpriteWrapper DailyPlayerReward::GetSprite() const {
    return SpriteWrapper("LevelUpIcons/Icon_DailyRewards", SpriteManager::TransparentSprite());
}

}  // namespace game
