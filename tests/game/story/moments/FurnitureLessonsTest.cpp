// How a new player learns to look about, to buy furniture and to place it.

#include "game/app/analytics/CVAnalytics.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/shop/store/StorePanel.h"
#include "tests/game/story/moments/LessonFixture.h"

namespace game {

using namespace engine;

// Leads a player through buying, placing and moving furniture, and checks the purse along the way.
// The tests follow the paw with a limited number of taps, so a lesson that leads in circles fails
// instead of going on for ever. What counts is that a piece is paid for once, that a restart
// halfway neither loses it nor charges again, and that buttons stay locked until their turn. Item
// manager, purse and placement are asked afresh after restarts, while the expected sums live in
// local variables of the tests.
class FurnitureLessonsTest : public LessonFixture {
protected:
    static bool IsPlacing() {
        return ItemPlacement::Instance()->CurrentEditMode() == ItemPlacement::EditModes::Placing;
    }
    // Counts only what stands in the house. A piece that is still being placed doesn't count:
    // after the restart below IsPlacing() is true and this is 0.
    static int Cushions() { return ItemManager::Instance()->GetItemPlacedCount(ItemManager::GetShopItem("00026a")); }
    static int Owned() { return ItemManager::Instance()->GetItemOwnedCount(ItemManager::GetShopItem("00026a")); }
    static int CushionCosts() { return ItemManager::GetShopItem("00026a")->ItemCost().costAmount; }
    static void GiveCoins(int coins) {
        PlayerCurrency::Instance()->AddCoins(coins, PlayerCurrency::CurrencyTypes::Soft, "Test");
    }
};

TEST_F(FurnitureLessonsTest, ThePawLeadsFromTheFirstLookToACushion) {
    EnterHomeFor({"FTULookAround", "FTUBuySeat", "FTUPlaceSeat"});
    GiveCoins(1000);
    // Cats earn something meanwhile.
    int coins = PlayerCurrency::Instance()->Coins();
    // Keeps the sum that the purse would hold if nothing were spent. What paid() returns is the
    // gap: starting at 1000, earning 5 and buying for 100 gives 1005 - 905 = 100. Without the
    // listener, earnings would hide part of the price.
    CVAnalytics::onCurrencyGained->Add([&](const std::string& source, int amount) {
        if (source.ends_with("_coins")) coins += amount;
    });
    const auto paid = [&] { return coins - PlayerCurrency::Instance()->Coins(); };
    Wait(1);
    EXPECT_EQ(House().CurrentRoom(), &Room("R01"));
    EXPECT_TRUE(MomentLocks::HUDPanelRef()->HidingButtons());
    // Turns the wheel over the middle of the screen, 40 times at most, and stops as soon as the
    // step is done. Two frames each time let the game take in the movement.
    for (int i = 0; i < 40 && !IsDone("FTULookAround"); ++i) {
        engine.input.Move(Input::mouse, engine.screen.Size() / 2.f);
        engine.input.TurnWheel({0, -1});
        Frame(2);
    }
    ASSERT_TRUE(WaitFor([] { return IsDone("FTULookAround"); }, 2));

    ASSERT_TRUE(FollowPawUntil([] { return IsPlacing(); }));
    EXPECT_TRUE(IsDone("FTUBuySeat"));
    Wait(1);
    // Being able to confirm now would end the placing without a cushion in the room.
    EXPECT_FALSE(MomentLocks::HUDPanelRef()->FurnitureConfirmButton()->Interactable()) << "first the cushion";
    ASSERT_TRUE(FollowPawUntil([] { return Cushions() == 1; }, 4));
    EXPECT_EQ(paid(), CushionCosts());

    // Killed before he was done: it is placed again, and costs nothing more.
    Restart();
    // No tap is needed: after a restart the placing has to begin by itself.
    ASSERT_TRUE(WaitFor([] { return IsPlacing(); }, 5));
    EXPECT_EQ(Cushions(), 0);
    ASSERT_TRUE(FollowPawUntil([] { return Cushions() == 1; }, 4));
    ReadAll();
    ASSERT_TRUE(FollowPawUntil([] { return IsDone("FTUPlaceSeat"); }, 4));
    // The expected sum was kept across the restart, so a second payment would show here as twice
    // the price.
    EXPECT_EQ(paid(), CushionCosts());
    EXPECT_EQ(Owned(), 1);
    // Locks and hints that the lesson set must all be lifted again. One that stayed would be felt
    // in ordinary placing later, so a single one is enough to fail.
    EXPECT_FALSE(ItemPlacement::Instance()->LockFurnitureDone || ItemPlacement::Instance()->LockFurnitureRemoval ||
                 ItemPlacement::Instance()->ShowHandOnDone || ItemPlacement::Instance()->ForceBuyNextShow);
}

// Nothing but the piece can be touched.
TEST_F(FurnitureLessonsTest, WhoeverHasSpentHisCoinsCanPayAllTheSame) {
    const auto spendAll = [] {
        PlayerCurrency& purse = *PlayerCurrency::Instance();
        purse.SpendCoins(purse.Coins(), PlayerCurrency::SpendTypes::Treats);
    };
    EnterHomeFor({"FTUBuySeat", "FTUPlaceSeat"});
    // No coins are given in this test and the purse is emptied at once, so the lesson must let the
    // purchase through all the same.
    spendAll();
    ASSERT_TRUE(FollowPawUntil([] { return IsPlacing(); }));
    // Emptied again between choosing and placing. After the restart the piece has to be placed
    // with nothing in the purse.
    spendAll();
    Restart();
    ASSERT_TRUE(FollowPawUntil([] { return Cushions() == 1; }, 8));
    // Exactly 0: no debt, and nothing left over from whatever help the lesson gave.
    EXPECT_EQ(PlayerCurrency::Instance()->Coins(), 0);
}

TEST_F(FurnitureLessonsTest, WhoFindsThePieceHimselfIsLedFromShelfToShelf) {
    EnterHomeWith(
        R"({"$type": "StoryMomentBuyFurniture", "momentId": "Find", "momentTrigger": "FurniturePlacementStarted",
                      "forceSelectedShopItem": "00026a", "tutorialTabSelectAndFindManually": true,
                      "subCategoryToTutorial": 5})");
    GiveCoins(1000);
    // The panel can be had while it is hidden; only IsShown tells whether the player sees it.
    const auto& store = PanelOf<StorePanel>();
    ASSERT_TRUE(FollowPawUntil([&] { return IsShown(&store); }, 2));
    Wait(0.5);
    EXPECT_FALSE(store.MainButton()->Interactable()) << "there is nothing to buy yet";
    // Three taps are needed and four are allowed, so the paw may miss its moment once.
    ASSERT_TRUE(FollowPawUntil([] { return IsDone("Find"); }, 4)) << "tab, cushion, button";
}

