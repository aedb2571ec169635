#pragma once
// The introduction's hand, which taps on a part of the interface until it is taken away. A panel that may show one
// keeps one of these:
//
//     hand.TapOn(*mainButton->Object().Get<Box>());
//     ...
//     hand.Remove();
//
// The introduction installs how hands are made. Without it there are none.

#include <functional>

#include "engine/core/PerRun.h"
#include "engine/core/SceneObject.h"

namespace engine {
class Box;
}

namespace game {

class TapHand {
public:
    // In place of the one before. The hand; none without the introduction.
    engine::SceneObject* TapOn(engine::Box& target);
    void Remove();

    struct Maker {
        // Lets a hand tap again and again, after some seconds of real time and with a pause in between.
        std::function<engine::SceneObject*(engine::Box& target, float delay, float pause)> show;
        // Takes it away at once.
        std::function<void(engine::SceneObject& hand)> remove;
    };
    static inline engine::PerRun<Maker> maker;

private:
    engine::Ref<engine::SceneObject> hand;
};

}  // namespace game
