#include "engine/paint/SoftBox.h"

#include <numbers>

namespace engine {

namespace {

// How much of the colour is left beyond the edge (or before it, when negative), as a blurred picture has it.
double Strength(double beyond, double blur) {
    return std::erfc(beyond / blur * std::numbers::sqrt2) / 2;
}

// Adds the fading from a corner's centre, or an edge's inner side, outwards.
void AddFade(cairo_pattern_t* pattern, double radius, double blur, const Color& color) {
    constexpr int steps = 24;
    for (int i = 0; i <= steps; ++i) {
        const double part = double(i) / steps;
        const double strength = i == steps ? 0 : Strength(part * (radius + blur) - radius, blur);
        cairo_pattern_add_color_stop_rgba(pattern, part, color.r, color.g, color.b, color.a * strength);
    }
}

}  // namespace

void DrawSoftBox(cairo_t* context, const Rect& box, float radius, float blur, const Color& color) {
    const double round = std::min({radius, box.width / 2, box.height / 2}), reach = round + blur;
    // The centres of the upper left and the lower right corner, and how far the fading pieces around them go.
    const double lowX = box.x + round, highX = box.Right() - round;
    const double lowY = box.y + round, highY = box.Bottom() - round;
    cairo_save(context);
    cairo_set_antialias(context, CAIRO_ANTIALIAS_NONE);  // or thin lines show between the pieces
    for (int column = -1; column <= 1; ++column)
        for (int row = -1; row <= 1; ++row) {
            if (column == 0 && row == 0) continue;
            const double x = column < 0 ? lowX : highX, y = row < 0 ? lowY : highY;
            cairo_pattern_t* fade = column && row
                                        ? cairo_pattern_create_radial(x, y, 0, x, y, reach)
                                        : cairo_pattern_create_linear(x, y, x + column * reach, y + row * reach);
            AddFade(fade, round, blur, color);
            cairo_set_source(context, fade);
            cairo_rectangle(context,
                            column < 0   ? lowX - reach
                            : column > 0 ? highX
                                         : lowX,
                            row < 0   ? lowY - reach
                            : row > 0 ? highY
                                      : lowY,
                            column ? reach : highX - lowX, row ? reach : highY - lowY);
            cairo_fill(context);
            cairo_pattern_destroy(fade);
        }
    cairo_restore(context);
}

}  // namespace engine
