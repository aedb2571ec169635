#pragma once
// One finger wipes quickly to the left or to the right. Swipes over the interface count, too.

#include <optional>

#include "engine/input/gestures/GestureRecognizer.h"

namespace engine {

class SwipeRecognizer : public GestureRecognizer {
public:
    float minimumMovement = 1;  // in centimetres
    float maximumSeconds = 0.5f;

    bool ToTheRight() const { return way.x > 0; }

    void Reset() override { start.reset(); }

protected:
    void Watch(const Hand& hand) override;
    bool SeesInterface() const override { return true; }

private:
    std::optional<Touch> start;  // as the finger came down, while it may become a swipe
    double since = 0;
    Vector2 way{0, 0};
};

}  // namespace engine
