// What running tweens and animators cost in a frame.

#include "bench/Bench.h"
#include "engine/Engine.h"
#include "engine/animation/Animator.h"
#include "engine/animation/ObjectTweens.h"

using namespace engine;

MEASURE(Tweens) {
    Engine engine;
    for (int i = 0; i < 1000; ++i) {
        SceneObject& object = SceneObject::Create("object");
        MoveLocalTo(object, {1, 2, 3}, 1).BackAndForth().Ease(Ease::InOutSine);
    }
    bench::Report("update_1000_tweens_us_per_frame", bench::Median([&] { engine.Frame(1 / 60.0); }));
}

MEASURE(Animators) {
    // As many as there are cats in a full house, with as many joints as they have.
    Json clip{{"loops", true}, {"seconds", 1}};
    for (int joint = 0; joint < 40; ++joint)
        clip["tracks"]["Joint" + std::to_string(joint)]["turn"] = {{0, {0, 0, 0}}, {0.5, {20, 5, 0}}, {1, {0, 0, 0}}};
    Engine engine;
    const ContentFile file{"bench", {{"clips", {{"Walk", clip}}}, {"states", {{"Walking", {{"clip", "Walk"}}}}}}, {}};
    const AnimatorController controller("bench", file);
    for (int cat = 0; cat < 100; ++cat) {
        SceneObject& object = SceneObject::Create("cat");
        for (int joint = 0; joint < 40; ++joint) SceneObject::Create("Joint" + std::to_string(joint), &object);
        object.Add<Animator>().SetController(&controller);
    }
    bench::Report("update_100_animators_of_40_joints_us_per_frame", bench::Median([&] { engine.Frame(1 / 60.0); }));
}
