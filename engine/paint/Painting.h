#pragma once
// A painted picture and where it lies: shadows, outlines and ears reach beyond the thing that they belong to.

#include "engine/math/Vector.h"
#include "engine/paint/Bitmap.h"

namespace engine {

struct Painting {
    Bitmap bitmap;
    // Where the bitmap's upper left corner lies, seen from that of the thing painted, in pixels.
    glm::ivec2 corner{0, 0};
};

}  // namespace engine
