// A cat gets a room: what it costs, who pays, and what becomes of it when there is no room.

#include "game/catcare/collection/MovingIn.h"

#include "game/app/util/StoryCue.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/visits/RuredSpawner.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/RoomKitties.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/AdditionalCatsPanel.h"
#include "game/house/choosing/RoomCountPopup.h"
#include "game/house/hud/HudFeatures.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

// Level 1, where a place costs 300 coins.
class MovingInTest : public HouseFixture {
protected:
    // The purse is set after the home is up, so each test starts from a known 500 coins: a full
    // price of 300 leaves 200, a half price of 150 leaves 350.
    MovingInTest() {
        EnterHome();
        Wait(1);
        PlayerCurrency::Instance()->Coins() = 500;
        cat = PlayerKitties::Instance()->CreateRured();
    }

    static int Coins() { return PlayerCurrency::Instance()->Coins(); }

    // Both endings write into answers, a room number when the cat moves in and "none" when the
    // player cancels, so an empty list means that neither has happened yet. The price is worked
    // out here from the cat as it stands, so a test must set owned and rarity before it asks. The
    // result tells whether the question was accepted at all.
    bool Ask(bool isNew = false) {
        answers.clear();
        const bool asked =
            MovingIn::ChooseRoom({.cat = cat,
                                  .price = MovingIn::PriceOf(*cat),
                                  .isNew = isNew,
                                  .onMovedIn = [this](RoomManager& room) { answers.push_back(room.RoomNumber()); },
                                  .onCancel = [this] { answers.push_back("none"); }});
        Wait(1.5);
        return asked;
    }
    // Each pass puts a newly created cat into R01, and the loop ends only when the room itself
    // reports that it is full, so no test depends on how many places there are.
    void FillLivingRoom() {
        while (!Room("R01").IsFullRoom()) HouseCats::LoadRured(PlayerKitties::Instance()->CreateRured(), &Room("R01"));
    }

    CatRecord cat;
    std::vector<std::string> answers;
};

TEST_F(MovingInTest, APlaceCostsHalfForACatThatHadOneAndNothingForASpecialOne) {
    cat->owned = false;
    EXPECT_EQ(MovingIn::PriceOf(*cat), 300);
    cat->owned = true;
    EXPECT_EQ(MovingIn::PriceOf(*cat), 150);
    // The cat is still owned at this point, so the price falling from 150 to 0 shows that the
    // special rarity outweighs the half price.
    cat->rarity = Rarity::Special;
    EXPECT_EQ(MovingIn::PriceOf(*cat), 0);
}

TEST_F(MovingInTest, TheCatStandsInItsRoomAndThePlayerLooksAtIt) {
    CatRecord named;
    rewardFeatures->nameCat = [&](const CatRecord& asked, Action<>) { named = asked; };
    cat->owned = false;
    EXPECT_TRUE(Ask());
    // Asking takes nothing. The 300 coins go only when a room is chosen, which leaves 200 of the
    // 500.
    EXPECT_EQ(Coins(), 500);
    ChooseRoom("R01");
    EXPECT_EQ(answers, std::vector<std::string>{"R01"});
    EXPECT_EQ(Coins(), 200);
    EXPECT_TRUE(cat->IsInHouse());
    EXPECT_EQ(HouseCats::FindRoomWithCat(cat->catId), &Room("R01"));
    EXPECT_EQ(MasterCamera::Instance()->CurrentRuredCamRured()->Attributes(), cat.get());
    EXPECT_EQ(named, cat);
}

TEST_F(MovingInTest, EachTimeThePlayerMayChooseAnotherName) {
    int asked = 0;
    rewardFeatures->nameCat = [&](const CatRecord&, Action<>) { ++asked; };
    for (int time = 1; time <= 2; ++time) {
        EXPECT_TRUE(Ask());
        ChooseRoom("R01");
        EXPECT_EQ(asked, time);
        // The cat has to leave the room and lose its placed mark before the next round can ask for
        // the same record again.
        HouseCats::RemoveCat(HouseCats::Find(cat->catId), true);
        cat->placed = false;
    }
}

