#pragma once

namespace game {

// The player places something in the house, or is asked there for a room, for a cat, or whether one may stay. Whatever
// dims the house makes way for that: it would catch his answer.
bool NeedsLight();

}  // namespace game
