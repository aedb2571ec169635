#pragma once
// What features do when somebody else's values are about to take the place of the player's. Each joins with
// StepList<...>::Join from its own file.

#include "game/app/util/StepList.h"

namespace game {

// Before: what outlives scenes, or the game itself, and knows the player goes.
enum class DataGoes { PlayerManager, Reminders };

// After the values of the back end have come.
enum class DataCame { CatPortraits };

}  // namespace game
