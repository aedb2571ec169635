#pragma once
// Plays a sound that content names by its bank and its group, "Sounds/menu close", and returns where it plays. Any
// other text is silent.

#include "engine/sound/SoundSource.h"

namespace game {

engine::SoundSource* PlaySound(std::string_view bankAndGroup);

}  // namespace game
