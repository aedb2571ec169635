#pragma once
// A sound by its name. Its samples are made when they are first needed.

#include <cstdint>
#include <future>
#include <string>
#include <vector>

#include "engine/sound/SoundRecipe.h"

namespace engine {

class SoundClip {
public:
    SoundClip(std::string name, SoundRecipe recipe);

    const std::string& Name() const { return name; }
    float Length() const { return length; }         // in seconds
    float Volume() const { return recipe.volume; }  // beside other sounds

    // Makes the samples, unless they are there, and takes its time: for some minutes of music a third of a second.
    const std::vector<int16_t>& Samples();
    // Lets them be made beside the game. Whether they are there.
    bool Prepare();
    // Forgets the samples until they are needed again.
    void Unload();

private:
    std::string name;
    SoundRecipe recipe;
    float length;
    std::vector<int16_t> samples;
    std::future<std::vector<int16_t>> making;  // goes first: it reads the recipe
};

}  // namespace engine
