/*
 * Plays the adoption of a cat on its stage and through its popup. ConfigureRoom puts a cat into
 * the staging room and the collection, the room's camera follows it, and ClearRoom takes it off
 * the stage but not from the player. In the popup's case the cat joins the collection on closing.
 * Frames must run between a call and its check, since cats and cameras move with them.
 */
#include "game/cats/adoption/NewCatRoom.h"

#include "game/cats/adoption/AdoptedRuredPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/cats/behaviour/CatsAtHome.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;

using Action = RuredController::CurrentActions;

namespace {

void Adopt(const std::string& name, AdoptedRuredPanel::CloseDelegate onClose) {
    const RuredItem* cat = RuredManager::Instance()->GetRuredItemWithName(name);
    // Selected before the panel opens. The test below reads the cat's id from this selection.
    PlayerKitties::Instance()->SelectedRured = cat->Attributes();
    PanelOf<AdoptedRuredPanel>().ShowWithRured(cat, std::move(onClose));
}

// Runs without the fixture, so it makes the two managers that Adopt asks for first.
const PanelPicture picture("AdoptedRuredPanel", [] {
    for (const char* manager : {"managers/RuredManager", "managers/PlayerKitties"}) Templates::Make(manager);
    Adopt("Biscuit", {});
});

}  // namespace

TEST_F(CatsAtHome, ANewCatShowsItselfInItsOwnRoom) {
    NewCatRoom& stage = *NewCatRoom::Instance();
    const CatRecord cat = CustomRuredAttributes::FromTemplate(*RuredManager::Instance()->GetRuredAttributes("Biscuit"));
    stage.ConfigureRoom(cat, true);
    Frame(2);
    ASSERT_TRUE(stage.GetCat());
    EXPECT_TRUE(PlayerKitties::Instance()->ContainsRuredId(cat->catId));
    EXPECT_EQ(stage.GetCat()->Room()->RoomNumber(), "NewCatRoom");
    EXPECT_TRUE(cat->roomNumber.empty()) << "it is only seen there";
    EXPECT_EQ(MasterCamera::Instance()->CurrentRuredCamRured(), stage.GetCat());
    EXPECT_LT(glm::distance(stage.GetCat()->Object().Position(), stage.Room()->Centre()), 1);

    // Whichever way it looks, the theatre stays in the middle of the screen.
    stage.RoomCamera()->Object().SetActive(true);
    // A quarter turn would carry a camera fixed to the cat off to its side. The two must still
    // share their x after one frame.
    stage.GetCat()->Object().SetRotation(FromEuler({0, 90, 0}));
    Frame();
    EXPECT_NEAR(stage.RoomCamera()->Object().Position().x, stage.GetCat()->Object().Position().x, 0.01f);

    // Lifted in the middle of its introduction, it begins again.
    stage.ShowAdoptionIntroAnim();
    Wait(1);
    EXPECT_EQ(stage.GetCat()->CurrentAction(), Action::AdoptionIntro);
    stage.GetCat()->PickUp();
    Wait(1);
    EXPECT_EQ(stage.GetCat()->CurrentAction(), Action::Dragging);
    stage.GetCat()->DropGroundComplete();
    Wait(1);
    EXPECT_EQ(stage.GetCat()->CurrentAction(), Action::AdoptionIntro);
    Wait(12);
    // Leans on the order of the enumerators: after 12 seconds the introduction is over and the cat
    // does something that comes before Dragging.
    EXPECT_LT(stage.GetCat()->CurrentAction(), Action::Dragging);

    stage.ClearRoom();
    // The second call finds an empty stage and must change nothing.
    stage.ClearRoom();
    Frame();
    EXPECT_FALSE(stage.GetCat());
    EXPECT_TRUE(stage.Room()->RoomKitties()->KittiesInRoom().empty());
    EXPECT_TRUE(PlayerKitties::Instance()->ContainsRuredId(cat->catId));
}

TEST_F(CatsAtHome, AnAdoptedCatJoinsWhenItsPopupCloses) {
    int closed = 0;
    Adopt("Biscuit", [&] { ++closed; });
    Wait(1);
    const std::string id = PlayerKitties::Instance()->SelectedRured->catId;
    EXPECT_FALSE(PlayerKitties::Instance()->ContainsRuredId(id));
    AdoptedRuredPanel& panel = PanelOf<AdoptedRuredPanel>();
    panel.OnBackPressed();
    // Going back has closed the panel already. The second close must not call the delegate again.
    panel.OnClose();
    EXPECT_TRUE(PlayerKitties::Instance()->ContainsRuredId(id));
    EXPECT_EQ(closed, 1);
}

}  // namespace game
