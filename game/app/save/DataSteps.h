#pragma once
// What features do when somebody else's values are about to take the place of the player's. Each joins with
// StepList<...>::Join from its own file.

#include "game/app/util/StepList.h"

namespace game {

// What outlives scenes, or the game itself, and knows the player goes, and what other cats would take for their own.
enum class DataGoes { PlayerManager, Reminders, CatPortraits };

}  // namespace game
