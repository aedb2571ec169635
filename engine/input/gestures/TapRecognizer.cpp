/*
 * Follows a single finger from its press and gives up as soon as it strays, stays too long or gets
 * company. After that, the rest of the press is ignored, since only a new Began sets the finger
 * again.
 */
#include "engine/input/gestures/TapRecognizer.h"

#include "engine/core/Contains.h"
#include "engine/core/Time.h"
#include "engine/interface/LastTap.h"

namespace engine {

void TapRecognizer::Watch(const Hand& hand) {
    if (hand.fingers.size() != 1) return Reset();
    const Touch& touch = hand.fingers.front();
    if (touch.phase == Touch::Phase::Began) {
        finger = touch;
        since = Time::Real();
        frames = 0;
    }
    if (!finger || finger->finger != touch.finger) return Reset();
    const float moved = glm::distance(touch.position, finger->position) / hand.pixelsPerCentimetre;
    // Where frames take long, the shortest tap begins in one and ends in the next.
    const bool isLong = frames++ > 1 && Time::Real() - since > maximumSeconds;
    // The time counts only from the third frame on, as the counter is then 2.
    if (moved >= maximumMovement || isLong) return Reset();
    if (touch.phase != Touch::Phase::Ended) return;
    Reset();
    // A quick second tap at the same place passes only if the first one hit no widget.
    if (hand.lastTap->IsRepeatedAt(touch.position) && !hand.lastTap->WasOn(nullptr)) return;
    focus = touch.position;
    wasOnInterface = Contains(hand.claimed, touch.finger);
    onRecognized();
}

}  // namespace engine
