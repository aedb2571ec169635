#pragma once
// What a box shows, or does to all that stands in it: a text, a picture, a background, a fade. Several can share
// one object; the first lies lowest.

#include "engine/interface/Box.h"
#include "engine/interface/Surroundings.h"

namespace engine {

class Brush;

class Widget : public Component {
public:
    // The box that it fills.
    Box& OwnBox() const;

    // The size that its content asks for, with at most that much room from side to side.
    virtual Vector2 WantedSize(float) { return {0, 0}; }

    // What it changes for itself and all below it.
    virtual void Surround(Surroundings&) {}

    virtual void Draw(Brush&) {}

    // Whether nothing behind its box shows through.
    virtual bool IsOpaque() const { return false; }

    // Whether a finger touches it at this point, seen from the upper left corner of its box with y downwards.
    virtual bool IsHit(Vector2) { return false; }

    void OnEnabled() override { OwnBox().WidgetsChanged(); }
    void OnDisabled() override { OwnBox().WidgetsChanged(); }
    void OnAnimated() override {
        ContentChanged();
        SurroundingsChanged();
    }

protected:
    // Whether the point of IsHit lies on its box.
    bool IsInBox(Vector2 point) const;
    // Says that WantedSize may answer otherwise now.
    void ContentChanged();
    // Says that Surround does something else now.
    void SurroundingsChanged() { Box::CountTreeChange(); }
};

}  // namespace engine
