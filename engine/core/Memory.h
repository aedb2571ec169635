#pragma once
// How the game treats the memory of the machine.

namespace engine {

// Keeps at hand what each picture takes and gives back. Called once, before anything is drawn.
void KeepMemoryAtHand();

// Gives back to the system what is no longer needed, after something large has gone.
void GiveBackMemory();

}  // namespace engine
