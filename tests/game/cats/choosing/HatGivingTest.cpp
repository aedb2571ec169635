// The player gives a hat to a cat, and finds the house as it was, however that ends.

#include "engine/staging/ScreenPoints.h"
#include "game/catcare/treats/TreatsManager.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/DragRured.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/choosing/CatSelectionState.h"
#include "game/cats/choosing/HatMenu.h"
#include "game/cats/choosing/SelectCatPanel.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/house/RoomInfoPanel.h"
#include "game/house/RoomKitties.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/house/states/GameState.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/RuredButton.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

// In the living room there are Dive, who wears the cowboy hat, a common cat without a hat, and one that wears none.
class HatGivingTest : public HouseFixture {
protected:
    // Two hats are in play from the start: the cowboy hat on dive's head and one straw hat in
    // stock. The counts that the tests check all follow from that: straw falls from 1 to 0 when
    // somebody gets it, and cowboy rises from 0 to 1 when dive gives it up.
    HatGivingTest() {
        EnterHome();
        cowboy = Hats().CowboyHat();
        // The first hat in the catalogue that isn't the cowboy hat. It has to be a different one,
        // or an exchange on dive's head could not be told from no change. The result is
        // dereferenced at once, so the catalogue must hold a second hat.
        straw = *std::ranges::find_if(Hats().HatItems(), [this](auto* hat) { return hat != cowboy; });
        dive = &Add(PlayerKitties::Instance()->Dive());
        common = &Add(PlayerKitties::Instance()->CreateRured());
        bald = &Add(PlayerKitties::Instance()->CreateRured());
        // bald is created just as common is. The rarity alone sets it apart, and the tests expect
        // neither a button nor a hat for it.
        bald->Attributes()->rarity = Rarity::Rare;  // and in no catalogue
        dive->AddHatToRured(cowboy->ItemId(), true);
        Hats().IncreaseHatOwned(straw);
        Rig().EnterRoomCam(&Room("R01"), instantly);
        Wait(1);
        // Apart, so that each can be tapped.
        dive->SetPosition(Room("R01").Centre() + Vector3(3, 0, -1));
        common->SetPosition(Room("R01").Centre() + Vector3(0, 0, 1));
        bald->SetPosition(Room("R01").Centre() + Vector3(-3, 0, -1));
        Frame(2);
    }

    // A cat that already stands in a room is taken as it is, and only one that is nowhere gets
    // loaded into R01. So a cat can be added without checking first whether the house has placed
    // it, and it doesn't appear twice.
    RuredController& Add(const CatRecord& record) {
        SceneObject* there = HouseCats::FindCatInRooms(record->catId);
        if (!there) there = HouseCats::LoadRured(record, &Room("R01"));
        return *there->Get<RuredController>();
    }

    static HatManager& Hats() { return *HatManager::Instance(); }
    static MasterCamera& Rig() { return *MasterCamera::Instance(); }
    static SelectCatPanel& Chooser() { return PanelOf<SelectCatPanel>(); }
    static HUDPanel& Hud() { return PanelOf<HUDPanel>(); }

    // The state that each way of ending must lead back to, whether the hat was given, the choice
    // was cancelled or nobody was home. The half second leaves time for panels and camera to
    // settle. With an empty room the loop checks nothing, and what remains is the check of the
    // house itself: state, buttons, camera lock, selected hat and panel.
    void ExpectAllIsOver() {
        Wait(0.5);
        for (RuredController* cat : Room("R01").RoomKitties()->KittiesInRoom()) {
            EXPECT_FALSE(cat->Popups().HatMenu());
            EXPECT_TRUE(cat->Object().Get<DragRured>()->Enabled());
        }
        EXPECT_TRUE(House().StateMachine().IsState<GameState>());
        EXPECT_FALSE(Hud().HidingButtons());
        EXPECT_FALSE(Rig().lockPlayerInRoom);
        EXPECT_FALSE(Hats().SelectedHat);
        EXPECT_FALSE(Chooser().Object().ActiveInHierarchy());
    }
    // Aims at the cat's camera node and projects that point through the main camera, so the tap
    // takes the same way through the input as a finger would. The cat must be in view for this.
    void Tap(RuredController& cat) {
        const Vector3 middle = cat.Object().GetInChildren<CameraNode>(true)->Object().Position();
        TapAt(Vector2(PointOnScreen(*Rig().MainCam(), middle)));
    }
    // Press and lift fall into separate frames, so that the game sees both, and they share one
    // point, so that nothing looks like a drag.
    void TapAt(const Vector2& at) {
        engine.input.Press(1, at);
        Frame();
        engine.input.Lift(1, at);
        Frame();
    }

