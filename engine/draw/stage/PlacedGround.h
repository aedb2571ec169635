#pragma once
// The ground that a figure offers to others where it stands, such as a floor or a lawn: a level face without a hole.
// Whatever lies below it is hidden from above, and no shadow gets there.

#include <optional>

#include "engine/draw/stage/SeenFigure.h"

namespace engine {

class PlacedGround {
public:
    // None for a figure without any, and for one that leans or lets light through.
    static std::optional<PlacedGround> Of(const SeenFigure& figure);

    float Height() const { return height; }
    // Whether a place at its height lies on it, at least so far from its edge.
    bool Holds(const Vector3& place, float fromEdge = 0) const;

private:
    GroundFace face;
    Matrix toFace{1};
    float height = 0, size = 1;
};

}  // namespace engine
