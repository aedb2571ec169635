// A finger touches furniture that stands before and behind other pieces.

#include "game/house/camera/SeenFurniture.h"

#include "engine/staging/ScreenPoints.h"
#include "game/house/camera/MasterCamera.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

class SeenFurnitureTest : public HouseFixture {
protected:
    // There are models, but nobody waits until they are drawn.
    SeenFurnitureTest()
        : HouseFixture({.display = Display::Options{.hidden = true}}), display(std::move(engine.display)) {
        // The display was moved out of the engine in the initialiser list, so all of this already
        // runs without one.
        EnterHome();
        MasterCamera::Instance()->EnterRoomCam(&Room("R02"), instantly);
        Wait(1);
    }
    // This body runs before the base class is torn down, so the fixture finds its display in the
    // engine again.
    ~SeenFurnitureTest() override { engine.display = std::move(display); }

    static FurnitureItem& Put(const std::string& id, const Vector3& at, float yaw = 0) {
        FurnitureItem& piece = Place("R02", id, at, yaw);
        piece.SetRenderersActive(true);
        return piece;
    }

    // The piece that a finger means which touches this place, or so many pixels beside it.
    static std::string Meant(const FurnitureItem& piece, const Vector3& place, float beside = 0) {
        // The place is added along the axes of the world and does not turn with the piece: for the
        // tree at x -8, which has a yaw of 90, an offset of 1.2 still means x -6.8.
        const Vector3 onScreen = PointOnScreen(*Camera::Main(), piece.Object().Position() + place);
        const auto& furniture = MasterCamera::Instance()->FurnitureUnder(Vector2(onScreen) + Vector2(beside, 0));
        return furniture.empty() ? "" : furniture.front().piece->Data()->ItemName();
    }

    std::unique_ptr<Display> display;
};

TEST_F(SeenFurnitureTest, IsTheNearestThatAFingerTouches) {
    const FurnitureItem &sofa = Put("00028a", {-5, 0, -8}), &rug = Put("00016a", {-5, 0, -5}),
                        &lamp = Put("00007a", {-5, 0, -2}), &tree = Put("00113a", {-8, 0, -2}, 90);
    // No reference is kept, as the armchair is only met through the air beside the tree.
    Put("00027a", {-9, 0, -6});
    Wait(1);
    EXPECT_EQ(Meant(sofa, {0, 0, 0}), "Sofa") << "the rug lies before it";
    EXPECT_EQ(Meant(rug, {0, 0, 0}), "Round Rug");
    EXPECT_EQ(Meant(lamp, {0, 2.8f, 0}), "Floor Lamp") << "its shade hangs above the rug";
    EXPECT_EQ(Meant(lamp, {0, 1.8f, 0}, 8), "Floor Lamp") << "a pole is thinner than a finger";
    // Together with the line above this brackets the width of a finger: 8 pixels off the pole
    // still mean the lamp, 20 pixels mean the rug behind it.
    EXPECT_EQ(Meant(lamp, {0, 1.8f, 0}, 20), "Round Rug");
    EXPECT_EQ(Meant(tree, {0, 3, 0}), "Christmas Tree");
    EXPECT_EQ(Meant(tree, {1.2f, 3, 0}), "Armchair") << "it is seen through the air beside the tree";
    EXPECT_EQ(Meant(tree, {-1.4f, 1.2f, 0}), "Christmas Tree") << "nothing else is there";
}

}  // namespace game
