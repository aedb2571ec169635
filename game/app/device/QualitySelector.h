#pragma once
// What the game asks of the device. Pictures are painted for the pixels that they fill, so there is nothing to choose
// about them.

namespace game {

struct QualitySelector {
    static constexpr int targetFrameRate = 30;  // frames a second

    // Once a run, before the first scene: what players get keeps its log to itself.
    static void Apply();
};

}  // namespace game
