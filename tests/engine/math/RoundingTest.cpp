/*
 * Checks how numbers become integers, with halves, negative numbers and values that no int can
 * hold.
 */
#include "engine/math/Rounding.h"

#include <gtest/gtest.h>

namespace engine {

TEST(Rounding, SendsHalvesToTheEvenNeighbourAndStaysInRange) {
    for (auto [value, rounded] : {std::pair(0.5, 0), {1.5, 2}, {2.5, 2}, {-0.5, 0}, {-1.5, -2}, {2.4999, 2}, {1.6, 2}})
        EXPECT_EQ(RoundToInt(value), rounded) << value;
    // 2.5 goes to 2, not to 3, so 250 becomes 200.
    EXPECT_EQ(Round(250 / 100.f) * 100, 200);
    EXPECT_EQ(FloorToInt(-0.1), -1);
    EXPECT_EQ(CeilToInt(5.5), 6);
    EXPECT_EQ(ToInt(-1.9), -1);
    // A plain cast of these would be undefined in C++; here they stop at the ends of the range,
    // and NaN gives 0.
    EXPECT_EQ(RoundToInt(1e20), std::numeric_limits<int>::max());
    EXPECT_EQ(RoundToInt(-INFINITY), std::numeric_limits<int>::min());
    EXPECT_EQ(RoundToInt(NAN), 0);
}

}  // namespace engine
