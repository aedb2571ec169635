/*
 * Drives the main screen of the house with direct calls, taps and simulated frames, and reads the
 * outcome back from named objects of the interface. Pictures of the panel in several states are
 * registered first, from small functions that fill the purse and set the hooks in hudFeatures. The
 * fixture makes the managers before the panels, gives the player a known level and purse and waits
 * until the bars are at rest. Level, purse, hooks and time scale are shared by the whole game, so
 * a test changes them for everything it runs.
 */
#include "game/house/hud/HUDPanel.h"

#include "engine/core/Time.h"
#include "engine/interface/Group.h"
#include "engine/interface/Slider.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/rewards/RewardAmount.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/hud/InventoryButton.h"
#include "game/house/hud/MyStuffPanel.h"
#include "game/house/hud/SlidingDrawer.h"
#include "game/house/states/State.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/rewards/ParticleStorms.h"
#include "tests/engine/interface/InterfaceFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

using namespace engine;
using Tile = HUDPanel::Buttons;

namespace {

HUDPanel& Hud() {
    return PanelOf<HUDPanel>();
}

// Level 14 with 1,250 of 3,000 XP.
void PlayFor(int coins, int gems) {
    PlayerLevel& level = *PlayerLevel::Instance();
    // Twenty rows make 20 the last level, on which the tests of the XP text and the level bar
    // rely. The equal need of 3,000 makes a value of the bar easy to work out: 750 XP is 0.25.
    level.AllLevelData().resize(20);
    for (LevelData& row : level.AllLevelData()) row.pointsNeeded = 3000;
    level.Level() = 14;
    level.XP() = 1250;
    PlayerCurrency::Instance()->Coins() = coins;
    PlayerCurrency::Instance()->Gems() = gems;
}

// As if all of its screens were there.
void OpenLocks() {
    // A button without a Lock child stays as it is. For the others three things go together: the
    // lock is hidden, the button is enabled and its picture gets the default tint, or the tile
    // would still look closed.
    for (RuredButton* button : Hud().Object().GetAllInChildren<RuredButton>()) {
        SceneObject* lock = button->Object().Find("Lock");
        if (!lock) continue;
        lock->SetActive(false);
        button->SetEnabled(true);
        button->Object().Get<Image>()->SetTint({});
    }
    Hud().CoinBar()->Object().Find("Add")->SetActive(true);
    Hud().GemBar()->Object().Find("Add")->SetActive(true);
}

const PanelPicture locked("HUDPanel, with most screens closed", [] { PlayFor(250, 5); });
const PanelPicture everyday("HUDPanel", [] {
    OpenLocks();
    PlayFor(12480, 86);
    hudFeatures->catsExploring = [] { return 3; };
    Hud().UpdateLevelBarProgress(0, 1250, false);
    Hud().ShowXP();
    Hud().ToggleShopNotification(true);
});
const PanelPicture rich("HUDPanel, as rich as can be", [] {
    OpenLocks();
    // The same amounts are the largest ones in the test of the purses' widths, so the picture
    // shows the narrowest case for what stands beside them.
    PlayFor(99'999'999, 99'999);
});
const PanelPicture called(
    "HUDPanel, called to the shop",
    [] {
        OpenLocks();
        PlayFor(250, 5);
        Hud().ShowOverlay(true);
        // The order matters: locking everything after the Shop was unlocked would close it again.
        Hud().LockButtons(HUDPanel::AllButtons());
        Hud().UnlockButtons({Tile::Shop});
        Hud().HighLightShop(true);
        Hud().ShowRewardAmountAboveButton(Tile::Treats, 3);
    },
    0.2f);
const PanelPicture treats("HUDPanel, giving treats", [] {
    OpenLocks();
    PlayFor(250, 5);
    hudFeatures->treatSelected = [] { return true; };
    Hud().EnableTreatCancelation = true;
    Hud().HideButtons(true);
});
const PanelPicture hub("MyStuffPanel", [] { PanelManager::Instance()->ShowPanel<MyStuffPanel>(); });

}  // namespace

class HUDPanelTest : public InterfaceFixture {
protected:
    // The two seconds at the end let the numbers finish counting, so a test begins with a coin bar
    // that says 100.
    HUDPanelTest() {
        for (const char* manager : {"PlayerLevel", "PlayerCurrency", "ParticleStorms", "RuredAdventuresManager"})
            Templates::Make("managers/" + std::string(manager));
        MakePanels({"HUDPanel", "MyStuffPanel"});
        Frame();
        PlayFor(100, 5);
        Wait(2);
    }
    // Some tests end with the scale at 0. Without this the next one would begin in a game that
    // stands still.
    ~HUDPanelTest() override { Time::SetScale(1); }

