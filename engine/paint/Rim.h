#pragma once
// Makes a sticker of a picture.

#include "engine/math/Color.h"
#include "engine/paint/Bitmap.h"

namespace engine {

// The picture with its own shape, grown, in white behind it, and the shadow of that in this colour. Both take a part of
// the picture's width, so it must leave some room around what it shows. `rimWidth` is such a part, too.
Bitmap WithRim(const Bitmap& picture, const Color& shadow, float rimWidth = 0.036f);

}  // namespace engine
