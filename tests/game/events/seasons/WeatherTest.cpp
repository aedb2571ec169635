// Snow falls in the garden, and never into the player's eyes.

#include "engine/content/Templates.h"
#include "engine/staging/Camera.h"
#include "game/house/RoomKitties.h"
#include "game/house/camera/MasterCamera.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

struct WeatherTest : HouseFixture {
    WeatherTest() {
        EnterHome();
        const SceneObject& season = Templates::Make("house/Christmas");
        // The season is placed after the home has been entered. The tests then move the camera and
        // see whether snow and sleigh follow.
        snow = season.Find("Snow");
        sleigh = season.Find("Sky/Ride");
    }
    static MasterCamera& Camera() { return *MasterCamera::Instance(); }

    Ref<SceneObject> snow, sleigh;
};

// Seen from above and before it, what is high up hides what lies behind.
TEST_F(WeatherTest, SnowHidesNoRoom) {
    Camera().EnterPanCam(instantly);
    const Vector3 ahead = Camera().MainCam()->Object().Rotation() * Vector3(0, 0, 1);
    // Nine points stand for each strip: its middle and both sides, at the bottom, halfway up and
    // at the top, in the strip's own coordinates.
    for (const SceneObject* strip : snow->Children())
        for (const float along : {-7.5f, 0.f, 7.5f})
            for (const float height : {0.f, 4.5f, 9.f}) {
                const Vector3 flake = Transform(strip->ToWorld(), {along, height, 0});
                // Follows the line of sight through the flake down to the ground. With a height of
                // 9 and a direction of (0, -0.6, 0.8) the quotient is -15, so the point lies 12
                // further along z, at height 0.
                const Vector3 hidden = flake - ahead * (flake.y / ahead.y);
                for (const RoomManager* room : House().AllRooms()) {
                    const Bounds floor = room->GetBounds(false);
                    const bool isHidden = hidden.x > floor.low.x && hidden.x < floor.high.x && hidden.z > floor.low.z &&
                                          hidden.z < floor.high.z;
                    EXPECT_FALSE(room->IsInsideRoom() && isHidden) << room->Name() << " behind " << strip->name;
                }
            }
}

TEST_F(WeatherTest, WhoLooksAtACatSeesNoFlakes) {
    const auto falls = [&] { return snow->Children().front()->ActiveSelf(); };
    Camera().EnterRuredCam(Room("R01").RoomKitties()->KittiesInRoom().front(), instantly);
    EXPECT_FALSE(falls());
    // The snow now means that of a second season, made while the camera is already on the cat. It
    // must start without flakes, and fall once the camera turns to the room.
    snow = Templates::Make("house/Christmas").Find("Snow");
    EXPECT_FALSE(falls()) << "Christmas has just begun";
    Camera().EnterRoomCam(&Room("R01"), instantly);
    EXPECT_TRUE(falls());
}

TEST_F(WeatherTest, NoSleighRidesBetweenARoomAndThePlayer) {
    // Moving instantly puts the camera in place before the sleigh is checked. Going back to the
    // wide view must bring the sleigh back too.
    Camera().EnterRoomCam(&Room("R01"), instantly);
    EXPECT_FALSE(sleigh->ActiveSelf());
    Camera().EnterPanCam(instantly);
    EXPECT_TRUE(sleigh->ActiveSelf());
}

}  // namespace game