TEST_F(MovingInTest, ACatThatThePlayerHasJustMetMovesInAsAnyOtherAndHasItsName) {
    int movedIn = 0, asked = 0;
    onQuestCue->Add([&](std::string_view cue) { movedIn += cue == "MovedCatIntoHouse"; });
    rewardFeatures->nameCat = [&](const CatRecord&, Action<>) { ++asked; };
    EXPECT_TRUE(Ask(true));
    ChooseRoom("R01");
    EXPECT_EQ(movedIn, 1) << "the player may have been asked for that";
    EXPECT_EQ(asked, 0);
}

TEST_F(MovingInTest, WithoutCoinsOrARoomNothingIsPaid) {
    int offers = 0;
    onCannotAfford->Add([&](ShopItemCost::CostTypes) { ++offers; });
    cat->owned = false;
    // One coin short of the price is refused before the chooser opens, while exactly 300 further
    // down is enough.
    PlayerCurrency::Instance()->Coins() = 299;
    EXPECT_FALSE(Ask());
    EXPECT_EQ(offers, 1);
    EXPECT_FALSE(RoomChooser().IsSelecting());

    PlayerCurrency::Instance()->Coins() = 300;
    Ask();
    RoomChooser().OnCancel();
    EXPECT_EQ(answers, std::vector<std::string>{"none"});
    // The last place was taken meanwhile.
    Ask();
    FillLivingRoom();
    // Enter is called directly while R01 is already full, as happens when a choice comes too late.
    // It must answer through onCancel and leave both the 300 coins and the placed mark as they
    // were.
    MovingIn::Enter({.cat = cat, .price = 300, .onCancel = [this] { answers = {"full"}; }}, Room("R01"));
    EXPECT_EQ(answers, std::vector<std::string>{"full"});
    EXPECT_EQ(Coins(), 300);
    EXPECT_FALSE(cat->placed);
}

TEST_F(MovingInTest, AnotherPlaceThatIsBoughtForTheCatCostsNoMoreCoins) {
    FillLivingRoom();
    PlayerCurrency::Instance()->Gems() = 10;
    cat->owned = true;
    Ask();
    Room("R01").Object().GetInChildren<RoomCountPopup>(true)->OnExpand();
    Frame(2);
    // Buying the extra place also settles the pending question, so no ChooseRoom call follows. The
    // owned cat pays its half price, 500 - 150 = 350, and the place itself takes no coins.
    PanelOf<AdditionalCatsPanel>().OnAddCatSlot();
    Wait(1);
    EXPECT_EQ(answers, std::vector<std::string>{"R01"});
    EXPECT_EQ(Coins(), 350);
    EXPECT_TRUE(cat->IsInHouse());
}

TEST_F(MovingInTest, AVisitorStaysAndLeavesNoSecondSelfBehind) {
    RuredSpawner::Instance()->AddCat(false, true);
    Wait(1);
    cat = HouseCats::GetVisitingCats().front();
    // The lock must be on beforehand, or the later check that moving in releases it would prove
    // nothing.
    ASSERT_TRUE(MasterCamera::Instance()->lockCamera);
    MovingIn::Enter({.cat = cat, .price = 300, .onMovedIn = {}}, Room("R01"));
    Wait(1);
    EXPECT_FALSE(cat->isVisiting);
    EXPECT_FALSE(MasterCamera::Instance()->lockCamera);
    const auto living = Room("R01").RoomKitties()->KittiesInRoom();
    // Cats are counted by the record they point to, so a visitor left standing beside the new
    // resident would give 2.
    EXPECT_EQ(std::ranges::count(living, cat.get(), [](auto* each) { return each->Attributes(); }), 1);
}

TEST_F(MovingInTest, TheChooserAlsoLeadsToTheCollection) {
    std::vector<CatRecord> shown;
    hudFeatures->showInventoryCatCollection = [&](const CatRecord& openOn) { shown.push_back(openOn); };
    Ask();
    RoomChooser().OnCollection();
    EXPECT_EQ(shown, std::vector{cat});
    // Going to the collection is neither a move nor a cancel: no callback runs and nothing is
    // paid.
    EXPECT_TRUE(answers.empty());
    EXPECT_EQ(Coins(), 500);
}

}  // namespace game
