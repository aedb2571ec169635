// What the end of a challenge brings: a present by the place on the ranking, and maybe another league.

#include "game/events/challenge/RuredAdventuresManager.h"
#include "game/events/gifts/GiftBoxRevealPanel.h"

namespace game {

using namespace engine;

namespace {

// Each number is the last rank of its tier, and the order must ascend: rank 1 gets TierOne, 2 and
// 3 TierTwo, 4 to 10 TierThree, 11 to 50 Participation. These tiers hold no gift boxes, so a
// lookup through them gives a null box.
const std::vector<RewardTierRange> fallbackRewardTiers = {{RewardGoal::TierOne, 1, {}},
                                                          {RewardGoal::TierTwo, 3, {}},
                                                          {RewardGoal::TierThree, 10, {}},
                                                          {RewardGoal::Participation, 50, {}}};

// Participation leaves the switch for the last return, which also catches a value that is none of
// the four.
GiftBoxRevealPanel::GiftBoxType WrappingOf(RewardGoal tier) {
    using Type = GiftBoxRevealPanel::GiftBoxType;
    switch (tier) {
        case RewardGoal::TierOne:
            return Type::Large;
        case RewardGoal::TierTwo:
            return Type::Medium;
        case RewardGoal::TierThree:
            return Type::Small;
        case RewardGoal::Participation:
            break;
    }
    return Type::Participation;
}

// The pointer leads into the tier itself, so it holds no longer than the list that the tier is in.
// Further boxes of a tier are ignored.
const RuredAdventuresGiftBox* FirstGiftBox(const RewardTierRange& tier) {
    return tier.giftBox.empty() ? nullptr : &tier.giftBox.front();
}

}  // namespace

// --- The present

const std::vector<RewardTierRange>& RuredAdventuresManager::RewardTiers() const {
    if (!rewardTiers.empty()) return rewardTiers;
    Log("returning fallback reward tiers");
    return fallbackRewardTiers;
}

// The result refers to an element of `tiers` or to the default tier of the manager. Don't pass a
// temporary list and keep the result.
const RewardTierRange& RuredAdventuresManager::DetermineChallengeReward(
    int rank, const std::vector<RewardTierRange>& tiers) const {
    if (rank < Leaderboard::firstRank || rank > Leaderboard::lastRank) {
        Log("Invalid Rank passed. Awarding Participation Reward");
        return defaultRewardTier;
    }
    // The first tier that reaches down to the rank wins. With the fallback tiers, rank 2 passes by
    // 1 and stops at 3, which is TierTwo. If 50 stood first, everybody down to rank 50 would get
    // Participation.
    const auto found = std::ranges::find_if(tiers, [=](const RewardTierRange& tier) { return tier.rank >= rank; });
    return found == tiers.end() ? defaultRewardTier : *found;
}

const RuredAdventuresGiftBox* RuredAdventuresManager::GetRewardGiftBoxForRank(int rank) const {
    return FirstGiftBox(DetermineChallengeReward(rank, RewardTiers()));
}

const RuredAdventuresGiftBox* RuredAdventuresManager::GetGiftBoxForRank(int rank) {
    return InstanceIsNull() ? nullptr : Instance()->GetRewardGiftBoxForRank(rank);
}

// True means that the panel has been set up, not that the present was taken. The claim is noted in
// OnRewardClaimed, which the panel's callback runs; after false nothing has changed, and the call
// can be repeated.
bool RuredAdventuresManager::ClaimAdventureReward() {
    if (!CurrentAdventureEvent || !CanShowPanels()) return false;
    GiftBoxRevealPanel* panel = GiftBoxRevealPanel::Find();
    if (!panel) return false;
    // Whoever is alone on a ranking has no place, but took part. So did who comes back when nobody remembers it.
    const int rank = ranking.IsOfCurrentChallenge() ? std::max(GetCurrentLeaderboardRank(false), 0) : 0;
    const RewardTierRange& tier = DetermineChallengeReward(rank, RewardTiers());
    Log(Format("Player was awarded the {0} tier giftbox", tier.tier));
    // The rank is captured by value, so the league later moves by the same place that chose the
    // present, even if newer rows have come meanwhile.
    panel->ConfigureWithGiftBoxType(FirstGiftBox(tier), WrappingOf(tier.tier),
                                    {this, [=, this] { OnRewardClaimed(rank); }});
    return true;
}

void RuredAdventuresManager::OnRewardClaimed(int rank) {
    // Who has no place stays where he is.
    if (rank >= Leaderboard::firstRank) SetLeague(rank);
    // The callback runs later than the claim began, and the challenge may have been cleared by
    // then.
    if (CurrentAdventureEvent) CurrentAdventureEvent->MarkRewardAsClaimed();
    // Comes after SetLeague, because it tells of the league that was set there.
    RunLeagueChangeSequence();
}

// --- Leagues

RuredAdventuresManager::AdventureLeagues RuredAdventuresManager::SetLeague(int rank) {
    league.Move(rank);
    return league.Now();
}

RuredAdventuresManager::AdventureLeagues RuredAdventuresManager::Promote() {
    league.Promote();
    return league.Now();
}

RuredAdventuresManager::AdventureLeagues RuredAdventuresManager::Demote() {
    league.Demote();
    return league.Now();
}

}  // namespace game
