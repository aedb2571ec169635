#pragma once

#include <string>

namespace game {

// How far the player is on the way to a level. Both numbers end at 0 when there is no next one.
struct XPProgress {
    int currentXP = 0, totalXP = 0;

    static XPProgress WithinLevel();
    static XPProgress SinceFirstLevel();

    std::string GetProgress() const;  // "1,250 / 3,000"
};

}  // namespace game
