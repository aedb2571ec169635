/*
 * Draws small scenes with PictureBatch on a 40 by 40 target and compares single pixels. The
 * fixture begins a batch and covers the target in green, so untouched places are easy to tell. A
 * test adds its pictures, mostly from the atlas, and Pixel ends the batch before reading. Besides
 * colours and places, the tests watch the number of draw calls and of atlas pages.
 */
#include "engine/draw/PictureBatch.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/draw/Display.h"
#include "engine/draw/PictureAtlas.h"

namespace engine {

namespace {

Bitmap Plain(int width, int height, std::array<uint8_t, 4> color) {
    Bitmap bitmap(width, height);
    for (size_t i = 0; i < bitmap.pixels.size(); i++) bitmap.pixels[i] = color[i % 4];
    return bitmap;
}

// Colours are multiplied by their opacity beforehand: 102 is 0.4 of 255, in all four channels.
constexpr std::array<uint8_t, 4> red{255, 0, 0, 255}, blue{0, 0, 255, 255}, faintWhite{102, 102, 102, 102};

}  // namespace

class PictureBatchTest : public testing::Test {
protected:
    PictureBatchTest() {
        batch.Begin(screen);
        batch.Draw({}, {0, 0, 40, 40}, {.tint = {0, 1, 0}});
    }

    std::vector<int> Pixel(int x, int y) {
        // Ending the batch brings the pending pictures to the target. Tests call this several
        // times, so a further End must change nothing.
        batch.End();
        Bitmap seen = screen.ReadPixels();
        return {seen.At(x, y), seen.At(x, y) + 3};
    }

    // Stands first because the members after it need its OpenGL context; they are made after it
    // and destroyed before it.
    Display display{{.width = 40, .height = 40, .hidden = true}};
    TextureTarget screen{40, 40};
    PictureBatch batch;
    PictureAtlas atlas;
};

TEST_F(PictureBatchTest, PlacesTintsFadesAndClips) {
    Picture white = atlas.Add(Plain(4, 4, {255, 255, 255, 255}));
    // Sends (x, y) to (30 - y, 10 + x), so the 10 by 2 strip covers x from 28 to 30 and y from 10
    // to 20.
    FlatMatrix quarterTurn(0, 1, -1, 0, 30, 10);  // about the origin, then to (30, 10)
    batch.Draw(white, {2, 2, 6, 6}, {.tint = {1, 0, 1}});
    batch.Draw(white, {0, 0, 10, 2}, {.place = quarterTurn});
    batch.Draw(white, {0, 30, 10, 10}, {.opacity = 0.4f});
    batch.Draw(atlas.Add(Plain(3, 3, faintWhite)), {20, 30, 10, 10});
    // Only the overlap with the clip is seen: x from 15 to 20 and y from 20 to 25.
    batch.Draw(white, {10, 20, 10, 10}, {.tint = {0, 0, 1}, .clip = Rect{15, 0, 40, 25}});

    struct Case {
        const char* what;
        int x, y;
        std::vector<int> color;
    };
    // Pale is white at 0.4 over green: red and blue are 102, and green is 102 + 0.6 * 255 = 255.
    std::vector<int> green{0, 255, 0}, pale{102, 255, 102};
    for (const Case& c : std::vector<Case>{{"tinted", 2, 7, {255, 0, 255}},
                                           {"beside the tinted one", 8, 7, green},
                                           {"turned", 28, 19, {255, 255, 255}},
                                           {"where it lay before the turn", 35, 11, green},
                                           {"faded", 5, 35, pale},
                                           {"see-through by itself", 25, 35, pale},
                                           {"inside the clip", 15, 24, {0, 0, 255}},
                                           {"left of the clip", 14, 24, green},
                                           {"below the clip", 15, 25, green}}) {
        EXPECT_EQ(Pixel(c.x, c.y), c.color) << c.what;
    }
}

TEST_F(PictureBatchTest, DrawsAScreenOfSmallPicturesAtAStroke) {
    std::vector<Picture> pictures;
    for (int i = 0; i < 300; i++) pictures.push_back(atlas.Add(Plain(5 + i % 40, 5 + i % 30, i % 2 ? red : blue)));
    // One pixel each, 40 to a row, so picture 1 is red at (1, 0) and picture 2 blue at (2, 0).
    for (int i = 0; i < 300; i++) batch.Draw(pictures[i], {float(i % 40), float(i / 40), 1, 1});
    EXPECT_EQ(Pixel(1, 0), (std::vector{255, 0, 0}));
    EXPECT_EQ(Pixel(2, 0), (std::vector{0, 0, 255}));
    // The green ground from the fixture is in the same call, although it has no picture.
    EXPECT_EQ(batch.CallCount(), 1);
}

TEST_F(PictureBatchTest, ShowsAPictureMuchSmallerAsTheMeanOfItsPixels) {
    // Shrunk eight times, each pixel covers four red and four blue columns, whose mean of 127.5
    // shows as 128. Sampling one or two columns could miss that.
    Bitmap stripes = Plain(160, 72, red);
    for (int y = 0; y < stripes.height; ++y)
        for (int x = 0; x < stripes.width; x += 2) std::ranges::copy(blue, stripes.At(x, y));
    batch.Draw({std::make_shared<Texture>(stripes)}, {0, 0, 20, 9}, {});
    EXPECT_EQ(Pixel(10, 4), (std::vector{128, 0, 128}));
}

TEST_F(PictureBatchTest, ShowsATargetTheRightWayUp) {
    TextureTarget inner(10, 10);
    PictureBatch other;
    other.Begin(inner);
    other.Draw({}, {0, 0, 10, 5}, {.tint = {1, 0, 0}});
    other.Draw({}, {0, 5, 10, 5}, {.tint = {0, 0, 1}});
    // The inner target must be finished before the outer batch shows it. The outer one is already
    // open meanwhile, so it has to bear another batch drawing in between.
    other.End();
    batch.Draw(inner.Shown(), {0, 0, 40, 40});
    EXPECT_EQ(Pixel(5, 5), (std::vector{255, 0, 0}));
    EXPECT_EQ(Pixel(5, 35), (std::vector{0, 0, 255}));
}

TEST_F(PictureBatchTest, AtlasUsesFreedPlacesAgain) {
    // A clock's label is painted anew every frame for hours.
    Picture lasting = atlas.Add(Plain(30, 30, red));
    Picture label;
    // The old label is let go only after the new one is added, so two are held for a moment. Their
    // sizes vary, so a freed place does not always fit exactly.
    for (int i = 0; i < 1000; i++) label = atlas.Add(Plain(200 + i % 7, 20 + i % 3, blue));
    EXPECT_EQ(atlas.PageCount(), 1u);
    batch.Draw(lasting, {0, 0, 20, 40});
    batch.Draw(label, {20, 0, 20, 40});
    // The pixels on both sides of the seam show that neither picture takes in colour from its
    // neighbours, and that the lasting one was not painted over.
    EXPECT_EQ(Pixel(19, 39), (std::vector{255, 0, 0}));
    EXPECT_EQ(Pixel(20, 0), (std::vector{0, 0, 255}));
}

}  // namespace engine
