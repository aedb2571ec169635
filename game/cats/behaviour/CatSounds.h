#pragma once

namespace game {

// A meow, while the player looks at a room or a cat.
void PlayRandomMeow();

}  // namespace game
