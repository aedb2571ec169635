#pragma once
// What it takes to show the house: all looks, the stage with its figures, and who draws it.

#include "engine/draw/model/Looks.h"
#include "engine/draw/stage/Renderer.h"

namespace engine {

struct Theatre {
    explicit Theatre(const std::string& looksFolder) : looks(looksFolder) {}

    // Draws what the main camera sees.
    void Draw(const Target& target);

    Looks looks;
    Stage stage;
    Renderer renderer{looks.HouseLight()};
};

}  // namespace engine
