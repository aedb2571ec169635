/*
 * Reads values off smooth curves, and works out how long a note is heard.
 */
#include "engine/sound/Instrument.h"

#include <algorithm>
#include <cmath>

namespace engine {

float ValueAt(const Curve& curve, float place) {
    if (curve.empty()) return 0;
    // The first point strictly beyond the place: the one before it lies at or below the place, so
    // the division further down is never by zero.
    auto next = std::find_if(curve.begin(), curve.end(), [&](Vector2 point) { return point.x > place; });
    if (next == curve.begin()) return next->y;
    Vector2 before = *(next - 1);
    if (next == curve.end()) return before.y;
    float part = (place - before.x) / (next->x - before.x);
    return before.y + (next->y - before.y) * part * part * (3 - 2 * part);
}

float Instrument::Ringing(float length) const {
    float held = length + release;
    return fade > 0 ? std::min(fade, held) : held;
}

}  // namespace engine
