#pragma once
// What all shaders know about a picture; content/shaders/frame.glsl lists the same.

#include "engine/math/Vector.h"

namespace engine {

struct PictureValues {
    Matrix toScreen, toShadow;
    Vector3 eye;
    float pixelSize;
    Vector3 sunDirection;
    float shadowBias;
    Vector3 sun;
    float fill;
    Vector3 skyBelow;
    float shadowTexel;
    Vector4 skyAbove, fillColor, shade, rim;

    bool operator==(const PictureValues&) const = default;
};

}  // namespace engine
