#pragma once
// Numbers about cats that explore, and the map.

#include <vector>

#include "game/app/tuning/LevelBands.h"
#include "game/app/util/MinMaxPair.h"

namespace game {

// A lucky trip brings so many times the coins. The chance, from 0 to 1, depends on the player's level.
struct RepeatExplorationCoinBonus {
    int multiplier = 1;
    float chanceOneToTen = 0, chanceElevenToTwenty = 0, chanceTwentyOneToForty = 0, chanceFortyOneToSixty = 0,
          chanceSixtyOneToEighty = 0, chanceEightyPlus = 0;

    float GetChanceForLevel(int level) const;
};

// Found so often, in percent, and so much of it. The upper end is out of reach.
struct RandomisedRewardData {
    int percentage = 0, min = 0, max = 0;

    int Value() const;
};

// A quest that asks for something raises the chance to find such things by percent points, and that of finding the very
// thing then, in percent.
struct QuestOddsBoost {
    int findBoost = 0, specificPercentage = 0;
};

struct PlayerDataExploration {
    int maxLimitOfCatsPerLocation = 0;
    int noCatsInNeighbourhoodDuration = 0;  // hours after the last return until a notification

    // Finding common cats, in percent, and furniture, from 0 to 1. The other two part common from rare pieces.
    int chanceBeforeLevel9 = 0, chanceFromLevel9Onwards = 0;
    float furnitureRewardChance = 0, furnitureLowFindChance = 0, furnitureMediumFindChance = 0;

    // At most so many finds; after so many hours they count anew, if there were at least `Count`.
    int rareCatFindTotal = 0, rareCatFindDuration = 0, rareCatFindCount = 0;
    int commonCatFindTotal = 0, commonCatFindDuration = 0, commonCatFindCount = 0;
    int furnitureFindTotal = 0, furnitureFindDuration = 0, furnitureFindCount = 0;

    int coinRewardChance = 0;  // in percent
    LevelBands minCoins, maxCoins, minXP, maxXP;
    std::vector<RepeatExplorationCoinBonus> randomExplorationCoinBonuses;
    int randomExplorationCoinBonusMinimumWait = 0;  // trips after a lucky one
    // The upper end is out of reach.
    MinMaxPair<int> BaseCoinRange(int level) const { return {minCoins.At(level), maxCoins.At(level)}; }

    RandomisedRewardData hardwareReward, gemReward;
    QuestOddsBoost hardwareQuestBoost, furnitureQuestBoost;

    int minSmallCandyDropRate = 0, maxSmallCandyDropRate = 0, minMediumCandyDropRate = 0, maxMediumCandyDropRate = 0,
        minLargeCandyDropRate = 0, maxLargeCandyDropRate = 0;

    int numberOfCatsSentExploring = 0;  // until a special cat can be found
};

struct PlayerDataLures {
    int baseCost = 0;      // coins for a lure
    int maxLimit = 0;      // of one kind for a trip
    LevelBands baseCoins;  // for the trip itself, if it costs anything
    bool enableBaseExplorationCost = false;
    int minimumLureCountForSpecialReward = 0, minimumLureCountForCandyReward = 0;

    int GetBaseCoinCostForLevel(int level) const { return baseCoins.At(level); }
};

struct PlayerDataMap {
    int minZoomScale = 1, maxZoomScale = 1;
};

// How many things a find has, by its size.
struct RewardRateMinMax {
    int minSmallDropRate = 0, maxSmallDropRate = 0, minMediumDropRate = 0, maxMediumDropRate = 0, minLargeDropRate = 0,
        maxLargeDropRate = 0;

    MinMaxPair<int> SmallRewardRateRange() const { return {minSmallDropRate, maxSmallDropRate}; }
    MinMaxPair<int> MediumRewardRateRange() const { return {minMediumDropRate, maxMediumDropRate}; }
    MinMaxPair<int> LargeRewardRateRange() const { return {minLargeDropRate, maxLargeDropRate}; }
};

// What the weekly challenge adds to finds.
struct RuredAdventuresRewardRateMinMax {
    float ribbonChance = 0;
    RewardRateMinMax challengeItems;
};

}  // namespace game