    // A second is 60 frames, so Wait(0.25) runs 15 and Wait(1.9) runs 114. Frames are counted and
    // not game time, which is why waiting also works at a time scale of 0.
    void Wait(double seconds) { Frame(static_cast<int>(std::lround(seconds * 60))); }

    // An object is unseen as soon as one of its parents is switched off. Opacity doesn't count
    // here, so tests of fading have to ask the Group.
    static bool IsSeen(const std::string& name) { return Object(name).ActiveInHierarchy(); }
    static std::string Text(const std::string& name) { return Object(name).Get<Label>()->Text(); }
};

TEST_F(HUDPanelTest, WhatIsHiddenForGoodComesBackOnlyWhenToldSo) {
    const auto seen = [&] {
        // The four answers add up as numbers: 4 means that all are seen, 0 that none is.
        return IsSeen("Map") + IsSeen("InventoryButton") + IsSeen("StorageButton") + IsSeen("CameraButton");
    };
    const auto all = [&] { return seen() == 4; };
    EXPECT_TRUE(all());
    Hud().HideButtons(false);
    EXPECT_EQ(seen(), 0);
    Hud().ShowButtons(false);
    EXPECT_TRUE(all());
    // True hides for good and false for a moment. The second, weaker call must not soften the
    // first, so ShowButtons(false) brings nothing back until ShowButtons(true) has been called.
    Hud().HideButtons(true);
    Hud().HideButtons(false);
    Hud().ShowButtons(false);
    EXPECT_FALSE(IsSeen("Map"));
    EXPECT_TRUE(Hud().HidingButtons());
    Hud().ShowButtons(true);
    EXPECT_TRUE(all());
    Hud().HideButtons(true);
    // Without an argument it also ends hiding for good. Otherwise the passing pair of calls that
    // follows would leave the buttons hidden.
    Hud().ShowButtons();
    Hud().HideButtons(false);
    Hud().ShowButtons(false);
    EXPECT_TRUE(all());
}

TEST_F(HUDPanelTest, NoToolHopsAsideAtTheDoorOfARoom) {
    const float place = PlaceOf("CameraButton").x;
    Object("EditButton").SetActive(true);
    // The layout gets a frame to react to the new button. An equal x after it means that the row
    // kept its places.
    Frame();
    EXPECT_EQ(PlaceOf("CameraButton").x, place);
}

// One deed often follows another, which needs the place, too.
TEST_F(HUDPanelTest, WhatComesBackForAMomentIsNeverSeen) {
    const Group& corner = *Object("Corner").Get<Group>();
    Hud().HideButtons(false);
    Wait(0.5);
    Hud().ShowButtons();
    // Twelve frames are 0.2 seconds. For that long the corner takes touches but stays transparent,
    // so if it is hidden again in time, nothing has flashed up. Left alone for half a second, it
    // is fully there.
    for (int frame = 0; frame < 12; ++frame) {
        Frame();
        EXPECT_EQ(corner.Opacity(), 0);
        EXPECT_TRUE(corner.Touchable()) << "a quick finger knows where it is";
    }
    Hud().HideButtons(false);
    Wait(0.5);
    EXPECT_EQ(corner.Opacity(), 0);
    Hud().ShowButtons();
    Wait(0.5);
    EXPECT_EQ(corner.Opacity(), 1);
}

TEST_F(HUDPanelTest, TheHouseGrowsDarkAndBrightSoftly) {
    const SceneObject& overlay = Object("Overlay");
    for (const bool dark : {true, false}) {
        Hud().ShowOverlay(dark);
        Wait(0.1);
        EXPECT_TRUE(overlay.ActiveSelf());
        // This accepts 0.1 to 0.9, enough to prove that after 6 frames the change is under way. On
        // the way to bright the object must stay active until the fading is over, or it would
        // vanish at a stroke.
        EXPECT_NEAR(overlay.Get<Group>()->Opacity(), 0.5, 0.4);
        Wait(0.4);
        EXPECT_EQ(overlay.ActiveSelf(), dark);
    }
}

TEST_F(HUDPanelTest, ADrawerLiesOverNothingThatIsToBeTouchedNow) {
    auto& drawer = *Hud().SlidingDrawer()->Get<SlidingDrawer>();
    drawer.OnSlide();
    // No frame runs before the check, so the drawer has to count as closed at once and not when
    // its slide has ended.
    Hud().HideButtons(false);
    EXPECT_FALSE(drawer.IsSlideOpen());
}

TEST_F(HUDPanelTest, AScreenThatWasOpenedWhileFurnishingLeadsBackToIt) {
    Hud().HideButtons(false);
    // This state holds until the same call with false. ShowButtons and ShowRuredVisitTimer in
    // between must bring back neither the map nor the drawer.
    Hud().ShowFurnitureButtons(true);
    // As the map does when it closes.
    Hud().ShowButtons();
    Hud().ShowRuredVisitTimer(true);
    EXPECT_TRUE(IsSeen("FurnitureConfirmButton"));
    EXPECT_FALSE(IsSeen("Map"));
    EXPECT_FALSE(IsSeen("SlidingDrawer"));
    Hud().ShowFurnitureButtons(false);
    Hud().ShowButtons();
    EXPECT_TRUE(IsSeen("Map"));
}

// A number that is cut off, or doesn't fit beside the next one, is as good as none.
TEST_F(HUDPanelTest, PursesGrowWithTheirNumbersAndStandStillWhileTheyCount) {
    // Lays the text out without limits and compares its natural width with the box it has in the
    // purse. A number that is wider than its box would be cut off.
    const auto isWhole = [](const std::string& purse) {
        const Label& label = *Object(purse + "/Amount").Get<Label>();
        return label.Layout(Box::endless).Size().x <= Object(purse + "/Amount").Get<Box>()->Size().x;
    };
    for (const auto& [coins, gems] : {std::pair{250, 5}, {4'444'444, 4'888}, {99'999'999, 99'999}}) {
        PlayFor(coins, gems);
        Wait(2);
        EXPECT_TRUE(isWhole("CoinBar") && isWhole("GemBar")) << coins;
        EXPECT_LT(PlaceOf("GemBar").Right(), PlaceOf("Offers").x) << coins;
    }
    const float before = PlaceOf("GemBar").x;
    // Both numbers have eight digits, but the label passes through many others on its way down.
    // The neighbour's x is compared exactly in 60 frames, so a purse that took the width of each
    // passing number would fail.
    PlayerCurrency::Instance()->Coins() = 11'111'111;
    for (int i = 0; i < 60; ++i) {
        Frame();
        EXPECT_EQ(PlaceOf("GemBar").x, before);
    }
}

TEST_F(HUDPanelTest, TheInventoryIsLockedAndUnlockedWithAnyTile) {
    Hud().LockButtons(HUDPanel::AllButtons());
    for (const Tile tile : HUDPanel::AllButtons()) EXPECT_FALSE(Hud().Button(tile)->Interactable());
    // The inventory and the storage button close together with the tiles. Unlocking one tile, here
    // the Map, opens the inventory too, while the Shop stays locked.
    EXPECT_FALSE(Hud().InventoryButton()->Interactable());
    EXPECT_FALSE(Object("StorageButton").Get<RuredButton>()->Interactable());
    Hud().UnlockButtons({Tile::Map});
    EXPECT_TRUE(Hud().Button(Tile::Map)->Interactable());
    EXPECT_FALSE(Hud().Button(Tile::Shop)->Interactable());
    EXPECT_TRUE(Hud().InventoryButton()->Interactable());
    State::UnlockAllHudButtons();
    for (const Tile tile : HUDPanel::AllButtons()) EXPECT_TRUE(Hud().Button(tile)->Interactable());
}

TEST_F(HUDPanelTest, OpensOnlyWhatIsThere) {
    // Unlocking the tiles doesn't open a screen that isn't there. The Shop keeps its visible lock,
    // a tap opens no panel and its badge stays off, whereas MyStuff opens.
    State::UnlockAllHudButtons();
    Tap(PlaceOf("MainButtonPanel/Shop").Center());
    Frame(2);
    EXPECT_FALSE(PanelManager::Instance()->GetActivePanel());
    EXPECT_TRUE(IsSeen("Shop/Lock"));
    Hud().ToggleShopNotification(true);
    EXPECT_FALSE(IsSeen("NotificationShop")) << "calls to a locked shop";
    Tap(PlaceOf("MainButtonPanel/MyStuff").Center());
    Frame(2);
    EXPECT_TRUE(PanelManager::Instance()->IsPanelActive<MyStuffPanel>());
    EXPECT_FALSE(IsSeen("MyStuff/Lock"));
}

TEST_F(HUDPanelTest, SaysTheXPForTwoSecondsAlsoWhileTheGameStandsStill) {
    // The game's clock stands still from here on, so the two seconds must be counted by a clock
    // that ignores the scale. The text is still there after 1.9 seconds and gone after 2.1.
    Time::SetScale(0);
    const std::string text = "LevelSlider/Text";
    EXPECT_FALSE(IsSeen(text));
    Tap(PlaceOf("LevelSlider").Center());
    EXPECT_EQ(Text(text), "1,250 / 3,000");
    Wait(1.9);
    EXPECT_TRUE(IsSeen(text));
    Wait(0.2);
    EXPECT_FALSE(IsSeen(text));
    Hud().ShowXP();
    Hud().Object().SetActive(false);
    Wait(3);
    Hud().Object().SetActive(true);
    EXPECT_FALSE(IsSeen(text)) << "after photos were taken";

    // Level 14 has 13 full levels behind it: 13 x 3,000 + 1,250 = 40,250. The next level is
    // reached at 14 x 3,000 = 42,000.
    const HUDPanel::XPProgress all = HUDPanel::CalculateAccumulativeXP();
    EXPECT_EQ(all.GetProgress(), "40,250 / 42,000");
    PlayerLevel::Instance()->Level() = 20;
    Hud().ShowXP();
    EXPECT_FALSE(IsSeen(text)) << "at the last level";
}

TEST_F(HUDPanelTest, TheLevelBarFillsUpAndStartsAnew) {
    const Slider& bar = *Object("LevelSlider").Get<Slider>();
    // 1,500 of 3,000 is half a bar, and after a quarter of a second it is half of the way there.
    // This moves the bar alone: the player still has 1,250 XP.
    Hud().UpdateLevelBarProgress(0, 1500, false);
    Wait(0.25);
    EXPECT_NEAR(bar.Value(), 0.25, 0.02);
    Wait(1);
    EXPECT_EQ(bar.Value(), 0.5);

    // 1,250 + 2,000 = 3,250, so the bar must fill up first and then begin level 15 with the 250
    // left over.
    PlayerLevel::Instance()->AddXP(2000, PlayerLevel::XPSources::QuestReward);
    Wait(0.7);
    EXPECT_EQ(bar.Value(), 1);
    Wait(1);
    EXPECT_NEAR(bar.Value(), 250 / 3000.0, 1e-5);
    EXPECT_EQ(Text("LevelBar/Star"), "15");

    // What comes together with a new level doesn't keep the bar from filling up.
    for (const int xp : {2750, 250}) PlayerLevel::Instance()->AddXP(xp, PlayerLevel::XPSources::QuestReward);
    // 250 + 2,750 = 3,000 completes the level exactly, and the other 250 comes in before a frame
    // has run. The bar must still reach 1 before it falls to 250 of 3,000.
    Wait(1.05);
    EXPECT_EQ(bar.Value(), 1);
    Wait(1);
    EXPECT_NEAR(bar.Value(), 250 / 3000.0, 1e-5);

    // What came in unseen is there when the bar is seen again.
    Hud().Object().SetActive(false);
    // 250 + 500 = 750 of 3,000 is 0.25. Two frames are too few for a slow rise, so the bar has to
    // take its value directly when it is switched on.
    PlayerLevel::Instance()->AddXP(500, PlayerLevel::XPSources::QuestReward);
    Hud().Object().SetActive(true);
    Frame(2);
    EXPECT_EQ(bar.Value(), 0.25);

    // After the last level it stays full.
    PlayerLevel::Instance()->Level() = 19;
    // 750 + 2,500 = 3,250 leads to level 20, the last one. The 250 left over must not start a new
    // bar, neither now nor after the panel was switched off and on.
    PlayerLevel::Instance()->AddXP(2500, PlayerLevel::XPSources::QuestReward);
    Wait(2);
    EXPECT_EQ(bar.Value(), 1);
    Hud().Object().SetActive(false);
    Hud().Object().SetActive(true);
    Frame(2);
    EXPECT_EQ(bar.Value(), 1);
}

TEST_F(HUDPanelTest, RewardsCountWhenTheyArrive) {
    ParticleStorms& storms = *ParticleStorms::Instance();
    storms.coinTarget = Object("CoinBar/Icon").Get<Box>();
    EXPECT_EQ(Text("CoinBar/Amount"), "100");
    Time::SetScale(0);
    // The purse has 1,000 from here on. The storm is started before a frame runs, so the label has
    // no chance to count ahead of the coins: it says 100 until they land.
    PlayerCurrency::Instance()->AddCoins(900, PlayerCurrency::CurrencyTypes::Soft, "Test");
    storms.SpawnCoinStorm({50, 50}, 8);
    Wait(0.5);
    EXPECT_EQ(Text("CoinBar/Amount"), "100");
    Wait(1);
    EXPECT_EQ(Text("CoinBar/Amount"), "1,000");

    // Without anything that flies it counts at once, and what changed unseen is there when it is seen again.
    PlayerCurrency::Instance()->SpendCoins(400, PlayerCurrency::SpendTypes::Hats);
    Wait(0.3);
    EXPECT_NE(Text("CoinBar/Amount"), "1,000");
    Hud().Object().SetActive(false);
    // 1,000 - 400 - 100 = 500. The label was still counting when the panel went off, and no frame
    // runs after it comes back, so it must jump to the final sum.
    PlayerCurrency::Instance()->SpendCoins(100, PlayerCurrency::SpendTypes::Hats);
    Hud().Object().SetActive(true);
    EXPECT_EQ(Text("CoinBar/Amount"), "500");
}

TEST_F(HUDPanelTest, BadgesFollowTheGamesTime) {
    int exploring = 3;
    hudFeatures->catsExploring = [&] { return exploring; };
    Wait(0.4);
    EXPECT_EQ(Text("NotificationMap"), "3");
    EXPECT_TRUE(IsSeen("NotificationMap"));
    exploring = 0;
    // With the scale at 0 a whole second changes nothing, although the hook already says 0. At
    // scale 1 the badge is gone within 0.4 seconds.
    Time::SetScale(0);
    Wait(1);
    EXPECT_TRUE(IsSeen("NotificationMap"));
    Time::SetScale(1);
    Wait(0.4);
    EXPECT_FALSE(IsSeen("NotificationMap"));
}

TEST_F(HUDPanelTest, ATilesPictureJumpsAtNews) {
    const Animator& tile = *Hud().Button(Tile::Map)->Object().Get<Animator>();
    // Runs all 40 frames even after a hit, about 0.67 seconds, so that a jump seen by one call is
    // over when the next call looks.
    const auto jumps = [&] {
        bool jumped = false;
        for (int frame = 0; frame < 40; ++frame) {
            Frame();
            jumped |= tile.State() == "Jumping";
        }
        return jumped;
    };
    int exploring = 3;
    hudFeatures->catsExploring = [&] { return exploring; };
    EXPECT_TRUE(jumps());
    EXPECT_FALSE(jumps());
    // News is a changed number. The same 3 makes no second jump, the 4 does, and switching the
    // panel off and on isn't news.
    exploring = 4;
    EXPECT_TRUE(jumps());
    Hud().Object().SetActive(false);
    Hud().Object().SetActive(true);
    EXPECT_FALSE(jumps());
}

// A dot says that something waits, and not that something refuses to open.
TEST_F(HUDPanelTest, NothingCallsToAButtonThatIsLocked) {
    // Asks for the opacity, because IsSeen wouldn't notice a badge that is active but transparent.
    const auto calls = [&] { return Object("NotificationMap").Get<Group>()->Opacity() > 0; };
    hudFeatures->catsExploring = [] { return 3; };
    Wait(0.4);
    EXPECT_TRUE(calls());
    Hud().LockButtons({Tile::Map});
    Frame(2);
    EXPECT_FALSE(calls());
    Hud().UnlockButtons({Tile::Map});
    Frame(2);
    EXPECT_TRUE(calls());
}

TEST_F(HUDPanelTest, ChallengeCardsAndChestsGiveWayToFurnitureAndQuestions) {
    HudFeatures& features = *hudFeatures;
    bool locked = false, ready = false;
    features.challengeEnabled = features.challengeUnlocked = features.ownsCards = [] { return true; };
    features.islandCompleted = [] { return true; };
    const auto seen = [] {
        return IsSeen("RuredAdventuresButton") + IsSeen("MiniCardsButton") + IsSeen("ChestHudGroup");
    };
    const auto leadsToRibbons = [] { return Object("RibbonBar").Get<RuredButton>()->Enabled(); };
    features.challengeReady = [&] { return ready; };
    features.furnitureLocked = [&] { return locked; };
    Wait(0.4);
    EXPECT_EQ(seen(), 3);
    // Being shown and being usable are two things: the button is there as soon as the challenge is
    // unlocked, but it takes a tap only when challengeReady says so.
    EXPECT_FALSE(Hud().RuredAdventuresButton()->Interactable());
    ready = true;
    Wait(0.4);
    EXPECT_TRUE(Hud().RuredAdventuresButton()->Interactable());
    locked = true;
    Wait(0.4);
    EXPECT_EQ(seen(), 0);
    locked = false;
    for (const Doing what : {Doing::Furnishing, Doing::ChoosingRoom, Doing::ChoosingCat, Doing::MeetingCat}) {
        Wait(0.4);
        EXPECT_EQ(seen(), 3) << EnumName(what);
        // Lasts until the end of this pass of the loop. The wait at the top of the next pass then
        // finds all three again.
        const Occupation answers(what);
        Frame();  // or they would flash up when a screen asks and goes
        EXPECT_EQ(seen(), 0) << EnumName(what);
        EXPECT_FALSE(leadsToRibbons()) << EnumName(what);
    }
    Wait(0.4);
    EXPECT_EQ(seen(), 3);
    EXPECT_TRUE(leadsToRibbons());
}

TEST_F(HUDPanelTest, TheStoryKeepsTheShopsClosed) {
    // The -1 means that no shop was asked for. The gem shop is tab 1.
    int tab = -1;
    hudFeatures->showCurrencyShop = [&](int shown) { tab = shown; };
    Hud().LockTutorialRoomButtons = true;
    Hud().ShowGemShop();
    EXPECT_EQ(tab, -1);
    Hud().LockTutorialRoomButtons = false;
    Hud().ShowGemShop();
    EXPECT_EQ(tab, 1);
}

TEST_F(HUDPanelTest, TreatsCanBeCancelledWhileTheTilesAreHidden) {
    hudFeatures->treatSelected = [] { return true; };
    Hud().EnableTreatCancelation = true;
    Hud().HideButtons(true);
    // The tiles are now hidden in two ways, and the cancel button has to outlast both, or a chosen
    // treat could not be given back.
    Hud().ToggleButtonPanels(false);
    Wait(0.4);
    EXPECT_TRUE(IsSeen("CancelTreatsButton"));
}

TEST_F(HUDPanelTest, OneAmountAtATimeRisesFromAButton) {
    const auto amounts = [&] { return Hud().TreatButton()->Object().GetAllInChildren<RewardAmount>().size(); };
    Hud().ShowRewardAmountAboveButton(Tile::Treats, 3);
    // The second amount takes the place of the first, so the count stays at 1, and 1.1 seconds
    // later it has gone too.
    Hud().ShowRewardAmountAboveButton(Tile::Treats, 4);
    EXPECT_EQ(amounts(), 1u);
    Wait(1.1);
    EXPECT_EQ(amounts(), 0u);

    Hud().HideButtons(false);
    // Asked for while the buttons are hidden. Its time must run out there as well, or an old
    // amount would rise when they come back.
    Hud().ShowRewardAmountAboveButton(Tile::Treats, 3);
    Wait(1.1);
    Hud().ShowButtons();
    EXPECT_EQ(amounts(), 0u);
}

class MyStuffPanelTest : public HUDPanelTest {
protected:
    MyStuffPanelTest() {
        // Stands in for the hand that shows where to tap and notes the name of its target. An
        // empty pointsAt means that no hand is shown. Both functions hold this, so they are good
        // only while the test lives.
        TapHand::maker->show = [this](Box& target, bool) {
            pointsAt = target.Object().name;
            return &SceneObject::Create("Hand");
        };
        TapHand::maker->remove = [this](SceneObject&) { pointsAt.clear(); };
    }
    static MyStuffPanel& Panel() { return PanelOf<MyStuffPanel>(); }
    std::string pointsAt;
};

TEST_F(MyStuffPanelTest, TheIntroductionLeavesOneWayOpen) {
    Panel().ForceKeepsakeButton();
    Panel().ReturnToNormal();
    Hud().ShowMyStuffPanel();
    Wait(1);
    EXPECT_EQ(pointsAt, "") << "at what was over before the panel was seen";
    Panel().Hide();
    Wait(1);

    // The panel is still closed, so the hand has to wait: it may point only once there is a button
    // to be seen.
    Panel().ForceCollectionButton();
    EXPECT_EQ(pointsAt, "");
    Hud().ShowMyStuffPanel();
    Frame(3);
    EXPECT_EQ(pointsAt, "CatCollectionButton");
    // Presses back and tells whether the panel is still open a second later. During the
    // introduction it must be, and after ReturnToNormal it must not.
    const auto back = [&] {
        engine.input.PressBack();
        Wait(1);
        return PanelManager::Instance()->IsPanelActive<MyStuffPanel>();
    };
    EXPECT_TRUE(back());
    for (const char* other : {"KeepsakesButton", "ScrapbookButton", "CloseButton"})
        EXPECT_FALSE(Object(other).Get<RuredButton>()->Interactable()) << other;
    Panel().ReturnToNormal();
    EXPECT_FALSE(back());
    EXPECT_EQ(pointsAt, "");
}

}  // namespace game
