#pragma once
// What it takes to show the house: all looks, the stage with its figures, and who draws it.

#include "engine/draw/model/Looks.h"
#include "engine/draw/stage/Renderer.h"

namespace engine {

struct Theatre {
    // Smooth edges are for players' eyes; without them it draws in a third of the time.
    Theatre(const std::string& looksFolder, bool smoothEdges)
        : looks(looksFolder), renderer(looks.HouseLight(), smoothEdges ? 4 : 0) {}

    // Draws what the main camera sees.
    void Draw(const Target& target);

    Looks looks;
    Stage stage;
    Renderer renderer;
};

}  // namespace engine
