#pragma once
// Tells once when a box has become wider or narrower, as the player resizes the window. What a screen has arranged by
// hand is then arranged anew:
//
//     if (knownWidth.HasChanged(*Object().Get<Box>())) PlaceCells();

#include <utility>

#include "engine/interface/Box.h"

namespace game {

class KnownWidth {
public:
    // Not at the first look.
    bool HasChanged(engine::Box& box) {
        const float now = box.Size().x, before = std::exchange(width, now);
        return before != 0 && before != now;
    }

private:
    float width = 0;
};

}  // namespace game
