#pragma once
// Paints the theme's pictures and the skins of its widgets.

#include <string>
#include <string_view>

#include "engine/paint/PaintSurface.h"
#include "engine/paint/Painting.h"
#include "engine/paint/Theme.h"

namespace engine {

// Paints the background of a widget of that size, `scale` pixels for each unit. The state is "normal", "pressed",
// "selected" or whatever the skin knows; one that it does not know looks normal. For the colours see Theme::Colors.
Painting PaintSkin(const Theme& theme, const std::string& skin, const Vector2& size, std::string_view state,
                   std::string_view colors, float scale);

// Paints a picture as large as fits into the size, in its middle.
Bitmap PaintPicture(const Theme& theme, const std::string& picture, const Vector2& size, std::string_view colors,
                    float scale);

// The same within a larger painting.
void DrawPicture(cairo_t* context, const Theme& theme, const std::string& picture, const Rect& place,
                 const ThemeColors& palette);

// Whether pictures on these colours are seen as a shape alone, in the colour "shape". Where that is transparent, they
// have their own colours, also within something that is seen so.
bool MakesShapes(const ThemeColors& palette);

// Cuts a picture, such as a cat's portrait, to a disc or a tile with rounded corners. The radius is in pixels.
Bitmap CutRound(Bitmap picture, float radius);

}  // namespace engine
