#pragma once

#include "game/economy/rewards/BaseReward.h"

namespace game {

// The daily rewards are open now. It is only shown: there is nothing to give.
class DailyPlayerReward : public BaseReward {
public:
    using BaseReward::BaseReward;

    SpriteWrapper GetSprite() const override;
};

}  // namespace game
