/*
 * Checks that a hidden display returns the pixels drawn on it, and that a failed start ends in a
 * clear error. The first test draws with plain OpenGL calls, so only the reading back is put to
 * the test.
 */
#include "engine/draw/Display.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace engine {

TEST(DisplayTest, GivesBackWhatWasDrawnOnIt) {
    Display display({.width = 60, .height = 40, .hidden = true});
    EXPECT_TRUE(display.Hidden());
    EXPECT_EQ(display.Screen().width, 60);
    EXPECT_EQ(display.Screen().height, 40);

    // The lowest rows red, the others green.
    display.Screen().Bind();
    glClearColor(0, 1, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glEnable(GL_SCISSOR_TEST);
    // OpenGL counts rows from the bottom, the bitmap from the top: the lowest ten of 40 rows are
    // 30 to 39 in the picture.
    glScissor(0, 0, 60, 10);
    glClearColor(1, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glDisable(GL_SCISSOR_TEST);

    Bitmap picture = display.ReadPixels();
    auto pixel = [&](int x, int y) { return std::vector<int>(picture.At(x, y), picture.At(x, y) + 4); };
    EXPECT_EQ(pixel(5, 29), (std::vector{0, 255, 0, 255}));
    EXPECT_EQ(pixel(5, 30), (std::vector{255, 0, 0, 255}));
    display.Swap();
}

TEST(DisplayTest, SaysPlainlyWhenNothingCanBeDrawn) {
    // Must be set before the display is made, and is removed afterwards so that later displays can
    // start.
    setenv("SDL_VIDEO_EGL_DRIVER", "/no/such/driver", 1);
    EXPECT_THAT([] { Display display({.hidden = true}); },
                testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr("Nothing can be drawn on this machine")));
    unsetenv("SDL_VIDEO_EGL_DRIVER");
}

}  // namespace engine
