/*
 * Converts colours between hex text and parts from 0 to 1, and blends two of them part by part.
 */
#include "engine/math/Color.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace engine {

std::optional<Color> Color::FromHex(std::string_view text) {
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return std::nullopt;
    float parts[4] = {1, 1, 1, 1};
    // The digit pairs start at 1, 3, 5 and 7, and i / 2 makes 0 to 3 of that. Without a fourth
    // pair the opacity stays 1.
    for (size_t i = 1; i < text.size(); i += 2) {
        unsigned value = 0;
        const char* end = text.data() + i + 2;
        auto [stop, error] = std::from_chars(text.data() + i, end, value, 16);
        // In "1G" the reading succeeds but stops after one digit, which only the second test
        // notices.
        if (error != std::errc() || stop != end) return std::nullopt;
        parts[i / 2] = static_cast<float>(value) / 255;
    }
    return Color{parts[0], parts[1], parts[2], parts[3]};
}

std::string Color::ToHex() const {
    std::string text = "#";
    for (float part : {r, g, b, a}) {
        // 0.5 becomes 127.5, rounds to 128 and is written as "80".
        auto value = static_cast<unsigned>(std::lround(std::clamp(part, 0.f, 1.f) * 255));
        text += "0123456789ABCDEF"[value / 16];
        text += "0123456789ABCDEF"[value % 16];
    }
    // The text always has nine characters here, so its end is the opacity and never blue.
    if (text.ends_with("FF")) text.resize(7);
    return text;
}

Color Mix(const Color& from, const Color& to, float part) {
    auto mix = [part](float a, float b) { return a + (b - a) * part; };
    return {mix(from.r, to.r), mix(from.g, to.g), mix(from.b, to.b), mix(from.a, to.a)};
}

}  // namespace engine
