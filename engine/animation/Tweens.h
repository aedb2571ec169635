#pragma once
// All tweens that are running, and what can be asked of those of one target: an object, or a component of it.

#include <memory>

#include "engine/animation/RunningTween.h"

namespace engine {

class Tweens {
public:
    // Whether any tween changes it, or waits to.
    static bool Running(const Referable& target);
    // Brings all its tweens to their ends at once. What follows them is called.
    static void Finish(const Referable& target);
    // Ends all its tweens and leaves it as it is.
    static void Stop(const Referable& target);

    // Moves everything on to this frame's time, in the order of their start. The engine calls it.
    static void Advance();

    static void Add(std::unique_ptr<detail::RunningTween> tween);
};

}  // namespace engine
