// What players have collected, and who has most.

#include "engine/core/Time.h"
#include "game/app/util/Date.h"
#include "game/events/challenge/RuredAdventuresLeaderboardPanel.h"
#include "game/events/challenge/RuredAdventuresManager.h"
#include "game/netclient/identity/CVNetTime.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/services/CVLeaderboards.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

namespace {
const TimeSpan pauseBetweenScores = TimeSpan::FromMinutes(1);
// So long after its end the back end may have forgotten a ranking. So many answers without one say that it has.
const TimeSpan longAgo = TimeSpan::FromDays(2);
constexpr int triesForOldRanking = 3;
}  // namespace

// Answers come late, and another challenge may be on by then.
RuredAdventureEvent* RuredAdventuresManager::ChallengeOf(int leaderboardId) const {
    RuredAdventureEvent* challenge = CurrentAdventureEvent.get();
    return challenge && challenge->LeaderboardId() == leaderboardId ? challenge : nullptr;
}

// --- The player's score

bool RuredAdventuresManager::UpdateLeaderboardScore() {
    if (!IsCVNetAvailable() || !CurrentAdventureEvent || !CurrentChallengeStarted()) return false;
    if (challengeItemCount <= 0) {
        Log("Cancelling score submisson: Score is less than 1");
        return false;
    }
    return SubmitLeaderboardScore(CurrentAdventureEvent->LeaderboardId(), challengeItemCount);
}

bool RuredAdventuresManager::SubmitLeaderboardScore(int leaderboardId, int score) {
    lastScoreSent = Time::Uptime();
    CVLeaderboards::CheckIfJoined(leaderboardId,
                                  {this, [=, this](bool isJoined) {
                                       if (isJoined)
                                           return SendScore(leaderboardId, score, "ALREADY JOINED: Did submit? {0}");
                                       CVLeaderboards::JoinLeaderboard(
                                           leaderboardId,
                                           {this, [=, this](bool joined) {
                                                if (joined)
                                                    return SendScore(leaderboardId, score, "JOINED: Did submit? {0}");
                                                Log(Format("Unable to join leaderboard: {0}", leaderboardId));
                                                EndServerRequest();
                                            }});
                                   }});
    return true;
}

void RuredAdventuresManager::SendScore(int leaderboardId, int score, const char* report) {
    if (RuredAdventureEvent* challenge = ChallengeOf(leaderboardId); challenge && !challenge->EventEntered())
        challenge->MarkAsEventEntered();
    const auto onAnswer = [=, this](bool accepted) {
        Log(Format(report, accepted));
        EndServerRequest();
        if (!accepted) return;
        if (RuredAdventureEvent* challenge = ChallengeOf(leaderboardId)) {
            acceptedScore = std::max(acceptedScore, score);
            if (!challenge->FirstScoreSubmitted()) challenge->MarkAsFirstScoreSubmitted();
        }
        UpdateLeaderboard();
    };
    CVLeaderboards::SubmitLeaderboardScore(leaderboardId, score, -1, {this, onAnswer});
}

void RuredAdventuresManager::RetryScore() {
    if (challengeItemCount > acceptedScore && Time::Uptime() - lastScoreSent >= pauseBetweenScores)
        ServerQuery(ServerQueryCalls::SubmitLeaderboardScore);
}

// --- The rows

bool RuredAdventuresManager::UpdateLeaderboard() {
    const bool showsPrevious =
        cachedLeaderboard && (!CurrentAdventureEvent || (IsChallengeQueued() && !CurrentChallengeStarted()));
    Log(showsPrevious ? "Showing Previous Leaderboard Results" : "Showing Current Leaderboard Results");
    return showsPrevious ? QueryCachedLeaderboard() : QueryCurrentLeaderboard();
}

bool RuredAdventuresManager::QueryCurrentLeaderboard() {
    if (!CurrentAdventureEvent) return false;
    const int leaderboardId = CurrentAdventureEvent->LeaderboardId();
    if (cachedLeaderboard && cachedLeaderboard->leaderboardId == leaderboardId) return QueryCachedLeaderboard();
    QueryLeaderboard(leaderboardId, CurrentAdventureEvent->EndDate());
    return true;
}

