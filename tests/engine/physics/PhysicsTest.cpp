/*
 * Checks casts, layer filters, contact callbacks, overlaps of turned boxes and the way between
 * screen points and rays. The fixture holds a new Engine for each test; its helpers make a scene
 * object with one collider and hand back a reference to it. Casts are asked for directly and see
 * changes at once, while most contacts are reported only when a frame runs.
 */
#include "engine/physics/Physics.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/SphereCollider.h"
#include "engine/staging/ScreenPoints.h"

namespace engine {

class PhysicsTest : public testing::Test {
protected:
    static BoxCollider& Box(const char* name, Vector3 at, Vector3 size, std::string_view layer = "Default") {
        SceneObject& object = SceneObject::Create(name);
        object.SetLocalPosition(at);
        BoxCollider& box = object.Add<BoxCollider>();
        box.SetSize(size);
        box.SetLayer(layer);
        return box;
    }
    static SphereCollider& Ball(const char* name, Vector3 at, float radius) {
        SceneObject& object = SceneObject::Create(name);
        object.SetLocalPosition(at);
        SphereCollider& ball = object.Add<SphereCollider>();
        ball.SetRadius(radius);
        return ball;
    }
    // Joins the names in the order of the hits, each followed by a space, so that one comparison
    // checks both what was hit and in which order.
    static std::string Names(const std::vector<RayHit>& hits) {
        std::string names;
        for (const RayHit& hit : hits) names += hit.collider->Object().name + " ";
        return names;
    }

