#include "game/house/GardenThings.h"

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

}  // namespace game
