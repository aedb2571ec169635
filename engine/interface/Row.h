#pragma once
// Puts the boxes in its own side by side, from left to right.

#include "engine/interface/Line.h"

namespace engine {

class Row : public Line {
public:
    Row() : Line(0) {}

    BOOST_DESCRIBE_CLASS(Row, (Line), (), (), ())
};

}  // namespace engine
