#pragma once

#include "game/economy/rewards/LuckySpinPrize.h"

namespace game {

class ShopItem;

// A piece of furniture. `FoundExploring` reveals it to the player, as explorers' finds are, also if it was won or paid
// for in ribbons; any other is only shown.
class FurnitureReward : public LuckySpinPrize {
public:
    FurnitureReward(PlayerReward reward, const game::ShopItem* shopItem, bool foundExploring)
        : LuckySpinPrize(std::move(reward)), FoundExploring(foundExploring), shopItem(shopItem) {}

    const game::ShopItem* ShopItem() const { return shopItem; }
    bool FoundExploring;
    float Chance = 0;  // of finding it
    bool IsDailyReward = false;
    bool ForceAddFurnitureToHouse = false;

    SpriteWrapper GetSprite() const override;
    void ApplyReward() override;
    void ApplyWithParticles(const engine::Vector3&) override { ApplyReward(); }

private:
    const game::ShopItem* shopItem;
};

}  // namespace game
