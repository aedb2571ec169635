/*
 * Loads the balance numbers from tuning/balance and answers the questions about them that need
 * more than reading a field. The descriptions at the top tie JSON keys to fields, and both the
 * reading and the check for missing keys go by them. Instance fills one object and keeps it for
 * the run; the other methods work on the numbers of their own record and pick one by level, spin
 * count, day or pack. Inputs beyond a table are clamped to its ends or get a fallback value.
 */
#include "game/app/tuning/PlayerDataManager.h"

#include "engine/content/ContentCheck.h"
#include "engine/content/Templates.h"
#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "engine/core/Random.h"
#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"

namespace game {

// Content names the records and their numbers as the classes do.
BOOST_DESCRIBE_STRUCT(PlayerDataCurrency, (), (coins, gems))
BOOST_DESCRIBE_STRUCT(PlayerDataRuredSpawner, (), (waitTimeShort, waitTimeMin, waitTimeMax))
BOOST_DESCRIBE_STRUCT(PlayerDataFurniture, (),
                      (baseCoins, baseXP, cooldownDuration, decayXP, resetXPDuration, descriptionDuration))
BOOST_DESCRIBE_STRUCT(PlayerDataHouse, (), (costOfAddingCats, additionalCatsAllowedPerRoom, visitingCatDuration))
BOOST_DESCRIBE_STRUCT(PlayerDataKitties, (),
                      (visitingCatsAlertHeight, catMenuPopupHeight, treatsButtonHeight, coinsAndXPPopupHeight))
BOOST_DESCRIBE_STRUCT(PlayerDataHardware, (), (gemsCost))
BOOST_DESCRIBE_STRUCT(PlayerDataNameManager, (), (characterLimit, middleNameChance))
BOOST_DESCRIBE_STRUCT(PlayerDataAdditionalCats, (), (firstCatCost, secondCatCost, thirdCatCost))
BOOST_DESCRIBE_STRUCT(PlayerDataChooseCats, (), (firstAdoptedRured, kitties))

BOOST_DESCRIBE_STRUCT(RepeatExplorationCoinBonus, (),
                      (multiplier, chanceOneToTen, chanceElevenToTwenty, chanceTwentyOneToForty, chanceFortyOneToSixty,
                       chanceSixtyOneToEighty, chanceEightyPlus))
BOOST_DESCRIBE_STRUCT(RandomisedRewardData, (), (percentage, min, max))
BOOST_DESCRIBE_STRUCT(QuestOddsBoost, (), (findBoost, specificPercentage))
BOOST_DESCRIBE_STRUCT(PlayerDataExploration, (),
                      (maxLimitOfCatsPerLocation, noCatsInNeighbourhoodDuration, chanceBeforeLevel9,
                       chanceFromLevel9Onwards, furnitureRewardChance, furnitureLowFindChance,
                       furnitureMediumFindChance, rareCatFindTotal, rareCatFindDuration, rareCatFindCount,
                       commonCatFindTotal, commonCatFindDuration, commonCatFindCount, furnitureFindTotal,
                       furnitureFindDuration, furnitureFindCount, coinRewardChance, minCoins, maxCoins, minXP, maxXP,
                       randomExplorationCoinBonuses, randomExplorationCoinBonusMinimumWait, hardwareReward, gemReward,
                       hardwareQuestBoost, furnitureQuestBoost, minSmallCandyDropRate, maxSmallCandyDropRate,
                       minMediumCandyDropRate, maxMediumCandyDropRate, minLargeCandyDropRate, maxLargeCandyDropRate,
                       numberOfCatsSentExploring))
BOOST_DESCRIBE_STRUCT(PlayerDataLures, (),
                      (baseCost, maxLimit, baseCoins, enableBaseExplorationCost, minimumLureCountForSpecialReward,
                       minimumLureCountForCandyReward))
BOOST_DESCRIBE_STRUCT(PlayerDataMap, (), (minZoomScale, maxZoomScale))
BOOST_DESCRIBE_STRUCT(RewardRateMinMax, (),
                      (minSmallDropRate, maxSmallDropRate, minMediumDropRate, maxMediumDropRate, minLargeDropRate,
                       maxLargeDropRate))
BOOST_DESCRIBE_STRUCT(RuredAdventuresRewardRateMinMax, (), (ribbonChance, challengeItems))

BOOST_DESCRIBE_STRUCT(PlayerDataYardRewards, (),
                      (totalYardRewards, showRewardChance, yardCoinMinRange, yardCoinMaxRange, yardGemMinRange,
                       yardGemMaxRange, yardHardwareChance, yardCoinChance, yardGemChance, yardRewardCooldown))
BOOST_DESCRIBE_STRUCT(PlayerDataLuckySpin, (),
                      (gemCost, maxSpinCount, spinCountCooldown, panelDelay, furnitureLevelOffset, chanceSpecial,
                       minCoins, maxCoins, minGems, maxGems, minHardware, maxHardware, minTreats, maxTreats))
BOOST_DESCRIBE_STRUCT(DailyReward, (), (reward, identifier, amount, isRandom))
BOOST_DESCRIBE_STRUCT(PlayerDataDailyRewards, (),
                      (totalDays, weeks, minCoins, maxCoins, minGems, maxGems, minTreats, maxTreats))
BOOST_DESCRIBE_STRUCT(PlayerDataAds, (),
                      (slidingDrawerAdWatchCooldown, coinsChance, coinsReward, gemsReward, treatRewardAmount,
                       treatPanelAdWatchCooldown))
BOOST_DESCRIBE_STRUCT(PlayerRuredChests, (), (cooldownDuration))
BOOST_DESCRIBE_STRUCT(PlayerDataCandy, (), (coinConversionRate, introductionAmount))
BOOST_DESCRIBE_STRUCT(PlayerDataRibbon, (), (introductionAmount))
BOOST_DESCRIBE_STRUCT(PlayerDataRuredAdventures, (), (ruredAdventuresIntroductionLevel))
BOOST_DESCRIBE_STRUCT(PlayerDataLeaderboardRanges, (), (promotionRange, demotionRange))
BOOST_DESCRIBE_STRUCT(CvServerDetails, (), (defaultCvNetUserName))

BOOST_DESCRIBE_STRUCT(PlayerDataTreats, (), (packAmounts, prices))
BOOST_DESCRIBE_STRUCT(PlayerDataIAP, (),
                      (pileOfCoins, stackOfCoins, bagOfCoins, basketOfCoins, boxOfCoins, trunkOfCoins, pileOfGems,
                       stackOfGems, bagOfGems, basketOfGems, boxOfGems, trunkOfGems, specialZaroriOfferDuration,
                       specialRozaOfferDuration, specialRozaOfferMinLevel, specialRozaOfferMaxLevel,
                       specialEventMinLevel, xpDoublerLevelUnlock, xpDoublerPopupOfferLevel))
BOOST_DESCRIBE_STRUCT(PlayerDataInventory, (), (basePhotoCount))

BOOST_DESCRIBE_STRUCT(PlayerDataQuests, (),
                      (quickQuestCooldown, characterQuestCooldown, typeHistorySize, giveawayQuestDuration))
BOOST_DESCRIBE_STRUCT(PlayerDatStories, (), (storyCooldownMinutes))
BOOST_DESCRIBE_STRUCT(PlayerDataFTU, (),
                      (levelToShowRoomRenovationStoryMoment, levelToShowMysteryIslandStoryMoment,
                       levelToShowLuckySpinStoryMoment))

BOOST_DESCRIBE_STRUCT(PlayerDataManager, (),
                      (currency, ruredSpawner, furniture, house, kitties, exploration, lures, map, yardRewards,
                       hardware, quests, treats, luckySpin, dailyRewards, chooseCats, storyData, iap, nameManager,
                       additionalCats, ads, ruredChests, ftu, inventory, candy, ribbon, ruredAdventures,
                       leaderboardRanges, rewardRateMinMax, serverDetails))

namespace {

// Null until the first call of Instance in a run.
engine::PerRun<std::unique_ptr<PlayerDataManager>> playerDataManager;

// The constant exists for its initializer, which registers the check at startup. The check just
// calls Instance, so it covers both the reading and the search for missing keys.
const bool balanceKnown = engine::ContentCheck::Add("tuning/balance", [] { PlayerDataManager::Instance(); });

// Fails for a number that the file leaves out.
template <class Record>
void RequireAllFields(const Record& record, const engine::Json& json, const engine::Place& place) {
    // Looks into the JSON and not at the values, because a field left at its default of 0 can't be
    // told from a 0 that was written. Described records are searched in turn, as exploration, then
    // hardwareReward, then percentage. For a list of records only the key of the list itself is
    // checked, not the fields of its elements. The key is tested before json[name] is used to go
    // deeper.
    engine::ForEachField(record, [&](const char* name, const auto& field) {
        if (!json.contains(name)) place.Fail(json, "\"" + std::string(name) + "\" is missing");
        if constexpr (engine::Described<std::decay_t<decltype(field)>>)
            RequireAllFields(field, json[name], place.Field(name));
    });
}

}  // namespace

// Fills a local object first and stores it only after both steps have passed. If one of them
// throws, the pointer stays null and the next call starts over, so nobody gets a half-read object.
PlayerDataManager& PlayerDataManager::Instance() {
    if (!*playerDataManager) {
        const engine::ContentFile& file = engine::Templates::File("tuning/balance");
        const engine::Place place(file);
        auto read = std::make_unique<PlayerDataManager>();
        engine::ReadValue(file.json, *read, place);
        // Needs the record just for the names and types of its fields; what ReadValue put into
        // them plays no part.
        RequireAllFields(*read, file.json, place);
        *playerDataManager = std::move(read);
    }
    return **playerDataManager;
}

// Content writes the bands as a bare list, without a key for the array inside. This is a friend
// because the values are private.
void ReadValue(const engine::Json& json, LevelBands& out, const engine::Place& place) {
    engine::ReadValue(json, out.values, place);
}

// Writes the same bare list that ReadValue takes, so the two must change together.
engine::Json WriteValue(const LevelBands& value, engine::JsonForm form) {
    return engine::WriteValue(value.values, form);
}

int LevelBands::At(int level) const {
    // The first band has one level more than the others.
    constexpr int firstLevel = 2, levelsPerBand = 10, lastBand = 7;
    // Raising the level to 2 at least puts level 1, and anything lower, into band 0 and keeps the
    // index from going negative. Level 11 gives 9 / 10 = 0, level 12 gives 1, level 71 gives 6 and
    // level 72 gives 7. Level 200 would give 19, which the next line cuts to 7.
    const int band = (std::max(level, firstLevel) - firstLevel) / levelsPerBand;
    return values[static_cast<size_t>(std::min(band, lastBand))];
}

// These bands end at 10, 20, 40, 60 and 80, unlike those of LevelBands: level 11 is in the second
// band here but still in the first one there.
float RepeatExplorationCoinBonus::GetChanceForLevel(int level) const {
    if (level <= 10) return chanceOneToTen;
    if (level <= 20) return chanceElevenToTwenty;
    if (level <= 40) return chanceTwentyOneToForty;
    if (level <= 60) return chanceFortyOneToSixty;
    return level <= 80 ? chanceSixtyOneToEighty : chanceEightyPlus;
}

// Draws the amount only; whoever calls it has to roll percentage separately. With min 1 and max 4
// it gives 1, 2 or 3.
int RandomisedRewardData::Value() const {
    return engine::Random::Below(min, max);
}

// The last price in the list, which is the highest only if content lists them in rising order.
// Without prices it is 999, so that an empty list doesn't make spins free.
int PlayerDataLuckySpin::MaxGemCost() const {
    constexpr int withoutPrices = 999;
    return HasGemCosts() ? gemCost.back() : withoutPrices;
}

// The count of earlier spins is the index of the next price. With prices 0, 10, 20, 30 and
// maxSpinCount 2, counts 0 and 1 cost 0 and 10, and counts 2 and 3 cost 30.
int PlayerDataLuckySpin::GetGemCost(int spinCount) const {
    if (!HasGemCosts()) {
        engine::Log::Error("GemCost Array Is Empty");
        return MaxGemCost();
    }
    // A negative count ends here too and costs the last price, not the first.
    if (spinCount < 0 || spinCount >= static_cast<int>(gemCost.size())) {
        // Once for many such questions.
        if (!std::exchange(hasLoggedOutOfBounds, true)) engine::Log::Error("SpinCount parameter is out of bounds");
        return MaxGemCost();
    }
    if (spinCount >= maxSpinCount) return MaxGemCost();
    // A count with a price of its own arms the error message again; counts from maxSpinCount on
    // have returned before this.
    hasLoggedOutOfBounds = false;
    return gemCost[static_cast<size_t>(spinCount)];
}

// Gives the whole week that contains the day, not the single reward. With totalDays 14, day 9 is
// in weeks[1], while day 14 asks generatedWeek for a new week, as 14 % 7 is 0, and day 15 asks for
// the current one. Each call for such a first day passes true again. If nobody has set
// generatedWeek, the result is empty.
std::vector<DailyReward> PlayerDataDailyRewards::GetRewardsForDay(int day) const {
    constexpr int daysOfWeek = 7;
    if (day >= totalDays || weeks.empty())
        return generatedWeek ? generatedWeek(day % daysOfWeek == 0) : std::vector<DailyReward>();
    // The list isn't empty here, so lastWeek is at least 0, as clamp needs. If totalDays promises
    // more weeks than are listed, the last one repeats: with two weeks, day 20 gives 2 and is cut
    // to 1.
    const int lastWeek = static_cast<int>(weeks.size()) - 1;
    return weeks[static_cast<size_t>(std::clamp(day / daysOfWeek, 0, lastWeek))];
}

// The index also selects the price in each treat's list, so the order of packAmounts matters. If a
// size is listed twice, the first one counts.
int PlayerDataTreats::GetPackIndex(int packSize) const {
    const auto found = std::find(packAmounts.begin(), packAmounts.end(), packSize);
    return found == packAmounts.end() ? -1 : static_cast<int>(found - packAmounts.begin());
}

// With packs of 1, 5 and 10 treats, size 5 has index 1 and takes the treat's second price. A price
// list shorter than packAmounts also leads to 0, so a caller can't tell a free pack from one that
// isn't sold.
int PlayerDataTreats::GetTreatCostWithPack(const std::string& treatId, int packSize) const {
    const int index = GetPackIndex(packSize);
    const auto found = prices.find(treatId);
    if (index < 0 || found == prices.end() || index >= static_cast<int>(found->second.size())) return 0;
    return found->second[static_cast<size_t>(index)];
}

}  // namespace game
