#pragma once
// Fades a box and all in it, or lets no finger touch them.

#include "engine/interface/Widget.h"

namespace engine {

class Group : public Widget {
public:
    float Opacity() const { return opacity; }
    void SetOpacity(float to) {
        opacity = to;
        SurroundingsChanged();
    }
    // Fingers go through what can't be touched, to whatever lies behind.
    bool Touchable() const { return touchable; }
    void SetTouchable(bool to) {
        touchable = to;
        SurroundingsChanged();
    }

    void Surround(Surroundings& surroundings) override {
        surroundings.opacity *= opacity;
        surroundings.touchable &= touchable;
    }

protected:
    float opacity = 1;
    bool touchable = true;

    BOOST_DESCRIBE_CLASS(Group, (), (), (opacity, touchable), ())
};

}  // namespace engine
