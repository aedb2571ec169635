/*
 * Builds surfaces out of points, directions and triangles. Round shapes start as an outline from
 * bottom to top, which Turn sweeps about the y axis; boxes, rings, ground and strips lay out grids
 * of their own. Triangles may be put down in either order, as FaceOutwards settles that from the
 * directions, which therefore have to be right before it runs. Two points at one place with
 * different directions make a sharp edge.
 */
#include "engine/draw/model/Shapes.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <numbers>

namespace engine {

namespace {

constexpr float pi = std::numbers::pi_v<float>;

// A point of an outline that is turned about the y axis.
struct OutlinePoint {
    float radius, height;
    Vector2 normal;  // outwards and up
};
using Outline = std::vector<OutlinePoint>;

// A chord over twice the angle h strays radius * (1 - cos h) from its circle. Setting that to the
// tolerance gives h, and pi / h sides go round: radius 0.1 at tolerance 0.002 gives acos(0.98) =
// 0.2003, and 15.7 becomes 16.
int SidesFor(float radius, const Roundness& roundness) {
    if (roundness.sides > 0) return roundness.sides;
    if (radius < 2 * roundness.tolerance) return 4;  // it is hardly to be seen
    float halfStep = std::acos(1 - roundness.tolerance / radius);
    return std::max(6, static_cast<int>(std::ceil(pi / halfStep)));
}

int RingsFor(int sides) {
    return sides < 6 ? 2 : std::max(4, sides * 5 / 8);
}

Vector2 DirectionAt(float angle) {
    return {std::cos(angle), std::sin(angle)};
}

// Turns triangles round whose corners run the wrong way for the directions they face.
void FaceOutwards(Surface& surface) {
    for (size_t i = 0; i < surface.triangles.size(); i += 3) {
        uint32_t* corner = &surface.triangles[i];
        Vector3 a = surface.places[corner[0]], b = surface.places[corner[1]], c = surface.places[corner[2]];
        Vector3 facing = surface.normals[corner[0]] + surface.normals[corner[1]] + surface.normals[corner[2]];
        // The cross product faces where the corners run counter-clockwise. If that is against the
        // directions, swapping two corners turns it round. A triangle without area gives 0 and
        // stays.
        if (glm::dot(glm::cross(b - a, c - a), facing) < 0) std::swap(corner[1], corner[2]);
    }
}

// An arc about a centre, both ends included.
void AddArc(Outline& outline, Vector2 center, float radius, float fromAngle, float toAngle, int steps) {
    // `steps` must be at least 1, since it divides. Equal angles give the same point twice, which
    // Turn passes over.
    for (int i = 0; i <= steps; i++) {
        Vector2 normal =
            DirectionAt(fromAngle + (toAngle - fromAngle) * static_cast<float>(i) / static_cast<float>(steps));
        Vector2 place = center + radius * normal;
        outline.push_back({std::max(0.f, place.x), place.y, normal});
    }
}

// A level disc at a height: from the axis outwards when it faces down, from the rim inwards when it faces up.
void AddDisc(Outline& outline, float radius, float height, bool facesUp) {
    constexpr float widest = 0.25f;  // light is known only at points
    int steps = std::max(1, static_cast<int>(std::ceil(radius / widest)));
    for (int i = 0; i <= steps; i++) {
        float part = static_cast<float>(facesUp ? steps - i : i) / static_cast<float>(steps);
        outline.push_back({radius * part, height, {0, facesUp ? 1 : -1}});
    }
}

// Each outline point becomes a ring, or a single point on the axis. Neighbouring rings are joined
// by two triangles a side, less the one that would shrink to a line at the axis: with 16 sides, 32
// between rings and 16 at a tip.
Surface Turn(const Outline& outline, int sides, float stretchX = 1, float stretchZ = 1) {
    Surface surface;
    std::vector<uint32_t> starts;  // of each point's ring
    for (const OutlinePoint& point : outline) {
        starts.push_back(static_cast<uint32_t>(surface.places.size()));
        for (int i = 0; i < (point.radius > 0 ? sides : 1); i++) {
            Vector2 around = DirectionAt(2 * pi * static_cast<float>(i) / static_cast<float>(sides));
            surface.places.push_back(
                {point.radius * around.x * stretchX, point.height, point.radius * around.y * stretchZ});
            // Places are multiplied by the stretch and directions divided by it, which keeps them
            // square to the stretched surface.
            surface.normals.push_back(glm::normalize(
                Vector3(point.normal.x * around.x / stretchX, point.normal.y, point.normal.x * around.y / stretchZ)));
        }
    }
    for (size_t ring = 1; ring < outline.size(); ring++) {
        const OutlinePoint &below = outline[ring - 1], &above = outline[ring];
        if (below.radius == above.radius && below.height == above.height) continue;  // an edge
        for (uint32_t i = 0; i < static_cast<uint32_t>(sides); i++) {
            uint32_t next = (i + 1) % static_cast<uint32_t>(sides);
            auto corner = [&](size_t r, uint32_t side) { return starts[r] + (outline[r].radius > 0 ? side : 0); };
            if (above.radius > 0) {
                surface.triangles.insert(surface.triangles.end(),
                                         {corner(ring - 1, i), corner(ring, i), corner(ring, next)});
            }
            if (below.radius > 0) {
                surface.triangles.insert(surface.triangles.end(),
                                         {corner(ring - 1, i), corner(ring, next), corner(ring - 1, next)});
            }
        }
    }
    FaceOutwards(surface);
    return surface;
}

// How many steps a rounded edge needs from the middle of a face to that of the next, at 45 degrees.
int EdgeSteps(float rounding, const Roundness& roundness) {
    constexpr float strayOfOneStep = 0.076f;  // 1 - cos(45 / 2)
    return strayOfOneStep * rounding > 1.15f * roundness.tolerance ? 2 : 1;
}

// The rounding of an edge; none where nobody would see it.
float SeenRounding(float rounding, const Roundness& roundness) {
    constexpr float strayOfSharpEdge = 0.41f;  // 1 / cos(45) - 1
    return strayOfSharpEdge * rounding > roundness.tolerance ? rounding : 0;
}

// A point of a curve, and the way that it goes there.
struct CurvePoint {
    Vector2 place, along;
};

// Between a point and the next, of which `t` is behind it. A closed curve goes on from its last point to its first.
CurvePoint OnCurve(const std::vector<Vector2>& points, size_t i, float t, bool closed) {
    // A cubic from points[i] at t = 0 to the next at t = 1. Its speed at a point is half the way
    // between that point's neighbours, so adjoining pieces meet without a kink. At the ends of an
    // open curve the end point stands in for the missing neighbour.
    const auto count = points.size();
    const Vector2 from = points[i], to = points[(i + 1) % count];
    const Vector2 before = i > 0 ? points[i - 1] : closed ? points.back() : from;
    const Vector2 after = i + 2 < count ? points[i + 2] : closed ? points[(i + 2) % count] : to;
    const Vector2 leave = (to - before) / 2.f, arrive = (after - from) / 2.f;
    const float t2 = t * t, t3 = t2 * t;
    return {(2 * t3 - 3 * t2 + 1) * from + (t3 - 2 * t2 + t) * leave + (3 * t2 - 2 * t3) * to + (t3 - t2) * arrive,
            glm::normalize((6 * t2 - 6 * t) * (from - to) + (3 * t2 - 4 * t + 1) * leave + (3 * t2 - 2 * t) * arrive)};
}

// Makes one point of those that lie at the same place and face the same way.
void Weld(Surface& surface) {
    std::map<std::array<int, 6>, uint32_t> known;
    std::vector<uint32_t> newPoints;
    Surface welded;
    for (size_t i = 0; i < surface.places.size(); i++) {
        std::array<int, 6> key;
        for (int axis = 0; axis < 3; axis++) {
            // Places are compared in steps of 0.01 mm, directions in steps of 0.001. As both are
            // in the key, sharp edges keep a point for each face.
            key[size_t(axis)] = static_cast<int>(std::lround(surface.places[i][axis] * 1e5f));
            key[size_t(axis) + 3] = static_cast<int>(std::lround(surface.normals[i][axis] * 1e3f));
        }
        auto [point, isNew] = known.try_emplace(key, static_cast<uint32_t>(welded.places.size()));
        if (isNew) {
            welded.places.push_back(surface.places[i]);
            welded.normals.push_back(surface.normals[i]);
        }
        newPoints.push_back(point->second);
    }
    for (uint32_t point : surface.triangles) welded.triangles.push_back(newPoints[point]);
    surface = std::move(welded);
}

}  // namespace

Surface Ellipsoid(const Vector3& radius, const Roundness& roundness, bool facesFront) {
    int sides = SidesFor(std::max(radius.x, facesFront ? radius.y : radius.z), roundness);
    Outline outline;
    AddArc(outline, {0, 0}, 1, -pi / 2, pi / 2, RingsFor(sides));
    // Exactly 0, so that Turn makes one point of each pole and not a tiny ring.
    outline.front().radius = outline.back().radius = 0;
    Surface surface = Turn(outline, sides);
    for (size_t i = 0; i < surface.places.size(); i++) {
        Vector3 direction = surface.places[i];
        // A quarter turn about x that takes the poles from y to z. It is no mirroring, so the
        // triangles still face outwards.
        if (facesFront) direction = {direction.x, -direction.z, direction.y};
        surface.places[i] = direction * radius;
        // On a ball of radius 1 place and direction are the same. Dividing by the radii leans the
        // direction towards the short axis, square to the surface.
        surface.normals[i] = glm::normalize(direction / radius);
    }
    return surface;
}

// The outline is one arc on each ball, and Turn makes the cone by joining them. The arcs meet it
// at the same angle, so light runs smoothly across. Where one ball holds the other, the clamp
// keeps asin within its range.
Surface Capsule(const CapsuleSize& size, const Roundness& roundness) {
    int sides = SidesFor(std::max(size.startRadius, size.endRadius) * size.stretchX, roundness);
    int rings = RingsFor(sides);
    // The height, as an angle on both balls, at which the cone touches them.
    float touch = std::asin(std::clamp((size.startRadius - size.endRadius) / size.length, -1.f, 1.f));
    // Rings are shared by the angle that each ball covers. Radii 0.1 and 0.05 at length 0.2 touch
    // at asin(0.25), about 14.5 degrees up, so of 10 rings the start gets 6 and the end 4. Each
    // keeps at least one, as AddArc divides by it.
    int startRings =
        std::clamp(static_cast<int>(std::lround(static_cast<float>(rings) * (touch / pi + 0.5f))), 1, rings - 1);

    Outline outline;
    if (size.openStart) {
        AddArc(outline, {0, 0}, size.startRadius, touch, touch, 1);
    } else {
        AddArc(outline, {0, 0}, size.startRadius, -pi / 2, touch, startRings);
        outline.front().radius = 0;
    }
    if (size.openEnd) {
        AddArc(outline, {0, size.length}, size.endRadius, touch, touch, 1);
    } else {
        AddArc(outline, {0, size.length}, size.endRadius, touch, pi / 2, rings - startRings);
        outline.back().radius = 0;
    }
    return Turn(outline, sides, size.stretchX);
}

namespace {

// Every face of a rounded box is a grid that bends round at its rim until it meets its neighbours half way.
struct GridLine {
    float place;  // on the box between the centres of the corners
    float bend;   // sideways part of the direction
};

std::vector<GridLine> GridLines(float halfLength, int bends, float grid) {
    constexpr float denseGrid = 0.2f;
    // It ends at tan(45 degrees) = 1, where the neighbouring face has the same direction. Two
    // bends give 0.414 and 1.
    const auto bend = [&](int i) { return std::tan(pi / 4 * static_cast<float>(i) / static_cast<float>(bends)); };
    std::vector<GridLine> lines;
    for (int i = bends; i > 0; i--) lines.push_back({-halfLength, -bend(i)});
    const int steps = halfLength > 0 ? std::max(1, static_cast<int>(std::ceil(2 * halfLength / grid))) : 0;
    for (int i = 0; i <= steps; i++) {
        // Half length 0.5 and grid 0.25 make 4 steps; the sine then moves the inner lines from
        // 0.25 out to 0.354. The two ends stay.
        float place = steps ? 2 * static_cast<float>(i) / static_cast<float>(steps) - 1 : 0;
        // Few lines stand closer together near the edges, where most shade lies.
        if (grid > denseGrid) place = std::sin(pi / 2 * place);
        lines.push_back({halfLength * place, 0});
    }
    for (int i = 1; i <= bends; i++) lines.push_back({halfLength, bend(i)});
    return lines;
}

}  // namespace

// Each face is a grid on the inner box, whose points are pushed out by the radius along their own
// directions. The middle stays flat and the rim becomes round. Two bends and the default grid give
// 6 lines each way, 36 points a face.
Surface RoundedBox(const Vector3& size, float cornerRadius, const Roundness& roundness, float grid) {
    // At most half the shortest side, so that `inner` does not fall below 0.
    const float radius = SeenRounding(std::min({cornerRadius, size.x / 2, size.y / 2, size.z / 2}), roundness);
    const Vector3 inner = size / 2.f - Vector3(radius);  // the box between the centres of the corners
    const int bends = radius > 0 ? EdgeSteps(radius, roundness) : 0;

    Surface surface;
    for (int face = 0; face < 6; face++) {
        const int axis = face / 2, across = (axis + 1) % 3, up = (axis + 2) % 3;
        const float side = face % 2 ? 1 : -1;
        const std::vector<GridLine> columns = GridLines(inner[across], bends, grid),
                                    rows = GridLines(inner[up], bends, grid);
        const auto start = static_cast<uint32_t>(surface.places.size());
        for (const GridLine& row : rows) {
            for (const GridLine& column : columns) {
                Vector3 place, normal;
                place[axis] = side * inner[axis];
                place[across] = column.place;
                place[up] = row.place;
                normal[axis] = side;
                normal[across] = column.bend;
                normal[up] = row.bend;
                normal = glm::normalize(normal);
                surface.places.push_back(place + radius * normal + Vector3(0, size.y / 2, 0));
                surface.normals.push_back(normal);
            }
        }
        const auto width = static_cast<uint32_t>(columns.size());
        for (uint32_t y = 1; y < rows.size(); y++) {
            for (uint32_t x = 1; x < width; x++) {
                const uint32_t corner = start + y * width + x;
                surface.triangles.insert(surface.triangles.end(), {corner - width - 1, corner - width, corner,
                                                                   corner - width - 1, corner, corner - 1});
            }
        }
    }
    FaceOutwards(surface);
    // Faces with round edges end on the same places and directions, and share those points from
    // here on. With radius 0 the directions differ, and the edge stays sharp.
    Weld(surface);
    return surface;
}

Surface Cylinder(float bottomRadius, float topRadius, float height, float rounding, const Roundness& roundness) {
    float slope = std::atan2(bottomRadius - topRadius, height);  // how far up the side faces
    float r = SeenRounding(std::min(rounding, height / 2), roundness);
    // Each arc's centre lies r from the level face and r from the slanted side. With upright
    // sides, radius 0.3 and rounding 0.02 both come to 0.28.
    float bottom = bottomRadius - r * (1 + std::sin(slope)) / std::cos(slope);
    float top = topRadius - r * (1 - std::sin(slope)) / std::cos(slope);

    Outline outline;
    AddDisc(outline, bottom, 0, false);
    // The arc begins with this same point. If r is 0, its two points share a place, one facing
    // down and one outwards: a sharp edge.
    outline.pop_back();
    AddArc(outline, {bottom, r}, r, -pi / 2, slope, EdgeSteps(r, roundness));
    AddArc(outline, {top, height - r}, r, slope, pi / 2, EdgeSteps(r, roundness));
    outline.pop_back();
    AddDisc(outline, top, height, true);
    return Turn(outline, SidesFor(std::max(bottomRadius, topRadius), roundness));
}

Surface Cone(float radiusX, float height, float radiusZ, const Roundness& roundness) {
    float r = SeenRounding(0.1f * radiusX, roundness);
    float slope = std::atan2(radiusX, height);
    float bottom = radiusX - r * (1 + std::sin(slope)) / std::cos(slope);
    int sides = SidesFor(std::max(radiusX, radiusZ), roundness);

    Outline outline;
    AddDisc(outline, bottom, 0, false);
    outline.pop_back();
    AddArc(outline, {bottom, r}, r, -pi / 2, slope, EdgeSteps(r, roundness));
    // A ball of radius r touches the side when its centre is r / sin(slope) below the sharp tip.
    // For radius 0.3 and height 0.4, r is 0.03 and the sine 0.6: the centre is at 0.35, and the
    // rounded tip reaches 0.38, not the full height.
    AddArc(outline, {0, height - r / std::sin(slope)}, r, slope, pi / 2, EdgeSteps(r, roundness));
    outline.back().radius = 0;
    return Turn(outline, sides, 1, radiusZ / radiusX);
}

Surface Torus(float ringRadius, float tubeRadius, float degrees, const Roundness& roundness) {
    int sides = SidesFor(ringRadius + tubeRadius, roundness);
    // The tube is thin, and needs fewer of them than the ring.
    int tubeSides = std::max(SidesFor(tubeRadius, {roundness.tolerance}), roundness.sides / 4);
    // The tube is given the tolerance alone, or a fixed number of sides would count for it in
    // full. Of 64 around the ring it takes at least 16.
    bool whole = degrees >= 360;
    int steps = whole ? sides : std::max(4, static_cast<int>(std::ceil(static_cast<float>(sides) * degrees / 360)));

    Surface surface;
    auto addRing = [&](float angle, float shift, float radius) {
        // `shift` moves the ring along the tube, to close an open end.
        Vector3 out(DirectionAt(angle), 0), along(-out.y, out.x, 0);
        for (int i = 0; i < tubeSides; i++) {
            Vector2 around = DirectionAt(2 * pi * static_cast<float>(i) / static_cast<float>(tubeSides));
            Vector3 normal = around.x * out + Vector3(0, 0, around.y);
            surface.places.push_back(out * ringRadius + normal * radius + along * shift);
            // Radius 0 makes the tip that closes an open end. It faces along the tube, away from
            // the arc: backwards at the start, forwards at the end.
            surface.normals.push_back(radius > 0 ? normal : along * std::copysign(1.f, shift));
        }
    };
    float arc = glm::radians(std::min(degrees, 360.f)), from = -pi / 2 - arc / 2;
    if (!whole) addRing(from, -tubeRadius, 0);
    // A whole torus gets its first ring again as its last, so the rings can be joined in order
    // without going back to the start.
    for (int i = 0; i <= steps; i++)
        addRing(from + arc * static_cast<float>(i) / static_cast<float>(steps), 0, tubeRadius);
    if (!whole) addRing(from + arc, tubeRadius, 0);

    auto width = static_cast<uint32_t>(tubeSides);
    for (uint32_t ring = 0; ring + width < surface.places.size(); ring += width) {
        for (uint32_t i = 0; i < width; i++) {
            uint32_t next = (i + 1) % width;
            surface.triangles.insert(surface.triangles.end(), {ring + i, ring + next, ring + width + next, ring + i,
                                                               ring + width + next, ring + width + i});
        }
    }
    FaceOutwards(surface);
    return surface;
}

Surface Lathe(const std::vector<Vector2>& points, const Roundness& roundness) {
    float widest = 0;
    for (const Vector2& point : points) widest = std::max(widest, point.x);
    const int steps = widest > 25 * roundness.tolerance ? 4 : 2;  // between two points of the curve
    Outline outline;
    AddDisc(outline, points.front().x, points.front().y, false);
    for (size_t i = 0; i + 1 < points.size(); i++) {
        // One piece ends where the next begins, so just the first adds its step 0.
        for (int step = i > 0 ? 1 : 0; step <= steps; step++) {
            const CurvePoint at = OnCurve(points, i, static_cast<float>(step) / static_cast<float>(steps), false);
            // The way of the curve, turned a quarter to the right: going straight up, it faces
            // outwards. So the points have to run from bottom to top.
            outline.push_back({std::max(0.f, at.place.x), at.place.y, {at.along.y, -at.along.x}});
        }
    }
    AddDisc(outline, points.back().x, points.back().y, true);
    return Turn(outline, SidesFor(widest, roundness));
}

Surface Faceted(const Surface& smooth) {
    Surface cut;
    for (size_t i = 0; i < smooth.triangles.size(); i += 3) {
        const auto corner = [&](size_t which) { return smooth.places[smooth.triangles[i + which]]; };
        const Vector3 across = glm::cross(corner(1) - corner(0), corner(2) - corner(0));
        // Its length is twice the area of the triangle. Without area there is no direction, and
        // normalizing would divide by 0.
        if (glm::length(across) < 1e-9f) continue;  // no face
        for (size_t which = 0; which < 3; which++) {
            cut.triangles.push_back(static_cast<uint32_t>(cut.places.size()));
            cut.places.push_back(corner(which));
            // This direction is outwards just when the corners already run the right way, as
            // FaceOutwards leaves them.
            cut.normals.push_back(glm::normalize(across));
        }
    }
    return cut;
}

namespace {

constexpr uint32_t sidesOfShore = 540;
using Shore = std::array<Vector2, sidesOfShore>;

// It lies where a line from the middle leaves the last of the discs that stand along a curve.
Shore ShoreOf(const std::vector<Vector2>& curve, float reach) {
    Shore shore;
    for (uint32_t side = 0; side < sidesOfShore; side++) {
        const Vector2 direction = DirectionAt(2 * pi * static_cast<float>(side) / sidesOfShore);
        float farthest = 0;
        for (const Vector2& disc : curve) {
            // Looking along x with reach 1, a disc at (3, 0.6) has along 3 and aside2 0.36, so the
            // line leaves it at 3.8. Discs that the line misses are passed over, and those wholly
            // behind the middle cannot beat the 0 at the start.
            const float along = glm::dot(disc, direction), aside2 = glm::dot(disc, disc) - along * along;
            if (aside2 < reach * reach) farthest = std::max(farthest, along + std::sqrt(reach * reach - aside2));
        }
        shore[side] = farthest * direction;
    }
    return shore;
}

// A ring of points as far out as that part of a shore, which faces out and up.
void AddRing(Surface& surface, const Shore& shore, float part, float height, Vector2 outAndUp) {
    for (uint32_t side = 0; side < sidesOfShore; side++) {
        // The line between both neighbours gives the course of the shore, and a quarter turn of it
        // points outwards. `part` shrinks the places and leaves the directions alone.
        const Vector2 along =
            glm::normalize(shore[(side + 1) % sidesOfShore] - shore[(side + sidesOfShore - 1) % sidesOfShore]);
        const Vector2 place = shore[side] * part;
        surface.places.emplace_back(place.x, height, place.y);
        surface.normals.emplace_back(along.y * outAndUp.x, outAndUp.y, -along.x * outAndUp.x);
    }
}

// Joins each ring to the next one, and the last to a single point in the middle.
void JoinRings(Surface& surface) {
    // Counts on full rings, from the outside in, and one last point. The innermost ring makes a
    // fan around that point.
    const auto middle = static_cast<uint32_t>(surface.places.size()) - 1;
    for (uint32_t ring = 0; ring < middle; ring += sidesOfShore)
        for (uint32_t side = 0; side < sidesOfShore; side++) {
            const uint32_t here = ring + side, next = ring + (side + 1) % sidesOfShore;
            if (ring + sidesOfShore == middle)
                surface.triangles.insert(surface.triangles.end(), {here, next, middle});
            else
                surface.triangles.insert(surface.triangles.end(), {here, next, next + sidesOfShore, here,
                                                                   next + sidesOfShore, here + sidesOfShore});
        }
}

}  // namespace

// Rings go from the foot up the wall, over the edge and in to the middle, because JoinRings joins
// them in the order they were added.
Surface Ground(const GroundSize& size, const std::vector<Vector2>& points, const Roundness& roundness, float grid) {
    constexpr int stepsBetweenPoints = 16;
    std::vector<Vector2> curve;
    for (size_t i = 0; i < points.size(); i++)
        for (int step = 0; step < stepsBetweenPoints; step++)
            curve.push_back(OnCurve(points, i, static_cast<float>(step) / stepsBetweenPoints, true).place);

    Surface surface;
    const float r = SeenRounding(std::min(size.rounding, size.height), roundness);
    AddRing(surface, ShoreOf(curve, size.reach), 1, 0, {1, 0});
    const int bends = 2 * EdgeSteps(r, roundness);
    Shore shore{};
    for (int i = 0; i <= bends; i++) {
        const Vector2 facing = DirectionAt(pi / 2 * static_cast<float>(i) / static_cast<float>(bends));
        // Less reach moves the shore in evenly, where scaling would move far parts more. Reach 2,
        // height 0.5 and rounding 0.3 lead from reach 2 at height 0.2 to reach 1.7 at height 0.5.
        shore = ShoreOf(curve, size.reach - r * (1 - facing.x));
        AddRing(surface, shore, 1, size.height - r * (1 - facing.y), facing);
    }
    float widest = 0;
    for (const Vector2& place : shore) widest = std::max(widest, glm::length(place));
    const int rings = std::max(1, static_cast<int>(std::ceil(widest / grid)));
    // The edge has already left a ring at part 1. Widest 5 and grid 2 give 3 rings, so 2/3 and 1/3
    // follow before the middle.
    for (int ring = rings - 1; ring > 0; ring--)
        AddRing(surface, shore, static_cast<float>(ring) / static_cast<float>(rings), size.height, {0, 1});
    surface.places.emplace_back(0, size.height, 0);
    surface.normals.emplace_back(0, 1, 0);
    JoinRings(surface);
    FaceOutwards(surface);
    return surface;
}

Surface Strip(float width, float height, const std::vector<Vector2>& points) {
    constexpr int stepsBetweenPoints = 10, stepsOfEnd = 6;
    Surface surface;
    const auto addAcross = [&](const CurvePoint& at, float ahead, float half) {
        const Vector2 place = at.place + at.along * ahead, aside = Vector2(-at.along.y, at.along.x) * half;
        for (const Vector2 edge : {place - aside, place + aside}) {
            surface.places.emplace_back(edge.x, height, edge.y);
            surface.normals.emplace_back(0, 1, 0);
        }
    };
    const auto addEnd = [&](const CurvePoint& at, float fromAngle, float toAngle) {
        for (int i = 0; i <= stepsOfEnd; i++) {
            const float part = static_cast<float>(i) / stepsOfEnd;
            // On a quarter circle, x is half the width of the row and y how far ahead it lies.
            // With width 1 the start grows from no width at -0.5 to half 0.5 at 0; the end does
            // the reverse.
            const Vector2 round = DirectionAt(fromAngle + (toAngle - fromAngle) * part) * (width / 2);
            addAcross(at, round.y, std::max(0.f, round.x));
        }
    };
    addEnd(OnCurve(points, 0, 0, false), -pi / 2, 0);
    for (size_t i = 0; i + 1 < points.size(); i++)
        for (int step = 1; step <= stepsBetweenPoints; step++)
            addAcross(OnCurve(points, i, static_cast<float>(step) / stepsBetweenPoints, false), 0, width / 2);
    // Needs at least two points. Its first row repeats the last of the curve, and the triangles
    // between them have no area.
    addEnd(OnCurve(points, points.size() - 2, 1, false), 0, pi / 2);
    for (uint32_t i = 2; i < surface.places.size(); i += 2)
        surface.triangles.insert(surface.triangles.end(), {i - 2, i - 1, i + 1, i - 2, i + 1, i});
    FaceOutwards(surface);
    return surface;
}

}  // namespace engine
