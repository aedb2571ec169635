#pragma once
// Puts the boxes in its own one below the other.

#include "engine/interface/Line.h"

namespace engine {

class Column : public Line {
public:
    Column() : Line(1) {}

    BOOST_DESCRIBE_CLASS(Column, (Line), (), (), ())
};

}  // namespace engine
