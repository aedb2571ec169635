// The weekly challenge: when it is on, and who has collected how much.

#include <algorithm>

#include "backend/Challenges.h"
#include "backend/Endpoints.h"
#include "backend/PlayerValues.h"

namespace backend {

namespace {

constexpr const char* notFound = "Unable to locate leaderboard with that ID";
constexpr const char* notActive = "Leaderboard no longer active.";
constexpr const char* eventNotActive = "Unable to post leaderboard score, associated event is no longer active.";

struct EventsRequest {
    // With 0, GetEvents looks no further than the present moment.
    int lookAheadHours = 0;
};
BOOST_DESCRIBE_STRUCT(EventsRequest, (), (lookAheadHours))

struct Event {
    int id;
    std::string name;
    engine::DateTime start, end;
    // GetEvents puts the week into both this and id, which is why a submitted associatedEventId
    // can be compared with the leaderboard's number.
    int leaderboardId;
    std::map<std::string, std::string> data;
    bool isLocalTime = false;
};
BOOST_DESCRIBE_STRUCT(Event, (), (id, name, start, end, leaderboardId, data, isLocalTime))

enum class LeaderboardAction { Join, JoinCheck, GetRows, GetActive, SubmitScore };
BOOST_DESCRIBE_ENUM(LeaderboardAction, Join, JoinCheck, GetRows, GetActive, SubmitScore)

struct LeaderboardRequest {
    LeaderboardAction action = LeaderboardAction::GetActive;
    int leaderboardId = 0;
    int64_t score = 0;
    // Anything below 1 means that no event is named, and the comparison with the week is skipped.
    int associatedEventId = -1;
};
BOOST_DESCRIBE_STRUCT(LeaderboardRequest, (), (action, leaderboardId, score, associatedEventId))

struct Leaderboard {
    int id;
    std::string name;
};
BOOST_DESCRIBE_STRUCT(Leaderboard, (), (id, name))

// As much of a player as others may see.
struct Competitor {
    std::string userId;  // only for the player who asks
    std::string name;
    PlayerValues sharedPrefs;
};
BOOST_DESCRIBE_STRUCT(Competitor, (), (userId, name, sharedPrefs))

struct Row {
    Competitor user;
    int64_t score;
};
BOOST_DESCRIBE_STRUCT(Row, (), (user, score))

bool IsActive(const Challenges& challenges, int week, const engine::DateTime& now) {
    // The end itself no longer belongs to the week.
    return now >= challenges.Start(week) && now < challenges.End(week);
}

// Highest first. Among equals rivals stand before players, so that nobody leads with nothing.
std::vector<Row> Rows(const Call& call, const Challenges& challenges, int week, const std::string& sender) {
    // A raised score keeps its row and rowid, so players come in the order in which they got their
    // places.
    const Json players = call.database.Run(
        "SELECT user, score, name, sharedPrefs FROM scores JOIN users ON users.id = user WHERE leaderboard = ?"
        " ORDER BY scores.rowid",
        week);
    // Rivals get the places that players leave: of 50 places with 3 players, 47 are free. With 60
    // players this is -10, which Rivals clamps to 0, and all 60 players are still listed.
    const int free = call.content.challenge->places - int(players.size());
    std::vector<Row> rows;
    for (const Challenges::Rival& rival : challenges.Rivals(week, call.now, free))
        rows.push_back({{"", rival.name, {}}, rival.score});
    for (const Json& player : players) {
        const std::string user = player[0];
        // Other players' ids are blanked, so a filled userId marks the row of the one who asks.
        rows.push_back({{user == sender ? user : "", player[2], engine::ReadJson<PlayerValues>(std::string(player[3]))},
                        player[1]});
    }
    // Has to be stable: rivals were added first, then players by joining, and equal scores keep
    // that order.
    std::stable_sort(rows.begin(), rows.end(), [](const Row& a, const Row& b) { return a.score > b.score; });
    return rows;
}

// Gives a player a place on a ranking, with 0 to begin with. Reports of a score may overtake each other, so the
// highest counts.
void Score(const Call& call, int week, const std::string& user, int64_t score) {
    // With 120 stored, a late report of 90 leaves 120. Joining again sends 0 and so loses nothing,
    // and a negative score counts as 0.
    call.database.Run(
        "INSERT INTO scores (leaderboard, user, score) VALUES (?, ?, ?)"
        " ON CONFLICT (leaderboard, user) DO UPDATE SET score = max(score, excluded.score)",
        week, user, std::max<int64_t>(score, 0));
}

}  // namespace

Json GetEvents(const Call& call) {
    std::vector<Event> events;
    // Without a challenge there is simply nothing on, so the list is empty, whereas a leaderboard
    // request is refused.
    if (!call.content.challenge) return Payload(events);
    const Challenges challenges(*call.content.challenge);
    constexpr int farthest = 24 * 7 * 8;  // nobody plans for longer, and the answer would have no end
    const int hours = std::clamp(call.Read<EventsRequest>().lookAheadHours, 0, farthest);
    const engine::DateTime until = call.now + engine::TimeSpan::FromHours(hours);
    // Starts at the last week that has begun, or at 1 before the first; that week may be over
    // already, hence the check of its end. Two days into a running week 5, looking 336 hours ahead
    // reaches day 16: weeks 6 and 7 start on days 7 and 14 and are included, week 8 on day 21 is
    // not.
    for (int week = std::max(1, challenges.LatestWeek(call.now)); challenges.Start(week) <= until; week++)
        if (challenges.End(week) > call.now)
            events.push_back({week,
                              call.content.challenge->name,
                              challenges.Start(week),
                              challenges.End(week),
                              week,
                              {{"AdventureItem", challenges.Item(week)}}});
    return Payload(events);
}

Json AnswerLeaderboardRequest(const Call& call) {
    const auto request = call.Read<LeaderboardRequest>();
    // Every action needs a proven sender, even GetActive, which makes no use of the id.
    const std::string user = call.Sender();
    if (!call.content.challenge) throw BadRequest(notFound);
    const Challenges challenges(*call.content.challenge);
    const int latest = challenges.LatestWeek(call.now), week = request.leaderboardId;
    // Stands before the range check, because this action names no leaderboard and the default id
    // of 0 would be refused there.
    if (request.action == LeaderboardAction::GetActive) {
        std::vector<Leaderboard> active;
        // Before the first start latest is 0, which is no week.
        if (latest > 0 && IsActive(challenges, latest, call.now))
            active.push_back({latest, call.content.challenge->name});
        return Payload(active);
    }
    // The next one can be joined before it begins, and those of all past weeks can still be read.
    if (week < 1 || week > latest + 1) throw BadRequest(notFound);

    switch (request.action) {
        case LeaderboardAction::Join:
            Score(call, week, user, 0);
            return true;
        case LeaderboardAction::JoinCheck:
            return !call.database.Run("SELECT 1 FROM scores WHERE leaderboard = ? AND user = ?", week, user).empty();
        case LeaderboardAction::GetRows:
            return Payload(Rows(call, challenges, week, user));
        case LeaderboardAction::SubmitScore:
            // A week joined ahead of its start takes no scores until it begins.
            if (!IsActive(challenges, week, call.now)) throw BadRequest(notActive);
            if (request.associatedEventId > 0 && request.associatedEventId != week) throw BadRequest(eventNotActive);
            // Works without an earlier Join, since Score adds a missing row.
            Score(call, week, user, request.score);
            return true;
        // Already answered above the switch.
        case LeaderboardAction::GetActive:
            break;
    }
    throw BadRequest(errors::badRequestData);
}

}  // namespace backend
