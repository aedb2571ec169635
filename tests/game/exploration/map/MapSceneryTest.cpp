// The pictures of the map are taken one by one, and kept for the next time.

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/content/Templates.h"
#include "engine/staging/Theatre.h"
#include "game/exploration/map/MapPictures.h"
#include "tests/TemporaryFolder.h"

namespace game {

using namespace engine;

TEST(MapPicturesTest, AreTakenOneAtATimeAndKept) {
    const TemporaryFolder folder;
    Engine engine({.dataFolder = folder.Path(), .display = Display::Options{.hidden = true}});
    Templates::Make("managers/SpriteManager");
    auto& pictures = SceneObject::Create("MapPictures").Add<MapPictures>();
    const std::vector<std::string> paths = MapPictures::Paths();
    const auto kept = [&] {
        return std::count_if(paths.begin(), paths.end(), [&](auto& path) { return engine.theatre->album.Has(path); });
    };
    for (int count = 0; count < 3; ++count) {
        EXPECT_EQ(kept(), count);
        EXPECT_TRUE(pictures.TakeNext());
    }
}

}  // namespace game
