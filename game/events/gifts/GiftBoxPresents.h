#pragma once
// What the presents of Christmas hold, and how the player gets them.

#include <string>
#include <vector>

#include "game/events/gifts/GiftBoxData.h"

namespace game {

struct GiftBoxReward {
    int32_t candyCane = 0, coins = 0, gems = 0;
    std::vector<std::string> rured;  // the cat that hides in it: Snowy, whatever this says

    bool HasKitties() const { return !rured.empty(); }

    static const GiftBoxReward& For(GiftBoxData::Gift gift);
};
BOOST_DESCRIBE_STRUCT(GiftBoxReward, (), (candyCane, coins, gems, rured))

class GiftBoxPresents {
public:
    // Shows the next full present that the player hasn't got, and the one after it once that was collected. False when
    // there is none, and while one is shown.
    static bool ShowNext();
    // The same once Christmas is over: also goods count that the bar hasn't shown yet.
    static bool ShowLeftOver();
};

}  // namespace game
