/*
 * Compares two figures by sending rays from the points of one at the triangles of the other. The
 * constructor places the solid's triangles in the world and builds two trees from them, one as
 * they are and one turned inside out. DepthOf uses both to tell whether a point lies inside, and
 * DeepestOf keeps the largest depth; GapBelow needs only the outer surface. Lengths are in world
 * units until the result is divided by unitsPerMetre.
 */
#include "tests/game/house/Overlap.h"

#include <algorithm>

namespace game {

using namespace engine;

namespace {

// The reach of a ray that has met nothing yet; it must exceed every distance that is measured.
constexpr float far = 1000;

std::vector<Vector3> PointsOf(const Figure& figure, const ModelMesh& mesh) {
    const Skeleton* skeleton = figure.model->Joints();
    // A model without a skeleton gets a single identity matrix, and one without a pose stands as
    // its skeleton does at rest. Otherwise the pose must hold a matrix for each joint that a point
    // refers to.
    const std::vector<Matrix> joints = !skeleton               ? std::vector<Matrix>{Matrix(1)}
                                       : figure.joints.empty() ? skeleton->Place({})
                                                               : figure.joints;
    std::vector<Vector3> points;
    for (const ModelPoint& point : mesh.points)
        points.emplace_back(figure.place * joints[skeleton ? point.joint : 0] * Vector4(point.place, 1));
    return points;
}

std::vector<TriangleTree::Triangle> SurfaceOf(const Figure& figure, bool seenFromInside) {
    const auto mesh = figure.model->Mesh(Distance::room);
    const std::vector<Vector3> points = PointsOf(figure, *mesh);
    std::vector<TriangleTree::Triangle> triangles;
    for (const auto group : {ModelMesh::Plain, ModelMesh::Patterned}) {
        const std::vector<uint32_t>& corners = mesh->triangles[group];
        for (size_t i = 0; i < corners.size(); i += 3) {
            triangles.push_back({points[corners[i]], points[corners[i + 1]], points[corners[i + 2]]});
            // Swapping two corners reverses the winding, which turns the front of a triangle to
            // the other side.
            if (seenFromInside) std::swap(triangles.back()[1], triangles.back()[2]);
        }
    }
    return triangles;
}

}  // namespace

Overlap::Overlap(const Figure& solid) : fronts(SurfaceOf(solid, false)), backs(SurfaceOf(solid, true)) {}

// From outside, the first that a ray meets is a front. Some parts have no underside, so most rays decide.
float Overlap::DepthOf(const Vector3& place) const {
    constexpr float slant = 0.0131f;  // no ray runs along an edge
    static const std::vector<Vector3> directions = [] {
        std::vector<Vector3> all = {{slant, 1, slant},  {1, slant, slant}, {-1, slant, slant}, {slant, slant, 1},
                                    {slant, slant, -1}, {1, 1, slant},     {-1, 1, slant},     {slant, 1, 1},
                                    {slant, 1, -1},     {slant, -1, slant}};
        for (Vector3& direction : all) direction = glm::normalize(direction);
        return all;
    }();
    std::vector<float> toFront(directions.size(), far), toBack(directions.size(), far);
    fronts.Shorten(place, directions, toFront);
    backs.Shorten(place, directions, toBack);
    size_t inside = 0;
    // A ray that meets a back before a front started inside. One that meets nothing leaves both at
    // the same reach and counts as outside.
    for (size_t i = 0; i < directions.size(); ++i) inside += toBack[i] < toFront[i];
    // More than half must agree, so at least 6 of the 10. The depth is then the shortest way to a
    // back along these directions, not the exact distance to the surface.
    return inside * 2 > directions.size() ? *std::ranges::min_element(toBack) / unitsPerMetre : 0;
}

float Overlap::DeepestOf(const Figure& body) const {
    const Vector3 low = fronts.Low(), high = fronts.High();
    float deepest = 0;
    // Points outside the box around the solid can't lie inside it, so they are spared the rays.
    for (const Vector3& place : PointsOf(body, *body.model->Mesh(Distance::house)))
        if (glm::all(glm::greaterThan(place, low)) && glm::all(glm::lessThan(place, high)))
            deepest = std::max(deepest, DepthOf(place));
    return deepest;
}

float Overlap::GapBelow(const Figure& body) const {
    const std::vector<Vector3> down = {Vector3(0, -1, 0)};
    float gap = far;
    for (const Vector3& place : PointsOf(body, *body.model->Mesh(Distance::room))) {
        // The floor at y = 0 counts as something below, and a point under it gives a gap of 0. The
        // best gap so far limits the ray: after a gap of 0.5, a point at height 2 looks down only
        // 0.5 and can only make it smaller.
        std::vector<float> reach = {std::min(gap, std::max(place.y, 0.f))};
        fronts.Shorten(place, down, reach);
        gap = reach[0];
    }
    return gap / unitsPerMetre;
}

}  // namespace game
