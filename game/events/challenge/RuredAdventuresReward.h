#pragma once

#include "game/economy/catalogue/ShopItemCost.h"

namespace game {

class RuredItem;
class ShopItem;

// Something that only ribbons buy.
struct RuredAdventuresReward {
    static constexpr auto required = {"rewardCost", "rewardItem"};

    ShopItemCost rewardCost;
    std::string rewardItem;  // the id of a cat, a hat or a piece of furniture

    const ShopItemCost& RewardCost() const { return rewardCost; }
    // What it is; none for both where there is no such thing.
    const RuredItem* Cat() const;
    const ShopItem* Thing() const;
};
BOOST_DESCRIBE_STRUCT(RuredAdventuresReward, (), (rewardCost, rewardItem))

}  // namespace game
