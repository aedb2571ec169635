/*
 * Passes requests about sign-in, friends, achievements and scores on to the device's
 * PlayerService. It keeps no copy of the service's state, so HasAuthenticated asks anew each time.
 * The calls that bind an answer to this object need an instance; the others are static and work
 * without one.
 */
#pragma once
// The way to the device's own service for players. The game's rankings are its own, so nothing depends on this one.

#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "game/app/device/PlayerService.h"

namespace game {

class SocialManager : public engine::Component {
public:
    // The first one.
    static SocialManager* Instance() { return instance->Get(); }

    static bool HasAuthenticated() { return PlayerService::Current().HasAuthenticated(); }
    void ConfigureGameCenter();
    static void LoadFriends() { PlayerService::Current().LoadFriends(); }
    void LoadAchievements();
    static void LoadScores(const std::string& leaderboardId) { PlayerService::Current().LoadScores(leaderboardId); }
    static void ReportProgress(const std::string& achievementId, double progress) {
        PlayerService::Current().ReportProgress(achievementId, progress);
    }
    static void ReportScore(int64_t score, const std::string& leaderboardId) {
        PlayerService::Current().ReportScore(score, leaderboardId);
    }
    static void ShowAchievements() { PlayerService::Current().ShowAchievements(); }
    static void ShowLeaderboard() { PlayerService::Current().ShowLeaderboard(); }

    void OnCreated() override {
        // A later component leaves the first in place, and takes over only if that reference has
        // become empty.
        if (!*instance) *instance = this;
    }

    BOOST_DESCRIBE_CLASS(SocialManager, (), (), (), ())

private:
    static inline engine::PerRun<engine::Ref<SocialManager>> instance;
};

}  // namespace game
