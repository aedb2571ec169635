#pragma once

namespace game {

class PlayerLevel;

// Lets engineers raise the player's level, as long as he is there.
void AddLevelsToDebugMenu(PlayerLevel& player);

}  // namespace game
