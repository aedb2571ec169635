#pragma once

#include <vector>

#include "game/events/gifts/RuredAdventuresGiftBox.h"

namespace game {

// How far the player has come on a ranking.
enum class RewardGoal { Participation, TierOne, TierTwo, TierThree };
BOOST_DESCRIBE_ENUM(RewardGoal, Participation, TierOne, TierTwo, TierThree)

// The present for the places down to a rank.
struct RewardTierRange {
    RewardGoal tier = RewardGoal::Participation;
    int rank = 0;
    std::vector<RuredAdventuresGiftBox> giftBox;  // the first is given
};
BOOST_DESCRIBE_STRUCT(RewardTierRange, (), (tier, rank, giftBox))

}  // namespace game
