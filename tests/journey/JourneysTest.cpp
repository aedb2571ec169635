// Plays every journey of tests/journeys.

#include <gtest/gtest.h>

#include "tests/journey/Traveller.h"

namespace journey {

std::vector<std::filesystem::path> AllJourneys() {
    std::vector<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::directory_iterator("tests/journeys")) files.push_back(entry.path());
    std::sort(files.begin(), files.end());
    return files;
}

class Journeys : public testing::TestWithParam<std::filesystem::path> {};

TEST_P(Journeys, Arrives) {
    // Nobody looks at the pictures here. One journey takes them all the same, so that drawing is watched for faults.
    const bool hasCamera = GetParam().stem() == "House";
    try {
        Traveller(hasCamera).Play(GetParam());
    } catch (const std::exception& error) {
        FAIL() << error.what();
    }
}

INSTANTIATE_TEST_SUITE_P(All, Journeys, testing::ValuesIn(AllJourneys()),
                         [](const auto& journey) { return journey.param.stem().string(); });

}  // namespace journey
