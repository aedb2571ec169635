#pragma once

#include "game/economy/rewards/BaseReward.h"

namespace game {

// XP as they are before the doubler, also where the player is shown twice as many.
class XPReward : public BaseReward {
public:
    using BaseReward::BaseReward;

    SpriteWrapper GetSprite() const override;
    void ApplyReward() override;
    void ApplyWithParticles(const engine::Vector3& originScreenPos) override;
};

}  // namespace game
