/*
 * An amount of gems, taken from the PlayerReward itself and not from a field of its own.
 */
#pragma once

#include "game/economy/rewards/BaseReward.h"

namespace game {

class GemReward : public BaseReward {
public:
    using BaseReward::BaseReward;

    SpriteWrapper GetSprite() const override;
    void ApplyReward() override;
    void ApplyWithParticles(const engine::Vector3& originScreenPos) override;
};

}  // namespace game
