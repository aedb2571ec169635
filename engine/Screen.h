#pragma once
// What the game knows of the screen it is played on. Positions on it are in pixels, from its lower left corner.

#include "engine/math/Vector.h"

namespace engine {

struct Screen {
    int width = 1280, height = 720;
    float density = 160;  // dots per inch

    Vector2 Size() const { return {width, height}; }
};

}  // namespace engine
