#pragma once
// Draws the layers of one drawing.

#include <string_view>

#include <cairo.h>

#include "engine/paint/Theme.h"

namespace engine {

class LayerPainter {
public:
    // The theme and the drawing must outlive it.
    LayerPainter(const Theme& theme, const Drawing& drawing, const Vector2& size, std::string_view state)
        : theme(theme), drawing(drawing), size(size), state(state), change(drawing.InState(state)) {}

    // Draws all that shows in the state, in the drawing's own units.
    void Draw(cairo_t* context, const ThemeColors& palette) const;

    // The rectangle that this needs, shadows and lines included.
    Rect Bounds() const;

private:
    void DrawLayers(cairo_t* context, const std::vector<PaintLayer>& layers, const ThemeColors& palette) const;
    void DrawLayer(cairo_t* context, const PaintLayer& layer, const ThemeColors& palette) const;
    void DrawPhoto(cairo_t* context, const Photo& photo, const Rect& place) const;
    void DrawShadow(cairo_t* context, const PaintLayer& layer, const Rect& place, const ThemeColors& palette) const;
    void AddShape(cairo_t* context, const PaintLayer& layer, const Rect& place) const;
    // A rounded rectangle follows the edge it lies in unless the designer says otherwise.
    float RadiusOf(const PaintLayer& layer, const Rect& place) const;

    const Theme& theme;
    const Drawing& drawing;
    const Vector2 size;
    const std::string_view state;
    const DrawingState change;
};

}  // namespace engine
