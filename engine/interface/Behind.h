#pragma once
// Lets its box lie behind what the box around it shows, and not on top of that: a glow round a button.

#include "engine/interface/Widget.h"

namespace engine {

class Behind : public Widget {
    BOOST_DESCRIBE_CLASS(Behind, (), (), (), ())
};

}  // namespace engine
