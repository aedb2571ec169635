/*
 * Looks up colours by name, or by hex when no name fits, and applies brightness and strength on
 * the way out.
 */
#include "engine/paint/ThemeColors.h"

#include <stdexcept>

namespace engine {

// Takes over the stored colours but not the other's brightness.
void ThemeColors::Add(const ThemeColors& other) {
    for (const auto& [name, color] : other.colors) colors[name] = color;
}

bool ThemeColors::Has(const Tone& tone) const {
    return colors.contains(tone.name) || Color::FromHex(tone.name);
}

Color ThemeColors::Get(const Tone& tone) const {
    const auto found = colors.find(tone.name);
    const std::optional<Color> color = found != colors.end() ? found->second : Color::FromHex(tone.name);
    if (!color) throw std::runtime_error("there is no colour named \"" + tone.name + "\"");
    return {color->r * brightness, color->g * brightness, color->b * brightness, color->a * tone.strength};
}

ThemeColors ThemeColors::Darker(float part) const {
    ThemeColors darker = *this;
    // Parts multiply: darker by 0.5 twice leaves 0.25.
    darker.brightness *= 1 - part;
    return darker;
}

}  // namespace engine
