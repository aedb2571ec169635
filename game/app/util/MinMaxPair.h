#pragma once

#include "engine/data/Fields.h"

namespace game {

// The bounds of a range.
template <class T>
struct MinMaxPair {
    T min{};
    T max{};

    // A range that is a single value.
    static MinMaxPair ValueNotRange(T value) { return {value, value}; }
    BOOST_DESCRIBE_CLASS(MinMaxPair, (), (min, max), (), ())
};

}  // namespace game
