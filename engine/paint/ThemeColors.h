#pragma once
// Colours by name, as drawings and texts ask for them. The theme's own colours are in every palette; those of
// a frame, a button style or a coat (light, base, deep, text...) are put over them.

#include <functional>
#include <map>
#include <string>

#include "engine/math/Color.h"
#include "engine/paint/Tone.h"

namespace engine {

class ThemeColors {
public:
    void Set(const std::string& name, const Color& color) { colors[name] = color; }

    // Puts another palette's colours over these.
    void Add(const ThemeColors& other);

    // Whether the tone names one of these colours, or any by "#RRGGBB".
    bool Has(const Tone& tone) const;

    // The colour a tone names. Throws std::runtime_error for a name that is not here.
    Color Get(const Tone& tone) const;

    // The same colours, darker by a part from 0 to 1.
    ThemeColors Darker(float part) const;

private:
    std::map<std::string, Color, std::less<>> colors;
    float brightness = 1;
};

}  // namespace engine
