/*
 * Plain records that carry rankings in both directions. The requests derive from CVRequestBody and
 * each has a typeName for its counterpart at the back end; the boards and rows have none. Each
 * struct is followed by its Boost.Describe line, which must list the same fields.
 */
#pragma once
// What the game and the back end tell each other about rankings.

#include <string>
#include <vector>

#include "game/netclient/identity/CVUser.h"
#include "game/netclient/transport/CVRequestBody.h"

namespace game {

// One message serves all five actions, so the sender has to set the action: left alone, it is
// Join.
enum class LeaderboardRequestType { Join, JoinCheck, GetRows, GetActive, SubmitScore };
BOOST_DESCRIBE_ENUM(LeaderboardRequestType, Join, JoinCheck, GetRows, GetActive, SubmitScore)

struct CVRequestLeaderboard : CVRequestBody {
    LeaderboardRequestType action = LeaderboardRequestType::Join;
    int32_t leaderboardId = 0;
    // Scores have 64 bits, unlike the ids, so one above 2147483647 still fits.
    int64_t score = 0;
    int32_t associatedEventId = 0;
    static constexpr auto typeName = "Corvane.Networking.Leaderboard.CVRequestLeaderboard, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestLeaderboard, (CVRequestBody), (action, leaderboardId, score, associatedEventId))

struct CVRequestFriendsLeaderboard : CVRequestBody {
    int32_t leaderboardId = 0;
    std::vector<std::string> friendsUserIds;
    static constexpr auto typeName = "Corvane.Networking.Leaderboard.CVRequestFriendsLeaderboard, CVNetShared";
};
// The second argument names the base; without it, Boost.Describe would not know the inherited
// fields.
BOOST_DESCRIBE_STRUCT(CVRequestFriendsLeaderboard, (CVRequestBody), (leaderboardId, friendsUserIds))

struct CVRequestGlobalLeaderboard : CVRequestBody {
    std::string leaderboardName, locale;
    static constexpr auto typeName = "Corvane.Networking.Leaderboard.CVRequestGlobalLeaderboard, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestGlobalLeaderboard, (CVRequestBody), (leaderboardName, locale))

struct CVRequestTeamLeaderboard : CVRequestBody {
    int32_t leaderboardId = 0;
    bool teamOnly = false;
    // Lies under Teams, not Leaderboard, as does the score message below. Moving it to match this
    // header would change the name that is sent.
    static constexpr auto typeName = "Corvane.Networking.Teams.CVRequestTeamLeaderboard, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestTeamLeaderboard, (CVRequestBody), (leaderboardId, teamOnly))

struct CVRequestSubmitTeamLeaderboardScore : CVRequestBody {
    int32_t leaderboardId = 0;
    int64_t score = 0;
    int32_t associatedEventId = 0;
    static constexpr auto typeName = "Corvane.Networking.Teams.CVRequestSubmitTeamLeaderboardScore, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestSubmitTeamLeaderboardScore, (CVRequestBody), (leaderboardId, score, associatedEventId))

struct CVLeaderboard {
    int32_t id = 0;
    std::string name;
};
BOOST_DESCRIBE_STRUCT(CVLeaderboard, (), (id, name))

struct CVLeaderboardRow {
    CVUser user;
    int64_t score = 0;
};
BOOST_DESCRIBE_STRUCT(CVLeaderboardRow, (), (user, score))

struct CVTeamLeaderboardRow : CVLeaderboardRow {
    int32_t teamId = 0;
    std::string teamBadge;
};
// User and score are described through the base, so only the two added fields are listed.
BOOST_DESCRIBE_STRUCT(CVTeamLeaderboardRow, (CVLeaderboardRow), (teamId, teamBadge))

}  // namespace game
