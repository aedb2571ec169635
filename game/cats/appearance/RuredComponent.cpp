/*
 * Compares colours by their distance, alpha included, and finds them in a palette that way.
 */
#include "game/cats/appearance/RuredComponent.h"

#include <algorithm>

namespace game {

bool IsSameColour(const engine::Color& one, const engine::Color& other) {
    const float r = one.r - other.r, g = one.g - other.g, b = one.b - other.b, a = one.a - other.a;
    // A step of 1/255 in one channel gives about 0.000015 here, so it already counts as another
    // colour.
    return r * r + g * g + b * b + a * a < 1e-10f;
}

bool RuredComponentColorPalette::ContainsMainColour(const engine::Color& colour) const {
    return std::any_of(colors.begin(), colors.end(),
                       [&](const engine::Color& own) { return IsSameColour(own, colour); });
}

}  // namespace game
