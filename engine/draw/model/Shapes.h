#pragma once
// The soft shapes that everything in the house is composed of. Sizes are in metres; all surfaces face outwards.

#include <cstdint>
#include <vector>

#include "engine/math/Vector.h"

namespace engine {

// A surface: points with the directions they face, and triangles between them.
struct Surface {
    std::vector<Vector3> places, normals;
    std::vector<uint32_t> triangles;  // three points each
};

// How finely round things are drawn.
struct Roundness {
    float tolerance = 0.002f;  // how far an outline may stray from the true curve
    int sides = 0;             // the number of steps around, where it matters more
};

// Centre at the origin. Its rings lie around the y axis, or around the z axis if that is where it is looked at from.
Surface Ellipsoid(const Vector3& radius, const Roundness& roundness = {}, bool facesFront = false);

// Two balls and the cone that touches both. Starts at the origin, runs along +y; the ends may be left open.
struct CapsuleSize {
    float startRadius, endRadius, length, stretchX = 1;
    bool openStart = false, openEnd = false;
};
Surface Capsule(const CapsuleSize& size, const Roundness& roundness = {});

// Bottom centre at the origin. Flat faces get a point at least every `grid` metres.
Surface RoundedBox(const Vector3& size, float cornerRadius, const Roundness& roundness = {}, float grid = 1000);

// Bottom centre at the origin, as all that follow but the torus.
Surface Cylinder(float bottomRadius, float topRadius, float height, float rounding, const Roundness& roundness = {});

// Tip and lower edge are rounded a little.
Surface Cone(float radiusX, float height, float radiusZ, const Roundness& roundness = {});

// A ring in the xy plane around the origin. Less than 360 degrees are centred on its lowest point, like a smile.
Surface Torus(float ringRadius, float tubeRadius, float degrees = 360, const Roundness& roundness = {});

// A smooth curve through points (radius, height), from bottom to top, turned about y; flat discs close its ends.
Surface Lathe(const std::vector<Vector2>& points, const Roundness& roundness = {});

// The same surface with edges, each face lit by itself: a cut gem.
Surface Faceted(const Surface& smooth);

// Level ground with a shore: all that lies within `reach` of a smooth closed curve through points (x, z), and all that
// the curve surrounds. Each straight line from the origin may cross the shore only once. It has no underside, and its
// top gets a point about every `grid` metres.
struct GroundSize {
    float height, rounding, reach;
};
Surface Ground(const GroundSize& size, const std::vector<Vector2>& points, const Roundness& roundness = {},
               float grid = 1000);

// A level strip with round ends along a smooth curve through points (x, z): a path, a brook.
Surface Strip(float width, float height, const std::vector<Vector2>& points);

}  // namespace engine
