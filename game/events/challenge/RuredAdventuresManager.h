#pragma once
// The weekly challenge. The back end plans one for each week; meanwhile cats bring something home from their trips,
// which counts on a ranking. Its end brings a present, and a higher or a lower league. Ribbons, which come with
// challenges, buy cats and hats in the store.
//
// What it asks the back end passes a gate (ChallengeGate.h). The states in RuredAdventuresState.h ask from time to
// time, and whoever shows the ranking asks for its rows. Only a score that has just grown, and the rows after a score
// or a new name, don't wait for the gate.

#include <memory>
#include <source_location>

#include "engine/core/Build.h"
#include "game/app/modules/BetterSingleton.h"
#include "game/app/persist/ObservablePref.h"
#include "game/app/states/StateMachine.h"
#include "game/events/CertainEnd.h"
#include "game/events/challenge/ChallengeGate.h"
#include "game/events/challenge/ChallengeLeague.h"
#include "game/events/challenge/ChallengeRanking.h"
#include "game/events/challenge/ChallengeReminders.h"
#include "game/events/challenge/NameOnRanking.h"
#include "game/events/challenge/RewardTierRange.h"
#include "game/events/challenge/RuredAdventureEvent.h"
#include "game/events/challenge/RuredAdventuresChallengeTheme.h"
#include "game/events/challenge/RuredAdventuresReward.h"
#include "game/netclient/services/CVEvents.h"
#include "game/ui/pictures/SpriteWrapper.h"

namespace game {

class RuredAdventuresState;

class RuredAdventuresManager : public BetterSingleton<RuredAdventuresManager> {
    using DateTime = engine::DateTime;
    using TimeSpan = engine::TimeSpan;
    using Events = std::vector<CVEvent>;

public:
    using AdventureLeagues = game::AdventureLeagues;
    using RewardGoal = game::RewardGoal;
    using Leaderboard = ChallengeLeaderboard;
    using ServerQueryCalls = ChallengeGate::Call;
    using Challenge = std::shared_ptr<RuredAdventureEvent>;
    static constexpr int LookForwardHours = engine::Build::development ? 24 : 96;  // for challenges to come

    // --- Also for those who may be there without it

    static bool IsRuredAdventuresDisabled();
    static Challenge CurrentChallenge();  // none between two challenges
    static bool CanGiveChallengeRewards();
    static TimeSpan CalculateTimeUntilEventStarts(const RuredAdventureEvent* challenge, const DateTime& time);
    static TimeSpan CalculateTimeUntilEventEnds(const RuredAdventureEvent* challenge, const DateTime& time);
    static const RuredAdventuresGiftBox* GetGiftBoxForRank(int rank);

    // --- How far the current challenge is

    static bool IsCVNetAvailable();         // the back end knows who plays
    static bool RuredAdventuresUnlocked();  // by the player's level
    bool IsChallengeQueued() const { return CurrentAdventureEvent && RuredAdventuresUnlocked(); }
    // By its dates and the best time that is known; both false without a challenge.
    bool CurrentChallengeStarted() const;
    bool CurrentChallengeEnded() const;
    // Whether it is over for good: then its present and another league may come.
    bool IsEndCertain() { return challengeEnd.IsCertain(CurrentChallengeEnded()); }
    bool IsChallengeReady() const { return IsChallengeQueued() && CurrentChallengeStarted(); }
    bool IsChallengeReadyAndAvailable() const { return IsCVNetAvailable() && IsChallengeReady(); }
    bool IsChallengeActive() const { return IsChallengeReady() && ChallengeHasBeenEntered(); }
    bool ChallengeHasBeenEntered() const { return CurrentAdventureEvent && CurrentAdventureEvent->EventEntered(); }
    bool ChallengeRewardCollected() const { return CurrentAdventureEvent && CurrentAdventureEvent->RewardClaimed(); }
    bool ChallengeFirstScoreSubmitted() const {
        return CurrentAdventureEvent && CurrentAdventureEvent->FirstScoreSubmitted();
    }
    bool ChallengeHasBeenIntroduced() const {
        return CurrentAdventureEvent && CurrentAdventureEvent->EventIntroduced();
    }
    bool ChallengeRewardAvailableForCollection() const {
        return CurrentAdventureEvent && CurrentChallengeEnded() && !CurrentAdventureEvent->RewardClaimed();
    }
    TimeSpan AdventureTimeRemaining() const;
    TimeSpan TimeRemainingUntilAdventureStarts() const;
    // The time that a countdown shows: until the end, or before that until the start.
    TimeSpan TimeToShow() const {
        return CurrentChallengeStarted() ? AdventureTimeRemaining() : TimeRemainingUntilAdventureStarts();
    }
    const RuredAdventuresChallengeTheme& GetChallengeTheme(const std::string& challengeItem) const;
    const RuredAdventuresChallengeTheme& CurrentChallengeTheme() const {
        return GetChallengeTheme(CurrentAdventureEvent ? CurrentAdventureEvent->ChallengeItem() : "");
    }
    SpriteWrapper GetParameterWrapperForChallengeItem(SpriteRef fallback) const;

