/*
 * Turns each leaderboard operation into one request to the back end and hands the outcome to the
 * caller's callback. An operation fills a request body, LeaderboardCall picks the endpoint, and
 * the ServiceCall it returns delivers either a parsed answer or a yes or no. Score rows take a
 * detour through AskForRows, which sorts them before the caller sees them. Nothing is remembered
 * between calls, so what an operation needs must come in through its parameters.
 */
#include "game/netclient/services/CVLeaderboards.h"

#include <algorithm>

#include <strings.h>

namespace game {

namespace {

using Action = LeaderboardRequestType;
using Place = ServiceCall::Place;

constexpr const char* players = "leaderboard";
constexpr const char* teams = "teamleaderboard";

// The id stays 0 for an action that concerns no single leaderboard, such as GetActive. Score and
// event keep the defaults of the request type.
CVRequestLeaderboard Request(Action action, int32_t leaderboardId = 0) {
    CVRequestLeaderboard request;
    request.action = action;
    request.leaderboardId = leaderboardId;
    return request;
}

// A default argument is evaluated where the call is written. That is why AskForRows takes a place
// of its own and passes it on: otherwise its calls would carry the place of the helper, not of the
// operation.
ServiceCall LeaderboardCall(const char* endpoint, const Place& place = Place::current()) {
    return ServiceCall(endpoint, CVNetLogSettings::Leaderboards(), place);
}

// Asks for rows and puts them in order: the highest first, or the lowest.
template <class Row>
void AskForRows(const char* endpoint, const CVNetMessage& message, const std::string& whose, bool highestFirst,
                CVLeaderboards::Delegate<std::vector<Row>> onComplete, const Place& place = Place::current()) {
    // The callback is captured by copy, because the answer may come after this function has
    // returned.
    LeaderboardCall(endpoint, place)
        .Ask<std::vector<Row>>(
            message, "Error obtaining " + whose + "leaderboard data: ",
            [=](const std::optional<std::vector<Row>>& answer) {
                // The answer is const, so sorting needs a copy.
                std::optional<std::vector<Row>> rows = answer;
                // A failed answer skips the sorting but still reaches the callback, as none.
                if (rows)
                    std::stable_sort(rows->begin(), rows->end(), [=](const Row& a, const Row& b) {
                        // The comparison must stay strict in both directions. Equal scores then
                        // compare as false both ways, and the stable sort leaves them as they
                        // came: 5, 9, 5 becomes 9, 5, 5 with the first 5 still ahead of the
                        // second.
                        return highestFirst ? a.score > b.score : a.score < b.score;
                    });
                onComplete(rows);
            },
            "Error parsing " + whose + "leaderboard data: ");
}

}  // namespace

void CVLeaderboards::GetActiveLeaderboards(LeaderboardListDelegate onComplete) {
    LeaderboardCall(players).Ask<std::vector<CVLeaderboard>>(
        Request(Action::GetActive), "Error obtaining active leaderboards: ", std::move(onComplete),
        "Error parsing leaderboards data: ");
}

// The search happens here, over the whole list of active leaderboards, so one that isn't active is
// not found by its name.
void CVLeaderboards::FindLeaderboard(const std::string& name, LeaderboardDelegate onComplete) {
    // Capturing by value copies the text behind the reference, which may be gone when the list
    // arrives.
    GetActiveLeaderboards([=](const std::optional<std::vector<CVLeaderboard>>& all) {
        // A failed request counts as an empty list. The return inside the loop keeps the callback
        // to a single call when several names match.
        for (const CVLeaderboard& leaderboard : all.value_or(std::vector<CVLeaderboard>()))
            if (strcasecmp(leaderboard.name.c_str(), name.c_str()) == 0) return onComplete(leaderboard);
        // Reached both when the request failed and when no name matches; the caller can't tell
        // these apart.
        onComplete(std::nullopt);
    });
}

void CVLeaderboards::JoinLeaderboard(int32_t leaderboardId, SuccessFailDelegate onComplete) {
    LeaderboardCall(players).AskYesNo(Request(Action::Join, leaderboardId),
                                      "Error joining leaderboard: ", std::move(onComplete));
}

void CVLeaderboards::CheckIfJoined(int32_t leaderboardId, SuccessFailDelegate onComplete) {
    LeaderboardCall(players).AskYesNo(Request(Action::JoinCheck, leaderboardId),
                                      "Error checking leaderboard: ", std::move(onComplete));
}

void CVLeaderboards::SubmitLeaderboardScore(int32_t leaderboardId, int64_t score, int32_t associatedEventId,
                                            SuccessFailDelegate onComplete) {
    // Filled by position: the empty braces stand for the base, and the rest must follow the order
    // in which the fields are declared.
    LeaderboardCall(players).AskYesNo(
        CVRequestLeaderboard{{}, Action::SubmitScore, leaderboardId, score, associatedEventId},
        "Error submitting leaderboard score: ", std::move(onComplete));
}

void CVLeaderboards::GetLeaderboard(int32_t leaderboardId, LeaderboardRowsDelegate onComplete) {
    AskForRows<CVLeaderboardRow>(players, Request(Action::GetRows, leaderboardId), "", true, std::move(onComplete));
}

// The blank at the end of "friends " belongs to the message, which becomes "Error obtaining
// friends leaderboard data: ".
void CVLeaderboards::GetFriendsLeaderboard(int32_t leaderboardId, const std::vector<std::string>& friendUserIds,
                                           LeaderboardRowsDelegate onComplete) {
    AskForRows<CVLeaderboardRow>(players, CVRequestFriendsLeaderboard{{}, leaderboardId, friendUserIds}, "friends ",
                                 true, std::move(onComplete));
}

void CVLeaderboards::GetGlobalLeaderboard(const std::string& leaderboardName, const std::string& locale,
                                          GlobalLeaderboardDelegate callback) {
    // This doesn't go through AskForRows, because the answer is one object with separate lists for
    // teams and users. Both keep the order in which the back end sent them.
    LeaderboardCall("globalleaderboard")
        .Ask<GlobalLeaderboardResponse>(CVRequestGlobalLeaderboard{{}, leaderboardName, locale},
                                        "Error obtaining global leaderboard data: ", std::move(callback),
                                        "Error deserializing global leaderboard data: ");
}

void CVLeaderboards::SubmitTeamLeaderboardScore(int32_t leaderboardId, int64_t score, int32_t associatedEventId,
                                                SuccessFailDelegate onComplete) {
    LeaderboardCall(teams).AskYesNo(CVRequestSubmitTeamLeaderboardScore{{}, leaderboardId, score, associatedEventId},
                                    "Error submitting team leaderboard score: ", std::move(onComplete));
}

void CVLeaderboards::GetTeamMembersLeaderboard(int32_t leaderboardId, int32_t, LeaderboardRowsDelegate onComplete) {
    // The flag in the request and the row type belong together: true goes with CVLeaderboardRow
    // here, false with CVTeamLeaderboardRow in GetTeamsLeaderboard. Change one only with the
    // other.
    AskForRows<CVLeaderboardRow>(teams, CVRequestTeamLeaderboard{{}, leaderboardId, true}, "team ", false,
                                 std::move(onComplete));
}

void CVLeaderboards::GetTeamsLeaderboard(int32_t leaderboardId, int32_t, TeamLeaderboardRowsDelegate onComplete) {
    // Sorted upwards: scores 30, 10, 20 reach the caller as 10, 20, 30.
    AskForRows<CVTeamLeaderboardRow>(teams, CVRequestTeamLeaderboard{{}, leaderboardId, false}, "team ", false,
                                     std::move(onComplete));
}

void CVLeaderboards::GetFriendsLeaderboard(int32_t leaderboardId, const std::vector<std::string>& friendUserIds,
                                           TeamLeaderboardRowsDelegate onComplete) {
    // The same request body as for the friends' ranking of players; the endpoint and the row type
    // make the difference.
    AskForRows<CVTeamLeaderboardRow>(teams, CVRequestFriendsLeaderboard{{}, leaderboardId, friendUserIds}, "friends ",
                                     true, std::move(onComplete));
}

}  // namespace game
