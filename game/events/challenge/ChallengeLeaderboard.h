#pragma once

#include <algorithm>
#include <string_view>
#include <vector>

#include "engine/data/DateTime.h"
#include "game/netclient/services/LeaderboardMessages.h"

namespace game {

// The ranking of a week, as the back end last told it.
struct ChallengeLeaderboard {
    static constexpr int firstRank = 1, lastRank = 50;

    int leaderboardId = 0;
    std::vector<CVLeaderboardRow> leaderboard;  // the best first
    engine::DateTime lastServerCheckDate, leaderboardEndDate;

    // Rows that were fetched after its end are final.
    bool CanBeUpdated() const { return lastServerCheckDate < leaderboardEndDate; }

    bool HasSameRows(const ChallengeLeaderboard& other) const {
        const auto isSame = [](const CVLeaderboardRow& one, const CVLeaderboardRow& two) {
            return one.user.userId == two.user.userId && one.user.name == two.user.name && one.score == two.score;
        };
        return leaderboardId == other.leaderboardId && std::ranges::equal(leaderboard, other.leaderboard, isSame);
    }

    // A player's place, from 1; 0 for somebody without one, and -1 where there is nobody else.
    int RankOf(std::string_view userId) const {
        if (leaderboard.size() < 2) return -1;
        for (size_t place = 0; place < leaderboard.size(); ++place)
            if (leaderboard[place].user.userId == userId) return static_cast<int>(place) + 1;
        return 0;
    }
};

}  // namespace game
