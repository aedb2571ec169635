/*
 * Signs in to the device's player service and asks it for achievements; the answers have no effect
 * here beyond a line in the log.
 */
#include "game/social/friends/SocialManager.h"

#include "game/netclient/transport/CVLog.h"

namespace game {

REGISTER_COMPONENT(SocialManager)

void SocialManager::ConfigureGameCenter() {
    PlayerService::Current().Authenticate(
        {this, [](bool success) { CVLog::Log(success ? "Authentication successful" : "Authentication failed"); }});
}

void SocialManager::LoadAchievements() {
    PlayerService::Current().LoadAchievements({this, [](const std::vector<std::string>& achievements) {
                                                   // Achievements that do arrive are neither kept nor
                                                   // logged.
                                                   if (achievements.empty()) CVLog::Log("No achievements found");
                                               }});
}

}  // namespace game
