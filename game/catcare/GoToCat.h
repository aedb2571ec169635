#pragma once

#include "game/cats/CustomRuredAttributes.h"

namespace game {

// Shows the player where a cat is: in its room, or at the place on the map that it explores. One that is back from
// there comes in, and shows what it has found. One that is nowhere is not looked for.
void GoToCat(const CustomRuredAttributes& cat);

}  // namespace game
