/*
 * Remembers where and when a single finger came down and judges the whole way only once it ends. A
 * second finger spoils the attempt until the next press.
 */
#include "engine/input/gestures/SwipeRecognizer.h"

#include "engine/core/Time.h"

namespace engine {

void SwipeRecognizer::Watch(const Hand& hand) {
    if (hand.fingers.size() != 1) return Reset();
    const Touch& touch = hand.fingers.front();
    if (touch.phase == Touch::Phase::Began) {
        start = touch;
        since = Time::Real();
    }
    if (!start || touch.phase != Touch::Phase::Ended) return;
    way = (touch.position - start->position) / hand.pixelsPerCentimetre;
    // Ends the attempt before listeners hear of it; the way is already taken from it.
    Reset();
    const bool sideways = std::abs(way.x) >= minimumMovement && std::abs(way.x) > std::abs(way.y);
    if (sideways && Time::Real() - since <= maximumSeconds) onRecognized();
}

}  // namespace engine
