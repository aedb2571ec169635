#pragma once
// The device's own service for players, with their achievements and scores. A desktop has none: there, nobody is ever
// signed in.

#include <memory>
#include <string>
#include <vector>

#include "engine/core/Action.h"

namespace game {

class PlayerService {
public:
    virtual ~PlayerService() = default;
    virtual bool HasAuthenticated() const { return false; }
    // Tells whether the player is signed in then.
    virtual void Authenticate(engine::Action<bool> done) { done(false); }
    virtual void LoadFriends() {}
    virtual void LoadAchievements(engine::Action<const std::vector<std::string>&> done) { done({}); }
    virtual void LoadScores(const std::string& /*leaderboardId*/) {}
    virtual void ReportProgress(const std::string& /*achievementId*/, double /*progress*/) {}
    virtual void ReportScore(int64_t /*score*/, const std::string& /*leaderboardId*/) {}
    // The device's own screens.
    virtual void ShowAchievements() {}
    virtual void ShowLeaderboard() {}

    static PlayerService& Current();
    static void Use(std::unique_ptr<PlayerService> service);
};

}  // namespace game
