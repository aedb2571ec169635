#pragma once
// Lets a mouse turn things: dragged to the side with a modifier key held, it stands for two fingers that turn around
// the point where it was pressed.

#include <vector>

#include "engine/input/Touch.h"

namespace engine {

class MouseTwist {
public:
    // Puts the two fingers in place of the mouse, if it twists.
    void Replace(std::vector<Touch>& touches);
    bool Twisting() const { return twisting; }

    // The mouse for one of the two fingers; any other finger for itself.
    static int64_t FingerBehind(int64_t finger);

private:
    bool twisting = false;
    Vector2 start{0, 0};
    float moved = 0;  // to the side, in pixels
};

}  // namespace engine