bool RuredAdventuresManager::QueryCachedLeaderboard() {
    if (!cachedLeaderboard || !cachedLeaderboard->CanBeUpdated()) return false;
    QueryLeaderboard(cachedLeaderboard->leaderboardId, cachedLeaderboard->leaderboardEndDate);
    return true;
}

void RuredAdventuresManager::QueryLeaderboard(int leaderboardId, const DateTime& end) {
    const auto askForRows = [=, this] {
        Log(Format("=== Querying Leaderboard : {0} ===", leaderboardId));
        // They are as old as the question, by the time that the answer tells.
        const auto onRows = [=, this, asked = Time::Uptime()](const auto& rows) {
            const DateTime time = Utils::Date::GetServerTime() - (Time::Uptime() - asked);
            EndServerRequest(
                StoreLeaderboard({leaderboardId, rows.value_or(std::vector<CVLeaderboardRow>()), time, end}));
        };
        CVLeaderboards::GetLeaderboard(leaderboardId, {this, onRows});
    };
    // The rows come with the next update.
    const auto onJoin = [=, this](bool joined) {
        Log(Format(joined ? "==KA== JOINED Leaderboard: {0}" : "Unable to join leaderboard: {0}", leaderboardId));
        RuredAdventureEvent* challenge = ChallengeOf(leaderboardId);
        const bool isNew = joined && challenge && !challenge->EventEntered();
        if (joined && challenge) challenge->MarkAsEventEntered();
        if (!joined) NoteFailedUpdate();
        EndServerRequest(isNew);
    };
    CVLeaderboards::CheckIfJoined(leaderboardId, {this, [=, this](bool isJoined) {
                                                      if (isJoined) return askForRows();
                                                      CVLeaderboards::JoinLeaderboard(leaderboardId, {this, onJoin});
                                                  }});
}

bool RuredAdventuresManager::StoreLeaderboard(Leaderboard answer) {
    if (answer.leaderboard.empty()) {
        Log("No Leaderboard Rows");
        NoteFailedUpdate();
        return false;
    }
    // Rows of last week that come late must not displace those of this one.
    if (HasRowsOfChallenge() && !ChallengeOf(answer.leaderboardId)) return false;
    const bool isNews = !cachedLeaderboard || !cachedLeaderboard->HasSameRows(answer);
    cachedLeaderboard = std::move(answer);
    // Also below a message or a shop, from which the player comes back to it.
    PanelManager* panels = PanelManager::Instance();
    if (panels && panels->IsPanelActive<RuredAdventuresLeaderboardPanel>())
        panels->GetPanel<RuredAdventuresLeaderboardPanel>()->PopulateItemsUsingEvent();
    return isNews;
}

const RuredAdventuresManager::Leaderboard* RuredAdventuresManager::ShownLeaderboard() const {
    const bool isOther = cachedLeaderboard && !ChallengeOf(cachedLeaderboard->leaderboardId);
    return isOther && CurrentAdventureEvent && CurrentChallengeStarted() ? nullptr : Cached();
}

int RuredAdventuresManager::GetCurrentLeaderboardRank(bool queryServer) {
    if (queryServer || !cachedLeaderboard) ServerQuery(ServerQueryCalls::LeaderboardUpdate);
    const std::string player = CVUserID::GetCurrentOrCachedUserId();
    return cachedLeaderboard && !player.empty() ? cachedLeaderboard->RankOf(player) : -1;
}

bool RuredAdventuresManager::HasFinalLeaderboard() {
    if (!CurrentAdventureEvent) return false;
    const bool hasRows = HasRowsOfChallenge();
    if (hasRows && !cachedLeaderboard->CanBeUpdated()) return true;
    // Without a network nobody can ask.
    if (!CVNetTime::HeardInThisRun() || (failuresAfterEnd > 0 && hasRows)) return true;
    const bool isOld = Utils::Date::GetServerTime() - CurrentAdventureEvent->EndDate() >= longAgo;
    if (failuresAfterEnd > triesForOldRanking && isOld) return true;
    ServerQuery(ServerQueryCalls::LeaderboardUpdate);
    return false;
}

}  // namespace game
