/*
 * Works out what quests pay from two tables, the levels and the shares of each band. TiersFor
 * walks up the levels, finds the band of each, and either stretches the last tier or opens a new
 * one with the pay from PaidTier. Pay hangs on the band and the turn, the wanted count on the
 * level, so a tier lasts while band and count stay the same. Both tables must have rows, and
 * firstLevels must rise.
 */
#include "game/quests/QuestBands.h"

#include "engine/content/ContentValue.h"
#include "game/economy/level/LevelData.h"

namespace game {

using namespace engine;
using Tier = RuredQuest::RuredQuestTier;
using Types = Reward::CurrencyTypes;

namespace {

// Of 1: the coins that the next level gives, and the XP that it needs.
struct QuestPay {
    static constexpr auto required = {"coins", "xp", "leastXP", "skipCost"};
    float coins = 0, xp = 0;
    int32_t leastXP = 0;
    std::array<int32_t, 2> skipCost{};  // gems in the first band, and in the last one
    std::vector<Types> byTurns;         // one of these on top
};
BOOST_DESCRIBE_STRUCT(QuestPay, (), (coins, xp, leastXP, skipCost, byTurns))

struct QuestBandsFile {
    static constexpr auto required = {"firstLevels", "Quick", "Character", "storyCoins"};
    std::vector<int32_t> firstLevels;
    QuestPay Quick, Character;
    float storyCoins = 0;
};
BOOST_DESCRIBE_STRUCT(QuestBandsFile, (), (firstLevels, Quick, Character, storyCoins))

const ContentValue<QuestBandsFile> questBands("quests/bands");
const ContentValue<std::vector<LevelData>> levelsToPayBy("catalogue/levels");

// The row of a level stands one before its number.
const LevelData& LevelAfter(int level) {
    const std::vector<LevelData>& levels = *levelsToPayBy;
    // Level 3 takes index 3, which is the row of level 4. With 20 rows, level 20 is held at index
    // 19 and so gets its own row.
    return levels.at(std::min(static_cast<size_t>(level), levels.size() - 1));
}

int32_t Share(float share, int whole) {
    // Halves are rounded away from zero, also below it: a quarter of 50 is 12.5 and becomes 13.
    return static_cast<int32_t>(std::lround(share * static_cast<float>(whole)));
}

Tier PaidTier(const QuestPay& pay, size_t band, size_t turn) {
    const std::vector<int32_t>& first = questBands->firstLevels;
    // The first level of the band sets the pay for all of its levels.
    const LevelData& next = LevelAfter(first[band]);
    // Runs from 0 in the first band to 1 in the last. With five bands, band 1 is at 0.25, and skip
    // costs of 10 and 30 give 10 + 5 = 15 gems. The maximum avoids a division by zero when there
    // is one band.
    const float way = static_cast<float>(band) / static_cast<float>(std::max<size_t>(1, first.size() - 1));
    Tier tier;
    tier.skipCost = {.type = Types::Gem, .amount = pay.skipCost[0] + Share(way, pay.skipCost[1] - pay.skipCost[0])};
    tier.reward.rewards = {{.type = Types::Coin, .amount = Share(pay.coins, next.coinReward)},
                           {.type = Types::XP, .amount = std::max(pay.leastXP, Share(pay.xp, next.pointsNeeded))}};
    // Three kinds come in the order 0, 1, 2, 0 as the turn grows. An empty list must be kept from
    // the modulo.
    if (!pay.byTurns.empty())
        tier.reward.rewards.push_back({.type = pay.byTurns[turn % pay.byTurns.size()], .amount = 1});
    return tier;
}

}  // namespace

std::vector<Tier> QuestBands::TiersFor(RuredQuest::QuestClasses questClass, size_t turn, int firstLevel,
                                       const std::function<Count(int level)>& countAt) {
    const std::vector<int32_t>& first = questBands->firstLevels;
    const QuestPay& pay = questClass == RuredQuest::QuestClasses::Character ? questBands->Character : questBands->Quick;
    std::vector<Tier> tiers;
    const int highest = HighestLevel();
    size_t band = 0;
    // A first level above the highest one gives no tiers at all.
    for (int level = firstLevel; level <= highest; ++level) {
        const size_t lastBand = band;
        while (band + 1 < first.size() && first[band + 1] <= level) ++band;
        const Count count = countAt(level);
        // The maximum is stored one higher than the count, so the comparison adds 1 too. Levels 4
        // to 6 with counts 2 and 3 in one band share a tier with 2 and 4; a count of 3 and 3 at
        // level 7 opens the next.
        const bool isSame = !tiers.empty() && lastBand == band && tiers.back().requiredMin == count[0] &&
                            tiers.back().requiredMax == count[1] + 1;
        if (!isSame) tiers.push_back(PaidTier(pay, band, turn));
        // Taken only after the push, which may move the tiers in memory.
        Tier& tier = tiers.back();
        if (!isSame) tier.minLevel = level;
        tier.maxLevel = level;
        tier.requiredMin = count[0];
        tier.requiredMax = count[1] + 1;
    }
    return tiers;
}

int QuestBands::HighestLevel() {
    // Relies on the rows being sorted by level.
    return levelsToPayBy->back().level;
}

int QuestBands::CoinsForStory(int level) {
    // Looks at the exact level, not at the first one of its band as PaidTier does.
    return Share(questBands->storyCoins, LevelAfter(level).coinReward);
}

int QuestBands::LevelThatOpens(const std::string& location) {
    // Without the test for an empty name, a row that opens no place would match it.
    for (const LevelData& row : *levelsToPayBy)
        if (!location.empty() && row.exploreLocation == location) return row.level;
    return 1;
}

}  // namespace game
