#pragma once

#include "game/economy/rewards/BaseReward.h"

namespace game {

class TreatItem;

// Treats of one kind, which go into the player's stock.
class TreatReward : public BaseReward {
public:
    TreatReward(PlayerReward reward, std::string treatId) : BaseReward(std::move(reward)), treat(std::move(treatId)) {}

    // That of the catalogue; none for one that it doesn't have.
    static const TreatItem* GetTreatItem(const TreatReward& reward);

    SpriteWrapper GetSprite() const override;
    void ApplyReward() override;
    void ApplyWithParticles(const engine::Vector3& originScreenPos) override;

private:
    std::string treat;
};

}  // namespace game
