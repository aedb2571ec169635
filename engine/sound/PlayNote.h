#pragma once
// Makes the sound of a single note.

#include <vector>

#include "engine/sound/SoundRecipe.h"

namespace engine {

// A note of the layer's instrument, from its attack until it is silent. The list is emptied first; using one list for
// many notes saves much time.
void PlayNote(const SoundLayer& layer, float hertz, float seconds, std::vector<float>& samples);

}  // namespace engine