    Engine engine;
};

TEST_F(PhysicsTest, RaysAndBallsStopWhereTheyTouch) {
    BoxCollider& box = Box("box", {0, 0, 10}, {2, 2, 2});
    // With its middle at height 1 + sqrt(2), the ball is sqrt(2) above the edge at y 1, z 9. Its
    // radius of 2 then reaches the edge from sqrt(4 - 2) = sqrt(2) in front of it, at about 7.59.
    const float corner = 9 - std::sqrt(2.f);  // where a ball of radius 2 meets an edge one unit below its middle
    struct Cast {
        const char* what;
        Vector3 from, towards;
        float radius, expected;  // -1: comes past
    };
    // The box fills -1 to 1 in x and y and 9 to 11 in z. So a ball of radius 2 stops at 9 - 2 = 7
    // and is past the edge above height 3. At the corner it is 1.5 off both ways, which makes 2.12
    // and is more than its radius.
    const Cast casts[] = {
        {"straight", {0, 0, 0}, {0, 0, 1}, 0, 9},
        {"away", {0, 0, 0}, {0, 0, -1}, 0, -1},
        {"just inside the edge", {0.999f, 0, 0}, {0, 0, 1}, 0, 9},
        {"just outside", {1.001f, 0, 0}, {0, 0, 1}, 0, -1},
        {"from within", {0, 0, 10}, {0, 0, 1}, 0, 0},
        {"a ball onto a side", {0, 0.9f, 0}, {0, 0, 1}, 2, 7},
        {"a ball onto an edge", {0, 1 + std::sqrt(2.f), 0}, {0, 0, 1}, 2, corner},
        {"a ball past an edge", {0, 3.01f, 0}, {0, 0, 1}, 2, -1},
        {"a ball past a corner", {2.5f, 2.5f, 0}, {0, 0, 1}, 2, -1},
        {"from far away", {0, 0, -900}, {0, 0, 1}, 0, 909},
    };
    for (const Cast& cast : casts) {
        const std::vector<RayHit> hits = Physics::SphereCastAll(Ray(cast.from, cast.towards), cast.radius);
        // The first hit has to be the nearest. No real distance is negative, so -1 can stand for
        // no hit.
        EXPECT_NEAR(hits.empty() ? -1 : hits[0].distance, cast.expected, 1e-3) << cast.what;
    }

    box.Object().SetLocalRotation(FromEuler({0, 45, 0}));
    // Turned by 45 degrees, the box points an edge at the ray, and its half diagonal of sqrt(2)
    // replaces the half width of 1.
    EXPECT_NEAR(*box.Hit(Ray({0, 0, 0}, {0, 0, 1})), 10 - std::sqrt(2.f), 1e-4) << "it turns with its object";
    box.Object().SetLocalScale({0, 0, 0});
    // At scale 0 the box is a mere point in the middle, and the ray passes 0.1 beside it.
    EXPECT_FALSE(box.Hit(Ray({0.1f, 0, 0}, {0, 0, 1}))) << "and shrinks with it";
}

TEST_F(PhysicsTest, FindsWhatIsOnTheLayersAskedFor) {
    Box("wall", {0, 0, 5}, {4, 4, 1}, "Wall");
    Box("far wall", {0, 0, 15}, {4, 4, 1}, "Wall");
    Box("tree", {0, 0, 10}, {4, 4, 1}, "Tree");
    Box("ghost", {0, 0, 2}, {4, 4, 1}, "Ignore Raycast");
    Ball("ball", {0, 0, 20}, 1);
    const Ray ray({0, 0, 0}, {0, 0, 1});
    // Nearest first, not in order of creation: the fronts are at 4.5, 9.5, 14.5 and 19. The ghost
    // at 1.5 is left out unless its layer is asked for.
    EXPECT_EQ(Names(Physics::RayCastAll(ray)), "wall tree far wall ball ");
    EXPECT_EQ(Names(Physics::RayCastAll(ray, 12)), "wall tree ");
    EXPECT_EQ(Names(Physics::RayCastAll(ray, 1000, {"Wall", "Tree"})), "wall tree far wall ");
    EXPECT_EQ(Physics::RayCast(ray, 1000, "Tree")->collider->Object().name, "tree");
    // The others of a layer include the one that casts leave out by default, so the ghost comes
    // first.
    EXPECT_EQ(Physics::RayCast(ray, 1000, LayerMask("Wall").Others())->collider->Object().name, "ghost");
    EXPECT_THROW(Layer("Wal"), std::out_of_range);

    World::Current().Find("wall")->Destroy();
    World::Current().Find("tree")->SetActive(false);
    // No frame has run since, so both changes have to count at once.
    EXPECT_EQ(Names(Physics::RayCastAll(ray)), "far wall ball ") << "what is gone or off is not hit";
}

TEST_F(PhysicsTest, ContactsBeginAndEndWhateverHappens) {
    SphereCollider& trigger = Ball("trigger", {0, 0, 0}, 1);
    trigger.SetTrigger(true);
    std::string told;
    trigger.onContact.Add([&](Collider& other) { told += "+" + other.Object().name + " "; });
    trigger.onContactEnd.Add([&](Collider& other) { told += "-" + other.Object().name + " "; });
    // Runs one frame and empties the record, so each expectation sees only what was told since the
    // last one.
    const auto toldInFrame = [&] {
        engine.Frame(0.1);
        return std::exchange(told, "");
    };

    SceneObject &moved = Box("moved", {0, 0, 0}, {1, 1, 1}).Object(), &off = Box("off", {0, 0, 0}, {1, 1, 1}).Object(),
                &gone = Box("gone", {1, 0, 0}, {1, 1, 1}).Object();
    // Fills 1 to 2 in x and so meets the ball of radius 1 in a single point, while "gone" reaches
    // in to 0.5.
    Box("beside", {1.5f, 0, 0}, {1, 1, 1});
    EXPECT_EQ(toldInFrame(), "+moved +off +gone ") << "what only touches stays outside";
    EXPECT_EQ(toldInFrame(), "");

    moved.SetLocalPosition({100, 0, 0});
    EXPECT_EQ(toldInFrame(), "-moved ");
    off.SetActive(false);
    // Read without a frame: switching off reports the end itself.
    EXPECT_EQ(std::exchange(told, ""), "-off ") << "at once";
    gone.Destroy();
    EXPECT_EQ(toldInFrame(), "-gone ");

    moved.SetLocalPosition({0, 0, 0});
    off.SetActive(true);
    EXPECT_EQ(toldInFrame(), "+moved +off ");
    trigger.Object().Destroy();
    EXPECT_EQ(toldInFrame(), "-moved -off ") << "also when the one that listens goes";
}

TEST_F(PhysicsTest, TurnedBoxesTouchOnlyWhereTheyOverlap) {
    const Solid upright{.half = {1, 1, 1}};
    Solid turned{.turn = glm::mat3_cast(FromEuler({0, 45, 0})), .half = {1, 1, 1}};
    struct {
        Vector3 at;
        bool overlaps;
    } cases[] = {{{2.4f, 0, 0}, true}, {{2.42f, 0, 0}, false}, {{1.8f, 0, 1.8f}, false}, {{1.6f, 0, 1.6f}, true}};
    for (const auto& [at, overlaps] : cases) {
        turned.center = at;
        EXPECT_EQ(upright.Overlaps(turned), overlaps) << at.x;
        EXPECT_EQ(turned.Overlaps(upright), overlaps) << at.x;
    }
}

TEST_F(PhysicsTest, ScreenPointsLeadToPlacesAndBack) {
    Camera& camera = SceneObject::Create("camera").Add<Camera>();
    camera.Object().SetLocalPosition({3, 10, -5});
    camera.Object().SetLocalRotation(FromEuler({40, 30, 0}));
    const Ray ray = RayThrough(camera, {320, 600});
    const Vector3 seen = PointOnScreen(camera, ray.At(20));
    EXPECT_NEAR(seen.x, 320, 0.1);
    EXPECT_NEAR(seen.y, 600, 0.1);
    const Ray down({0, 4, 0}, {0, -1, 1});
    // From height 4 down to 1 the ray falls by 3 and goes as far in z, whatever the length of its
    // direction. A plane at height 5 lies behind it.
    EXPECT_NEAR(down.At(*down.MeetsPlane({7, 1, 7}, {0, 1, 0})).z, 3, 1e-5);
    EXPECT_FALSE(down.MeetsPlane({0, 5, 0}, {0, 1, 0}));
}

}  // namespace engine
