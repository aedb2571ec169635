#include "game/cats/appearance/RuredComponent.h"

#include <algorithm>

namespace game {

bool RuredComponentColorPalette::ContainsMainColour(const engine::Color& colour) const {
    return std::any_of(colors.begin(), colors.end(), [&](const engine::Color& own) {
        const float r = own.r - colour.r, g = own.g - colour.g, b = own.b - colour.b, a = own.a - colour.a;
        return r * r + g * g + b * b + a * a < 1e-10f;  // colours that were saved differ by a hair
    });
}

}  // namespace game
