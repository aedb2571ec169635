/*
 * Gives every room the same icon, with a transparent sprite as the second choice.
 */
#include "game/economy/rewards/RoomReward.h"

#include "game/ui/pictures/SpriteManager.h"
#include "game/ui/pictures/SpriteWrapper.h"

namespace game {

SpriteWrapper RoomReward::GetSprite() const {
    return SpriteWrapper("RoomIcons/Icon_Room", SpriteManager::TransparentSprite());
}

}  // namespace game
