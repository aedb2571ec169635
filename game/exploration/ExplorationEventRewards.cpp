// What cats find for events and the weekly challenge, and on the island.

#include "game/app/tuning/PlayerDataManager.h"
#include "game/economy/rewards/ChestReward.h"
#include "game/economy/rewards/EventRewards.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/exploration/ExplorationRewards.h"
#include "game/exploration/FindNote.h"
#include "game/exploration/LocationItem.h"
#include "game/exploration/lures/LureRewardManager.h"
#include "game/exploration/lures/LuresManager.h"
#include "game/exploration/lures/PlayerLures.h"

namespace game {

// Candy for the event that is on; nothing without a cat, without an event, or while nobody has
// filled in candyChances.
ExplorationRewards::Find ExplorationRewards::GetCandyReward(const CatRecord& kitty) {
    const std::optional<EventCategory> event = Ask(explorationFeatures->eventWithCandy, {});
    if (!kitty || !event || !explorationFeatures->candyChances) return nullptr;
    const int step = LureRewardManager::CalculateChanceIndex(kitty->LuresChanceModifier());
    const PlayerDataExploration& rates = PlayerDataManager::Instance().exploration;
    // Two draws: the chances of this step choose the small, medium or large range, and the amount
    // is then drawn from that range.
    const MinMaxPair<int> range = explorationFeatures->candyChances(step).Draw(
        MinMaxPair<int>{rates.minSmallCandyDropRate, rates.maxSmallCandyDropRate},
        MinMaxPair<int>{rates.minMediumCandyDropRate, rates.maxMediumCandyDropRate},
        MinMaxPair<int>{rates.minLargeCandyDropRate, rates.maxLargeCandyDropRate});
    const int amount = engine::Random::Between(range.min, range.max);
    auto candy = NoteFind<CandyReward>(PlayerReward::Reward::Candy, amount, "Candy", amount);
    // NoteFind isn't told the event, so the candy gets it afterwards.
    candy->EventCategory = *event;
    return candy;
}

// Unlike candy, the range follows straight from the cat's modifier, without a choice among three
// sizes.
ExplorationRewards::Find ExplorationRewards::GetChallengeItemReward(const CatRecord& kitty) {
    if (!kitty || !Ask(explorationFeatures->challengeIsOn, false)) return nullptr;
    const MinMaxPair<int> range = LureRewardManager::GetChallengeItemDropRates(kitty->LuresChanceModifier());
    const int amount = engine::Random::Between(range.min, range.max);
    return NoteFind<ChallengeItemReward>(PlayerReward::Reward::ChallengeItem, amount, "ChallengeItem", amount);
}

ExplorationRewards::Find ExplorationRewards::GetRibbonReward(const CatRecord& kitty) {
    if (!kitty || !Ask(explorationFeatures->givesRibbons, false)) return nullptr;
    // Only fish bring luck.
    const float chance = PlayerDataManager::Instance().rewardRateMinMax.ribbonChance;
    // A modifier of 1 makes the chance 0. With a ribbonChance of 0.1, a modifier of 1.5 gives 0.05
    // and one of 3 gives 0.2.
    if (!engine::Random::Chance(chance * (kitty->LuresChanceModifier() - 1))) return nullptr;
    return NoteFind<RibbonReward>(PlayerReward::Reward::Ribbon, 1, "Ribbon", 1);
}

ExplorationRewards::Find ExplorationRewards::GetChestReward(const CatRecord& kitty, const LocationItem& location) {
    if (!explorationFeatures->keepFoundChest) return nullptr;
    const Lures* lures = PlayerLures::InstanceIsNull() ? nullptr : PlayerLures::Instance()->GetLure(location.Id());
    const std::vector<LuresManager::Lure>& chances = LuresManager::LureChances();
    // A place without lures counts as 0, and more lures than there are entries use the last one:
    // with four entries, 7 lures become 3. The list must have at least one entry, or the upper
    // bound would fall below the lower.
    const int count = std::clamp(lures ? lures->island : 0, 0, static_cast<int>(chances.size()) - 1);
    const RuredChestType chest =
        chances[static_cast<size_t>(count)].Draw(RuredChestType::Small, RuredChestType::Medium, RuredChestType::Large);
    auto find = std::make_shared<ChestReward>(PlayerReward{PlayerReward::Reward::Chest, 0, findSource}, chest, true);
    // The identifier is made from the kind of chest alone, so it doesn't tell two small chests
    // apart.
    find->SetPendingRewardInfo(ChestReward::PendingIdentifier(chest), 1);
    // Until the player has opened it.
    if (PendingManager* ledger = PendingManager::Instance())
        ledger->AddPendingItem(*find, PendingManager::PendingType::Exploration);
    // A cat that was back before the round began still brings its chest, but that one isn't
    // reported as found in the new round. Without a cat the chest is reported.
    if (!WasHomeBeforeRound(kitty)) explorationFeatures->keepFoundChest(chest);
    return find;
}

// True only for a cat still marked as exploring whose return lies strictly before the round. If
// the round began at 12:00, a return at 11:59 counts as before it, one at 12:00 doesn't.
bool ExplorationRewards::WasHomeBeforeRound(const CatRecord& kitty) {
    return kitty && kitty->exploring &&
           engine::DateTime(kitty->explorationReturn) < Ask(explorationFeatures->chestRoundBegan, {});
}

}  // namespace game
