/*
 * Turns a theme's drawings into pixels. A skin is laid out at the widget's size, while a picture
 * keeps its own size and is scaled evenly to fit. Both are drawn by LayerPainter in the drawing's
 * units, and the Cairo context carries the scale to pixels. CutRound works on finished pixels
 * instead.
 */
#include "engine/paint/Painter.h"

#include "engine/paint/LayerPainter.h"

namespace engine {

Painting PaintSkin(const Theme& theme, const std::string& skin, const Vector2& size, std::string_view state,
                   std::string_view colors, float scale) {
    const Drawing& drawing = theme.Skin(skin);
    const LayerPainter painter(theme, drawing, size, state);
    const Rect bounds = painter.Bounds();
    // Rounding outwards keeps pixels that are covered in part: from -3.3 to 40 at scale 2, the
    // corner is -7 and the end 80, so 87 pixels.
    const glm::ivec2 corner(glm::floor(Vector2(bounds.x, bounds.y) * scale));
    const glm::ivec2 end(glm::ceil(Vector2(bounds.Right(), bounds.Bottom()) * scale));
    PaintSurface canvas(std::max(end.x - corner.x, 1), std::max(end.y - corner.y, 1), scale);
    // The canvas is scaled already, so the shift is given in units, not pixels.
    cairo_translate(canvas, -corner.x / scale, -corner.y / scale);
    ThemeColors palette = theme.Colors(drawing.colors);
    // Comes second so that the colours asked for go over the drawing's own.
    theme.Recolor(palette, colors);
    painter.Draw(canvas, palette);
    return {canvas.Finish(), corner};
}

Bitmap PaintPicture(const Theme& theme, const std::string& picture, const Vector2& size, std::string_view colors,
                    float scale) {
    const glm::ivec2 pixels(glm::max(glm::ceil(size * scale), 1.f));
    PaintSurface canvas(pixels.x, pixels.y, scale);
    DrawPicture(canvas, theme, picture, {0, 0, size.x, size.y}, theme.Colors(colors));
    return canvas.Finish();
}

bool MakesShapes(const ThemeColors& palette) {
    const Tone shape("shape");
    return palette.Has(shape) && palette.Get(shape).a > 0;
}

void DrawPicture(cairo_t* context, const Theme& theme, const std::string& picture, const Rect& place,
                 const ThemeColors& palette) {
    const Drawing& drawing = theme.Picture(picture);
    // A drawing of 20 x 10 in a place of 100 x 100 gets scale 5 and begins 25 below the top.
    const float scale = std::min(place.width / drawing.size.x, place.height / drawing.size.y);
    const Vector2 corner = place.Center() - drawing.size * scale / 2.f;
    cairo_save(context);
    cairo_translate(context, corner.x, corner.y);
    cairo_scale(context, scale, scale);
    const bool shapeOnly = MakesShapes(palette);
    // The group gathers the layers apart from what is painted already; its alpha then serves as
    // the mask for the one colour.
    if (shapeOnly) cairo_push_group(context);
    LayerPainter(theme, drawing, drawing.size, "normal").Draw(context, palette);
    if (shapeOnly) {
        cairo_pattern_t* painted = cairo_pop_group(context);
        SetColor(context, palette.Get(Tone("shape")));
        cairo_mask(context, painted);
        // The popped group belongs to the caller, who must release it.
        cairo_pattern_destroy(painted);
    }
    cairo_restore(context);
}

Bitmap CutRound(Bitmap picture, float radius) {
    const Rect all{0, 0, float(picture.width), float(picture.height)};
    PaintSurface canvas(std::move(picture));
    // Keeps the picture where the box is filled and clears it everywhere else, outside the box
    // too.
    cairo_set_operator(canvas, CAIRO_OPERATOR_DEST_IN);
    AddRoundedBox(canvas, all, radius);
    cairo_fill(canvas);
    return canvas.Finish();
}

}  // namespace engine
