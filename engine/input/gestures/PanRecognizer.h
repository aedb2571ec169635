#pragma once
// Fingers that move over the screen.

#include "engine/input/gestures/LastingGesture.h"

namespace engine {

class PanRecognizer : public LastingGesture {
public:
    float minimumMovement = 0.5f;  // in centimetres
    size_t maximumTouches = 1;

    // How many pixels the fingers moved since the last time; the first time: since they came down.
    Vector2 DeltaTranslation() const { return delta; }

protected:
    bool Takes(size_t fingers) const override { return fingers > 0 && fingers <= maximumTouches; }
    Vector2 Movement(const Hand& hand) override;
    float Minimum(const Hand& hand) const override { return minimumMovement * hand.pixelsPerCentimetre; }
};

}  // namespace engine
