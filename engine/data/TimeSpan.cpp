/*
 * Spans that leave the range of 64 bits stop at its nearer end instead of wrapping round.
 */
#include "engine/data/TimeSpan.h"

#include <cmath>
#include <limits>

namespace engine {

namespace {
constexpr TimeSpan longest(std::numeric_limits<int64_t>::max());
constexpr TimeSpan shortest(std::numeric_limits<int64_t>::min());
}  // namespace

TimeSpan TimeSpan::operator+(TimeSpan other) const {
    int64_t sum = 0;
    if (__builtin_add_overflow(ticks, other.ticks, &sum)) return ticks < 0 ? shortest : longest;
    return TimeSpan(sum);
}

TimeSpan TimeSpan::operator-(TimeSpan other) const {
    int64_t difference = 0;
    // Only operands of opposite sign can overflow here, so the left one tells the end. Negating
    // the shortest span is 0 minus it and gives the longest.
    if (__builtin_sub_overflow(ticks, other.ticks, &difference)) return ticks < 0 ? shortest : longest;
    return TimeSpan(difference);
}

TimeSpan TimeSpan::Of(double count, int64_t ticksEach) {
    double ticks = std::round(count * static_cast<double>(ticksEach));
    if (std::isnan(ticks)) return {};
    // 2^63 itself no longer fits, but -2^63 does, hence >= here and < below.
    if (ticks >= 0x1p63) return longest;
    if (ticks < -0x1p63) return shortest;
    return TimeSpan(static_cast<int64_t>(ticks));
}

}  // namespace engine
