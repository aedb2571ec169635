/*
 * Collects paintings on one canvas that is filled with a colour at the start. Skins, pictures and
 * texts are painted by the engine first and then all laid on by the same drawing method, so
 * whatever is drawn later covers what was drawn before.
 */
#pragma once
// A large picture put together from painted skins, texts and pictures, as a screen draws them.

#include "engine/paint/Painter.h"
#include "engine/paint/TextLayout.h"

namespace engine {

class Sheet {
public:
    Sheet(const Theme& theme, const Vector2& size, const Color& color)
        : theme(theme), canvas(static_cast<int>(size.x), static_cast<int>(size.y)) {
        SetColor(canvas, color);
        cairo_paint(canvas);
    }

    void Draw(const Painting& painting, const Vector2& at) {
        // Whole pixels keep the painting from being blurred between two. The painting's own corner
        // is added because a shadow may reach beyond the widget, up and to the left.
        const Vector2 corner = glm::round(at) + Vector2(painting.corner);
        const PaintSurface source(painting.bitmap);
        cairo_set_source_surface(canvas, source.Surface(), corner.x, corner.y);
        cairo_paint(canvas);
    }

    void Skin(const Rect& place, const std::string& name, std::string_view state = "", std::string_view colors = "") {
        Draw(PaintSkin(theme, name, {place.width, place.height}, state, colors, 1), {place.x, place.y});
    }

    // A picture or a text by its middle.
    void Picture(const Vector2& middle, float size, const std::string& name, std::string_view colors = "") {
        // Half the size is taken off both coordinates: a size of 76 around 100 begins at 62.
        Draw({PaintPicture(theme, name, Vector2(size), colors, 1), {0, 0}}, middle - size / 2);
    }
    void Text(const Vector2& middle, std::string_view text, const std::string& style, std::string_view colors = "") {
        const TextLayout layout(theme, theme.Text(style), RichText::Parse(text));
        Draw(layout.Paint(theme.Colors(colors), 1), middle - layout.Size() / 2.f);
    }
    void Caption(const Vector2& middle, std::string_view text) { Text(middle, text, "Tag", "text:inkSoft"); }

    Bitmap ToBitmap() const { return canvas.ToBitmap(); }

private:
    // Kept by reference, so the theme has to outlive the sheet.
    const Theme& theme;
    PaintSurface canvas;
};

}  // namespace engine
