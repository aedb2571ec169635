// Starts the tests.

#include <dlfcn.h>
#include <gtest/gtest.h>

int main(int count, char** words) {
    // The leak check can only name what is still loaded at the end, and the software graphics driver
    // unloads itself before that. Held open, it counts as what it is: memory the driver still reaches.
    for (const char* driver : {"libgallium_dri.so", "swrast_dri.so", "libGLX_mesa.so.0", "libEGL_mesa.so.0"})
        dlopen(driver, RTLD_LAZY | RTLD_NODELETE);
    testing::InitGoogleTest(&count, words);
    return RUN_ALL_TESTS();
}
