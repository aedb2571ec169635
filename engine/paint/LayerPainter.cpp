/*
 * Paints the layers of a drawing from first to last, for one size and one state. Draw mixes the
 * state's colours into the palette, DrawLayers picks the layers that show and gives each its
 * colours and shift, and DrawLayer paints one of them. A layer may hold others inside, for which
 * DrawLayer calls DrawLayers again, clipped to its shape. Fill, Stroke and that clip share the
 * context's current path, so the first two must leave it in place.
 */
#include "engine/paint/LayerPainter.h"

#include <bit>

#include "engine/paint/PaintSurface.h"
#include "engine/paint/Painter.h"
#include "engine/paint/SoftBox.h"

namespace engine {

namespace {

void Fill(cairo_t* context, const PaintLayer& layer, const ThemeColors& palette) {
    const Color from = palette.Get(layer.fill);
    if (!layer.fadeTo.IsSet()) {
        SetColor(context, from);
        cairo_fill_preserve(context);
        return;
    }
    const Color to = palette.Get(layer.fadeTo);
    double top = 0, bottom = 0;
    // The fade runs down the whole path unless the layer gives a length. On a path from 10 to 110,
    // a length of 20 ends it at 30, and below that the second colour goes on.
    cairo_path_extents(context, nullptr, &top, nullptr, &bottom);
    if (layer.fadeLength) bottom = top + *layer.fadeLength;
    cairo_pattern_t* fade = cairo_pattern_create_linear(0, top, 0, bottom);
    cairo_pattern_add_color_stop_rgba(fade, 0, from.r, from.g, from.b, from.a);
    cairo_pattern_add_color_stop_rgba(fade, 1, to.r, to.g, to.b, to.a);
    cairo_set_source(context, fade);
    cairo_fill_preserve(context);
    // The context holds its own reference to the source, so this one can go.
    cairo_pattern_destroy(fade);
}

void Stroke(cairo_t* context, const PaintLayer& layer, const ThemeColors& palette) {
    SetColor(context, palette.Get(layer.line));
    cairo_set_line_width(context, layer.lineWidth);
    cairo_set_line_cap(context, CAIRO_LINE_CAP_ROUND);
    cairo_set_line_join(context, CAIRO_LINE_JOIN_ROUND);
    // Without a length to divide the line stays whole; a dash of 0 would put the context in an
    // error state.
    if (const double length = layer.dash > 0 ? PathLength(context) : 0; length > 0) {
        // As many whole dashes as come nearest, so that the last one meets the first.
        const double dash = length / std::max(1., std::round(length / layer.dash / 2)) / 2;
        // A single number makes dashes and gaps equally long. An outline of 100 with dashes of 8
        // has room for 6.25 pairs, so it gets 6, with dashes of 100 / 6 / 2, about 8.3. A very
        // short outline still gets one pair.
        cairo_set_dash(context, &dash, 1, 0);
    }
    cairo_stroke_preserve(context);
}

}  // namespace

void LayerPainter::Draw(cairo_t* context, const ThemeColors& palette) const {
    // A copy, so that the caller's palette stays as it was for whatever else is drawn with it.
    ThemeColors own = palette;
    theme.Recolor(own, change.colors);
    DrawLayers(context, drawing.layers, own);
}

void LayerPainter::DrawLayers(cairo_t* context, const std::vector<PaintLayer>& layers,
                              const ThemeColors& palette) const {
    for (const PaintLayer& layer : layers) {
        if (!layer.ShowsIn(state)) continue;
        ThemeColors own = layer.face ? palette.Darker(change.darker) : palette;
        theme.Recolor(own, layer.colors);
        cairo_save(context);
        if (layer.face) cairo_translate(context, 0, change.sink);
        DrawLayer(context, layer, own);
        // The second drawing is flipped about the middle of the whole drawing, not of the layer: x
        // becomes size.x - x. At a width of 200, a box from 10 to 30 shows again from 170 to 190.
        if (layer.mirror) {
            cairo_translate(context, size.x, 0);
            cairo_scale(context, -1, 1);
            DrawLayer(context, layer, own);
        }
        cairo_restore(context);
    }
}

// Paints from back to front: shadow, picture, photo, fill, line, then the layers inside. The
// outline is added after the photo and serves the fill, the line and the clip in turn.
void LayerPainter::DrawLayer(cairo_t* context, const PaintLayer& layer, const ThemeColors& palette) const {
    const Rect place = layer.PlaceIn(size);
    cairo_save(context);
    if (layer.turn != 0) {
        const Vector2 middle = place.Center();
        cairo_translate(context, middle.x, middle.y);
        cairo_rotate(context, glm::radians(layer.turn));
        // Cairo applies the last of these steps first: the middle moves to the origin, the turn
        // happens there, and the middle moves back. Shadow, picture and inner layers turn along.
        cairo_translate(context, -middle.x, -middle.y);
    }
    if (!layer.shadow.empty()) DrawShadow(context, layer, place, palette);
    if (!layer.picture.empty()) DrawPicture(context, theme, layer.picture, place, palette);
    if (layer.photo) DrawPhoto(context, *layer.photo, place);
    AddShape(context, layer, place);
    if (layer.fill.IsSet()) Fill(context, layer, palette);
    if (layer.line.IsSet()) Stroke(context, layer, palette);
    if (!layer.inside.empty()) {
        // The clip lasts until the restore below. Inner layers are still placed by the size of the
        // whole drawing, not by this layer's place.
        cairo_clip(context);
        DrawLayers(context, layer.inside, palette);
    }
    // The path is not part of what save and restore keep, so it would otherwise run into the next
    // layer's shape.
    cairo_new_path(context);
    cairo_restore(context);
}

void LayerPainter::AddShape(cairo_t* context, const PaintLayer& layer, const Rect& place) const {
    // A path comes before an oval, and an oval before a box. The path is added by its own
    // coordinates, without regard to the place.
    if (!layer.path.empty())
        AddPath(context, layer.path);
    else if (layer.oval)
        AddOval(context, place);
    else
        AddRoundedBox(context, place, RadiusOf(layer, place), layer.corners);
}

void LayerPainter::DrawPhoto(cairo_t* context, const Photo& photo, const Rect& place) const {
    const double size = std::min(place.width, place.height);
    double right = size, down = 0;
    // Measures the photo's side in the target's pixels. The hypotenuse below makes this right for
    // turned layers too.
    cairo_user_to_device_distance(context, &right, &down);
    // As large as it is seen or up to twice that, so that a few sizes serve all.
    const auto seen = static_cast<unsigned>(std::ceil(std::hypot(right, down)));
    // A side seen as 100 pixels asks for 128. Both limits are powers of two, so rounding up never
    // goes beyond 512.
    const PaintSurface taken(theme.Photograph(photo, static_cast<int>(std::bit_ceil(std::clamp(seen, 64u, 512u)))));
    // Reckoned from the width that came back, not from the one asked for; the lower limit of 1
    // avoids a division by zero.
    const double scale = size / std::max(cairo_image_surface_get_width(taken.Surface()), 1);
    cairo_save(context);
    cairo_translate(context, place.Center().x - size / 2, place.Center().y - size / 2);
    cairo_scale(context, scale, scale);
    cairo_set_source_surface(context, taken.Surface(), 0, 0);
    cairo_pattern_set_filter(cairo_get_source(context), CAIRO_FILTER_GOOD);
    cairo_paint(context);
    cairo_restore(context);
}

// The shadow is that of the layer's rounded box, even where the layer itself is an oval or a path.
void LayerPainter::DrawShadow(cairo_t* context, const PaintLayer& layer, const Rect& place,
                              const ThemeColors& palette) const {
    const SoftShadow& shadow = theme.ShadowNamed(layer.shadow);
    const Rect fallen{place.x, place.y + shadow.offset, place.width, place.height};
    DrawSoftBox(context, fallen, RadiusOf(layer, place), shadow.blur,
                palette.Get(Tone("ink")).WithAlpha(shadow.strength));
}

// Begins with the drawing's own box and can only grow from there. Inner layers are passed over, as
// their outer layer clips them.
Rect LayerPainter::Bounds() const {
    Vector2 low(0, 0), high = size;
    const auto include = [&](const Rect& place, float beyond, float lower) {
        low = glm::min(low, Vector2(place.x - beyond, place.y - beyond + lower));
        high = glm::max(high, Vector2(place.Right() + beyond, place.Bottom() + beyond + lower));
    };
    for (const PaintLayer& layer : drawing.layers) {
        if (!layer.ShowsIn(state)) continue;
        const Rect place = layer.PlaceIn(size);
        // Half of a line's width lies outside the outline it follows.
        include(place, layer.lineWidth / 2, 0);
        if (layer.shadow.empty()) continue;
        const SoftShadow& shadow = theme.ShadowNamed(layer.shadow);
        // With a blur of 8 and an offset of 4, a place from 0 to 100 has a shadow from -4 to 112.
        include(place, shadow.blur, shadow.offset);
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

float LayerPainter::RadiusOf(const PaintLayer& layer, const Rect& place) const {
    // A layer without its own radius gets the drawing's, less its distance from the left edge,
    // which keeps nested corners parallel. A radius of 12 becomes 8 for a layer 4 further in, and
    // 0 from 12 on.
    return layer.radius.value_or(std::max(drawing.radius - place.x, 0.f));
}

}  // namespace engine
