// What running tweens cost in a frame.

#include "bench/Bench.h"
#include "engine/Engine.h"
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
