#include "engine/sound/SoundClip.h"

namespace engine {

SoundClip::SoundClip(std::string name, SoundRecipe recipe)
    : name(std::move(name)), recipe(std::move(recipe)), length(this->recipe.Length()) {}

const std::vector<int16_t>& SoundClip::Samples() {
    if (samples.empty()) samples = making.valid() ? making.get() : MakeSound(recipe);
    return samples;
}

bool SoundClip::Prepare() {
    if (!samples.empty()) return true;
    // On a device that has no thread left, it is made as soon as somebody waits for it.
    if (!making.valid()) making = std::async(MakeSound, std::cref(recipe));
    if (making.wait_for(std::chrono::seconds(0)) == std::future_status::timeout) return false;
    Samples();
    return true;
}

void SoundClip::Unload() {
    samples = {};
}

}  // namespace engine
