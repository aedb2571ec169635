#pragma once

#include "game/economy/rewards/BaseReward.h"

namespace game {

// Its amount, also in the ledger, is that before the doubler: who buys one gets twice as many of what waits for him.
class XPReward : public BaseReward {
public:
    using BaseReward::BaseReward;

    SpriteWrapper GetSprite() const override;
    int AmountForPlayer() const override;
    void ApplyReward() override;
    void ApplyWithParticles(const engine::Vector3& originScreenPos) override;
};

}  // namespace game
