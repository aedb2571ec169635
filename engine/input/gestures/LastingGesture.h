#pragma once
// A gesture that begins once the fingers moved far enough and goes on until one of them comes or goes.

#include "engine/input/gestures/GestureRecognizer.h"

namespace engine {

class LastingGesture : public GestureRecognizer {
public:
    // The fingers on the screen may begin another gesture from where they are.
    void Reset() override { going = false, sum = told = Vector2(0); }

protected:
    void Watch(const Hand& hand) override;

    // Whether so many fingers can make it.
    virtual bool Takes(size_t fingers) const = 0;
    // How they moved in this frame, and how much of that makes the gesture.
    virtual Vector2 Movement(const Hand& hand) = 0;
    virtual float Minimum(const Hand& hand) const = 0;

    // Begins, or goes on, by this much since the last time.
    void Go(const Vector2& by, const Vector2& at);
    void Complete();

    Vector2 delta{0, 0};

private:
    std::vector<int64_t> fingers;  // that it watches
    Vector2 sum{0, 0}, told{0, 0};
    bool going = false;
};

}  // namespace engine