    // All are set by the constructor. The cats are controllers in the scene, so a test that sends
    // one away must take what it needs from it before.
    ShopHatItem *cowboy, *straw;
    RuredController *dive, *common, *bald;
};

// GiveHat only opens the choice. The hat stays in stock until OnChosen of one cat's menu puts it
// on. As long as somebody who can wear a hat has none, here common, those with a hat get no
// button.
TEST_F(HatGivingTest, AButtonOverACatGivesIt) {
    Hats().GiveHat(straw);
    Wait(0.3);
    EXPECT_TRUE(House().StateMachine().IsState<CatSelectionState>());
    EXPECT_TRUE(Hud().HidingButtons());
    EXPECT_FALSE(dive->Popups().HatMenu()) << "who has one on";
    EXPECT_FALSE(bald->Popups().HatMenu());
    // Dragging is off for the whole room during the choice, also for a cat that cannot be chosen.
    EXPECT_FALSE(bald->Object().Get<DragRured>()->Enabled());
    common->Popups().HatMenu()->OnChosen();
    EXPECT_EQ(common->Attributes()->hatId, straw->ItemId());
    EXPECT_EQ(Hats().GetHatOwnedCount(straw), 0);
    ExpectAllIsOver();
    // Afterwards the camera is with the cat that got the hat.
    EXPECT_EQ(Rig().CurrentRuredCamRured(), common);
}

// With a hat on common too, only bald is bareheaded, and it doesn't count. So both others get a
// button, and the old hat of the chosen one goes back into stock: cowboy 0 to 1, from dive's head.
TEST_F(HatGivingTest, WhereAllHaveHatsEachMayGetAnother) {
    common->AddHatToRured(cowboy->ItemId(), true);
    Hats().GiveHat(straw);
    Wait(0.3);
    EXPECT_TRUE(common->Popups().HatMenu());
    EXPECT_FALSE(bald->Popups().HatMenu());
    ASSERT_TRUE(dive->Popups().HatMenu());
    dive->Popups().HatMenu()->OnChosen();
    EXPECT_EQ(dive->Attributes()->hatId, straw->ItemId());
    EXPECT_EQ(Hats().GetHatOwnedCount(cowboy), 1);
    ExpectAllIsOver();
}

TEST_F(HatGivingTest, ButtonsOfNeighboursLieSideBySide) {
    RuredController& neighbour = Add(PlayerKitties::Instance()->CreateRured());
    // A tenth of a unit apart, the two cats nearly coincide on the screen, and their buttons would
    // cover each other if each simply hung over its cat.
    neighbour.SetPosition(common->Object().Position() + Vector3(0.1f, 0, 0));
    Hats().GiveHat(straw);
    Wait(0.3);
    Vector2 middles[2];
    float width = 0;
    for (int i = 0; RuredController * cat : {common, &neighbour}) {
        Box& button = *cat->Popups().HatMenu()->Object().Children()[0]->Get<Box>();
        // Box coordinates start at a corner, so half the size is the middle, and the 1 as third
        // component lets the matrix apply its translation. The length of the first column is the
        // horizontal scale: a button 200 wide at scale 0.5 measures 100 on the screen, and the
        // middles must then lie between 95 and 130 apart.
        const FlatMatrix toScreen = button.ToScreen();
        middles[i++] = Vector2(toScreen * Vector3(button.Size() / 2.f, 1));
        width = button.Size().x * glm::length(Vector2(toScreen[0]));
    }
    EXPECT_GT(glm::distance(middles[0], middles[1]), width * 0.95f);
    EXPECT_LT(glm::distance(middles[0], middles[1]), width * 1.3f) << "each stays near its cat";
}

TEST_F(HatGivingTest, ATapThatJustMissesTheButtonMeansItToo) {
    Hats().GiveHat(straw);
    Wait(0.3);
    Box& button = *common->Popups().HatMenu()->Object().Children()[0]->Get<Box>();
    constexpr float beyondItsEdge = 1.15f;
    // At 1.15 of the width and half the height, the point lies to the right of the button by 15
    // percent of its width. For a button 200 wide that is 230, or 30 beyond the edge.
    TapAt(Vector2(button.ToScreen() * Vector3(button.Size() * Vector2(beyondItsEdge, 0.5f), 1)));
    EXPECT_EQ(common->Attributes()->hatId, straw->ItemId());
    ExpectAllIsOver();
    EXPECT_EQ(Rig().CurrentRuredCamRured(), common) << "as after a tap on the button";
}

