#include "engine/input/gestures/PinchRecognizer.h"

#include "engine/core/Time.h"

namespace engine {

void PinchRecognizer::Reset() {
    LastingGesture::Reset();
    wheelUntil = 0;
}

void PinchRecognizer::Watch(const Hand& hand) {
    LastingGesture::Watch(hand);
    if (hand.wheel.y != 0 && hand.fingers.empty()) {
        // Notches that follow each other are one gesture, also for somebody who looks at the picture after each. Who
        // turns back begins another one.
        constexpr double patience = 1.5;
        if (wheelUntil > 0 && hand.wheel.y * delta.x < 0) Complete();
        wheelUntil = Time::Real() + patience;
        byWheel = true;
        Go({hand.wheel.y * notch, 0}, hand.pointer);
    } else if (wheelUntil > 0 && Time::Real() >= wheelUntil) {
        wheelUntil = 0;
        Complete();
    }
}

Vector2 PinchRecognizer::Movement(const Hand& hand) {
    byWheel = false;
    const Touch &one = hand.fingers[0], &other = hand.fingers[1];
    const float before = glm::distance(one.position - one.moved, other.position - other.moved);
    return {(glm::distance(one.position, other.position) - before) / hand.pixelsPerCentimetre, 0};
}

}  // namespace engine
