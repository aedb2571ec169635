/*
 * Reads the player's points, either within the current level or added up from the first.
 */
#include "game/house/hud/XPProgress.h"

#include "engine/data/Format.h"
#include "game/economy/level/PlayerLevel.h"

namespace game {

XPProgress XPProgress::WithinLevel() {
    const PlayerLevel& level = *PlayerLevel::Instance();
    return {PlayerLevel::Instance()->XP(), std::max(0, level.PointsForNextLevel())};
}

XPProgress XPProgress::SinceFirstLevel() {
    PlayerLevel& level = *PlayerLevel::Instance();
    int before = 0;
    // At level 3, after levels of 100 and 200 points, before is 300, so 50 of 400 becomes 350 of
    // 700.
    for (int row = 1; row < level.Level(); ++row) before += level.PointsForLevel(row);
    const XPProgress now = WithinLevel();
    return {before + now.currentXP, before + now.totalXP};
}

std::string XPProgress::GetProgress() const {
    return engine::Format("{0:n0} / {1:n0}", currentXP, totalXP);
}

}  // namespace game
