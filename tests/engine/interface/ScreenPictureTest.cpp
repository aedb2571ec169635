// A kept screen, of which only changed parts are drawn, must never differ from one that is drawn wholly.

#include "engine/interface/ScreenPicture.h"

#include <gtest/gtest.h>

#include <functional>

#include "engine/draw/Display.h"
#include "engine/draw/PictureAtlas.h"

namespace engine {

namespace {

// The vector holds single bytes, four to a pixel, so i % 4 picks the part of the color that
// belongs in byte i.
Bitmap OfOneColor(std::array<uint8_t, 4> color) {
    Bitmap bitmap(20, 20);
    for (size_t i = 0; i < bitmap.pixels.size(); ++i) bitmap.pixels[i] = color[i % 4];
    return bitmap;
}

// What PictureList::Add takes for one picture, kept between the steps so that a step can alter one
// part of it.
struct Tile {
    Picture picture;
    Rect where;
    PictureList::Style style{};
};

}  // namespace

TEST(ScreenPictureTest, FollowsWhateverChanges) {
    Display display({.width = 320, .height = 200, .hidden = true});
    PictureAtlas atlas;
    TextureTarget camera(40, 40);
    PictureBatch batch;
    // Fills the whole target with one color, then counts the change. When the camera later sees
    // something else, no tile is altered, so the list itself gives no hint of it.
    const auto seeThroughCamera = [&](const Color& color) {
        batch.Begin(camera);
        batch.Draw({}, {0, 0, 40, 40}, {.tint = color});
        batch.End();
        camera.CountChange();
    };
    seeThroughCamera({1, 0, 0});
    std::vector<Tile> tiles;
    Target screen = display.Screen();
    // Makes the list anew from the tiles each time. The screen is taken by reference, so a step
    // that shrinks it counts from the next look on.
    const auto look = [&](ScreenPicture& picture) {
        PictureList list;
        for (const auto& [shown, where, style] : tiles) list.Add(shown, where, style);
        picture.Show(list, nullptr, screen);
        return screen.ReadPixels();
    };

    ScreenPicture kept;
    Bitmap before = look(kept);
    const struct {
        const char* what;
        std::function<void()> change;
    } steps[] = {
        {"a field of tiles",
         [&] {
             // Fifteen to a row with a gap of one pixel: tile 17 lies at (40, 20). Green grows
             // with i, so no two have the same tint.
             for (int i = 0; i < 150; ++i)
                 tiles.push_back({{}, Rect(i % 15 * 20, i / 15 * 20, 19, 19), {.tint = {0, i / 150.f, 1}}});
         }},
        {"a label", [&] { tiles.push_back({atlas.Add(OfOneColor({255, 0, 0, 255})), {100, 50, 60, 20}}); }},
        {"it is white for a moment", [&] { tiles.back().picture = {}; }},
        // In the texture, each takes the place of the one before.
        {"another word", [&] { tiles.back().picture = atlas.Add(OfOneColor({0, 255, 0, 255})); }},
        {"and another", [&] { tiles.back().picture = atlas.Add(OfOneColor({0, 0, 255, 255})); }},
        {"it moves", [&] { tiles.back().where.y += 1; }},
        {"it fades", [&] { tiles.back().style.opacity = 0.5f; }},
        {"what a camera sees", [&] { tiles.push_back({camera.Shown(), {200, 100, 80, 80}}); }},
        {"it sees something else", [&] { seeThroughCamera({1, 1, 0}); }},
        {"one tile lies on top", [&] { std::swap(tiles[65], tiles.back()); }},
        {"a smaller window", [&] { screen.width = 160, screen.height = 100; }},
        {"one goes", [&] { tiles.erase(tiles.begin() + 32); }},
        {"most go", [&] { tiles.erase(tiles.begin(), tiles.begin() + 120); }},
        {"all go", [&] { tiles.clear(); }},
    };
    // The steps build on each other, so their order matters: tiles.back() is the label until the
    // camera's tile is added. What Show left must equal what ShowAgain leaves. The second check
    // demands that the step could be seen, as a change without effect would prove nothing.
    for (const auto& [what, change] : steps) {
        change();
        const Bitmap seen = look(kept);
        kept.ShowAgain(screen);
        EXPECT_EQ(seen.pixels, screen.ReadPixels().pixels) << what;
        EXPECT_NE(seen.pixels, before.pixels) << what;
        before = seen;
    }
}

}  // namespace engine