// The garden has a price that no beginner can pay.
TEST_F(FurnitureLessonsTest, CoinsForTheGardenComeOnce) {
    EnterHomeWith(
        R"({"$type": "StoryMomentBuyFurniture", "momentId": "Garden", "momentTrigger": "FurniturePlacementStarted",
                      "forceSelectedShopItem": "00026a", "roomId": "FY02"})");
    // The sum before any gift. In the first round the purse must still hold coins + 7000 - 7000
    // while the dialogue is open, and 7000 more once it is read. In the second round the gift is
    // 0, so coins + 7000 is expected from the start and no dialogue may come.
    const int coins = PlayerCurrency::Instance()->Coins();
    for (const int gift : {7000, 0}) {
        PanelOf<StorePanel>().Show();
        if (gift) ASSERT_TRUE(WaitForPanel<DialoguePanel>(3));
        EXPECT_EQ(PlayerCurrency::Instance()->Coins(), coins + 7000 - gift);
        if (gift) ReadAll();
        Wait(1);
        EXPECT_EQ(PlayerCurrency::Instance()->Coins(), coins + 7000);
        EXPECT_FALSE(IsShown(DialoguePanel::Instance()));
        PanelOf<StorePanel>().Hide();
        Wait(1);
    }
    // The gift is remembered in the player's preferences, under the id of the room.
    EXPECT_TRUE(CVPlayerPrefs::GetBool("FTU_GiftCoinsForFY02"));
}

TEST_F(FurnitureLessonsTest, SomethingMustMoveBeforeThePlayerIsDone) {
    EnterHomeWith(R"({"$type": "StoryMomentMoveFurniture", "momentId": "Move", "momentTrigger": "FurniturePlaced",
                      "targetFurnitureId": "00007a"},
                     {"$type": "StoryMomentCleanUp", "momentId": "Praise", "momentTrigger": "Instant",
                      "dialogueCongratulations": "Panels/Common/Term/Paused", "coinReward": 50,
                      "furnitureReward": "00026a"})");
    Wait(2);
    ItemPlacement& placement = *ItemPlacement::Instance();
    placement.EditAllFurnitureItems(nullptr);
    Wait(0.5);
    const RuredButton& done = *MomentLocks::HUDPanelRef()->FurnitureConfirmButton();
    EXPECT_FALSE(done.Interactable());
    // Raises the event itself instead of dragging a piece. The button must react to it, for until
    // then the player can't finish.
    placement.onFurnitureMoved();
    Wait(0.2);
    EXPECT_TRUE(done.Interactable());
    placement.Done();
    ASSERT_TRUE(WaitFor([] { return IsDone("Move"); }, 3));

    // Taken before the dialogue is closed, since the reward comes only with the end of the step.
    const int coins = PlayerCurrency::Instance()->Coins();
    ReadAll();
    EXPECT_TRUE(IsDone("Praise"));
    EXPECT_EQ(PlayerCurrency::Instance()->Coins(), coins + 50);
}

// Two more ways to lead to the store.
TEST_F(FurnitureLessonsTest, TheStoreIsExplainedAndASecondPieceBought) {
    EnterHomeWith(R"({"$type": "StoryMomentShopButtonHighlight", "momentId": "Store", "momentTrigger": "NONE",
                      "dialogue": ["Panels/Common/Term/Paused"]},
                     {"$type": "StoryMomentBuySecondFurniture", "momentId": "Second",
                      "momentTrigger": "FurniturePlaced", "forceSelectedShopItem": "00026a",
                      "dialogue": ["Panels/Common/Term/Place"]})");
    GiveCoins(1000);
    // Opening the store is not enough for this step; it is done when the dialogue there has been
    // read.
    ASSERT_TRUE(FollowPawUntil([] { return IsShown(&PanelOf<StorePanel>()); }, 4));
    ReadAll();
    EXPECT_TRUE(IsDone("Store"));
    // Closed before the restart, so that the store seen afterwards was opened by the second step.
    PanelOf<StorePanel>().Hide();
    Wait(1);
    Restart();  // the store opens by itself then
    ASSERT_TRUE(WaitForPanel<StorePanel>(5));
    ReadAll();
    ASSERT_TRUE(FollowPawUntil([] { return IsPlacing(); }, 4));
    ASSERT_TRUE(FollowPawUntil([] { return IsDone("Second"); }, 6));
    EXPECT_EQ(Cushions(), 1);
}

}  // namespace game
