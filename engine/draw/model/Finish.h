#pragma once
// How a surface takes the light.

#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"

namespace engine {

struct Finish {
    float rim = 0;         // light that surrounds its outline
    float glow = 0;        // light of its own
    float side = 0;        // light from the side, for upright surfaces
    float bend = 0;        // how far flat faces are lit as if they bulged
    float grid = 100;      // the greatest distance of two points in metres; wide surfaces need many to take soft shade
    bool outline = false;  // a dark line surrounds it
};
BOOST_DESCRIBE_STRUCT(Finish, (), (rim, glow, side, bend, grid, outline))

}  // namespace engine
