/*
 * Measures the signed angle between the fingers' connecting line before and after this frame: from
 * pointing up to pointing right is 90, clockwise.
 */
#include "engine/input/gestures/RotationRecognizer.h"

namespace engine {

Vector2 RotationRecognizer::Movement(const Hand& hand) {
    const Touch &one = hand.fingers[0], &other = hand.fingers[1];
    const Vector2 now = other.position - one.position, before = now - other.moved + one.moved;
    const float across = now.x * before.y - now.y * before.x;
    return {glm::degrees(std::atan2(across, glm::dot(now, before))), 0};
}

}  // namespace engine
