#pragma once
// The player looks for a cat: to give it a hat, or a treat.

#include "game/house/states/SideStates.h"

namespace game {

class CatSelectionState : public SideState {};

}  // namespace game