// dive has no button here, because common is still without a hat. A tap on the cat itself works
// nevertheless and exchanges the hats: cowboy comes back into stock and straw leaves it.
TEST_F(HatGivingTest, ATapOnACatChangesItsHat) {
    Hats().GiveHat(straw);
    Wait(0.3);
    Tap(*dive);
    EXPECT_EQ(dive->Attributes()->hatId, straw->ItemId());
    EXPECT_EQ(Hats().GetHatOwnedCount(cowboy), 1);
    EXPECT_EQ(Hats().GetHatOwnedCount(straw), 0);
    ExpectAllIsOver();
}

TEST_F(HatGivingTest, WhoWearsNoneLeavesItToTheOthersInTheRoom) {
    // The choice begins in the close view of a cat that cannot take the hat. It must not end
    // there, but offer the hat to the others in its room.
    Rig().EnterRuredCam(bald, instantly);
    Hats().GiveHat(straw);
    Wait(1);
    ASSERT_TRUE(common->Popups().HatMenu());
    common->Popups().HatMenu()->OnChosen();
    EXPECT_EQ(common->Attributes()->hatId, straw->ItemId());
    ExpectAllIsOver();
}

TEST_F(HatGivingTest, WhoIsAwayComesHomeWithIt) {
    PlayerKitties& cats = *PlayerKitties::Instance();
    // The record is taken while the controller is still there. It outlives the cat's removal from
    // the room, and the hat is written to it.
    const CatRecord cat = common->Record();
    HouseCats::RemoveCat(common, true);
    Frame();
    cats.SelectedRured = cat;
    // This way needs no panel and no button: the receiver is whoever is in SelectedRured, so that
    // must be set before.
    Hats().AssignHatToCat(straw);
    EXPECT_EQ(cat->hatId, straw->ItemId());
    EXPECT_EQ(Hats().GetHatOwnedCount(straw), 0);
}

TEST_F(HatGivingTest, NobodyHasToGetIt) {
    Hats().GiveHat(straw);
    Wait(0.3);
    // Two separate settings keep the player from going back. Each is tried alone, which is why
    // ReturnToNormal comes before cancelling is disabled. The hat still being selected shows that
    // the choice goes on.
    Chooser().ConfigureForFTU();
    Chooser().OnBackPressed();
    EXPECT_TRUE(Hats().SelectedHat) << "the story wants it given";
    Chooser().ReturnToNormal();
    Chooser().SetCancelEnabled(false);
    Chooser().OnBackPressed();
    EXPECT_TRUE(Hats().SelectedHat);
    Chooser().SetCancelEnabled(true);
    Chooser().OnBackPressed();
    ExpectAllIsOver();

    // Somebody else closes it.
    Hats().GiveHat(straw);
    Wait(0.3);
    Chooser().Hide();
    ExpectAllIsOver();
    // Two rounds ended without a receiver, and the stock is still 1: opening the choice takes
    // nothing out of it.
    EXPECT_EQ(Hats().GetHatOwnedCount(straw), 1);
}

// The story may need its lock for longer than he chooses.
TEST_F(HatGivingTest, NobodyFurnishesMeanwhileAndTheStorysLockStays) {
    ItemPlacement& furnishing = *ItemPlacement::Instance();
    const std::function<void()> beginnings[] = {
        [this] { Hats().GiveHat(straw); },
        [] { TreatsManager::Instance()->GiveTreat(TreatsManager::GetTreatWithName("Cookie")); },
        [] { PanelManager::Instance()->ShowPanel("TakePhotoPanel"); }};
    // Tries to furnish and reports whether it began. Done follows in either case, so that the
    // attempt leaves nothing behind for the next step, and the wait lets the view return.
    const auto canFurnish = [&] {
        Hud().EditFurniture();
        const bool can = furnishing.IsFurnishing();
        furnishing.Done();
        Wait(1);
        return can;
    };
    // Six runs, each of the three beginnings with the story's lock on and off. During the choice
    // furnishing is impossible in both cases. Afterwards the lock must have its earlier value:
    // still on if it was on, and if it was off, furnishing works again.
    for (const bool isLocked : {true, false})
        for (const auto& begin : beginnings) {
            furnishing.LockFurnitureEditing = isLocked;
            begin();
            Wait(0.5);
            EXPECT_FALSE(canFurnish());
            PanelManager::Instance()->GetActivePanel()->OnBackPressed();
            Wait(0.5);
            EXPECT_EQ(furnishing.LockFurnitureEditing, isLocked);
            EXPECT_EQ(canFurnish(), !isLocked);
        }
}

