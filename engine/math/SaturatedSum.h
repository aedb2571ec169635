#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

namespace engine {

// The sum, or the largest or smallest number there is: a balance must not turn over.
inline int32_t SaturatedSum(int32_t a, int32_t b) {
    using Limits = std::numeric_limits<int32_t>;
    return static_cast<int32_t>(std::clamp<int64_t>(int64_t{a} + b, Limits::min(), Limits::max()));
}

}  // namespace engine
