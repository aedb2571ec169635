// What colliders cost in a house with hundreds of them.

#include "bench/Bench.h"
#include "engine/Engine.h"
#include "engine/core/Random.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Contacts.h"
#include "engine/physics/Physics.h"
#include "engine/physics/SphereCollider.h"

using namespace engine;

// Times contacts and casts among 600 boxes scattered over an area of 60 by 60. Contacts are timed
// before and after ten trigger spheres with listeners are added, so that the two numbers can be
// compared. The casts come last, with the spheres in place.
MEASURE(Physics) {
    Engine engine;
    const auto somewhere = [] { return Vector3(Random::Between(0.f, 60.f), 0, Random::Between(0.f, 60.f)); };
    for (int i = 0; i < 600; ++i) {
        SceneObject& object = SceneObject::Create("furniture");
        object.SetLocalPosition(somewhere());
        object.Add<BoxCollider>();
    }
    // Starts 20 high and sinks by 0.5 for each step of 1 along x and z, so it meets the ground at
    // (40, 0, 40), within the area.
    const Ray ray({0, 20, 0}, {1, -0.5f, 1});
    bench::Report("contacts_600_colliders_us_per_frame", bench::Median([] { Contacts::Advance(); }));
    for (int i = 0; i < 10; ++i) {
        SceneObject& blocker = SceneObject::Create("blocker");
        blocker.SetLocalPosition(somewhere());
        SphereCollider& ball = blocker.Add<SphereCollider>();
        ball.SetRadius(2);
        ball.SetTrigger(true);
        ball.onContact.Add([](Collider&) {});
    }
    bench::Report("contacts_600_colliders_10_watching_us_per_frame", bench::Median([] { Contacts::Advance(); }));
    bench::Report("ray_cast_600_colliders_us", bench::Median([&] { Physics::RayCast(ray); }));
    bench::Report("sphere_cast_600_colliders_us", bench::Median([&] { Physics::SphereCastAll(ray, 3); }));
}
