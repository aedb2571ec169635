/*
 * Sends the player's score to the ranking of the challenge and fetches its rows. Both paths first
 * make sure that the player is a member, joining if needed, and their answers end the request with
 * the manager. KeepUp is meant to be called again and again: it sends what was collected since the
 * last accepted score and fetches rows after a score went in. Answers can arrive when another
 * challenge has begun, so they look up theirs by its ranking before they change it.
 */
#include "game/events/challenge/ChallengeRanking.h"

#include "engine/core/Time.h"
#include "game/app/util/Connectivity.h"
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

// Scores rest longer than rows: after one was sent, the next waits a minute, while rows may follow
// each other after ten seconds.
const TimeSpan pauseBetweenScores = TimeSpan::FromMinutes(1), pauseBetweenRows = TimeSpan::FromSeconds(10);
// So long after its end the back end may have forgotten a ranking. So many answers without one say that it has.
const TimeSpan longAgo = TimeSpan::FromDays(2);
constexpr int triesForOldRanking = 3;

}  // namespace

// None when the ranking belongs to another challenge than the current one. Callers ask again in
// each answer instead of keeping the pointer across a request.
RuredAdventureEvent* ChallengeRanking::ChallengeOf(int leaderboardId) {
    RuredAdventureEvent* challenge = RuredAdventuresManager::CurrentChallenge().get();
    return challenge && challenge->LeaderboardId() == leaderboardId ? challenge : nullptr;
}

void ChallengeRanking::Restart() {
    // The rows and the membership stay, so the last ranking can still be shown. With no accepted
    // score, KeepUp sends whatever has been collected.
    acceptedScore = failuresAfterEnd = 0;
    isJoining = rowsAreBehind = false;
}

// --- The player's score

bool ChallengeRanking::SendScore() {
    const auto challenge = RuredAdventuresManager::CurrentChallenge();
    if (!RuredAdventuresManager::IsCVNetAvailable() || !challenge || !challenges.CurrentChallengeStarted())
        return false;
    const int score = challenges.GetChallengeItemCount();
    if (score <= 0) {
        RuredAdventuresManager::Log("Cancelling score submisson: Score is less than 1");
        return false;
    }
    Submit(challenge->LeaderboardId(), score);
    return true;
}

bool ChallengeRanking::HasJoined(int leaderboardId) const {
    // Membership is remembered for one ranking and one user together, so another user on the
    // device is checked anew.
    return joined == std::pair(leaderboardId, CVUserID::GetCurrentOrCachedUserId());
}

void ChallengeRanking::CheckIfJoined(int leaderboardId, Action<bool> answer) {
    // A known membership is answered at once, within this call; otherwise the answer comes from
    // the back end.
    HasJoined(leaderboardId) ? answer(true)
                             : CVLeaderboards::CheckIfJoined(leaderboardId, NoteJoined(leaderboardId, answer));
}

void ChallengeRanking::Join(int leaderboardId, Action<bool> answer) {
    CVLeaderboards::JoinLeaderboard(leaderboardId, NoteJoined(leaderboardId, answer));
}

Action<bool> ChallengeRanking::NoteJoined(int leaderboardId, Action<bool> answer) {
    return {this, [=, this](bool isJoined) {
                // Only a yes is remembered. After a no the back end is asked again the next time.
                if (isJoined) joined.emplace(leaderboardId, CVUserID::GetCurrentOrCachedUserId());
                answer(isJoined);
            }};
}

