#pragma once
// Numbers about gifts that come with time: daily rewards, the lucky spin, the garden, events and the weekly challenge.

#include <functional>
#include <string>
#include <vector>

#include "game/app/tuning/LevelBands.h"
#include "game/app/util/MinMaxPair.h"

namespace game {

struct PlayerDataYardRewards {
    int totalYardRewards = 0;  // draws in the garden
    int showRewardChance = 0;  // percent of them that bring nothing
    int yardCoinMinRange = 0, yardCoinMaxRange = 0, yardGemMinRange = 0, yardGemMaxRange = 0;
    float yardHardwareChance = 0, yardCoinChance = 0, yardGemChance = 0;  // from 0 to 1
    int yardRewardCooldown = 0;                                           // hours
};

struct PlayerDataLuckySpin {
    std::vector<int> gemCost;  // of the first spin, the second ...
    int maxSpinCount = 0;
    int spinCountCooldown = 0;  // hours until the prices begin again
    int panelDelay = 0;         // seconds of play before the wheel is offered
    LevelBands furnitureLevelOffset;
    float chanceSpecial = 0;  // in percent
    int minCoins = 0, maxCoins = 0, minGems = 0, maxGems = 0, minHardware = 0, maxHardware = 0, minTreats = 0,
        maxTreats = 0;

    int GetFurnitureLevelOffset(int level) const { return furnitureLevelOffset.At(level); }
    bool HasGemCosts() const { return !gemCost.empty(); }
    int MaxGemCost() const;
    // The price of the spin after so many others.
    int GetGemCost(int spinCount) const;

private:
    mutable bool hasLoggedOutOfBounds = false;
};

// One day's reward. The kind is that of a PlayerReward, by name.
struct DailyReward {
    std::string reward;
    std::string identifier;  // of a cat, a piece of furniture or a treat
    int amount = 1;
    bool isRandom = false;  // a cat that nobody knows yet
};

struct PlayerDataDailyRewards {
    int totalDays = 0;                            // how long the weeks below last
    std::vector<std::vector<DailyReward>> weeks;  // seven days each
    // Ranges for the weeks that follow
    int minCoins = 0, maxCoins = 0, minGems = 0, maxGems = 0, minTreats = 0, maxTreats = 0;

    // The week of a day, counted from 0.
    std::vector<DailyReward> GetRewardsForDay(int day) const;

    // Who keeps the weeks that follow: gives the current one, or makes a new one.
    std::function<std::vector<DailyReward>(bool makeNew)> generatedWeek;
};

struct PlayerDataAds {
    int slidingDrawerAdWatchCooldown = 0;  // hours
    float coinsChance = 0;                 // in percent; the others bring gems
    int coinsReward = 0, gemsReward = 0;
    int treatRewardAmount = 0;
    int treatPanelAdWatchCooldown = 0;  // hours
};

struct PlayerRuredChests {
    int cooldownDuration = 0;  // hours until a chest can be gathered again
};

struct PlayerDataCandy {
    int coinConversionRate = 0;  // coins for each candy that is left after an event
    int introductionAmount = 0;
};

struct PlayerDataRibbon {
    int introductionAmount = 0;
};

struct PlayerDataRuredAdventures {
    int ruredAdventuresIntroductionLevel = 0;  // opens the weekly challenge
};

// Places on the leaderboard that lead to a higher or a lower league.
struct PlayerDataLeaderboardRanges {
    MinMaxPair<int> promotionRange, demotionRange;
};

struct CvServerDetails {
    std::string defaultCvNetUserName;  // of players who gave themselves none: a name, or the term of one
};

}  // namespace game
