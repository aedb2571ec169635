// Whoever moves in, or puts on a hat, is seen before anything else comes.

#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/CatMomentPanel.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/house/hud/HUDPanel.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

// Enter leaves the store open as the screen that has to wait. MoveIn and PutOnHat are the two
// events that bring a cat into view. They are static, so that a test can go through them as plain
// functions.
class CatMomentTest : public HouseFixture {
protected:
    void Enter() {
        EnterHome();
        WaitUntilIdle();
        Panels().ShowPanel("StorePanel");
        Wait(1);
    }

    static PanelManager& Panels() { return *PanelManager::Instance(); }
    static bool IsStoreSeen() { return PanelManager::Find("StorePanel")->Object().ActiveInHierarchy(); }

    static void MoveIn() {
        const CatRecord cat = PlayerKitties::Instance()->AddToCatCollection(PlayerKitties::Instance()->CreateRured());
        // The cat has to be in the collection and owned before it is loaded into the room and
        // followed.
        cat->owned = true;
        HouseCats::LoadAndFollow(cat, &Room("R01"));
    }
    static void PutOnHat() {
        HatManager& hats = *HatManager::Instance();
        hats.IncreaseHatOwned(hats.CowboyHat());
        // AssignHatToCat isn't told whom it is for: it goes to the selected cat.
        PlayerKitties::Instance()->SelectedRured = PlayerKitties::Instance()->Dive();
        hats.AssignHatToCat(hats.CowboyHat());
    }
};

TEST_F(CatMomentTest, ScreensThatWaitComeBackWhenTheCatWasSeen) {
    Enter();
    for (const auto begin : {MoveIn, PutOnHat}) {
        ASSERT_TRUE(IsStoreSeen());
        begin();
        Frame();
        // The step of the loop also waits, so the store is looked for every 0.1 seconds. It has to
        // stay away for about 2.4 seconds and be back half a second later. The second round needs
        // it back as well, because it starts from there.
        for (double seconds = 0; seconds < 2.4; seconds += 0.1, Wait(0.1)) EXPECT_FALSE(IsStoreSeen()) << seconds;
        Wait(0.5);
        EXPECT_TRUE(IsStoreSeen());
    }
}

// It waits to come back, and he doesn't have to.
TEST_F(CatMomentTest, AScreenThatWaitsComesAtOnceWhenThePlayerAsksForIt) {
    Enter();
    // Opened after the store, so that there are two screens to ask for.
    Panels().ShowPanel("InventoryPanel");
    Wait(1);
    MoveIn();
    Wait(1);
    HUDPanel& hud = *PanelManager::Find<HUDPanel>();
    hud.ShowTreatsPanel();
    Wait(0.5);
    EXPECT_TRUE(PanelManager::Find("InventoryPanel")->Object().ActiveInHierarchy());
    Panels().HidePanel("InventoryPanel");
    Wait(0.5);
    // Closing the one screen doesn't bring the other along: the store comes only when it is asked
    // for.
    ASSERT_FALSE(IsStoreSeen());
    hud.ShowStorePanel();
    Wait(0.5);
    EXPECT_TRUE(IsStoreSeen());
    Panels().HidePanel("StorePanel");
    // Longer than a moment lasts, so a screen that was still to come back would be here by now.
    Wait(3);
    EXPECT_FALSE(Panels().GetActivePanel());
}

TEST_F(CatMomentTest, TheBackKeyIsForTheHouseUnlessAScreenWaits) {
    Enter();
    // In the first round the store waits: back ends the moment and brings the store, and the
    // camera stays with the cat. The store is then hidden, so in the second round nothing waits,
    // and back leaves the cat.
    for (const bool waits : {true, false}) {
        MoveIn();
        Wait(1);
        ASSERT_TRUE(MasterCamera::ShowsCat());
        engine.input.PressBack();
        Wait(0.5);
        EXPECT_EQ(IsStoreSeen(), waits);
        EXPECT_EQ(MasterCamera::ShowsCat(), waits);
        EXPECT_FALSE(Panels().IsPanelActive<CatMomentPanel>());
        Panels().HidePanel("StorePanel");
        Wait(1);
    }
}

