#pragma once

namespace game {

// Lets engineers raise the player's level.
void AddLevelsToDebugMenu();

}  // namespace game
