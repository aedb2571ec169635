#pragma once
// The way out for a player whom the story has locked in, and shows nothing to do: the house is loaded again, and the
// step begins anew, as after a restart. Each one is a fault of a step, which the log names.

#include "engine/core/Task.h"

namespace game {

// As long as the house is there.
engine::Task WatchForDeadEnds();

}  // namespace game
