// What designers wrote about the house must fit together.

#include "engine/data/ReadValue.h"
#include "engine/navigation/NavSurface.h"
#include "engine/staging/Theatre.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomUnlock.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/furniture/FurnitureUse.h"
#include "game/ui/panels/Translation.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

namespace {

// A rectangle on the floor: its lowest and its highest corner.
struct Floor {
    Vector2 low, high;
    // Strict on both axes, so rectangles that only share an edge do not overlap: one that ends at
    // x = 10 and one that begins there may stand side by side.
    bool Overlaps(const Floor& other) const {
        return glm::all(glm::lessThan(low, other.high)) && glm::all(glm::greaterThan(high, other.low));
    }
    // Edges may coincide here, so a piece of furniture may touch the wall.
    bool Holds(const Floor& other) const {
        return glm::all(glm::lessThanEqual(low, other.low)) && glm::all(glm::greaterThanEqual(high, other.high));
    }
};

// Height is dropped: the y of these corners is the z of the world.
Floor FloorOf(const RoomManager& room) {
    const Bounds bounds = room.GetBounds(false);
    return {{bounds.low.x, bounds.low.z}, {bounds.high.x, bounds.high.z}};
}

// Takes the size from the catalogue data and not from the mesh, and centres it on the place of the
// object in the world, so that it can be compared with the floor of a room.
Floor FloorOf(const FurnitureItem& item) {
    Vector2 half(item.Data()->Size()[0] / 2.f, item.Data()->Size()[1] / 2.f);
    // This y belongs to a quaternion and is the sine of half the yaw: 0 at 0 degrees, 1 at 180,
    // and about 0.71 in size at 90 and 270. Only the quarter turns fall between the limits, and a
    // piece of 4 by 2 then covers 2 by 4.
    if (std::abs(item.Object().Rotation().y) > 0.5f && std::abs(item.Object().Rotation().y) < 0.9f)
        half = {half.y, half.x};
    const Vector2 middle(item.Object().Position().x, item.Object().Position().z);
    return {middle - half, middle + half};
}

}  // namespace

// Loads the whole house instead of the small one, anew for each test, so furniture that one test
// places does not reach the next.
class HouseContentTest : public HouseFixture {
protected:
    HouseContentTest() {
        engine.scenes.Load("Home");
        Frame(2);
    }
};

TEST_F(HouseContentTest, RoomsStandSideBySide) {
    const std::vector<RoomManager*> rooms = House().AllRooms();
    ASSERT_EQ(rooms.size(), 24);
    for (const RoomManager* room : rooms) {
        SCOPED_TRACE(room->Object().name);
        const Vector3 place = room->Object().Position();
        const Vector2 size = room->RoomSize();
        // Compared without tolerance: a room at 10.5 or 10.0001 fails.
        EXPECT_EQ(place, glm::round(place));
        EXPECT_TRUE(size.x >= 8 && size.x <= 12 && size.y >= 8 && size.y <= 12);
        EXPECT_TRUE(room->RoomKitties()->TotalNumberOfCats() >= 3 && room->RoomKitties()->TotalNumberOfCats() <= 6);
        EXPECT_TRUE(Translation::Has("Rooms/{0}/Name", {room->RoomNumber()}));
        EXPECT_TRUE(Theatre::KnownLooks().HasModel(room->RoomNumber() + " rubble", "")) << "nothing was left behind";
        EXPECT_GT(room->RoomUnlock()->GetUnlockedLevel(), 0);
        for (const auto& [material, cost] : room->RoomUnlock()->RequiredMaterials())
            EXPECT_TRUE(HardwareManager::Instance()->GetHardwareItem(material)) << material;
        // Each pair is compared from both sides, so a failure names both rooms in turn; a room is
        // not compared with itself, as it would overlap.
        for (const RoomManager* other : rooms)
            EXPECT_FALSE(other != room && FloorOf(*room).Overlaps(FloorOf(*other))) << other->Object().name;
    }
}

TEST_F(HouseContentTest, TheRoofIsSeenFromTheGardensOnly) {
    const SceneObject& roof = *House().Roof();
    EXPECT_FALSE(roof.ActiveInHierarchy());
    // The camera moves without a transition, so the roof can be checked at once, with no frame in
    // between.
    MasterCamera::Instance()->EnterRoomCam(&Room("FY02"), instantly);
    EXPECT_TRUE(roof.ActiveInHierarchy());
    MasterCamera::Instance()->EnterRoomCam(&Room("R01"), instantly);
    EXPECT_FALSE(roof.ActiveInHierarchy());
}

TEST_F(HouseContentTest, FurnitureOfANewPlayerHasItsPlace) {
    const std::vector<FurnitureItem*> items = Room("R01").GetLoadedFurniture();
    EXPECT_GE(items.size(), 5);
    for (const FurnitureItem* item : items) {
        EXPECT_TRUE(FloorOf(Room("R01")).Holds(FloorOf(*item))) << item->Object().name;
        for (const FurnitureItem* other : items)
            EXPECT_FALSE(other != item && FloorOf(*item).Overlaps(FloorOf(*other)))
                << item->Object().name << " and " << other->Object().name;
    }
}

TEST_F(HouseContentTest, CatsHaveAPlaceBeforeAllFurnitureOfANewPlayer) {
    Wait(0.5);  // the furniture has appeared
    // Goes through the rooms of the whole house and not just the first, each with its own
    // navigation mask, so a free place that only belongs to another room's mask does not count.
    for (const RoomManager* room : House().AllRooms())
        for (const FurnitureItem* item : room->GetLoadedFurniture())
            EXPECT_TRUE(SampleNavigation(item->EntryPosition().position, 0.2f, room->NavMeshMask()))
                << "A cat that comes to " << item->Object().name << " stands in a wall or in furniture";
}

TEST_F(HouseContentTest, CatsCanUseAllFurniture) {
    const ContentFile& file = Templates::File("furniture/uses");
    std::map<std::string, FurnitureUse> uses;
    // Needs the namespace, because inside the fixture a plain Place would find the helper that
    // puts furniture into a room. The map is keyed by item id, which the loop below looks up.
    ReadValue(file.json, uses, engine::Place(file));
    for (const ShopItem* entry : ItemManager::Instance()->ShopItems()) {
        EXPECT_TRUE(uses.contains(entry->ItemId())) << entry->ItemNameAsUniqueID();
        // All pieces pile up on the same spot of one room. That does no harm here, as only their
        // trigger is asked for and nothing is saved or measured.
        const FurnitureItem& item = Place("R01", entry->ItemId(), {-5, 0, -5});
        EXPECT_FALSE(item.WalkUpTrigger().empty());
    }
}

}  // namespace game
