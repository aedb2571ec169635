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

static void Arrive(const std::filesystem::path& file, Thumb thumb) {
    // Nobody looks at the pictures here. One journey takes them all the same, so that drawing is watched for faults.
    const bool hasCamera = file.stem() == "House";
    Traveller player(hasCamera);
    player.thumbRests = thumb;
    try {
        player.Play(file);
    } catch (const std::exception& error) {
        FAIL() << error.what();
    }
}

class Journeys : public testing::TestWithParam<std::filesystem::path> {};

TEST_P(Journeys, Arrives) {
    Arrive(GetParam(), Thumb::None);
}

INSTANTIATE_TEST_SUITE_P(All, Journeys, testing::ValuesIn(AllJourneys()),
                         [](const auto& journey) { return journey.param.stem().string(); });

// Some of them in a hand that holds the phone by its edge. `./test --journey left tests/journeys/*` plays all so.
class HeldJourneys : public testing::TestWithParam<std::pair<const char*, Thumb>> {};

TEST_P(HeldJourneys, Arrives) {
    const auto& [name, thumb] = GetParam();
    Arrive(std::string("tests/journeys/") + name + ".journey", thumb);
}

INSTANTIATE_TEST_SUITE_P(Some, HeldJourneys,
                         testing::Values(std::pair("Cats", Thumb::Left), std::pair("Furnishing", Thumb::Right)),
                         [](const auto& journey) { return std::string(journey.param.first); });

}  // namespace journey