void ChallengeRanking::Submit(int leaderboardId, int score) {
    // Noted at the attempt, not at its success, so that a failing back end isn't asked more often
    // either.
    lastScoreSent = Time::Uptime();
    // What is collected until the answer comes goes out with it.
    if (!HasJoined(leaderboardId) && std::exchange(isJoining, true)) return;
    const auto submit = [=, this](const char* report) {
        isJoining = false;
        // The count may have grown while membership was checked: asked with 12 and now at 15, it
        // sends 15. If the challenge has changed meanwhile, the 12 of the old one are sent, not
        // the count of the new one.
        SubmitAsMember(leaderboardId, ChallengeOf(leaderboardId) ? challenges.GetChallengeItemCount() : score, report);
    };
    const auto onJoin = [=, this](bool isJoined) {
        if (isJoined) return submit("JOINED: Did submit? {0}");
        // Without this, no later score would get past the check at the top of Submit.
        isJoining = false;
        RuredAdventuresManager::Log(Format("Unable to join leaderboard: {0}", leaderboardId));
        challenges.EndServerRequest();
    };
    const auto onMembership = [=, this](bool isJoined) {
        isJoined ? submit("ALREADY JOINED: Did submit? {0}") : Join(leaderboardId, {this, onJoin});
    };
    CheckIfJoined(leaderboardId, {this, onMembership});
}

void ChallengeRanking::SubmitAsMember(int leaderboardId, int score, const char* report) {
    if (RuredAdventureEvent* challenge = ChallengeOf(leaderboardId); challenge && !challenge->EventEntered())
        challenge->MarkAsEventEntered();
    const auto onAnswer = [=, this](bool accepted) {
        RuredAdventuresManager::Log(Format(report, accepted));
        // Comes before the check of the answer, so that a refused score ends the request too.
        challenges.EndServerRequest();
        if (!accepted) return;
        if (RuredAdventureEvent* challenge = ChallengeOf(leaderboardId)) {
            // Never goes down, even if an answer for a lower score comes late.
            acceptedScore = std::max(acceptedScore, score);
            if (!challenge->FirstScoreSubmitted()) challenge->MarkAsFirstScoreSubmitted();
        }
        // The rows at hand don't show this score yet; KeepUp fetches them, and AskForRows clears
        // the mark.
        rowsAreBehind = true;
    };
    CVLeaderboards::SubmitLeaderboardScore(leaderboardId, score, -1, {this, onAnswer});
}

void ChallengeRanking::KeepUp() {
    if (rowsAreBehind && Time::Uptime() >= nextRows) {
        nextRows = Time::Uptime() + pauseBetweenRows;
        Update();
    }
    // With 12 collected and 9 accepted a score is due, but not before a minute has passed since
    // the last was sent.
    if (challenges.GetChallengeItemCount() > acceptedScore && Time::Uptime() - lastScoreSent >= pauseBetweenScores)
        challenges.ServerQuery(ChallengeGate::Call::SubmitLeaderboardScore);
}

// --- The rows

bool ChallengeRanking::Update() {
    const auto challenge = RuredAdventuresManager::CurrentChallenge();
    // Old rows stay in view when there is no challenge, or when the next one is queued but hasn't
    // begun.
    const bool showsPrevious =
        rows && (!challenge || (challenges.IsChallengeQueued() && !challenges.CurrentChallengeStarted()));
    RuredAdventuresManager::Log(showsPrevious ? "Showing Previous Leaderboard Results"
                                              : "Showing Current Leaderboard Results");
    if (showsPrevious || IsOfCurrentChallenge()) return UpdateLatest();
    if (!challenge) return false;
    AskForRows(challenge->LeaderboardId(), challenge->EndDate());
    return true;
}

// Needs rows, which it reads without a check. False means that they are final already.
bool ChallengeRanking::UpdateLatest() {
    if (!rows->CanBeUpdated()) return false;
    AskForRows(rows->leaderboardId, rows->leaderboardEndDate);
    return true;
}

