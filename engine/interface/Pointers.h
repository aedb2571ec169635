#pragma once
// Follows every finger over the interface and tells the widgets below it.

#include <functional>

#include "engine/input/Input.h"
#include "engine/interface/Pointer.h"

namespace engine {

class Pointers {
public:
    // Finds the topmost object at a point of the screen; none where there is none.
    using Finder = std::function<SceneObject*(Vector2)>;
    explicit Pointers(Finder find) : find(std::move(find)) {}

    // How many pixels a finger moves before it drags. 0: more on finer screens, 12 of them at 420 dots per inch.
    int dragThreshold = 0;

    // Sends the events of this frame.
    void Run(const Input& input, const Screen& screen);

private:
    struct Finger {
        Pointer pointer;
        std::vector<Ref<SceneObject>> entered;  // what it is on, the topmost first
        Ref<SceneObject> presser, dragger;      // who took its press and its drag
    };

    void Begin(Finger& finger);
    void Move(Finger& finger, float threshold);
    void End(Finger& finger);
    // Tells those that the finger came to or left.
    void MoveOver(SceneObject* over, Finger& finger);

    Finder find;
    std::vector<Finger> fingers;
};

}  // namespace engine
