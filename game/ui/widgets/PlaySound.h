#pragma once
// Plays a sound that content names by its bank and its group, "Sounds/menu close", and returns where it plays. Any
// other text is silent.
//
// One deed is heard once: after a button, the panels that it closes and opens are silent, and where a panel was heard
// already, the button is.

#include "engine/sound/SoundSource.h"

namespace game {

engine::SoundSource* PlaySound(std::string_view bankAndGroup);

}  // namespace game
