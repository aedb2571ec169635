/*
 * Checks that a room's picture is taken once the room opens, and that nothing is left to take
 * after that.
 */
#include "game/house/renovation/RoomPictures.h"

#include "engine/staging/Theatre.h"
#include "game/ui/pictures/SpriteManager.h"
#include "tests/TemporaryFolder.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

namespace {
// As the first base it is built before HouseFixture, whose constructor already needs the folder's
// path, and destroyed after it.
struct WithFolder {
    const TemporaryFolder folder;
};
}  // namespace

class RoomPicturesTest : WithFolder, public HouseFixture {
protected:
    RoomPicturesTest() : HouseFixture({.dataFolder = folder.Path(), .display = Display::Options{.hidden = true}}) {}

    bool IsTaken(const std::string& room) { return engine.theatre->album.Has(RoomPictures::PathOf(room)); }
};

TEST_F(RoomPicturesTest, AreTakenAsSoonAsARoomOpens) {
    Templates::Make("managers/SpriteManager");
    EnterHouse();
    auto& pictures = SceneObject::Create("RoomPictures").Add<RoomPictures>();
    // Takes whatever is already due, so that the next successful TakeNext can come from R02 alone.
    while (pictures.TakeNext()) {
    }
    EXPECT_FALSE(IsTaken("R02"));

    PlayerLevel::Instance()->AllLevelData() = {{.level = 1, .roomUnlock = "R02"}};
    House().ConfigureRoomStatuses();
    EXPECT_TRUE(pictures.TakeNext());
    EXPECT_TRUE(IsTaken("R02"));
    EXPECT_FALSE(pictures.TakeNext());
}

}  // namespace game
