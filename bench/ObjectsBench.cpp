// What scene objects cost: adding, removing and updating many of them.

#include "bench/Bench.h"
#include "engine/Engine.h"

using namespace engine;

namespace {

const Vector3 step{0.001f, 0, 0};

struct Mover : Component {
    void OnFrame() override { Object().SetLocalPosition(Object().LocalPosition() + step); }
};

// The least that such a thing can cost: one allocation, one virtual call, one position.
struct BareThing {
    virtual ~BareThing() = default;
    virtual void Move() { position += step; }
    Vector3 position{0, 0, 0};
};
// A second kind, as in any game: with one alone, the compiler needs no virtual call.
struct OtherBareThing : BareThing {
    void Move() override { position -= step; }
};

}  // namespace

MEASURE(Objects) {
    Engine engine;
    Ref<SceneObject> parent;
    auto addParent = [&] { parent = &SceneObject::Create("parent"); };
    auto addChildren = [&] {
        for (int i = 0; i < 5000; ++i) SceneObject::Create("child", parent.Get());
    };
    auto deleteChildren = [&] {
        for (SceneObject* child : parent->Children()) child->Destroy();
        engine.world.RemoveDestroyed();
    };
    auto deleteParent = [&] {
        if (parent) parent->Destroy();
        engine.world.RemoveDestroyed();
    };
    bench::Report("add_5000_children_us", bench::Median(addChildren, [&] { deleteParent(), addParent(); }));
    bench::Report("delete_5000_children_us",
                  bench::Median(deleteChildren, [&] { deleteParent(), addParent(), addChildren(); }));
    deleteParent();

    for (int i = 0; i < 10000; ++i) SceneObject::Create("mover").Add<Mover>();
    engine.Frame(1 / 30.0);
    bench::Report("update_10000_objects_us_per_frame", bench::Median([&] { engine.Frame(1 / 30.0); }));

    std::vector<std::unique_ptr<BareThing>> things;
    for (int i = 0; i < 10000; ++i) {
        if (i % 100)
            things.push_back(std::make_unique<BareThing>());
        else
            things.push_back(std::make_unique<OtherBareThing>());
    }
    bench::Report("bare_loop_10000_objects_us", bench::Median([&] {
                      for (const auto& thing : things) thing->Move();
                  }));
}
