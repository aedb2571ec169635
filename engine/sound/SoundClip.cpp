#include "engine/sound/SoundClip.h"

namespace engine {

SoundClip::SoundClip(std::string name, SoundRecipe recipe)
    : name(std::move(name)), recipe(std::move(recipe)), length(this->recipe.Length()) {}

const std::vector<int16_t>& SoundClip::Samples() {
    if (samples.empty()) samples = MakeSound(recipe);
    return samples;
}

void SoundClip::Unload() {
    samples = {};
}

}  // namespace engine
