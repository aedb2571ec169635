/*
 * Adds rectangles of pixels to a picture of fixed size and asks for the few that cover them. Each
 * case limits how many come back and how large they are together, and then compares every wanted
 * rectangle, cut to the picture, with what the found ones hold of it.
 */
#include "engine/draw/PixelParts.h"

#include <gtest/gtest.h>

namespace engine {

TEST(PixelPartsTest, FewRectanglesHoldAllThatIsWanted) {
    constexpr int width = 1277, height = 719;
    const struct {
        const char* what;
        std::vector<PixelPart> wanted;
        size_t rectangles;
        // The limits leave some slack. The far corners need 100 * 100 + 77 * 19 = 11463 pixels.
        int mostPixels;
    } cases[] = {
        {"nothing", {}, 0, 0},
        {"nothing within the picture", {{-50, 10, 0, 20}, {width, 0, width + 9, 9}, {30, 30, 30, 40}}, 0, 0},
        {"two in far corners", {{0, 0, 100, 100}, {1200, 700, 2000, 2000}}, 2, 14000},
        {"neighbours with a gap", {{100, 100, 200, 200}, {210, 100, 300, 200}}, 1, 25000},
        {"a long angle", {{100, 100, 900, 140}, {100, 100, 140, 700}}, 2, 66000},
        {"all", {{-9, -9, 3000, 3000}, {5, 5, 10, 10}}, 1, width * height},
    };
    for (const auto& [what, wanted, rectangles, mostPixels] : cases) {
        PixelParts parts(width, height);
        for (const PixelPart& part : wanted) parts.Add(part);
        const std::vector<PixelPart> found = parts.Rectangles();
        EXPECT_EQ(found.size(), rectangles) << what;
        int pixels = 0;
        for (const PixelPart& part : found) pixels += part.Area();
        EXPECT_LE(pixels, mostPixels) << what;
        for (const PixelPart& part : wanted) {
            int held = 0;
            const PixelPart inside = part.Within({0, 0, width, height});
            // A pixel held twice would raise the sum, and one left out would lower it.
            for (const PixelPart& rectangle : found) held += inside.Within(rectangle).Area();
            EXPECT_EQ(held, inside.Area()) << what;
        }
    }
}

}  // namespace engine
