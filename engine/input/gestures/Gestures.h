#pragma once
// Shows all gesture recognizers what the fingers do. Those that came down on the interface belong to it: only taps,
// swipes and who asks for them see them as well.

#include "engine/input/gestures/GestureRecognizer.h"

namespace engine {

class Input;
class Interface;

class Gestures {
public:
    static void Add(GestureRecognizer& recognizer);
    static void Remove(GestureRecognizer& recognizer);

    // Whether the player touched the screen last with a mouse, and not with a finger.
    static bool ByMouse();
    // Whether the mouse stands for two fingers that turn, and so drags nothing.
    static bool MouseTwists();

    // Goes on with this frame's touches. The engine calls it after the interface had them.
    static void Advance(const Input& input, Interface& interface, const Screen& screen);
};

}  // namespace engine
