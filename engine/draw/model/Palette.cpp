#include "engine/draw/model/Palette.h"

namespace engine {

namespace {

Color FindWithin(const Palette& palette, const std::string& name, const Colors& chosen, int depth) {
    if (auto color = chosen.find(name); color != chosen.end()) return color->second;
    if (auto color = Color::FromHex(name)) return *color;
    if (depth > 10) throw ContentError("the colour \"" + name + "\" is explained by itself");
    if (auto other = palette.colors.find(name); other != palette.colors.end())
        return FindWithin(palette, other->second, chosen, depth + 1);
    if (auto found = palette.mixes.find(name); found != palette.mixes.end()) {
        const ColorMix& mix = found->second;
        return Mix(FindWithin(palette, mix.from, chosen, depth + 1),
                   FindWithin(palette, mix.towards, chosen, depth + 1), mix.by);
    }
    throw ContentError("there is no colour \"" + name + "\"");
}

}  // namespace

Color Palette::Find(const std::string& name, const Colors& chosen) const {
    return FindWithin(*this, name, chosen, 0);
}

}  // namespace engine
