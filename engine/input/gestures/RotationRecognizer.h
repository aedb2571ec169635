#pragma once
// Two fingers that turn around each other, or a drag of the mouse with a modifier key held.

#include "engine/input/gestures/LastingGesture.h"

namespace engine {

class RotationRecognizer : public LastingGesture {
public:
    float minimumAngle = 6;  // in degrees

    // By how many degrees the fingers turned since the last time, clockwise.
    float DeltaRotation() const { return delta.x; }

protected:
    bool Takes(size_t fingers) const override { return fingers == 2; }
    Vector2 Movement(const Hand& hand) override;
    float Minimum(const Hand&) const override { return minimumAngle; }
};

}  // namespace engine