    // --- What the player collects

    ObservablePrefInt& RibbonAmount() { return ribbonAmount; }
    bool CanSpendRibbon(int amount) const { return ribbonAmount - amount >= 0; }
    const std::vector<RuredAdventuresReward>& AdventuresRuredRewards() const { return adventuresRuredRewards; }
    const std::vector<RuredAdventuresReward>& AdventuresHatRewards() const { return adventuresHatRewards; }
    // How many cats of the challenge the player was given. Each bears its number.
    int CurrentRuredCount() const { return currentRuredCount; }
    void SetCurrentRuredCount(int count);

    int GetChallengeItemCount() const { return challengeItemCount; }
    void AwardChallengeItems(int amount) { AddToChallengeItemCount(amount); }
    // Nothing counts before the start and after the end; false then.
    bool AddToChallengeItemCount(int amount);
    void ResetChallengeItems() { challengeItemCount = 0; }

    // --- The back end

    // False when the call has to wait. The states try again.
    bool ServerQuery(ServerQueryCalls call);
    bool HasPendingServerRequest() const { return gate.IsShut(); }
    // Whoever hears the last answer says so.
    void EndServerRequest(bool hasChanged = true) { gate.Open(CurrentChallengeEnded(), hasChanged); }
    // Asks for the challenge's ranking.
    bool RunChallengeServerValidation();
    bool ServerValidationOfChallengeCompleted() const { return serverValidationOfChallengeCompleted; }

    // How long to wait for the next check.
    TimeSpan DelayBetweenCheckingForNewEventsInHours() const {
        return TimeSpan::FromHours(delayBetweenCheckingForNewEventsInHours);
    }
    TimeSpan DelayBetweenCheckingForLeaderboardUpdatesInHours() const {
        return TimeSpan::FromHours(delayBetweenCheckingForLeaderboardUpdatesInHours);
    }

    // --- The ranking

    ChallengeRanking& Ranking() { return ranking; }
    bool UpdateLeaderboard() { return ranking.Update(); }
    bool UpdateLeaderboardScore() { return ranking.SendScore(); }
    // -1 while it can't be told, 0 without a place. With `queryServer` newer rows follow later.
    int GetCurrentLeaderboardRank(bool queryServer);
    const Leaderboard* CurrentLeaderboard() const { return CurrentAdventureEvent ? ranking.Latest() : nullptr; }

    // --- The present at the end

    const RewardTierRange& DefaultRewardTier() const { return defaultRewardTier; }
    const std::vector<RewardTierRange>& RewardTiers() const;
    const RewardTierRange& DetermineChallengeReward(int rank, const std::vector<RewardTierRange>& tiers) const;
    const RuredAdventuresGiftBox* GetRewardGiftBoxForRank(int rank) const;
    // Presents it. False while that isn't possible.
    bool ClaimAdventureReward();

    // --- Leagues

