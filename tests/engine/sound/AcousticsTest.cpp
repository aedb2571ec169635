/*
 * Moves the same tone through a longer silence and expects loudness and peak to stay those of the
 * tone alone.
 */
#include "engine/sound/Acoustics.h"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/sound/SoundRecipe.h"

namespace engine {
namespace {

// Silence in which a tone sounds for half a second.
std::vector<float> ToneWithin(size_t length, size_t begin) {
    // Starts as zeros. Nothing checks the range, so begin plus half a second must fit into the
    // length.
    std::vector<float> samples(length);
    for (size_t i = 0; i < samplesPerSecond / 2; ++i) samples[begin + i] = std::sin(static_cast<float>(i) * 0.1f) / 2;
    return samples;
}

TEST(Acoustics, AToneIsAsLoudWhereverItIsInASound) {
    constexpr size_t twentieth = samplesPerSecond / 20, longest = 4 * samplesPerSecond;
    const std::vector<float> alone = ToneWithin(samplesPerSecond / 2, 0);
    EXPECT_GT(Loudness(alone), 0.2f);
    EXPECT_NEAR(Peak(alone), 0.5f, 0.001f);
    // Begins from 0 up to 3.5 seconds, so that the tone also comes at the very start and end.
    for (size_t begin = 0; begin + alone.size() <= longest; begin += twentieth) {
        const std::vector<float> samples = ToneWithin(longest, begin);
        EXPECT_NEAR(Loudness(samples), Loudness(alone), 0.0001f) << begin;
        EXPECT_EQ(Peak(samples), Peak(alone)) << begin;
    }
}

}  // namespace
}  // namespace engine
