/*
 * Adds up what the fingers do, frame by frame, until it reaches the minimum, then reports each
 * further change and finally the end. Subclasses decide how many fingers count and what their
 * movement is.
 */
#include "engine/input/gestures/LastingGesture.h"

#include <algorithm>

namespace engine {

void LastingGesture::Watch(const Hand& hand) {
    const auto isSame = [](int64_t finger, const Touch& touch) {
        return finger == touch.finger && touch.phase != Touch::Phase::Began;
    };
    if (!std::ranges::equal(fingers, hand.fingers, isSame)) {
        // Others than before: what they do is a new gesture.
        Complete();
        Reset();
        fingers.clear();
        for (const Touch& touch : hand.fingers) fingers.push_back(touch.finger);
    }
    if (!Takes(fingers.size())) return;
    sum += Movement(hand);
    // With a minimum of 30, sums of 20, 35 and 40 report nothing, then 35, then 5. Fingers at rest
    // report nothing.
    if (sum != told && (going || glm::length(sum) >= Minimum(hand))) {
        Vector2 middle(0);
        for (const Touch& touch : hand.fingers) middle += touch.position;
        Go(sum - std::exchange(told, sum), middle / static_cast<float>(fingers.size()));
    }
    if (std::ranges::any_of(hand.fingers, [](const Touch& touch) { return touch.phase == Touch::Phase::Ended; }))
        Complete();
}

void LastingGesture::Go(const Vector2& by, const Vector2& at) {
    delta = by;
    focus = at;
    going = true;
    onRecognized();
}

void LastingGesture::Complete() {
    // The flag falls before the event, so a listener that gets here again causes no second one.
    if (std::exchange(going, false)) onCompleted();
}

}  // namespace engine
