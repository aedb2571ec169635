#pragma once
// An upright rectangle on the screen or in a picture; y grows downwards.

#include <algorithm>

#include "engine/math/Vector.h"

namespace engine {

struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    float Right() const { return x + width; }
    float Bottom() const { return y + height; }
    Vector2 Center() const { return {x + width / 2, y + height / 2}; }
    bool Empty() const { return width <= 0 || height <= 0; }
    bool Contains(Vector2 point) const {
        return point.x >= x && point.x < Right() && point.y >= y && point.y < Bottom();
    }

    bool operator==(const Rect&) const = default;
};

// What lies in both; empty when they do not meet.
inline Rect Overlap(const Rect& a, const Rect& b) {
    float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    return {x, y, std::max(0.f, std::min(a.Right(), b.Right()) - x),
            std::max(0.f, std::min(a.Bottom(), b.Bottom()) - y)};
}

}  // namespace engine
