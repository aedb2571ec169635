/*
 * Tests the fixed scenery of the outdoor rooms against the furniture and the cats that share the
 * space with it. The first test loads and clears furniture and counts which scenery objects are
 * still active. The other two take meshes from Looks and compare the height of their points with a
 * limit, so they place no furniture.
 */
#include "game/house/GardenThings.h"

#include "engine/draw/model/Looks.h"
#include "game/house/RoomShape.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

TEST_F(HouseFixture, ABushMakesRoomForFurnitureAndComesBack) {
    EnterHome();
    const RoomManager& garden = *House().GetRoom("FY03");
    garden.Object().Get<RoomShape>()->Show(RoomShape::State::Renovated);
    RoomFurniture& furniture = *garden.RoomFurniture();
    const SceneObject& things = *garden.Object().Find("Things");
    // Waits a second before it counts, so that the scenery has had time to follow the last change
    // of furniture.
    const auto count = [&] {
        Wait(1);
        return std::ranges::count_if(things.Children(), [](const SceneObject* thing) { return thing->ActiveSelf(); });
    };
    const auto all = count();
    furniture.LoadItemsForFriendsRoom({{"00028a", -9, -1, 0}, {"00007a", -5, -5, 0}});
    EXPECT_EQ(count(), all - 1) << "a sofa stands in a corner, and a lamp in the middle";
    furniture.ClearRoom(true);
    furniture.LoadItemsForFriendsRoom({});
    EXPECT_EQ(count(), all);
}

// What is part of the floor can't make room, and would stick through a rug.
TEST_F(HouseFixture, NothingStandsForGoodWhereFurnitureMayGo) {
    constexpr float metre = 3, thicknessOfARug = 0.03f, kerb = 0.2f, bedBehind = 1;
    EnterHome();
    Looks looks;
    for (const RoomManager* garden : House().AllRooms()) {
        if (!garden->IsOutsideRoom()) continue;
        const Vector2 size = garden->RoomSize(), half = size / 2.f;
        // The model is ordered in metres, but its points are compared in the units of the room: a
        // garden 12 wide asks for 12 / 3 = 4 and is measured against a half width of 6.
        const auto floor = looks.FindModel(garden->RoomNumber() + " floor", "", {size.x / metre, 1, size.y / metre});
        const std::shared_ptr<const ModelMesh> mesh = floor->Mesh(Distance::room);
        float highest = 0;
        // Borders are left out, 0.2 on three sides and 1 at the low end of z. A garden of 10 by 10
        // is checked for x from -4.8 to 4.8 and z from -4 to 4.8.
        for (const ModelPoint& point : mesh->points)
            if (std::abs(point.place.x) < half.x - kerb && point.place.z > bedBehind - half.y &&
                point.place.z < half.y - kerb)
                highest = std::max(highest, point.place.y);
        EXPECT_LE(highest, thicknessOfARug) << garden->Object().name;
    }
}

// A cat may lie right behind them, in the front of the room.
TEST_F(HouseFixture, TheTerracesAreLowerThanACat) {
    constexpr float lyingCat = 1.2f;
    Looks looks;
    const std::shared_ptr<const ModelMesh> mesh = looks.FindModel("terraces", "", {3.7f, 1, 3.3f})->Mesh(Distance::cat);
    for (const ModelPoint& point : mesh->points) ASSERT_LT(point.place.y, lyingCat);
}

}  // namespace game
