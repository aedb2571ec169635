/*
 * Joins the saved record of a challenge with what has happened to it in this run. The record
 * itself stays as it was loaded; new marks stand beside it, and Data puts both together for
 * saving. Times are judged by the server's clock, and the rows come from the manager's ranking.
 */
#include "game/events/challenge/RuredAdventureEvent.h"

#include "game/app/util/Date.h"
#include "game/app/util/StringHelpers.h"
#include "game/events/challenge/RuredAdventuresManager.h"

namespace game {

using namespace engine;

RuredAdventureEvent::RuredAdventureEvent(std::optional<AdventureEventData> from) : data(std::move(from)) {
    // Without a record the dates keep their defaults, by which the challenge never starts and is
    // over.
    if (!data) return;
    startDate = Utils::Convert::ToDateTime(data->startDate);
    endDate = Utils::Convert::ToDateTime(data->endDate);
}

const AdventureEventData& RuredAdventureEvent::Record() const {
    // Static because a reference to it is returned. It lets the getters do without a check for a
    // missing record.
    static const AdventureEventData none;
    return data ? *data : none;
}

std::string RuredAdventureEvent::EventTitle() const {
    return data ? RuredAdventuresManager::Instance()->CurrentChallengeTheme().ChallengeTitle() : "";
}

AdventureEventData RuredAdventureEvent::Data() const {
    AdventureEventData now = Record();
    now.rewardClaimed = RewardClaimed();
    now.eventEntered = EventEntered();
    now.firstScoreSubmitted = FirstScoreSubmitted();
    now.eventIntroduced = EventIntroduced();
    return now;
}

TimeSpan RuredAdventureEvent::TimeRemainingUntilStart() const {
    return RuredAdventuresManager::CalculateTimeUntilEventStarts(this, Utils::Date::GetServerTime());
}

bool RuredAdventureEvent::ChallengeStarted() const {
    return ChallengeStartedAt(Utils::Date::GetServerTime());
}

bool RuredAdventureEvent::ChallengeEnded() const {
    return ChallengeEndedAt(Utils::Date::GetServerTime());
}

void RuredAdventureEvent::Mark(bool stored, bool& marked) {
    // A mark that was loaded with the record needs no saving, and without a record there is
    // nothing to save.
    if (!data || stored) return;
    // Set before saving, so that Data already includes it.
    marked = true;
    RuredAdventuresManager::Instance()->SaveCurrentEventData();
}

const std::vector<CVLeaderboardRow>* RuredAdventureEvent::CurrentLeaderboard(bool queryServer) const {
    RuredAdventuresManager& manager = *RuredAdventuresManager::Instance();
    const auto known = [&]() -> const std::vector<CVLeaderboardRow>* {
        const RuredAdventuresManager::Leaderboard* ranking = manager.Ranking().Shown();
        return ranking ? &ranking->leaderboard : nullptr;
    };
    // The query is made even if rows are known when the caller wants newer ones. What is returned
    // is what the ranking holds right after it, not a copy, so ask again rather than keep the
    // pointer.
    if (queryServer || !known()) manager.ServerQuery(RuredAdventuresManager::ServerQueryCalls::LeaderboardUpdate);
    return known();
}

}  // namespace game
