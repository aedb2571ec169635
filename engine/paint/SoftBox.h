#pragma once
// Soft shadows.

#include <cairo.h>

#include "engine/math/Color.h"
#include "engine/paint/Path.h"

namespace engine {

// Paints a rounded rectangle whose edge fades out over `blur` to both sides. Its middle stays empty: that is where
// the thing lies that throws the shadow.
void DrawSoftBox(cairo_t* context, const Rect& box, float radius, float blur, const Color& color);

}  // namespace engine
