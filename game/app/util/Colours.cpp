/*
 * Turns hex texts into colours whose channels go up to 255. GetColour looks up a text by the
 * enum's number and sends it through HexToColour, so its results have the same range.
 */
#include "game/app/util/Colours.h"

#include <stdexcept>

#include "engine/math/Rounding.h"

namespace game::Utils {

using engine::Color;

Color Colours::HexToColour(std::string hex) {
    std::string digits = hex;
    // Removes the signs wherever they stand, so that exactly one "#" can be put in front.
    for (const std::string_view sign : {"0x", "#"})
        for (size_t at; (at = digits.find(sign)) != std::string::npos;) digits.erase(at, sign.size());
    const std::optional<Color> colour = Color::FromHex("#" + digits);
    if (!colour) throw std::invalid_argument("\"" + hex + "\" is no colour");
    const auto toByte = [](float part) { return engine::Round(part * 255); };
    // Rounding removes what the float division left over, so "27" gives exactly 39.
    return {toByte(colour->r), toByte(colour->g), toByte(colour->b), toByte(colour->a)};
}

Color Colours::NormaliseColour(const Color& colour) {
    return {colour.r / 255, colour.g / 255, colour.b / 255, colour.a / 255};
}

Color Colours::GetColour(Colour colour) {
    static constexpr std::array table = {"#27c097", "#f94d25", "#01966a", "#6aab10", "#bb5fd4",
                                         "#bc7128", "#1b5bbc", "#e66699", "#6250cd"};
    const auto number = static_cast<size_t>(colour);
    // The table must keep the order of the enum. A negative number turns into a huge size_t and so
    // gets the fallback too.
    return HexToColour(number < table.size() ? table[number] : "#fa7000");
}

}  // namespace game::Utils
