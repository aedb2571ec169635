/*
 * Turns a cat's chance modifier into one of 13 steps, takes that step's chances from content, and
 * draws the small, medium or large range of challenge items by them.
 */
#include "game/exploration/lures/LureRewardManager.h"

#include "engine/content/ContentValue.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/exploration/lures/LureChances.h"

namespace game {

static const engine::ContentValue<std::array<LureChances, 13>> challengeItemChances("tuning/challenge-items");

int LureRewardManager::CalculateChanceIndex(float chanceModifier) {
    // A chance of 0.4 comes back as 0.39999998.
    constexpr float rounding = 0.01f;
    // 1.4 becomes 40 percent and step 5; without the rounding it could be cut to 39 and step 4.
    // The clamp keeps the step between 0 and 12, within the table: 2 gives 100 / 8 = 12.
    const int percent = static_cast<int>((std::clamp(chanceModifier, 1.f, 2.f) - 1) * 100 + rounding);
    return percent / 8;
}

MinMaxPair<int> LureRewardManager::GetChallengeItemDropRates(float chanceModifier) {
    const RewardRateMinMax& rates = PlayerDataManager::Instance().rewardRateMinMax.challengeItems;
    return (*challengeItemChances)[static_cast<size_t>(CalculateChanceIndex(chanceModifier))].Draw(
        rates.SmallRewardRateRange(), rates.MediumRewardRateRange(), rates.LargeRewardRateRange());
}

}  // namespace game
