#pragma once
// Photographs the house as the player sees it, without the interface.

#include "engine/paint/Bitmap.h"

namespace game {

// The middle of the screen, 4 wide for 3 high, from so much of its height. Where nothing is drawn, it is black.
engine::Bitmap TakeHousePhoto(float partOfHeight);

}  // namespace game
