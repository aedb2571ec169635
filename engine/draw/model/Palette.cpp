/*
 * Follows a colour name from one meaning to the next until it reaches a colour.
 */
#include "engine/draw/model/Palette.h"

namespace engine {

namespace {

struct Search {
    const Palette& palette;
    const Colors& chosen;
    const ColorNames& ofLook;

    Color Find(const std::string& name, int depth) const {
        // Asked again at each step, so a chosen colour also works midway: if a look's "sofa" means
        // "rose", choosing "rose" recolours the sofa.
        if (auto color = chosen.find(name); color != chosen.end()) return color->second;
        if (auto color = Color::FromHex(name)) return *color;
        // Names that lead back to themselves end here. Colours found above still count at this
        // depth.
        if (depth > 10) throw ContentError("the colour \"" + name + "\" is explained by itself");
        for (const ColorNames* names : {&ofLook, &palette.colors})
            if (auto other = names->find(name); other != names->end()) return Find(other->second, depth + 1);
        if (auto found = palette.mixes.find(name); found != palette.mixes.end()) {
            const ColorMix& mix = found->second;
            return Mix(Find(mix.from, depth + 1), Find(mix.towards, depth + 1), mix.by);
        }
        throw ContentError("there is no colour \"" + name + "\"");
    }
};

}  // namespace

Color Palette::Find(const std::string& name, const Colors& chosen, const ColorNames& ofLook) const {
    return Search{*this, chosen, ofLook}.Find(name, 0);
}

}  // namespace engine
