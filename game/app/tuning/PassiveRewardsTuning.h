#pragma once
// What cats save up while the player is away, and from which level on anything waits for him.

#include "engine/content/ContentValue.h"

namespace game {

struct PassiveRewardsTuning {
    int levelToShowPresents = 0;  // of the cats, and in the calendar
    int waitTime = 0;             // hours until cats have saved up something again
    // For each cat
    int minPassiveCoins = 0, maxPassiveCoins = 0, minPassiveXP = 0, maxPassiveXP = 0, minPassiveGems = 0,
        maxPassiveGems = 0;

    static constexpr auto required = {"levelToShowPresents", "waitTime",     "minPassiveCoins", "maxPassiveCoins",
                                      "minPassiveXP",        "maxPassiveXP", "minPassiveGems",  "maxPassiveGems"};
};
BOOST_DESCRIBE_STRUCT(PassiveRewardsTuning, (),
                      (levelToShowPresents, waitTime, minPassiveCoins, maxPassiveCoins, minPassiveXP, maxPassiveXP,
                       minPassiveGems, maxPassiveGems))

inline const engine::ContentValue<PassiveRewardsTuning> passiveRewardsTuning("tuning/presents");

}  // namespace game
