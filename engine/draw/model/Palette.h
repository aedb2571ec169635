#pragma once
// Colours by name. A look names its colours, so that one sofa comes in rose and in sage.

#include <map>
#include <string>

#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"

namespace engine {

using Colors = std::map<std::string, Color>;
using ColorNames = std::map<std::string, std::string>;  // to "#RRGGBB" or to another name

struct ColorMix {
    std::string from, towards;
    float by = 0;  // how far on the way

    static constexpr auto required = {"from", "towards", "by"};
};
BOOST_DESCRIBE_STRUCT(ColorMix, (), (from, towards, by))

struct Palette {
    ColorNames colors;
    std::map<std::string, ColorMix> mixes;

    // The colour of a name or of "#RRGGBB", with the chosen colours in place of what their names mean here. What names
    // mean to a look itself comes next. Throws ContentError for a name that means nothing.
    Color Find(const std::string& name, const Colors& chosen = {}, const ColorNames& ofLook = {}) const;
};

}  // namespace engine
