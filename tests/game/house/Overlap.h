#pragma once
// How deep one figure lies in another, as both are seen: a cat in the cushion that it sleeps on.

#include "engine/draw/stage/Figure.h"
#include "engine/draw/stage/TriangleTree.h"

namespace game {

class Overlap {
public:
    explicit Overlap(const engine::Figure& solid);

    // How far the deepest point of a figure lies below the surface, in metres; 0 where none lies inside.
    float DeepestOf(const engine::Figure& body) const;
    // How far the lowest point of a figure lies above what is below it, in metres.
    float GapBelow(const engine::Figure& body) const;

private:
    float DepthOf(const engine::Vector3& place) const;

    engine::TriangleTree fronts, backs;  // the same surface, seen from outside and from inside
};

}  // namespace game
