#pragma once

#include "game/economy/rewards/BaseReward.h"

namespace game {

class ShopItem;

class FurnitureReward : public BaseReward {
public:
    FurnitureReward(PlayerReward reward, const game::ShopItem* shopItem, bool foundExploring)
        : BaseReward(std::move(reward)), FoundExploring(foundExploring), shopItem(shopItem) {}

    const game::ShopItem* ShopItem() const { return shopItem; }
    bool FoundExploring;

    SpriteWrapper GetSprite() const override;

private:
    const game::ShopItem* shopItem;
};

}  // namespace game
