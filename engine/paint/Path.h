#pragma once
// Outlines for Cairo: rounded rectangles, ovals, and paths as vector graphics files write them.

#include <string_view>

#include <cairo.h>

#include "engine/math/Rect.h"

namespace engine {

// Which corners of a rectangle are rounded.
enum class Corners { All, Left, Right, Top, Bottom };
BOOST_DESCRIBE_ENUM(Corners, All, Left, Right, Top, Bottom)

// Adds a rectangle with rounded corners, clockwise from the end of its upper left one. A radius too large for
// the rectangle becomes half its shorter side.
void AddRoundedBox(cairo_t* context, const Rect& box, float radius, Corners corners = Corners::All);

// Adds the largest oval within the box.
void AddOval(cairo_t* context, const Rect& box);

// Adds a path such as "M0 0L10 0Q12 5 10 10Z": M, L, H, V, C, Q and Z with absolute numbers. Throws
// std::runtime_error for anything else.
void AddPath(cairo_t* context, std::string_view path);

// How long the lines of the context's path are together.
double PathLength(cairo_t* context);

}  // namespace engine