TEST_F(CatMomentTest, NothingComesWhileThePlayerAnswersAQuestion) {
    Enter();
    MoveIn();
    Wait(1);
    MessagePanel* question = MessagePanel::ShowMessage(MessagePanel::MessageType::AreYouSure);
    // Longer than the moment itself, so it is the question that keeps the store away.
    Wait(4);
    EXPECT_FALSE(IsStoreSeen());
    question->Hide();
    Wait(3);
    EXPECT_TRUE(IsStoreSeen());
}

// He is quick, and opens a screen that brings another cat, or a hat.
TEST_F(CatMomentTest, WhatAnotherScreenBringsHasAMomentOfItsOwn) {
    EnterHome();
    WaitUntilIdle();
    MoveIn();
    Wait(1);
    bool wasMet = false;
    // Afterwards keeps what it is given until the moment is over, which is why the first call
    // changes nothing yet.
    const auto meet = [&] { CatMomentPanel::Afterwards([&] { wasMet = true; }); };
    meet();
    EXPECT_FALSE(wasMet);
    Panels().ShowPanel("StorePanel");
    Wait(1);
    meet();
    EXPECT_TRUE(wasMet);
    PutOnHat();
    // The hat has a full moment of its own: the store is still away after 2 seconds and back after
    // 3.
    Wait(2);
    EXPECT_FALSE(IsStoreSeen());
    Wait(1);
    EXPECT_TRUE(IsStoreSeen());
}

// He wants to press something of the house, and prices lie there in that moment.
TEST_F(CatMomentTest, WhatComesBackIgnoresAFingerThatIsOnItsWay) {
    Enter();
    MoveIn();
    // The store needs these frames to go away. Otherwise the loop would end at once, with the
    // store that hasn't left yet.
    Frame(2);
    for (int frame = 0; frame < 200 && !IsStoreSeen(); ++frame) Frame();
    const auto close = [this] {
        const Vector2 x(PartOf(PanelManager::Find("StorePanel")->Object(), "Close").Get<Box>()->Middle());
        engine.input.Press(1, x);
        Frame();
        engine.input.Lift(1, x);
        Wait(0.5);
    };
    // This press comes as soon as the store is back and has to do nothing. The same press a second
    // later closes it.
    close();
    EXPECT_TRUE(IsStoreSeen());
    Wait(1);
    close();
    EXPECT_FALSE(IsStoreSeen());
}

TEST_F(CatMomentTest, AFirstHatIsSeenBeforeItsOwnerIntroducesHimself) {
    // Set before the house is entered, so that Vivad can be found there.
    CVPlayerPrefs::SetBool("HouseController_RenovatedRooms_R02", true);
    EnterHome();
    WaitUntilIdle();
    HatManager& hats = *HatManager::Instance();
    hats.IncreaseHatOwned(hats.CowboyHat());
    RuredController* vivad = HouseCats::Find(PlayerKitties::VivadIdentifier);
    ASSERT_TRUE(vivad);
    PlayerKitties::Instance()->SelectedRured = vivad->Record();
    // The tap on him leads there first.
    MasterCamera::Instance()->EnterRuredCam(vivad);
    hats.AssignHatToCat(hats.CowboyHat());
    const auto speaks = [] { return DialoguePanel::Instance()->IsSpeaking(); };
    // He keeps silent for as long as a waiting screen stays away, and then speaks within half a
    // second.
    for (double seconds = 0; seconds < 2.4; seconds += 0.1, Wait(0.1)) EXPECT_FALSE(speaks()) << seconds;
    Wait(0.5);
    EXPECT_TRUE(speaks());
}

}  // namespace game
