// Starts the tests.

#include <gtest/gtest.h>

// The leak check can only name memory of libraries that are still loaded at the end, and the graphics driver
// unloads itself before that. Kept loaded, it counts as what it is: memory the driver still reaches.
extern "C" int dlclose(void*) {
    return 0;
}

int main(int count, char** words) {
    testing::InitGoogleTest(&count, words);
    return RUN_ALL_TESTS();
}
