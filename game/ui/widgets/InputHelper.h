#pragma once
// Tells the house whether a touch is meant for the interface above it.

#include <vector>

#include "engine/input/Touch.h"

namespace game {

class InputHelper {
public:
    static const std::vector<engine::Touch>& touches();

    // Whether the first finger, or the mouse, is over any part of the interface...
    static bool IsPointerOverEventObject();
    static bool IsPointerOverUIObject();
    // ...or over the drawer at the side of the screen.
    static bool IsPointerOverSlidingDrawer();
};

}  // namespace game
