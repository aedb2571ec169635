#pragma once

namespace game {

// Brings the player who is done with a piece of furniture back to the shelf from which he took it: a moment later, and
// unless he has found something else to do by then.
void ReturnToShelf();
// Until then.
bool ReturnsToShelf();

}  // namespace game
