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
    // In place of the one before. The hand; none without the introduction. All else grows dark, unless the player may
    // do other things as well.
    engine::SceneObject* TapOn(engine::Box& target, bool darkens = true);
    void Remove();

    struct Maker {
        // Lets a hand tap again and again.
        std::function<engine::SceneObject*(engine::Box& target, bool darkens)> show;
        // Takes it away at once.
        std::function<void(engine::SceneObject& hand)> remove;
    };
    static inline engine::PerRun<Maker> maker;

private:
    engine::Ref<engine::SceneObject> hand;
};

}  // namespace game
