#pragma once

#include "game/economy/rewards/BaseReward.h"

namespace game {

class ShopHatItem;

// A hat. `FoundExploring` reveals it to the player, as explorers' finds are, also if it was paid for in ribbons; any
// other is only shown.
class HatReward : public BaseReward {
public:
    HatReward(PlayerReward reward, const ShopHatItem* hatItem, bool foundExploring)
        : BaseReward(std::move(reward)), FoundExploring(foundExploring), hatItem(hatItem) {}

    const ShopHatItem* HatItem() const { return hatItem; }
    bool FoundExploring;
    float Chance = 0;  // of finding it
    // Somebody says this text over the reveal.
    bool FtuMode = false;
    std::string FtuText;

    SpriteWrapper GetSprite() const override;
    void ApplyReward() override;
    void ApplyWithParticles(const engine::Vector3&) override { ApplyReward(); }

private:
    const ShopHatItem* hatItem;
};

}  // namespace game
