#pragma once
// The challenge of one week: when it is, what is collected, and how far the player is with it. What has happened is
// saved with the mark that says so.

#include <optional>
#include <vector>

#include "engine/data/DateTime.h"
#include "game/events/challenge/AdventureEventData.h"
#include "game/netclient/services/LeaderboardMessages.h"

namespace game {

class RuredAdventureEvent {
public:
    // One that never begins, and is over.
    RuredAdventureEvent() = default;
    // Throws std::invalid_argument for dates that are none.
    explicit RuredAdventureEvent(std::optional<AdventureEventData> data);

    const std::string& EventID() const { return Record().eventId; }
    std::string EventTitle() const;
    int LeaderboardId() const { return Record().cvNetEventInstanceId; }
    const std::string& ChallengeItem() const { return Record().challengeItem; }
    // The record as it is now, to be saved.
    AdventureEventData Data() const;

    // --- When it is, in UTC. A moment on the edge is still before it.

    const engine::DateTime& StartDate() const { return startDate; }
    const engine::DateTime& EndDate() const { return endDate; }
    engine::TimeSpan EventDuration() const { return endDate - startDate; }
    engine::TimeSpan TimeRemainingUntilStart() const;
    bool ChallengeStartedAt(const engine::DateTime& time) const { return time > startDate; }
    bool ChallengeEndedAt(const engine::DateTime& time) const { return time > endDate; }
    // By the back end's clock.
    bool ChallengeStarted() const;
    bool ChallengeEnded() const;

    // --- How far the player is

    bool RewardClaimed() const { return Record().rewardClaimed || rewardClaimed; }
    bool EventEntered() const { return Record().eventEntered || eventEntered; }
    bool FirstScoreSubmitted() const { return Record().firstScoreSubmitted || firstScoreSubmitted; }
    bool EventIntroduced() const { return Record().eventIntroduced || eventIntroduced; }
    void MarkRewardAsClaimed() { Mark(Record().rewardClaimed, rewardClaimed); }
    void MarkAsEventEntered() { Mark(Record().eventEntered, eventEntered); }
    void MarkAsFirstScoreSubmitted() { Mark(Record().firstScoreSubmitted, firstScoreSubmitted); }
    void MarkAsEventIntroduced() { Mark(Record().eventIntroduced, eventIntroduced); }

    // The ranking as it is known, the best first; none while nothing is. With `queryServer` newer rows follow later.
    const std::vector<CVLeaderboardRow>* CurrentLeaderboard(bool queryServer) const;

private:
    const AdventureEventData& Record() const;
    void Mark(bool stored, bool& marked);

    std::optional<AdventureEventData> data;
    engine::DateTime startDate = engine::DateTime::Max(), endDate;
    bool rewardClaimed = false, eventEntered = false, firstScoreSubmitted = false, eventIntroduced = false;
};

}  // namespace game
