#pragma once
// One finger touches the screen shortly and stays where it is. Taps on the interface count, too, but not the second of
// two quick ones, when the first has hit a widget.

#include <optional>

#include "engine/input/gestures/GestureRecognizer.h"

namespace engine {

class TapRecognizer : public GestureRecognizer {
public:
    float maximumMovement = 0.5f;  // in centimetres
    float maximumSeconds = 0.5f;

    // Whether the last tap was on the interface, also on a button that has gone since, because it was pressed.
    bool WasOnInterface() const { return wasOnInterface; }

    void Reset() override { finger.reset(); }

protected:
    void Watch(const Hand& hand) override;
    bool SeesInterface() const override { return true; }

private:
    std::optional<Touch> finger;  // as it came down, while it may become a tap
    double since = 0;
    int frames = 0;  // in which it was seen since then
    bool wasOnInterface = false;
};

}  // namespace engine
