#pragma once
// What the player does in this frame: fingers, the wheel, the back key, typing. It comes from the system, or a test
// puts it in through the same calls.

#include <utility>
#include <vector>

#include "engine/Screen.h"
#include "engine/input/Keystroke.h"
#include "engine/input/Touch.h"

union SDL_Event;

namespace engine {

class Input {
public:
    // The mouse has these numbers as a finger, while its left or its right button is held.
    static constexpr int64_t mouse = -1, rightMouse = -2;

    // --- This frame

    // All fingers on the screen, and those that left it in this frame; the first to come is the first. One that only
    // holds the device, as a thumb does on its edge, is missing from the moment in which another one comes.
    const std::vector<Touch>& Touches() const { return touches; }
    // Whether any of them does more than to hold the device.
    bool Touched() const { return touched; }
    // The mouse with its right button held, which turns things and touches none.
    const std::vector<Touch>& RightMouse() const { return turning; }
    // Where the mouse is, or where the first finger is or was last.
    Vector2 PointerPosition() const { return pointer; }
    // How far the wheel was turned, to the right and up.
    Vector2 Wheel() const { return wheel; }
    // Whether the back key went down.
    bool BackPressed() const { return backPressed; }
    const std::vector<Keystroke>& Typed() const { return typed; }
    // The same, for whoever answers them: nobody else gets them in this frame.
    std::vector<Keystroke> TakeTyped() { return std::exchange(typed, {}); }

    // --- What happens, in the order in which it happens

    void Press(int64_t finger, Vector2 position) { Add({What::Press, finger, position}); }
    void Move(int64_t finger, Vector2 position) { Add({What::Move, finger, position}); }
    void Lift(int64_t finger, Vector2 position) { Add({What::Lift, finger, position}); }
    void TurnWheel(Vector2 by) { comingWheel += by; }
    void PressBack() { backComing = true; }
    void Type(Keystroke keystroke) { comingTyped.push_back(std::move(keystroke)); }
    // Takes over what the system reports.
    void Take(const SDL_Event& event, const Screen& screen);

    // Nobody touches the screen any more. No finger is lifted: nothing is tapped. What the system still says of them
    // means nothing until they come down again.
    void Forget();
    // The same for one finger that has left unseen, unless it is about to be lifted.
    void Lose(int64_t finger);

    // Makes what happened since the last frame this frame's. A finger begins or ends once in a frame at most, so
    // nobody misses a quick tap: its end comes with the next frame.
    void NextFrame(const Screen& screen = {});

    // --- Typing

    // Asks the system for typed text, on phones with a keyboard on the screen.
    static void StartTyping();
    static void StopTyping();

private:
    enum class What { Press, Move, Lift };
    struct Happening {
        What what;
        int64_t finger;
        Vector2 position;
    };

    void Add(Happening happening) { coming.push_back(happening); }
    // Whether this frame can still take it.
    bool Apply(const Happening& happening, const Screen& screen);
    std::vector<Touch>& HandOf(int64_t finger) { return finger == rightMouse ? turning : touches; }

    std::vector<Touch> touches, turning;
    Vector2 pointer{0, 0}, wheel{0, 0}, comingWheel{0, 0};
    bool touched = false, backPressed = false, backComing = false;
    std::vector<Keystroke> typed, comingTyped;
    std::vector<Happening> coming;
};

}  // namespace engine
