#pragma once
// How much of an event's things a cat finds, by how well the place liked its fish.

#include "game/app/util/MinMaxPair.h"

namespace game {

class LureRewardManager {
public:
    // The step from 0 to 12 for a cat's LuresChanceModifier, which is 1 higher than its chance.
    static int CalculateChanceIndex(float chanceModifier);
    // The number of challenge items, both ends included. It differs from call to call.
    static MinMaxPair<int> GetChallengeItemDropRates(float chanceModifier);
};

}  // namespace game
