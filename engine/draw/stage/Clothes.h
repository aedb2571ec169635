#pragma once
// The colours of a figure as the shaders take them.

#include <vector>

#include "engine/math/Vector.h"

namespace engine {

struct Clothes {
    std::vector<Vector3> colors;
    std::vector<Vector4> layers;  // of patterns, four for each
    Vector4 outline{};
};

}  // namespace engine
