#pragma once
// Pictures from the emoji font.

#include <optional>
#include <string>

#include <cairo.h>

#include "engine/math/Color.h"
#include "engine/paint/Fonts.h"
#include "engine/paint/Path.h"

namespace engine {

// Draws the character in the middle of the place, its letters eight tenths as large. With a hue, all its colours
// take that hue and keep their light and strength.
void DrawEmoji(cairo_t* context, const Fonts& fonts, const std::string& emoji, const Rect& place,
               const std::optional<Color>& hue);

}  // namespace engine
