// What the end of a challenge brings: a present by the place on the ranking, and maybe another league.

#include "game/app/tuning/PlayerDataManager.h"
#include "game/cats/CatPictures.h"
#include "game/cats/PlayerKitties.h"
#include "game/events/challenge/RuredAdventuresManager.h"
#include "game/events/gifts/GiftBoxRevealPanel.h"
#include "game/house/dialogue/CharacterManager.h"
#include "game/ui/panels/CharacterMessagePanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

namespace {

constexpr int firstRank = 1, lastRank = 50;

const std::vector<RewardTierRange> fallbackRewardTiers = {{RewardGoal::TierOne, 1, {}},
                                                          {RewardGoal::TierTwo, 3, {}},
                                                          {RewardGoal::TierThree, 10, {}},
                                                          {RewardGoal::Participation, 50, {}}};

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

const RewardTierRange& RuredAdventuresManager::DetermineChallengeReward(
    int rank, const std::vector<RewardTierRange>& tiers) const {
    if (rank < firstRank || rank > lastRank) {
        Log("Invalid Rank passed. Awarding Participation Reward");
        return defaultRewardTier;
    }
    const auto found = std::ranges::find_if(tiers, [=](const RewardTierRange& tier) { return tier.rank >= rank; });
    return found == tiers.end() ? defaultRewardTier : *found;
}

const RuredAdventuresGiftBox* RuredAdventuresManager::GetRewardGiftBoxForRank(int rank) const {
    return FirstGiftBox(DetermineChallengeReward(rank, RewardTiers()));
}

const RuredAdventuresGiftBox* RuredAdventuresManager::GetGiftBoxForRank(int rank) {
    return InstanceIsNull() ? nullptr : Instance()->GetRewardGiftBoxForRank(rank);
}

bool RuredAdventuresManager::ClaimAdventureReward() {
    if (!CurrentAdventureEvent || !CanShowPanels()) return false;
    GiftBoxRevealPanel* panel = GiftBoxRevealPanel::Find();
    if (!panel) return false;
    // Whoever is alone on a ranking has no place, but took part. So did who comes back when nobody remembers it.
    const int rank = HasRowsOfChallenge() ? std::max(GetCurrentLeaderboardRank(false), 0) : 0;
    const RewardTierRange& tier = DetermineChallengeReward(rank, RewardTiers());
    Log(Format("Player was awarded the {0} tier giftbox", tier.tier));
    panel->ConfigureWithGiftBoxType(FirstGiftBox(tier), WrappingOf(tier.tier),
                                    {this, [=, this] { OnRewardClaimed(rank); }});
    return true;
}

void RuredAdventuresManager::OnRewardClaimed(int rank) {
    SetLeague(rank);
    if (CurrentAdventureEvent) CurrentAdventureEvent->MarkRewardAsClaimed();
    RunLeagueChangeSequence();
}

// --- Leagues

RuredAdventuresManager::AdventureLeagues RuredAdventuresManager::SetLeague(int rank) {
    if (rank < firstRank) return PlayersLeague();
    rank = std::min(rank, lastRank);
    const PlayerDataLeaderboardRanges& ranges = PlayerDataManager::Instance().leaderboardRanges;
    if (rank <= ranges.promotionRange.max) return Promote();
    return rank >= ranges.demotionRange.min ? Demote() : PlayersLeague();
}

RuredAdventuresManager::AdventureLeagues RuredAdventuresManager::Promote() {
    if (PlayersLeague() < topLeague) playersLeague += 1;
    return PlayersLeague();
}

RuredAdventuresManager::AdventureLeagues RuredAdventuresManager::Demote() {
    if (PlayersLeague() > bottomLeague) playersLeague -= 1;
    return PlayersLeague();
}

void RuredAdventuresManager::RunLeagueChangeSequence() {
    if (!HasChangedLeague()) return;
    Log("Player Changed League");
    const std::string from = GetLeagueData(PlayersPreviousLeague()).LeagueName(),
                      to = GetLeagueData(PlayersLeague()).LeagueName();
    playersPreviousLeague = playersLeague;
    const CharacterManager* characters = CharacterManager::Instance();
    if (!PanelManager::Instance() || !characters ||
        !characters->GetCharacterItemForDialogueCharacter(DialogueCharacters::Dive))
        return;
    const std::string name = PlayerName();
    CharacterMessagePanel::ShowMessage(GetParameterWrapper(PlayerKitties::Instance()->Dive(), inFull),
                                       Translation::Get("RuredAdventures/LeagueChange/Generic/Title"),
                                       Format(Translation::Get("RuredAdventures/LeagueChange/Generic/Message"),
                                              name.empty() ? "Player" : AsTyped(name), from, to),
                                       Translation::Get("Panels/Common/Term/Okay"));
}

}  // namespace game
