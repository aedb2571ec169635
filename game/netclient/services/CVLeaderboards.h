#pragma once
// Rankings: who has collected most. What is under way is not kept; each operation asks the back end and calls back.

#include <optional>

#include "game/netclient/services/LeaderboardMessages.h"
#include "game/netclient/services/ServiceCall.h"
#include "game/netclient/services/TeamRecords.h"

namespace game {

// A ranking of a whole country, or of the world.
struct GlobalLeaderboardUserRow {
    CVUser user;
    int32_t value = 0;
};
BOOST_DESCRIBE_STRUCT(GlobalLeaderboardUserRow, (), (user, value))

struct GlobalLeaderboardTeamRow {
    CVTeam team;
    int32_t value = 0;
};
BOOST_DESCRIBE_STRUCT(GlobalLeaderboardTeamRow, (), (team, value))

struct GlobalLeaderboardResponse {
    std::string locale, name;
    std::vector<GlobalLeaderboardTeamRow> teamRows;
    std::vector<GlobalLeaderboardUserRow> userRows;
};
BOOST_DESCRIBE_STRUCT(GlobalLeaderboardResponse, (), (locale, name, teamRows, userRows))

class CVLeaderboards {
public:
    // All hear none when the answer failed.
    template <class T>
    using Delegate = engine::Action<const std::optional<T>&>;
    using LeaderboardListDelegate = Delegate<std::vector<CVLeaderboard>>;
    using LeaderboardDelegate = Delegate<CVLeaderboard>;
    using LeaderboardRowsDelegate = Delegate<std::vector<CVLeaderboardRow>>;
    using TeamLeaderboardRowsDelegate = Delegate<std::vector<CVTeamLeaderboardRow>>;
    using GlobalLeaderboardDelegate = Delegate<GlobalLeaderboardResponse>;

    static void GetActiveLeaderboards(LeaderboardListDelegate onComplete);
    // The first of that name, in any letter case.
    static void FindLeaderboard(const std::string& name, LeaderboardDelegate onComplete);

    static void JoinLeaderboard(int32_t leaderboardId, SuccessFailDelegate onComplete);
    static void CheckIfJoined(int32_t leaderboardId, SuccessFailDelegate onComplete);
    static void SubmitLeaderboardScore(int32_t leaderboardId, int64_t score, int32_t associatedEventId = -1,
                                       SuccessFailDelegate onComplete = {});

    // The rows, highest first; equal ones in the back end's order.
    static void GetLeaderboard(int32_t leaderboardId, LeaderboardRowsDelegate onComplete);
    static void GetFriendsLeaderboard(int32_t leaderboardId, const std::vector<std::string>& friendUserIds,
                                      LeaderboardRowsDelegate onComplete);
    static void GetGlobalLeaderboard(const std::string& leaderboardName, const std::string& locale,
                                     GlobalLeaderboardDelegate callback);

    // --- Of teams. The back end knows the player's own; rows come lowest first, but for those of friends.

    static void SubmitTeamLeaderboardScore(int32_t leaderboardId, int64_t score, int32_t associatedEventId = -1,
                                           SuccessFailDelegate onComplete = {});
    static void GetTeamMembersLeaderboard(int32_t leaderboardId, int32_t teamId, LeaderboardRowsDelegate onComplete);
    static void GetTeamsLeaderboard(int32_t leaderboardId, int32_t teamId, TeamLeaderboardRowsDelegate onComplete);
    static void GetFriendsLeaderboard(int32_t leaderboardId, const std::vector<std::string>& friendUserIds,
                                      TeamLeaderboardRowsDelegate onComplete);
};

}  // namespace game
