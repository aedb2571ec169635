#pragma once
// Rounding as the whole game does it: halves go to the even neighbour. Results that no int can hold end at the
// nearest one that it can; "not a number" gives 0.

#include <cmath>
#include <limits>

namespace engine {

// 2.5 gives 2, 3.5 gives 4.
inline float Round(float value) {
    return std::nearbyint(value);
}
inline double Round(double value) {
    return std::nearbyint(value);
}

// The number without its fraction.
constexpr int ToInt(double value) {
    using Limits = std::numeric_limits<int>;
    if (value != value) return 0;
    if (value <= Limits::min()) return Limits::min();
    if (value >= Limits::max()) return Limits::max();
    return static_cast<int>(value);
}

inline int RoundToInt(double value) {
    return ToInt(std::nearbyint(value));
}
inline int FloorToInt(double value) {
    return ToInt(std::floor(value));
}
inline int CeilToInt(double value) {
    return ToInt(std::ceil(value));
}

}  // namespace engine
