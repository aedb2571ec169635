#pragma once
// Two fingers that move apart or towards each other, or the wheel of the mouse.

#include "engine/input/gestures/LastingGesture.h"

namespace engine {

class PinchRecognizer : public LastingGesture {
public:
    float minimumScaleDistance = 0.5f;  // in centimetres

    // By how many centimetres the fingers moved apart since the last time; a notch of the wheel counts as some of them.
    float DeltaScale() const { return delta.x; }
    // Whether the wheel makes it, or made the last one. No finger leaves the screen at its end.
    bool ByWheel() const { return byWheel; }

    static constexpr float notch = 1.6f;  // in centimetres

    void Reset() override;

protected:
    void Watch(const Hand& hand) override;
    bool Takes(size_t fingers) const override { return fingers == 2; }
    Vector2 Movement(const Hand& hand) override;
    float Minimum(const Hand&) const override { return minimumScaleDistance; }

private:
    double wheelUntil = 0;  // when the turning of the wheel counts as over; 0 when it is
    bool byWheel = false;
};

}  // namespace engine
