#pragma once
// One finger touches the screen shortly and stays where it is. Taps on the interface count, too.

#include <optional>

#include "engine/input/gestures/GestureRecognizer.h"

namespace engine {

class TapRecognizer : public GestureRecognizer {
public:
    float maximumMovement = 0.5f;  // in centimetres
    float maximumSeconds = 0.5f;

    void Reset() override { finger.reset(); }

protected:
    void Watch(const Hand& hand) override;
    bool SeesInterface() const override { return true; }

private:
    std::optional<Touch> finger;  // as it came down, while it may become a tap
    double since = 0;
    bool someStayed = false;  // on the screen after the last frame
};

}  // namespace engine
