#pragma once
// Puts the boxes within its own into an order: a row, a column, a grid. While it is disabled they stay where it put
// them.

#include "engine/interface/Widget.h"

namespace engine {

class Arrangement : public Widget {
public:
    // The size that all of them need together.
    virtual Vector2 WantedSize(const std::vector<Box*>& boxes, float room) const = 0;
    // Gives each of them its place in a box of that size.
    virtual void Place(const std::vector<Box*>& boxes, Vector2 size) const = 0;
};

}  // namespace engine