void ChallengeRanking::AskForRows(int leaderboardId, const DateTime& end) {
    rowsAreBehind = false;
    const auto ask = [=, this] {
        RuredAdventuresManager::Log(Format("=== Querying Leaderboard : {0} ===", leaderboardId));
        // They are as old as the question, by the time that the answer tells.
        const auto onRows = [=, this, asked = Time::Uptime()](const auto& answer) {
            // Server time less the wait. Asked one second before the end and answered two seconds
            // after it, the rows are dated before the end and so can still be updated.
            const DateTime time = Utils::Date::GetServerTime() - (Time::Uptime() - asked);
            challenges.EndServerRequest(
                Store({leaderboardId, answer.value_or(std::vector<CVLeaderboardRow>()), time, end}));
        };
        CVLeaderboards::GetLeaderboard(leaderboardId, {this, onRows});
    };
    // The rows come with the next update.
    const auto onJoin = [=, this](bool isJoined) {
        RuredAdventuresManager::Log(
            Format(isJoined ? "==KA== JOINED Leaderboard: {0}" : "Unable to join leaderboard: {0}", leaderboardId));
        RuredAdventureEvent* challenge = ChallengeOf(leaderboardId);
        // Read before the event is marked as entered, which would make it false.
        const bool isNew = isJoined && challenge && !challenge->EventEntered();
        if (isJoined && challenge) challenge->MarkAsEventEntered();
        if (!isJoined) NoteFailure();
        challenges.EndServerRequest(isNew);
    };
    const auto onMembership = [=, this](bool isJoined) { isJoined ? ask() : Join(leaderboardId, {this, onJoin}); };
    CheckIfJoined(leaderboardId, {this, onMembership});
}

void ChallengeRanking::NoteFailure() {
    // Adds 1 only after the end and with internet access, as a failure without a network says
    // nothing about the ranking.
    failuresAfterEnd += challenges.CurrentChallengeEnded() && Utils::Connectivity::HasInternetAccess();
}

bool ChallengeRanking::Store(ChallengeLeaderboard answer) {
    if (answer.leaderboard.empty()) {
        RuredAdventuresManager::Log("No Leaderboard Rows");
        NoteFailure();
        return false;
    }
    // Rows of last week that come late must not displace those of this one.
    if (IsOfCurrentChallenge() && !ChallengeOf(answer.leaderboardId)) return false;
    // Compared before the answer is moved. Equal rows are stored as well, since their later date
    // may make them final.
    const bool isNews = !rows || !rows->HasSameRows(answer);
    rows = std::move(answer);
    // Also below a message or a shop, from which the player comes back to it.
    PanelManager* panels = PanelManager::Instance();
    if (panels && panels->IsPanelActive<RuredAdventuresLeaderboardPanel>())
        panels->GetPanel<RuredAdventuresLeaderboardPanel>()->PopulateItemsUsingEvent();
    return isNews;
}

int ChallengeRanking::PlayersRank() const {
    const std::string player = CVUserID::GetCurrentOrCachedUserId();
    // Without rows or a user the answer is -1, the same as for a ranking without others.
    return rows && !player.empty() ? rows->RankOf(player) : -1;
}

const ChallengeLeaderboard* ChallengeRanking::Shown() const {
    // Once the current challenge has started, rows of an earlier one are no longer shown.
    return IsOfCurrentChallenge() || !challenges.CurrentChallengeStarted() ? Latest() : nullptr;
}

// Tells whether the result can be settled. When it can't, this also asks for an update, so a
// caller that waits needs only to call it again.
bool ChallengeRanking::IsFinal() {
    const auto challenge = RuredAdventuresManager::CurrentChallenge();
    if (!challenge) return false;
    const bool hasRows = IsOfCurrentChallenge();
    if (hasRows && !rows->CanBeUpdated()) return true;
    // Without a network nobody can ask. Who has sent a score waits for his place, however long that takes.
    if (!CVNetTime::HeardInThisRun() && !challenge->FirstScoreSubmitted()) return true;
    // Rows of this challenge are good enough once a try after its end has failed.
    if (failuresAfterEnd > 0 && hasRows) return true;
    const bool isOld = Utils::Date::GetServerTime() - challenge->EndDate() >= longAgo;
    // Without rows, both are needed: repeated failures and an end that is at least two days past.
    // Either alone may be a passing fault.
    if (failuresAfterEnd > triesForOldRanking && isOld) return true;
    challenges.ServerQuery(ChallengeGate::Call::LeaderboardUpdate);
    return false;
}

}  // namespace game
