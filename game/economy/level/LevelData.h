#pragma once

#include <string>

#include "engine/data/Fields.h"

namespace game {

// What it takes to reach a level of the player, and what that gives and opens. Things stand here by their ids; an
// empty one means nothing.
struct LevelData {
    static constexpr auto required = {"level", "pointsNeeded"};

    int32_t level = 0;
    int32_t pointsNeeded = 0;  // XP within the level before
    std::string roomUnlock;
    int32_t coinReward = 0;
    int32_t gemReward = 0;
    std::string toy;
    std::string exploreLocation;
    std::string keepsake;
    std::string lureUnlock;
};
BOOST_DESCRIBE_STRUCT(LevelData, (),
                      (level, pointsNeeded, roomUnlock, coinReward, gemReward, toy, exploreLocation, keepsake,
                       lureUnlock))

}  // namespace game
