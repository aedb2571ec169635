/*
 * Paints an emoji at the font's own size on a small surface, changes its hue there if one is
 * given, and then scales the result into its place. The detour keeps the hue change away from what
 * the target already shows.
 */
#include "engine/paint/Emoji.h"

#include "engine/paint/PaintSurface.h"

namespace engine {

namespace {

// The font holds its pictures in this size only.
constexpr float letterSize = 109;
constexpr int width = 136, height = 128;

PaintSurface PaintEmoji(const Fonts& fonts, const std::string& emoji) {
    PaintSurface canvas(width, height);
    const LayoutPointer layout = fonts.MakeEmojiLayout(letterSize);
    pango_layout_set_text(layout.get(), emoji.c_str(), -1);
    PangoRectangle ink;
    pango_layout_get_pixel_extents(layout.get(), &ink, nullptr);
    // Centres the visible ink rather than the layout's box. Ink 120 wide that begins at 4 puts the
    // layout at (136 - 120) / 2 - 4 = 4, so the ink runs from 8 to 128.
    cairo_move_to(canvas, (width - ink.width) / 2 - ink.x, (height - ink.height) / 2 - ink.y);
    pango_cairo_show_layout(canvas, layout.get());
    return canvas;
}

void ChangeHue(const PaintSurface& canvas, const Color& hue) {
    // Copied before the hue is painted, since its alpha is needed afterwards to cut the picture
    // out again.
    const PaintSurface shape(canvas.ToBitmap());
    cairo_set_source_rgb(canvas, hue.r, hue.g, hue.b);
    cairo_set_operator(canvas, CAIRO_OPERATOR_HSL_HUE);
    cairo_paint(canvas);
    // The hue went beyond the picture's edges.
    cairo_set_source_surface(canvas, shape.Surface(), 0, 0);
    cairo_set_operator(canvas, CAIRO_OPERATOR_DEST_IN);
    cairo_paint(canvas);
}

}  // namespace

void DrawEmoji(cairo_t* context, const Fonts& fonts, const std::string& emoji, const Rect& place,
               const std::optional<Color>& hue) {
    const PaintSurface canvas = PaintEmoji(fonts, emoji);
    if (hue) ChangeHue(canvas, *hue);
    // A place of 50 by 40 gives 0.8 * 40 / 109, about 0.29. The measure is the letter size, not
    // the larger surface around it.
    const double scale = 0.8 * std::min(place.width, place.height) / letterSize;
    cairo_save(context);
    cairo_translate(context, place.Center().x, place.Center().y);
    cairo_scale(context, scale, scale);
    cairo_set_source_surface(context, canvas.Surface(), -width / 2., -height / 2.);
    // The filter belongs to the current source, so it is set after the source.
    cairo_pattern_set_filter(cairo_get_source(context), CAIRO_FILTER_GOOD);
    cairo_paint(context);
    cairo_restore(context);
}

}  // namespace engine
