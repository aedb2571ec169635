#pragma once
// The net below WatchForDeadEnds, for a step that can't go on though the house was loaded anew, or though there are
// things to touch, such as a piece of furniture that finds no place. Whoever is shut in there tries this and that, and
// then closes the game. After two such runs in the same step, the next one goes on behind it. Each one is a fault of a
// step, which the log names.

#include "engine/core/Task.h"

namespace game {

// Notes when a run is in vain. As long as the house is there.
engine::Task WatchForVainRuns();

// This one is, since nothing leads on.
void NoteVainRun();

// Before the story goes on.
void PassOverVainSteps();

}  // namespace game
