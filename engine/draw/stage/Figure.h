#pragma once
// One thing on a stage. Whoever holds it may change anything about it at any time.

#include <memory>
#include <vector>

#include "engine/draw/model/Model.h"

namespace engine {

// How much of some colours has gone over into another one.
struct Paleness {
    float part = 0;
    Color into;

    bool operator==(const Paleness&) const = default;
};

struct Figure {
    std::shared_ptr<const Model> model;
    Colors colors;               // chosen instead of those of the model's coat
    Matrix place{1};             // in the world
    std::vector<Matrix> joints;  // where the joints of the model lie in it; empty: at rest
    float opacity = 1;           // below 1 it is see-through
    float haze = 0;              // how much of its colours has gone over into that of the haze; 1: all
    Paleness pale;               // before that
    bool shown = true;
    bool onlyShadow = false;  // its shadow is seen, and it isn't
    float aboveGround = 0;    // how far below it the soft spot lies that it throws, if it throws one
};

}  // namespace engine
