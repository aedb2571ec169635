#pragma once
// Where the shadow of a figure can be seen: on whatever lies on its way to the ground.

#include <array>
#include <vector>

#include "engine/draw/stage/PlacedGround.h"

namespace engine {

class ShadowFall {
public:
    // Among all that are seen, with the sun in that direction. The edge of a shadow is soft for `blur` units.
    ShadowFall(const SeenFigure& caster, const std::vector<const SeenFigure*>& all, const Vector3& toSun, float blur);

    // A piece of the way: all between these places.
    using Piece = std::array<Vector3, 16>;
    // Those pieces on which the shadow of a part of the body meets something.
    std::vector<Piece> Of(const BodyPart& part) const;

private:
    // Where the shadow of a place falls at a height below it.
    Vector3 Fall(const Vector3& place, float height) const;
    // Whether all of the shadow falls on that ground.
    bool EndsOn(const PlacedGround& ground, const SeenFigure& caster) const;

    Vector3 perUnit;  // the way of the light while it falls by one unit
    float blur;
    float end;                   // no shadow is seen below
    std::vector<Bounds> spaces;  // of what it may meet
};

}  // namespace engine
