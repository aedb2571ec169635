#pragma once

#include "engine/core/Random.h"
#include "engine/data/Fields.h"

namespace game {

// How likely a small, a middle and a large find is for so many lures, each from 0 to 1.
struct LureChances {
    int32_t lureCount = 0;
    float smallLureChance = 0, mediumLureChance = 0, largeLureChance = 0;

    // One of three by chance. What the first two leave is the third's.
    template <class Find>
    Find Draw(const Find& small, const Find& medium, const Find& large) const {
        const float draw = engine::Random::Value();
        if (draw < smallLureChance) return small;
        return draw < smallLureChance + mediumLureChance ? medium : large;
    }
};
BOOST_DESCRIBE_STRUCT(LureChances, (), (lureCount, smallLureChance, mediumLureChance, largeLureChance))

}  // namespace game
