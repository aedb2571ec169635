// The pictures of the map are taken one by one, and kept for the next time.

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/content/Templates.h"
#include "engine/staging/Theatre.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/exploration/map/MapPictures.h"
#include "game/exploration/map/MapScenery.h"
#include "tests/TemporaryFolder.h"

namespace game {

using namespace engine;

TEST(MapPicturesTest, AreTakenOneAtATimeAndKept) {
    // Declared before the engine, and so destroyed after it: the folder is still there while the
    // engine shuts down. Being new, it also makes the album start without pictures.
    const TemporaryFolder folder;
    Engine engine({.dataFolder = folder.Path(), .display = Display::Options{.hidden = true}});
    Templates::Make("managers/SpriteManager");
    auto& pictures = SceneObject::Create("MapPictures").Add<MapPictures>();
    const std::vector<std::string> paths = MapPictures::Paths();
    // Counts anew at each call how many of the paths the album holds.
    const auto kept = [&] {
        return std::count_if(paths.begin(), paths.end(), [&](auto& path) { return engine.theatre->album.Has(path); });
    };
    for (int count = 0; count < 3; ++count) {
        // The count is read before the next picture is taken, so the rounds see 0, 1 and 2: one
        // call of TakeNext adds exactly one picture.
        EXPECT_EQ(kept(), count);
        EXPECT_TRUE(pictures.TakeNext());
    }
}

TEST(MapPicturesTest, ShowSnowWhileTheHouseDoes) {
    Engine engine({.display = Display::Options{.hidden = true}});
    EXPECT_EQ(MapPictures::SeasonAt("Waverly Park"), "");
    rewardFeatures->currentEvent = [] { return EventCategory::Christmas; };
    // The season begins with a space because it is appended to a picture's name, as in "ground 5
    // at Christmas" below.
    EXPECT_EQ(MapPictures::SeasonAt("Waverly Park"), " at Christmas");
    MapScenery& town = MapPictures::SceneryOf("Town");
    // The pixels are returned by value, so summer can still be compared after later pictures were
    // taken from the same scenery.
    const auto meadow = [&](const std::string& season) { return town.Take("ground 5" + season)->pixels; };
    const auto summer = meadow("");
    EXPECT_NE(meadow(" at Christmas"), summer);
    EXPECT_EQ(meadow(""), summer) << "it has melted";
}

// Before a clear sky, as nothing else stands on this map, the upper edge of the picture stays free.
TEST(MapPicturesTest, ShowEachLandmarkToItsTopOnCards) {
    Engine engine({.display = Display::Options{.hidden = true}});
    for (const char* island : {"Town", "Isle"})
        for (const auto& [name, place] : MapPictures::SceneryOf(island).Look().places) {
            const MapLook alone{.places = {{name, place}}};
            const std::optional<Bitmap> card = MapScenery(alone).TakeCloseUp(name, {540, 440});
            ASSERT_TRUE(card);
            const auto middle = card->pixels.begin() + card->pixels.size() / 2;
            const auto seen = [](uint8_t value) { return value > 0; };
            EXPECT_TRUE(std::any_of(middle, card->pixels.end(), seen)) << name;
            // These are the bytes of the first row, at four bytes a pixel: 2160 for a card 540
            // wide. The check before it makes sure that the lower half isn't empty, since an empty
            // picture would pass this one too.
            EXPECT_TRUE(std::none_of(card->pixels.begin(), card->pixels.begin() + card->width * 4, seen)) << name;
        }
}

}  // namespace game
