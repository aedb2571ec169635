/*
 * Builds surfaces and compares them with what geometry says of the shapes. The volume, summed over
 * the triangles, shows at once whether a surface is closed, faces outwards and has the right size;
 * the lowest and highest points show where it stands. Ground and strips are open to no such
 * formula here, so their reach and normals are measured instead.
 */
#include "engine/draw/model/Shapes.h"

#include <gtest/gtest.h>

#include <numbers>

namespace engine {

namespace {

constexpr double pi = std::numbers::pi;

// Right only when the surface is closed and all its triangles face outwards.
double Volume(const Surface& surface) {
    double volume = 0;
    for (size_t i = 0; i < surface.triangles.size(); i += 3) {
        auto corner = [&](size_t c) { return glm::dvec3(surface.places[surface.triangles[i + c]]); };
        // Each triangle forms a tetrahedron with the origin, whose signed volume is a sixth of
        // this product. What lies outside the shape is added by some triangles and taken away by
        // others, so the origin may be anywhere.
        volume += glm::dot(corner(0), glm::cross(corner(1), corner(2))) / 6;
    }
    return volume;
}

}  // namespace

TEST(ShapesTest, EnclosesTheVolumeOfItsShape) {
    Roundness fine{.tolerance = 0.0001f};
    struct Case {
        const char* name;
        Surface surface;
        double volume;
        float low, high;  // where it begins and ends upwards
    };
    // The volumes are worked out by hand. The rounded box has an inner cube of 0.3 (0.027), six
    // slabs of 0.05 on it (0.027), twelve quarter cylinders (0.0071) and eight corners that make
    // one ball (0.0005), together 0.0616.
    for (const Case& c : std::vector<Case>{
             {"ellipsoid", Ellipsoid({0.3f, 0.2f, 0.1f}, fine), 4 / 3. * pi * 0.3 * 0.2 * 0.1, -0.2f, 0.2f},
             {"capsule", Capsule({0.1f, 0.1f, 0.5f}, fine), pi * 0.01 * 0.5 + 4 / 3. * pi * 0.001, -0.1f, 0.6f},
             {"wide capsule", Capsule({0.1f, 0.1f, 0.5f, 1.5f}, fine), 1.5 * (pi * 0.01 * 0.5 + 4 / 3. * pi * 0.001),
              -0.1f, 0.6f},
             {"sharp box", RoundedBox({0.4f, 0.3f, 0.2f}, 0, fine, 0.05f), 0.4 * 0.3 * 0.2, 0, 0.3f},
             {"rounded box", RoundedBox({0.4f, 0.4f, 0.4f}, 0.05f), 0.0616, 0, 0.4f},
             {"cylinder", Cylinder(0.5f, 0.5f, 0.2f, 0.001f, fine), pi * 0.25 * 0.2, 0, 0.2f},
             {"pot", Cylinder(0.2f, 0.4f, 0.3f, 0.001f, fine), pi / 3 * 0.3 * (0.04 + 0.08 + 0.16), 0, 0.3f},
             {"cone", Cone(0.2f, 0.6f, 0.1f, fine), pi / 3 * 0.2 * 0.1 * 0.6 * 0.97, 0, 0.56f},
             {"ring", Torus(0.5f, 0.1f, 360, fine), 2 * pi * pi * 0.5 * 0.01, -0.6f, 0.6f},
             {"smile", Torus(0.5f, 0.1f, 180, fine), pi * pi * 0.5 * 0.01 + 2 * pi / 3 * 0.001, -0.6f, 0.1f},
             {"lathe", Lathe({{0.2f, 0}, {0.2f, 0.1f}, {0.2f, 0.3f}}, fine), pi * 0.04 * 0.3, 0, 0.3f}}) {
        // The tolerance is a share of the volume, so that small shapes are judged as strictly as
        // large ones.
        EXPECT_NEAR(Volume(c.surface), c.volume, c.volume * 0.04) << c.name;
        auto [low, high] = std::minmax_element(c.surface.places.begin(), c.surface.places.end(),
                                               [](auto& a, auto& b) { return a.y < b.y; });
        EXPECT_NEAR(low->y, c.low, 0.003) << c.name;
        EXPECT_NEAR(high->y, c.high, 0.02) << c.name;
    }
}

TEST(ShapesTest, GroundReachesAsFarAroundItsCurveAsItIsTold) {
    const std::vector<Vector2> square{{-1, -1}, {1, -1}, {1, 1}, {-1, 1}};
    const Surface ground = Ground({0.2f, 0.02f, 0.5f}, square, {.tolerance = 0.001f});
    float farthest = 0;
    for (const Vector3& place : ground.places) farthest = std::max(farthest, glm::length(Vector2(place.x, place.z)));
    // The corners of the square lie 1.414 from the middle, and the ground goes on for 0.5 beyond
    // them, to about 1.914.
    EXPECT_NEAR(farthest, std::sqrt(2.f) + 0.5f, 0.02f);
    // The flat top must have normals that point up, or its light would be wrong.
    for (size_t i = 0; i < ground.places.size(); i++)
        if (ground.places[i].y > 0.1999f) EXPECT_GT(ground.normals[i].y, 0.99f);

    const Surface path = Strip(0.4f, 0.1f, {{0, 0}, {1, 0}, {2, 0}});
    const auto [low, high] = std::minmax_element(path.places.begin(), path.places.end(),
                                                 [](const Vector3& a, const Vector3& b) { return a.x < b.x; });
    // The strip is 0.4 wide and reaches half of that beyond both ends of its line.
    EXPECT_NEAR(low->x, -0.2f, 0.001f);
    EXPECT_NEAR(high->x, 2.2f, 0.001f);
}

}  // namespace engine
