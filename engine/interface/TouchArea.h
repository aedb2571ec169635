#pragma once
// Shows nothing, and takes every touch on its box.

#include "engine/interface/Widget.h"

namespace engine {

class TouchArea : public Widget {
public:
    bool IsHit(Vector2 point) override { return IsInBox(point); }

    BOOST_DESCRIBE_CLASS(TouchArea, (), (), (), ())
};

}  // namespace engine
