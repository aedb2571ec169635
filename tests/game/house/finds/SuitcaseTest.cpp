/*
 * Checks that a room's suitcase gives its keepsake once and shakes only where the player looks.
 * The tests enter the house, add inventory and keepsakes, and let the house set up its rooms
 * again. Taps, the current room and the story's lock then decide whether the suitcase opens or
 * moves.
 */
#include "game/house/finds/Suitcase.h"

#include "game/app/util/StoryCue.h"
#include "game/economy/inventory/PlayerInventory.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/finds/CollectableInfoPanel.h"
#include "game/house/finds/KeepsakesManager.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

// The living room is renovated, the bedroom is not. Both have a keepsake.
class SuitcaseTest : public HouseFixture {
protected:
    void EnterHouseWithKeepsakes() {
        EnterHouse();
        SceneObject& finds = SceneObject::Create("Finds");
        finds.Add<PlayerInventory>();
        finds.Add<KeepsakesManager>();
        // Repeated after the managers were added, because the rooms' suitcases depend on what they
        // know.
        House().ConfigureRoomStatuses();
    }
    // Counts copies, so a keepsake given twice shows up as 2.
    static size_t Found(const std::string& id) {
        const std::vector<std::string>& found = PlayerInventory::Instance()->Keepsakes();
        return static_cast<size_t>(std::count(found.begin(), found.end(), id));
    }
};

TEST_F(SuitcaseTest, GivesItsKeepsakeOnce) {
    EnterHouseWithKeepsakes();
    int opened = 0;
    onQuestCue->Add([&](std::string_view cue) { opened += cue == "KeepsakeFound"; });
    EXPECT_FALSE(Room("R02").KeepsakeSuitcase());
    ASSERT_TRUE(Room("R01").KeepsakeSuitcase());

    // Only in the room that the player looks at.
    for (RoomManager* elsewhere : {static_cast<RoomManager*>(nullptr), &Room("R02")}) {
        House().SetCurrentRoom(elsewhere);
        Room("R01").KeepsakeSuitcase()->SuitcaseTapped();
        Wait(0.5);
        EXPECT_FALSE(Room("R01").KeepsakeSuitcase()->IsOpen());
    }

    // An impatient finger taps twice, and the house looks after its rooms meanwhile.
    House().SetCurrentRoom(&Room("R01"));
    Room("R01").KeepsakeSuitcase()->SuitcaseTapped();
    Frame();
    ASSERT_TRUE(Room("R01").KeepsakeSuitcase()->IsOpen());
    // The second tap and the new room setup both fall into the opening, before the keepsake is
    // handed over. Neither may remove the suitcase early or give a second one.
    Room("R01").KeepsakeSuitcase()->SuitcaseTapped();
    House().ConfigureRoomStatuses();
    EXPECT_EQ(Found("MantelClock"), 0);
    Wait(0.5);
    EXPECT_EQ(Found("MantelClock"), 1);
    EXPECT_EQ(opened, 1);
    EXPECT_TRUE(PanelManager::Instance()->IsPanelActive<CollectableInfoPanel>());
    EXPECT_FALSE(Room("R01").KeepsakeSuitcase());

    // Entering the house afresh must not bring the opened suitcase back.
    EnterHouseWithKeepsakes();
    EXPECT_FALSE(Room("R01").KeepsakeSuitcase());
}

TEST_F(SuitcaseTest, ShakesWhereThePlayerLooks) {
    EnterHouseWithKeepsakes();
    const SceneObject& body = PartOf(Room("R01").KeepsakeSuitcase()->Object(), "Body");
    const auto moves = [&] {
        float way = 0;
        for (int frame = 0; frame < 90; ++frame) {
            const Vector3 before = body.Position();
            Wait(0.05);
            // Adds up the way covered in 90 steps of 0.05 seconds, 4.5 seconds in all. Comparing
            // only start and end would miss a shake that returns to its place.
            way += glm::distance(before, body.Position());
        }
        return way > 0.1f;
    };
    for (const char* room : {"R01", "R02", "R01"}) {
        House().HideFurnitureOutsideRoom(&Room(room));
        House().SetSeenFromAfar(true);
        Wait(0.5);
        // `body` belongs to the suitcase in R01, so it must rest while R02 is shown and move again
        // afterwards.
        EXPECT_EQ(moves(), room == std::string("R01"));
    }
    Templates::Make("house/CameraRig");
    MasterCamera::Instance()->lockSuitcaseTouch = true;
    // Gives a shake that has already begun time to end before measuring.
    Wait(3);
    EXPECT_FALSE(moves()) << "the story keeps it shut";
}

}  // namespace game
