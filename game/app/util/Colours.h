#pragma once
// The colours that tell kinds of furniture apart. Here channels go from 0 to 255; NormaliseColour makes the colours
// that widgets take of them.

#include <string>

#include "engine/data/Fields.h"
#include "engine/math/Color.h"

namespace game::Utils {

class Colours {
public:
    enum class Colour { LightBlue, Red, Turquoise, Green, Purple, Brown, RoyalBlue, Pink, DarkPurple };

    // Reads "#27c097", "0x27c097" and "27c097ff". Throws std::invalid_argument for a text that is no colour.
    static engine::Color HexToColour(std::string hex);
    static engine::Color NormaliseColour(const engine::Color& colour);
    // Orange for a number that is none of them.
    static engine::Color GetColour(Colour colour);
};
BOOST_DESCRIBE_ENUM(Colours::Colour, LightBlue, Red, Turquoise, Green, Purple, Brown, RoyalBlue, Pink, DarkPurple)

}  // namespace game::Utils
