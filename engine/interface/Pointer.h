#pragma once
// A finger, or the mouse, as widgets see it.

#include "engine/core/SceneObject.h"

namespace engine {

struct Pointer {
    int64_t finger = 0;
    Vector2 position{0, 0};   // on the screen, in pixels from its lower left corner
    Vector2 start{0, 0};      // where it came down
    Vector2 moved{0, 0};      // since the last frame
    Vector2 wheel{0, 0};      // how far the wheel was turned, to the right and up
    Ref<SceneObject> target;  // the topmost widget where it came down
    Ref<SceneObject> over;    // and where it is now
    bool dragging = false;
};

}  // namespace engine
