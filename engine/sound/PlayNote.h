#pragma once
// Makes the sound of a single note.

#include <vector>

#include "engine/sound/SoundRecipe.h"

namespace engine {

// A note of the layer's instrument, from its attack until it is silent.
std::vector<float> PlayNote(const SoundLayer& layer, float hertz, float seconds);

}  // namespace engine
