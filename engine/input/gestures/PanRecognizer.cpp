/*
 * Averages the fingers' movements; Takes keeps an empty hand from reaching the division.
 */
#include "engine/input/gestures/PanRecognizer.h"

namespace engine {

Vector2 PanRecognizer::Movement(const Hand& hand) {
    Vector2 sum(0);
    for (const Touch& touch : hand.fingers) sum += touch.moved;
    return sum / static_cast<float>(hand.fingers.size());
}

}  // namespace engine
