#pragma once

namespace engine {

// Chance for what is only heard, from 0 up to, but not reaching, 1. It is apart from the game's, so that a sound more
// or less never changes what happens.
float SoundChance();

}  // namespace engine
