#include "game/economy/rewards/ChestReward.h"

namespace game {

SpriteWrapper ChestReward::GetSprite() const {
    return rewardFeatures->closedChestPicture ? rewardFeatures->closedChestPicture(chestType) : BaseReward::GetSprite();
}

void ChestReward::ApplyReward() {
    BaseReward::ApplyReward();
    if (foundExploring) Do(rewardFeatures->revealChest, chestType);
}

}  // namespace game
