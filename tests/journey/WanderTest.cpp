// Nobody is shut in, whatever he presses. `./test --wander 1 1000` plays many more of these games.

#include <gtest/gtest.h>

#include "tests/journey/Wanders.h"

namespace journey {

class Wander : public testing::TestWithParam<unsigned> {};

TEST_P(Wander, Arrives) {
    const std::string problem = PlayWander(GetParam());
    EXPECT_EQ(problem, "");
}

INSTANTIATE_TEST_SUITE_P(All, Wander, testing::Range(1u, 25u));

TEST(HeldWander, Arrives) {
    EXPECT_EQ(PlayWander(1, Thumb::Left), "");
}

}  // namespace journey
