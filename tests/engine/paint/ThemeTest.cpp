/*
 * Reads the real theme and checks the painters' results by single pixels: shadows, palettes, round
 * cuts, rims and a first look at each picture. Faults are tested on a copy of the theme's folder,
 * in which one file is replaced again and again, so that the error names the right file, line and
 * drawing.
 */
#include <gmock/gmock.h>

#include <fstream>
#include <sstream>

#include "engine/paint/Painter.h"
#include "engine/paint/Rim.h"

namespace engine {
namespace {

constexpr const char* folder = SOURCE_FOLDER "/content/theme";

TEST(Theme, NamesTheLineOfAFault) {
    const std::pair<const char*, const char*> cases[] = {
        {"{\n\"A\": {\"layers\": [{\"fill\": \"inkk\"}]}}", ":2: A: there is no colour named \"inkk\""},
        {"{\"A\": {\"layers\": [{\"fil\": \"ink\"}]}}", ":1: A.layers[0].fil: there is no such field"},
        {"{\"A\": {\"layers\": [{\"shadow\": \"long\"}]}}", ":1: A: there is no shadow named \"long\""},
        {"{\"A\": {\"layers\": [{\"inside\": [{\"picture\": \"Dog\"}]}]}}", ":1: A: there is no picture named \"Dog\""},
        {"{\"A\": {\"colors\": \"goo\"}}", ":1: A: there is no palette named \"goo\""},
        {"{\"A\": {\"like\": \"B\"},\n\"B\": {}}", ":1: A: there is no drawing above this one named \"B\""},
        {"{\"A\": {\"layers\": [{\"path\": \"M1 2Z3\"}]}}",
         ":1: A: this path cannot be read from character 6 on: M1 2Z3"},
    };
    const std::filesystem::path copy = std::filesystem::path(testing::TempDir()) / "ThemeNamesTheLineOfAFault";
    // A run that broke off may have left its copy behind.
    std::filesystem::remove_all(copy);
    std::filesystem::copy(folder, copy, std::filesystem::copy_options::recursive);
    for (const auto& [text, message] : cases) {
        // The stream is a temporary, so the file is written and closed at the end of this
        // statement, before the theme reads it.
        std::ofstream(copy / "skins.json") << text;
        try {
            Theme theme(copy);
            ADD_FAILURE() << "read without complaint: " << text;
        } catch (const ContentError& error) {
            EXPECT_EQ(error.what(), (copy / "skins.json").string() + message);
        }
    }
    std::filesystem::remove_all(copy);
}

TEST(Painter, ReachesBeyondTheWidgetByItsShadow) {
    const Theme theme(folder);
    for (float scale : {1.f, 1.5f, 2.f}) {
        const Painting button = PaintSkin(theme, "Button", {264, 96}, "", "go", scale);
        // The painting's corner is zero or negative; turned round, it says how many pixels the
        // bitmap reaches beyond the widget to the left and above. At scale 1.5 that must be 15 or
        // more.
        const glm::ivec2 corner = -button.corner;
        EXPECT_GE(corner.x, 10 * scale);
        EXPECT_GE(button.bitmap.width, corner.x + (264 + 10) * scale);
        // The middle of the widget's upper edge: the face begins sharply there, also at odd scales.
        const int x = corner.x + static_cast<int>(132 * scale);
        // The pixel above the edge holds only faint shadow, the one below it is fully opaque. A
        // blurred edge would fail one of the two.
        EXPECT_LT(button.bitmap.At(x, corner.y - 1)[3], 60);
        EXPECT_EQ(button.bitmap.At(x, corner.y)[3], 255);
    }
    // At most 35 pixels of shadow on either side, 710 in all.
    EXPECT_LE(PaintSkin(theme, "Popup", {640, 392}, "", "", 1).bitmap.width, 640 + 2 * 35);
    // The ears rise 62 pixels above the widget's place and don't reach out to the left.
    EXPECT_EQ(PaintSkin(theme, "Ears", {640, 392}, "", "", 1).corner, glm::ivec2(0, -62));
    EXPECT_NO_THROW(PaintSkin(theme, "Popup", {0, 0}, "", "", 1));
}

TEST(Painter, RecoloursPictures) {
    const Theme theme(folder);
    const auto middle = [&](const char* picture, const char* colors) {
        const Bitmap bitmap = PaintPicture(theme, picture, {100, 100}, colors, 1);
        const uint8_t* pixel = bitmap.At(50, 50);
        // Numbers instead of bytes, so a failure prints them readably and not as characters.
        return std::array<int, 4>{pixel[0], pixel[1], pixel[2], pixel[3]};
    };
    EXPECT_EQ(middle("Close", "sign:white"), (std::array{255, 255, 255, 255}));
    // A locked picture is filled with one colour, whatever colours it had before. The transparent
    // corner checked next must stay transparent.
    EXPECT_EQ(middle("CatHead", "ginger locked"), (std::array{0xA7, 0x93, 0xB9, 255})) << "only its shape";
    EXPECT_EQ(PaintPicture(theme, "CatHead", {100, 100}, "ginger locked", 1).At(2, 2)[3], 0);
    EXPECT_NE(middle("CatHead", "ginger"), middle("CatHead", "grey"));
}

TEST(Painter, CutsPicturesRound) {
    Bitmap picture(40, 40);
    std::fill(picture.pixels.begin(), picture.pixels.end(), 255);
    const Bitmap disc = CutRound(picture, 20);
    // This pixel is about 26 from the middle and so outside the radius of 20; the next one is
    // about 19 away and stays.
    EXPECT_EQ(disc.At(1, 1)[3], 0);
    EXPECT_EQ(disc.At(20, 1)[3], 255);
}

TEST(Painter, GivesPicturesARimAndAShadow) {
    // A disc in the middle, with a hole that the rim closes.
    Bitmap picture(200, 200);
    for (int y = 0; y < 200; ++y)
        for (int x = 0; x < 200; ++x) {
            const float away = std::hypot(x - 100.f, y - 100.f);
            // Sets red and alpha alone, which gives an opaque red ring from 5 to 60 around the
            // middle.
            if (away > 5 && away < 60) picture.At(x, y)[0] = picture.At(x, y)[3] = 255;
        }
    // The shadow is blue, so it can't be mistaken for the red picture or the white rim.
    const Bitmap sticker = WithRim(picture, {0, 0, 1, 1});
    const auto shows = [&](int x, int y, std::vector<int> color) {
        const uint8_t* pixel = sticker.At(x, y);
        EXPECT_THAT(std::vector<int>(pixel, pixel + 4), testing::ElementsAreArray(color)) << x << ", " << y;
    };
    // In turn: 30 from the middle is the picture itself, the middle is the hole now filled by the
    // rim, 64 above is rim and 70 above is nothing.
    shows(130, 100, {255, 0, 0, 255});
    shows(100, 100, {255, 255, 255, 255});
    shows(100, 36, {255, 255, 255, 255});
    shows(100, 30, {0, 0, 0, 0});
    // 69 below the middle there is shadow, while 70 above there was nothing: it is shifted
    // downwards. At 80 below it has ended.
    EXPECT_GT(sticker.At(100, 169)[2], 40) << "the shadow lies below the rim";
    EXPECT_EQ(sticker.At(100, 169)[0], 0);
    EXPECT_EQ(sticker.At(100, 180)[3], 0);
}

TEST(Painter, ShowsSomethingForEveryPicture) {
    Theme theme(folder);
    // Pictures that are photos of models need someone to take them; a plain white one is enough to
    // be seen here.
    theme.PhotographWith([](const Photo&, int pixels) {
        Bitmap photo(pixels, pixels);
        std::fill(photo.pixels.begin(), photo.pixels.end(), 255);
        return photo;
    });
    for (const auto& [name, picture] : theme.Pictures()) {
        const Bitmap bitmap = PaintPicture(theme, name, {40, 40}, "", 1);
        EXPECT_TRUE(std::any_of(bitmap.pixels.begin(), bitmap.pixels.end(), [](uint8_t part) { return part != 0; }))
            << name << " shows nothing";
    }
}

}  // namespace
}  // namespace engine
