// Starts the tests, or plays the journeys that are named after --journey.

#include <gtest/gtest.h>

#include <iostream>

#include "tests/journey/Traveller.h"

// The leak check can only name memory of libraries that are still loaded at the end, and the graphics driver
// unloads itself before that. Kept loaded, it counts as what it is: memory the driver still reaches.
extern "C" int dlclose(void*) {
    return 0;
}

// How many failed.
static int PlayJourneys(const std::vector<std::string>& files) {
    int failed = 0;
    for (const std::string& file : files) {
        try {
            journey::Traveller().Play(file);
            std::cout << file << ": arrived\n";
        } catch (const std::exception& error) {
            std::cout << error.what() << '\n';
            ++failed;
        }
    }
    return failed;
}

int main(int count, char** words) {
    if (count > 2 && words[1] == std::string_view("--journey")) return PlayJourneys({words + 2, words + count});
    testing::InitGoogleTest(&count, words);
    return RUN_ALL_TESTS();
}
