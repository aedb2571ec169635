#pragma once
// Tells how much of a box the player can see.

#include "engine/interface/Box.h"

namespace game {

class RendererExtensions {
public:
    // How many of its corners lie on the screen.
    static int CountCornersVisibleFrom(const engine::Box& box);
    // One corner at least, and all four.
    static bool IsVisibleFrom(const engine::Box& box) { return CountCornersVisibleFrom(box) > 0; }
    static bool IsFullyVisibleFrom(const engine::Box& box) { return CountCornersVisibleFrom(box) == 4; }
};

}  // namespace game
