/*
 * Takes the level face of a fully opaque figure on the screen into the world, and tests places
 * against its rectangle in the model's own space.
 */
#include "engine/draw/stage/PlacedGround.h"

namespace engine {

std::optional<PlacedGround> PlacedGround::Of(const SeenFigure& figure) {
    const std::optional<GroundFace>& face = figure.surface->Model()->Ground();
    if (!face || !figure.onScreen || figure.opacity < 1) return std::nullopt;
    const Matrix& place = figure.joints[0];
    const bool leans = place[1].x != 0 || place[1].z != 0;
    if (leans) return std::nullopt;
    PlacedGround ground;
    ground.face = *face;
    ground.toFace = glm::inverse(place);
    ground.height = Transform(place, Vector3(0, face->height, 0)).y;
    ground.size = glm::length(Vector3(place[0]));
    return ground;
}

bool PlacedGround::Holds(const Vector3& place, float fromEdge) const {
    const Vector3 at = Transform(toFace, place);
    const Vector2 onFace(at.x, at.z);
    // The margin comes in world units, the face in its model's: at a size of 40, a margin of 2
    // takes 0.05 off each side.
    return glm::all(glm::greaterThanEqual(onFace, face.low + fromEdge / size)) &&
           glm::all(glm::lessThanEqual(onFace, face.high - fromEdge / size));
}

}  // namespace engine
