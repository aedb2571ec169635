/*
 * Reads a curve from JSON, samples it before, between and after its keys, writes and reads it
 * back, and expects keys in falling order and an empty list to be refused.
 */
#include "engine/animation/AnimationCurve.h"

#include <gtest/gtest.h>

namespace engine {

TEST(AnimationCurveTest, IsReadFromContentAndPassesThroughItsKeyframes) {
    AnimationCurve<float> curve;
    ReadValue(Json::parse(R"([[1, 2], [2, 6], [4, 0, "OutQuad"]])"), curve, Place("curve"));
    // The ease given with a key shapes the way to that key: at 3, OutQuad has done 0.75 of the way
    // from 6 to 0, which leaves 1.5. Outside the keys the nearest one holds.
    const std::pair<double, float> values[] = {{0, 2}, {1, 2}, {1.5, 4}, {2, 6}, {3, 1.5f}, {4, 0}, {99, 0}};
    for (const auto& [time, value] : values) EXPECT_FLOAT_EQ(curve.At(time), value) << time;

    AnimationCurve<float> again;
    ReadValue(WriteValue(curve, JsonForm::Content), again, Place("again"));
    EXPECT_FLOAT_EQ(again.At(3), 1.5f);
    EXPECT_THROW(ReadValue(Json::parse("[[2, 0], [1, 0]]"), curve, Place("curve")), ContentError);
    EXPECT_THROW(ReadValue(Json::array(), curve, Place("curve")), ContentError);
}

}  // namespace engine
