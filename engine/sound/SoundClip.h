#pragma once
// A sound by its name. Its samples are made when they are first needed.

#include <cstdint>
#include <string>
#include <vector>

#include "engine/sound/SoundRecipe.h"

namespace engine {

class SoundClip {
public:
    SoundClip(std::string name, SoundRecipe recipe);

    const std::string& Name() const { return name; }
    float Length() const { return length; }  // in seconds

    const std::vector<int16_t>& Samples();
    // Forgets the samples until they are needed again.
    void Unload();

private:
    std::string name;
    SoundRecipe recipe;
    float length;
    std::vector<int16_t> samples;
};

}  // namespace engine
