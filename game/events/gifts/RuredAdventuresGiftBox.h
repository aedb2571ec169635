#pragma once
// What is in a present. The weekly challenge lists its own in content; others make one when they give it:
//
//     GiftBoxRevealPanel::Find()->ConfigureForAd(&box, GiftBoxRevealPanel::GiftBoxType::Small);

#include <optional>
#include <string>

#include "engine/data/Fields.h"
#include "game/economy/rewards/RewardFeatures.h"

namespace game {

class RuredAdventuresGiftBox {
public:
    enum class RuredChest { None, Large, Medium, Small };
    BOOST_DESCRIBE_NESTED_ENUM(RuredChest, None, Large, Medium, Small)

    RuredAdventuresGiftBox() = default;
    RuredAdventuresGiftBox(int ribbons, int coins, int gems) : ribbons(ribbons), coins(coins), gems(gems) {}

    int Ribbons() const { return ribbons; }
    int Coins() const { return coins; }
    int Gems() const { return gems; }
    // In all. They are shared out among the kinds of treats.
    int Treats() const { return treats; }
    void SetTreats(int to) { treats = to; }
    bool HasTreats() const { return treats > 0; }
    // However many there are, they stand for one hat that is drawn.
    int Hats() const { return hats; }
    bool HasHats() const { return hats > 0; }
    // A chest of the island; none for most.
    std::optional<RuredChestType> GetChestType() const;

    // How many kinds of things there are. Ribbons, coins and gems always count.
    int GetRewardsCount() const { return 3 + HasTreats() + HasHats() + GetChestType().has_value(); }
    // The picture of the present.
    std::string SpriteResourcePath() const;

    BOOST_DESCRIBE_CLASS(RuredAdventuresGiftBox, (), (), (),
                         (ribbons, ruredChest, coins, gems, treats, hats, spriteName))

private:
    int32_t ribbons = 0;
    RuredChest ruredChest = RuredChest::None;
    int32_t coins = 0, gems = 0, treats = 0, hats = 0;
    std::string spriteName;
};

}  // namespace game
