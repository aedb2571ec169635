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
        // Notches that follow each other closely are one gesture.
        wheelUntil = Time::Real() + 0.25;
        Go({hand.wheel.y / 2, 0}, hand.pointer);
    } else if (wheelUntil > 0 && Time::Real() >= wheelUntil) {
        wheelUntil = 0;
        Complete();
    }
}

Vector2 PinchRecognizer::Movement(const Hand& hand) {
    const Touch &one = hand.fingers[0], &other = hand.fingers[1];
    const float before = glm::distance(one.position - one.moved, other.position - other.moved);
    return {(glm::distance(one.position, other.position) - before) / hand.pixelsPerCentimetre, 0};
}

}  // namespace engine
