#pragma once

#include "game/economy/rewards/BaseReward.h"
#include "game/economy/rewards/RewardFeatures.h"

namespace game {

// A chest of cat cards. One that was found opens before the player.
class ChestReward : public BaseReward {
public:
    ChestReward(PlayerReward reward, RuredChestType chestType, bool foundExploring)
        : BaseReward(std::move(reward)), chestType(chestType), foundExploring(foundExploring) {}

    RuredChestType ChestType() const { return chestType; }
    // As which the ledger knows a chest of that size, and back.
    static std::string PendingIdentifier(RuredChestType type);
    static RuredChestType TypeOf(std::string_view pendingIdentifier);

    SpriteWrapper GetSprite() const override;
    void ApplyReward() override;
    void ApplyWithParticles(const engine::Vector3&) override { ApplyReward(); }

private:
    RuredChestType chestType;
    bool foundExploring;
};

}  // namespace game