TEST_F(HatGivingTest, FromTheWholeHouseTheRoomComesFirst) {
    Hats().GiveHat(straw);
    Wait(0.3);
    // The camera goes back to the whole house and the buttons over the cats vanish until a room is
    // confirmed. The hat stays chosen all the while.
    Chooser().ChangeRoomPressed();
    Wait(1);
    ASSERT_TRUE(RoomSelectionManager::Instance()->IsSelectingRoom());
    EXPECT_EQ(Rig().CurrentCamType(), CameraNode::CameraNodeTypes::Pan);
    EXPECT_FALSE(common->Popups().HatMenu());
    RoomSelectorPanel& rooms = *RoomSelectionManager::RoomSelectorPanelRef();
    // Set directly in place of a tap on the room. OnConfirm reads it, so it has to come first.
    rooms.SelectedRoom = &Room("R01");
    rooms.OnConfirm();
    Wait(1);
    EXPECT_EQ(Rig().CurrentCamType(), CameraNode::CameraNodeTypes::Room);
    ASSERT_TRUE(common->Popups().HatMenu());
    common->Popups().HatMenu()->OnChosen();
    EXPECT_EQ(common->Attributes()->hatId, straw->ItemId());
    ExpectAllIsOver();

    // A lock that was on before stays.
    Rig().lockPlayerInRoom = true;
    Rig().EnterRoomCam(&Room("R01"), instantly);
    Hats().GiveHat(cowboy);
    Wait(0.3);
    Chooser().Cancel();
    EXPECT_TRUE(Rig().lockPlayerInRoom);
}

TEST_F(HatGivingTest, WhileAllAreAwayNobodyIsLookedFor) {
    for (RuredController* cat : {dive, common, bald}) HouseCats::RemoveCat(cat, true);
    Frame();
    const auto expectNobodyIsHome = [&] {
        Wait(0.3);
        EXPECT_FALSE(RoomSelectionManager::Instance()->IsSelectingRoom());
        EXPECT_FALSE(TreatsManager::Instance()->GivingTreat());
        auto* words = World::Current().Find<FloatingTextPopup>();
        ASSERT_TRUE(words) << "that say so";
        // Removed at once, or the next search would find these old words and pass without new
        // ones.
        words->Object().Destroy();
        ExpectAllIsOver();
    };
    // The first pass starts in the room, the second in the whole house, where ReturnToPan has led.
    // Hat and treat are refused in both.
    for (int view = 0; view < 2; ++view) {
        Hats().GiveHat(straw);
        expectNobodyIsHome();
        TreatsManager::Instance()->GiveTreat(TreatsManager::GetTreatWithName("Cookie"));
        expectNobodyIsHome();
        Rig().ReturnToPan();
        Wait(1);
    }
    EXPECT_EQ(Hats().GetHatOwnedCount(straw), 1);
}

TEST_F(HatGivingTest, ARoomPutsOnWhatThereIs) {
    (*RoomInfoPanel::onRandomHats)(Room("R01"));
    EXPECT_TRUE(dive->Attributes()->HasHat());
    EXPECT_FALSE(bald->Attributes()->HasHat());
    // Who gets which hat is open, so only the sum is fixed. If common gets the straw hat and dive
    // keeps his, that is 2 worn and 0 in stock; whatever is not worn must be in stock.
    const int worn = dive->Attributes()->HasHat() + common->Attributes()->HasHat();
    EXPECT_EQ(worn + Hats().GetHatOwnedCount(straw) + Hats().GetHatOwnedCount(cowboy), 2) << "none gets lost";
}

TEST_F(HatGivingTest, ARoomLocksItsButtonForHatsOnceThereAreNone) {
    RoomInfoPanel& offers = *Room("R01").RoomInfoPanel();
    // Switches the panel on and reveals it anew at each call, so that the button reflects the
    // present stock. A locked button is still visible, it just cannot be pressed.
    const auto offersHats = [&] {
        offers.Object().SetActive(true);
        offers.Reveal(true);
        const SceneObject& button = *offers.Object().Find("Details/Buttons/RandomHatsButton");
        EXPECT_TRUE(button.ActiveInHierarchy());
        return button.Get<RuredButton>()->Interactable();
    };
    EXPECT_TRUE(offersHats());
    // This was the only hat in stock. The one on dive's head doesn't count as available.
    Hats().RemoveHatOwned(straw);
    EXPECT_FALSE(offersHats());
}

}  // namespace game