    AdventureLeagues PlayersLeague() const { return league.Now(); }
    void SetPlayersLeague(AdventureLeagues to) { league.Set(to); }
    // The one that the player was told of.
    AdventureLeagues PlayersPreviousLeague() const { return league.Told(); }
    bool HasChangedLeague() const { return league.Now() != league.Told(); }
    AdventureLeagues TopLeague() const { return topLeague; }
    static RuredAdventuresLeague GetLeagueData(AdventureLeagues league) { return {league}; }
    // Up or down by the place on a ranking. Not for somebody without one: 0 counts as the first.
    AdventureLeagues SetLeague(int rank);
    AdventureLeagues Promote();
    AdventureLeagues Demote();
    // Tells of a new league, once.
    void RunLeagueChangeSequence() { league.Announce(PlayerName()); }

    // --- Reminders

    ChallengeReminders& Reminders() { return reminders; }
    static bool CanSendPlayerNotifications() { return ChallengeReminders::ArePossible(); }
    bool ScheduleChallengeNotificationsServerRequest(bool force) { return reminders.Request(force); }

    // --- Presenting a challenge

    static bool RuredAdventuresIntroduced();
    static bool CanShowPanels();
    // Presents the current one, once. The story forces it.
    void IntroduceEvent(bool forceIntroduction);

    // --- The player's name on the ranking

    std::string PlayerName() { return playerName.Get(); }
    bool SetPlayerName(const std::string& name);  // false for none
    std::string LostPlayerName() const { return playerName.Lost(); }

    // --- For the states

    void SaveCurrentEventData();
    // Also from the player's values with `clearSave`.
    void ClearAdventureEvent(bool clearSave);
    void ChangeChallengeState(std::shared_ptr<RuredAdventuresState> state);
    RuredAdventuresState* ChallengeState() const;
    // A line for engineers.
    static void Log(std::string_view line, const std::source_location& place = std::source_location::current());

    void OnFrame() override;

protected:
    void Initialize() override;
    bool DestroyGameObject() const override { return true; }

    bool disableRuredAdventures = false;
    int delayBetweenCheckingForNewEventsInHours = 1, delayBetweenCheckingForLeaderboardUpdatesInHours = 1;
    RuredAdventuresChallengeTheme defaultChallengeTheme;
    std::vector<RuredAdventuresChallengeTheme> challengeThemes;
    RewardTierRange defaultRewardTier;
    std::vector<RewardTierRange> rewardTiers;  // in the order in which they are tried
    std::vector<RuredAdventuresReward> adventuresRuredRewards, adventuresHatRewards;
    AdventureLeagues bottomLeague = AdventureLeagues::League1, topLeague = AdventureLeagues::League6;
    BOOST_DESCRIBE_CLASS(RuredAdventuresManager, (), (),
                         (disableRuredAdventures, delayBetweenCheckingForNewEventsInHours,
                          delayBetweenCheckingForLeaderboardUpdatesInHours, defaultChallengeTheme, challengeThemes,
                          defaultRewardTier, rewardTiers, adventuresRuredRewards, adventuresHatRewards, bottomLeague,
                          topLeague),
                         ())

private:
    void FillInFeatures();
    void JoinDebugMenu();

    void SetCurrentAdventure(std::optional<AdventureEventData> data);
    void LoadCurrentAdventure();
    void ChallengeItemLeaderboardUpdater();

    // What passes the gate. False when nothing was sent.
    bool Run(ServerQueryCalls call);
    bool RequestCurrentEventsList();
    void SetNextEvent(const Events& events);
    void OnRewardClaimed(int rank);

    Challenge CurrentAdventureEvent;
    CertainEnd challengeEnd{"RuredAdventures_EndFirstSeen"};
    StateMachine challengeStateMachine;

    ObservablePrefInt ribbonAmount{"RuredAdventures_RibbonAmount", 0};
    ObservablePrefInt challengeItemCount{"RuredAdventures_CurrentEvent_ChallengeItemCount", 0};
    int currentRuredCount = 0;

    ChallengeGate gate;
    bool serverValidationOfChallengeCompleted = false;

    ChallengeRanking ranking{*this};
    ChallengeLeague league;
    ChallengeReminders reminders{*this};
    NameOnRanking playerName;
};

}  // namespace game
