#pragma once
// A colour as designers write it: red, green, blue and opacity from 0 to 1, in sRGB.

#include <optional>
#include <string>
#include <string_view>

namespace engine {

struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    // Reads "#RRGGBB" or "#RRGGBBAA"; nothing for any other text.
    static std::optional<Color> FromHex(std::string_view text);

    // "#RRGGBB", or "#RRGGBBAA" for a colour that is not opaque.
    std::string ToHex() const;

    // The same colour with another opacity.
    Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }

    bool operator==(const Color&) const = default;
};

// The colour on the way from one to the other; 0 is the first, 1 the second.
Color Mix(const Color& from, const Color& to, float part);

}  // namespace engine
