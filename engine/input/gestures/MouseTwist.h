#pragma once
// Lets a mouse turn things: dragged to the side with its right button, or with a modifier key held, it stands for two
// fingers that turn around the point where it was pressed.

#include <vector>

#include "engine/input/Touch.h"

namespace engine {

class MouseTwist {
public:
    // Puts the two fingers in place of the mouse, if it twists.
    void Replace(std::vector<Touch>& touches);
    bool Twisting() const { return twisting; }

    // The mouse for one of the two fingers; any other finger for itself.
    int64_t FingerBehind(int64_t finger) const;

private:
    int64_t mouse = 0;  // with its left or its right button
    bool twisting = false;
    Vector2 start{0, 0};
    float moved = 0;  // to the side, in pixels
};

}  // namespace engine
