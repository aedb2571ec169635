// The player meets new cats, one after the other, and each finds its place.

#include "game/catcare/newcats/NewCatPanel.h"

#include "engine/core/World.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Label.h"
#include "game/catcare/GoToCat.h"
#include "game/catcare/collection/InventoryCatCollectionPanel.h"
#include "game/catcare/levels/CatLevelUpPanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/adoption/NewCatRoom.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/AddCatToHouseCost.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/rewards/CatReward.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/house/states/GameState.h"
#include "game/house/states/StateChain.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/rewards/ParticleStorms.h"
#include "game/ui/widgets/RuredButton.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

using States = ButtonAddStates;

// Where coins will be sold.
struct ShopCurrencyPanel : Panel {
    BOOST_DESCRIBE_CLASS(ShopCurrencyPanel, (Panel), (), (), ())
};
REGISTER_COMPONENT(ShopCurrencyPanel)

class NewCatPanelTest : public HouseFixture {
protected:
    // Must come first in a test, since the helpers below look up panels and managers of the house.
    // Coins are set after the house has had its first second, so tests can count from them, and
    // each cat that onCatAddedToCollection reports is gathered in added, in order.
    void Enter(int coins, bool withShop = false) {
        if (!withShop) {
            Json home = ReadContentFile(content.Path() / "scenes/Home.json").json;
            // The panel has to leave the scene file before EnterHome() loads the house. Without it
            // there is nowhere to buy coins, and a cat that costs too much is offered a place in
            // the album straight away.
            home["children"]["Panels"]["children"].erase("ShopCurrencyPanel");
            std::ofstream(content.Path() / "scenes/Home.json") << home;
        }
        EnterHome();
        Wait(1);
        PlayerCurrency::Instance()->Coins() = coins;
        NewCatPanel::onCatAddedToCollection->Add([this](const CatRecord& cat) { added.push_back(cat); });
    }

    static NewCatPanel& Meeting() { return PanelOf<NewCatPanel>(); }
    static PlayerKitties& Cats() { return *PlayerKitties::Instance(); }
    static int Coins() { return PlayerCurrency::Instance()->Coins(); }
    static SceneObject& Part(const char* name) { return PartOf(Meeting().Object(), name); }
    static std::string Text(const char* name) { return Part(name).Get<Label>()->Text(); }

    // Brings a fresh cat up to the closed curtain and no further, so the caller decides when to
    // reveal it. If another cat is on the stage already, this one queues behind it. The returned
    // record lets tests follow what becomes of the cat.
    CatRecord MeetCommonCat() {
        const CatRecord cat = Cats().CreateRured();
        Meeting().ShowWithRured(cat, NewCatSource::Exploration, States::HouseAndCollection);
        Wait(0.5);
        return cat;
    }
    // Takes the button's method as a member pointer and gives the stage a second to finish. Tests
    // that care about the frames in between call the method directly.
    void Answer(void (NewCatPanel::*answer)()) {
        (Meeting().*answer)();
        Wait(1);
    }

    std::vector<CatRecord> added;
};

TEST_F(NewCatPanelTest, ACatShowsItselfAndMovesIn) {
    Enter(500);
    const CatRecord cat = MeetCommonCat();
    EXPECT_EQ(Text("Sign/Name"), "Who is it?");
    EXPECT_EQ(NewCatRoom::Instance()->GetCat()->Attributes(), cat.get());
    EXPECT_EQ(Time::Scale(), 1) << "it lives while it waits";
    Meeting().OnReveal();
    Frame();
    EXPECT_EQ(NewCatRoom::Instance()->GetCat()->CurrentAction(), CurrentActions::AdoptionIntro)
        << "its entrance begins behind the curtain";
    Wait(1);
    EXPECT_EQ(Text("Sign/Name"), cat->Name());

    // It stays on its podium, whatever it does.
    const Vector3 middle = NewCatRoom::Instance()->Room()->Centre();
    for (int second = 0; second < 20; ++second) {
        Wait(1);
        EXPECT_LT(glm::distance(NewCatRoom::Instance()->GetCat()->Object().Position(), middle), 0.7f);
    }

    // Adopting hides the stage and asks for a room. The price goes with the chosen room: whoever
    // turns from that question to the album pays nothing.
    Answer(&NewCatPanel::OnAdopt);
    EXPECT_FALSE(Meeting().Object().ActiveSelf());
    ChooseRoom("R01");
    EXPECT_EQ(Coins(), 500 - AddCatToHouseCost());
    EXPECT_EQ(HouseCats::FindRoomWithCat(cat->catId), &Room("R01"));
    EXPECT_EQ(MasterCamera::Instance()->CurrentRuredCamRured()->Attributes(), cat.get());
    EXPECT_EQ(added, std::vector{cat});
    EXPECT_FALSE(NewCatRoom::Instance()->GetCat());
    EXPECT_TRUE(House().StateMachine().IsState<GameState>());
}

TEST_F(NewCatPanelTest, WhoeverIsQuickSeesTheNameWhenTheCurtainIsOpenAllTheSame) {
    Enter(500);
    Meeting().ShowWithRured(Cats().CreateRured(), NewCatSource::Exploration, States::HouseAndCollection);
    Frame(2);
    Meeting().OnReveal();
    const Animator& stage = *Meeting().Object().Get<Animator>();
    // Stops at the state Revealing or after 60 frames. Until then the sign must keep its question,
    // and the check behind the loop makes sure that the state was reached and the frames did not
    // just run out.
    for (int frame = 0; frame < 60 && stage.State() != "Revealing"; ++frame, Frame())
        EXPECT_EQ(Text("Sign/Name"), "Who is it?");
    EXPECT_EQ(stage.State(), "Revealing");
}

TEST_F(NewCatPanelTest, WhatItsFinderHasBroughtLandsBehindItsStage) {
    Enter(500);
    const ParticleStorms& storms = *ParticleStorms::Instance();
    ParticleStorms::Instance()->SpawnCoinStorm({100, 100}, 8);
    MeetCommonCat();
    const Ref<ParticleStorm> coins = storms.Object().GetInChildren<ParticleStorm>();
    ASSERT_TRUE(coins);
    EXPECT_LT(coins->Object().Get<Canvas>()->Order(), 0);
    while (coins && !coins->HasArrived()) Frame();
    // The loop ends when the storm has arrived or when it is gone, as a Ref to a destroyed object
    // turns false. Only the first is right, so the Ref must still hold.
    EXPECT_TRUE(coins) << "purses count what arrives";
}

TEST_F(NewCatPanelTest, FromTheQuestionForARoomACatGoesToTheAlbumAndThatIsSaid) {
    Enter(500);
    const CatRecord cat = MeetCommonCat();
    Answer(&NewCatPanel::OnReveal);
    Answer(&NewCatPanel::OnAdopt);
    RoomChooser().OnCollection();
    const auto* said = World::Current().Find<FloatingTextPopup>();
    ASSERT_TRUE(said);
    EXPECT_EQ(said->Object().GetInChildren<Label>()->Text(), cat->Name() + " waits in the cat album");
    EXPECT_EQ(added, std::vector{cat});
    EXPECT_EQ(Coins(), 500);
}

TEST_F(NewCatPanelTest, NoButtonsFlashUpBetweenItsStageAndTheQuestion) {
    Enter(500);
    const SceneObject& buttons = PartOf(PanelOf<HUDPanel>().Object(), "MainButtonPanel");
    // The first round runs into the room question, which keeps the main buttons away. In the
    // second the purse is emptied after the tap, so no question comes and the buttons have to
    // return. The first round spends nothing, so the second still starts with 500 coins.
    for (const bool paysMeanwhile : {false, true}) {
        MeetCommonCat();
        Answer(&NewCatPanel::OnReveal);
        Meeting().OnAdopt();
        if (paysMeanwhile) PlayerCurrency::Instance()->Coins() = 0;
        // Frame() runs before the check, so the frame in which the stage disappears is examined as
        // well.
        for (int frame = 0; frame < 30 && Meeting().Object().ActiveSelf(); ++frame) {
            Frame();
            EXPECT_FALSE(buttons.ActiveInHierarchy()) << "after " << frame << " frames";
        }
        Frame(3);
        EXPECT_EQ(buttons.ActiveInHierarchy(), paysMeanwhile) << "they are back where nobody asks";
        RoomChooser().Hide();
        Wait(1);
    }
}

// The album is one tap away, where cards are given, and so is the store.
TEST_F(NewCatPanelTest, NobodyElseCelebratesOnItsStageOrFurnishesIt) {
    Enter(500);
    const CatRecord cat = MeetCommonCat();
    // Celebrating Dive must not take over the stage: five seconds later the new cat still stands
    // there and its panel is still the active one.
    CatLevelUpPanel::Celebrate(Cats().Dive());
    Wait(5);
    EXPECT_EQ(NewCatRoom::Instance()->GetCat()->Attributes(), cat.get());
    EXPECT_EQ(PanelManager::Instance()->GetActivePanel(), &Meeting());
    ItemPlacement::Instance()->PlaceFurnitureItem(ShopCatalogue::Furniture().front(), true);
    EXPECT_FALSE(ItemPlacement::Instance()->IsFurnishing());
}

TEST_F(NewCatPanelTest, WhoeverIsLeftBehindTheCurtainWhenTheGameEndsIsNotForgotten) {
    Enter(500);
    CatRecord cat = MeetCommonCat();
    std::vector<std::string> met;
    // The hook is set again after each EnterHome() and before words() lets time pass, so cats that
    // are counted while the house wakes up still land in met.
    const auto countMet = [&] { rewardFeatures->newCatMet = [&](const CatRecord& one) { met.push_back(one->catId); }; };
    // Gives the popup's text, or an empty string where nothing was said. It waits for the game to
    // be idle first, so that silence is not mistaken for words that are still to come.
    const auto words = [this] {
        WaitUntilIdle();
        Wait(0.5);
        const auto* said = World::Current().Find<FloatingTextPopup>();
        return said ? said->Object().GetInChildren<Label>()->Text() : "";
    };
    // Entering the house again without an answer plays the end of the game. The cat was never
    // revealed, so the next start has to do everything for it: add it, count it and say where it
    // is.
    EnterHome();
    countMet();
    EXPECT_EQ(words(), cat->Name() + " waits in the cat album");
    EXPECT_EQ(added.size(), 1u) << "somebody may have wished for one";
    EXPECT_EQ(met, std::vector{cat->catId});
    EnterHome();
    countMet();
    EXPECT_EQ(words(), "") << "once is enough";

    // This one has counted already, and only the words are missing.
    cat = MeetCommonCat();
    Answer(&NewCatPanel::OnReveal);
    // Here the cat is added at once, and the house is entered again before any time passes. The
    // next start owes only the popup: added and met end at two, one entry for each cat.
    Meeting().OnKeep();
    EXPECT_EQ(added.size(), 2u);
    EnterHome();
    countMet();
    EXPECT_EQ(words(), cat->Name() + " waits in the cat album");
    EXPECT_EQ(added.size(), 2u);
    EXPECT_EQ(met.size(), 2u);
}

TEST_F(NewCatPanelTest, WhoIsShortOfCoinsSeesTheShopOnce) {
    Enter(10, true);
    onCannotAfford->Add([](ShopItemCost::CostTypes) { PanelManager::Instance()->ShowPanel("ShopCurrencyPanel"); });
    const CatRecord cat = MeetCommonCat();
    Answer(&NewCatPanel::OnReveal);
    EXPECT_THAT(Text("AdoptButton"), testing::StartsWith("Move in"));
    // With 10 coins the first tap leads to the shop. Once that is closed without a purchase, the
    // same button changes from moving in to keeping, so the second tap puts the cat in the album
    // and the 10 coins remain.
    Answer(&NewCatPanel::OnAdopt);
    ASSERT_TRUE(PanelManager::Instance()->IsPanelActive<ShopCurrencyPanel>());
    PanelManager::Instance()->HidePanel("ShopCurrencyPanel");
    Wait(1);
    EXPECT_EQ(Text("AdoptButton"), "Keep for later");
    EXPECT_FALSE(Part("AddToCollectionButton").ActiveSelf()) << "one such button is enough";
    Answer(&NewCatPanel::OnAdopt);
    EXPECT_TRUE(cat->IsInCollection());
    EXPECT_FALSE(Meeting().Object().ActiveSelf());
    EXPECT_EQ(added, std::vector{cat});
    EXPECT_EQ(Coins(), 10);
}

TEST_F(NewCatPanelTest, WithoutAShopACatThatCostsTooMuchIsKept) {
    Enter(10);
    const CatRecord cat = MeetCommonCat();
    Answer(&NewCatPanel::OnReveal);
    EXPECT_EQ(Text("AdoptButton"), "Keep for later");
    Answer(&NewCatPanel::OnAdopt);
    EXPECT_TRUE(cat->IsInCollection());
}

TEST_F(NewCatPanelTest, AChoiceThatIsGivenUpForACatDoesNotComeBack) {
    Enter(10);
    // A room choice is under way when the cat arrives and is called off while it stands on the
    // stage. With 10 coins the cat is kept, and the house must end up in GameState instead of
    // returning to that choice.
    RoomSelectionManager::Instance()->EnableRenderersForRenovated(false);
    MeetCommonCat();
    RoomSelectionManager::Instance()->DisableRenderers();
    Answer(&NewCatPanel::OnReveal);
    Answer(&NewCatPanel::OnAdopt);
    EXPECT_TRUE(House().StateMachine().IsState<GameState>());
}

TEST_F(NewCatPanelTest, TwoThatAreFoundAtOnceAreMetOneAfterTheOther) {
    Enter(1000);
    std::vector<std::string> done;
    const CatRecord common = Cats().CreateRured();
    // Set before the first ShowWithRured(), it counts for that cat alone: its album button is dead
    // and the chooser is tied to R01, while the second cat has its album button back.
    Meeting().ForceAddToRoom = "R01";
    Meeting().ShowWithRured(common, NewCatSource::Exploration, States::House);
    // A delegate belongs to the cat that was shown last, so each ShowWithRured() is followed at
    // once by its own.
    Meeting().SetCompletionDelegate([&] { done.push_back("first"); });
    Meeting().ShowWithRured(RuredManager::Instance()->GetRuredItem("R0002"), NewCatSource::DailyReward,
                            States::Collection);
    Meeting().SetCompletionDelegate([&] { done.push_back("second"); });
    // Whenever the game ends now, both are there.
    const CatRecord rare = Cats().GetRured("R0002");
    ASSERT_TRUE(rare && Cats().GetRured(common->catId));
    // The rare cat comes from the catalogue, and its entry there must stay unowned, so the player
    // has to get a separate record.
    EXPECT_FALSE(RuredManager::Instance()->GetRuredItem("R0002")->Attributes()->owned) << "the catalogue's own";
    Wait(1);

    EXPECT_EQ(NewCatRoom::Instance()->GetCat()->Attributes(), common.get());
    Answer(&NewCatPanel::OnReveal);
    EXPECT_FALSE(Part("AddToCollectionButton").Get<RuredButton>()->Interactable());
    Answer(&NewCatPanel::OnAdopt);
    EXPECT_EQ(RoomSelectionManager::Instance()->ForceSingleRoomID, "R01");
    EXPECT_FALSE(Meeting().Object().ActiveSelf()) << "the other one waits";
    // Cancelling the one room that is allowed does not bring this cat back to the stage. It goes
    // to the album, its delegate runs, and the second cat gets its turn.
    RoomChooser().OnCancel();
    const auto* words = World::Current().Find<FloatingTextPopup>();
    EXPECT_TRUE(words) << "somebody says where it is now";
    Wait(1);
    EXPECT_EQ(done, std::vector<std::string>{"first"});
    EXPECT_TRUE(common->IsInCollection());

    EXPECT_TRUE(Meeting().Object().ActiveSelf());
    EXPECT_EQ(NewCatRoom::Instance()->GetCat()->Attributes(), rare.get());
    EXPECT_EQ(Text("Sign/Name"), "Who is it?");
    Answer(&NewCatPanel::OnReveal);
    EXPECT_TRUE(Part("AddToCollectionButton").Get<RuredButton>()->Interactable());
    // Hidden by somebody else, it stays the player's.
    Meeting().Hide();
    // Hide() is no answer, yet it must settle the cat like one: it is kept in the album and its
    // delegate runs, which makes done two entries long.
    Wait(4);
    EXPECT_EQ(done.size(), 2u);
    EXPECT_TRUE(rare->IsInCollection());
    EXPECT_TRUE(House().StateMachine().IsState<GameState>());
}

// The album is open to whoever meets a cat, and lists the next one already.
TEST_F(NewCatPanelTest, ACatThatGotItsRoomBeforeItWasMetKeepsIt) {
    Enter(1000);
    // First the cat arrives alone and the stage does not open. Then it queues behind another, and
    // when that one is kept, it is passed over without a turn. Either way it is reported as added,
    // its delegate runs and it stays in R01.
    for (const bool whileOthersWait : {false, true}) {
        if (whileOthersWait) MeetCommonCat();
        const CatRecord cat = Cats().CreateRured();
        HouseCats::LoadRured(cat, &Room("R01"));
        bool done = false;
        Meeting().ShowWithRured(cat, NewCatSource::Exploration, States::HouseAndCollection);
        Meeting().SetCompletionDelegate([&] { done = true; });
        Wait(0.5);
        EXPECT_EQ(Meeting().Object().ActiveSelf(), whileOthersWait);
        if (whileOthersWait) Answer(&NewCatPanel::OnKeep);
        EXPECT_TRUE(cat->IsInHouse());
        EXPECT_EQ(cat->roomNumber, "R01");
        EXPECT_EQ(added.back(), cat);
        EXPECT_TRUE(done);
        EXPECT_FALSE(Meeting().Object().ActiveSelf());
    }
}

TEST_F(NewCatPanelTest, ACatThatWasLentBeforeItWasMetIsNotThereTwice) {
    Enter(1000);
    const CatRecord cat = Cats().CreateRured();
    // A cat on a visiting quest is out of the collection. Meeting it must finish at once, without
    // a stage and without putting it back, or it would be in both places.
    Cats().RemoveCatFromCollection(cat, false);
    Cats().KittiesOnVisitingQuests = {cat};
    Meeting().ShowWithRured(cat, NewCatSource::Exploration, States::HouseAndCollection);
    bool done = false;
    Meeting().SetCompletionDelegate([&] { done = true; });
    Wait(0.5);
    EXPECT_TRUE(done);
    EXPECT_FALSE(Meeting().Object().ActiveSelf());
    EXPECT_FALSE(Cats().GetRured(cat->catId));
}

TEST_F(NewCatPanelTest, WhatHappensInTheAlbumIsSeenOnTheStage) {
    Enter(1000);
    // From there the player has sent whoever brings the new cat home.
    hudFeatures->showInventoryCatCollection(nullptr);
    Wait(0.5);
    const CatRecord cat = MeetCommonCat();
    Answer(&NewCatPanel::OnReveal);
    Answer(&NewCatPanel::ShowCollection);
    EXPECT_FALSE(Meeting().Object().ActiveInHierarchy());
    EXPECT_EQ(PanelOf<InventoryCatCollectionPanel>().SelectedRured(), cat);
    // The name and the purse change while the album covers the stage. When it is closed, the sign
    // has to read Mo, and with no coins left the button has to offer keeping.
    cat->SetGeneratedOrUserDefinedName("Mo");
    PlayerCurrency::Instance()->Coins() = 0;
    PanelManager::Instance()->HidePanel("InventoryCatCollectionPanel");
    Wait(1);
    EXPECT_EQ(Text("Sign/Name"), "Mo");
    EXPECT_EQ(Text("AdoptButton"), "Keep for later");
    // Nobody has answered yet, but a cat that has left the collection cannot be adopted any more,
    // so the stage closes by itself.
    Cats().RemoveCatFromCollection(cat, false);
    Wait(1);
    EXPECT_FALSE(Meeting().Object().ActiveSelf()) << "it was lent";
}

TEST_F(NewCatPanelTest, FromTheAlbumThePlayerMayGoOnToAnotherCat) {
    Enter(1000);
    const CatRecord cat = MeetCommonCat();
    Answer(&NewCatPanel::OnReveal);
    Answer(&NewCatPanel::ShowCollection);
    // Going to Dive leaves the new cat without an answer. It is kept in the album, and the camera
    // stays with Dive.
    GoToCat(*Cats().Dive());
    Wait(2);
    EXPECT_EQ(MasterCamera::Instance()->CurrentRuredCamRured(), HouseCats::Find(PlayerKitties::DiveIdentifier));
    EXPECT_FALSE(Meeting().Object().ActiveSelf());
    EXPECT_TRUE(cat->IsInCollection());
}

TEST_F(NewCatPanelTest, WhatStandsBehindACatInTheLedgerComesAfterIt) {
    Enter(500);
    using Kind = PlayerReward::Reward;
    const CatRecord cat = Cats().CreateRured();
    // The order of the two entries matters: the cat goes into the ledger first, so the 50 coins
    // behind it have to wait for its meeting and for the message that follows. Okay lets them
    // through, and 500 + 50 = 550.
    for (const auto& [kind, id, amount] : {std::tuple(Kind::Cat, cat->catId, 1), {Kind::Coins, "Coins", 50}}) {
        BaseReward reward({kind, amount, "Exploration"});
        reward.SetPendingRewardInfo(id, amount);
        PendingManager::Instance()->AddPendingItem(reward, PendingManager::PendingType::Exploration);
    }
    StateChain::GoOnAfter(HouseState::SpecialOffer);
    Wait(3);
    EXPECT_TRUE(Meeting().Object().ActiveSelf());
    EXPECT_EQ(Coins(), 500);
    Answer(&NewCatPanel::OnReveal);
    Answer(&NewCatPanel::OnKeep);
    Wait(3);
    EXPECT_EQ(Coins(), 500) << "the player still reads where the cat is";
    Panel* message = PanelManager::Instance()->GetActivePanel();
    ASSERT_TRUE(message);
    PartOf(message->Object(), "SingleButton/Okay").Get<RuredButton>()->OnClick();
    Wait(3);
    EXPECT_EQ(Coins(), 550);
    EXPECT_TRUE(House().StateMachine().IsState<GameState>());
}

TEST_F(NewCatPanelTest, WhoeverElseWaitsIsSeenBeforeThePlayerReadsWhereCatsAre) {
    Enter(500);
    PanelManager& panels = *PanelManager::Instance();
    panels.ShowPanel("StorePanel");
    std::vector<CatRecord> cats;
    for (int i = 0; i < 2; ++i) {
        cats.push_back(MeetCommonCat());
        Answer(&NewCatPanel::OnReveal);
        Answer(&NewCatPanel::OnKeep);
        // The words about kept cats hold back while the store is open, and they are saved up: both
        // names appear later in a single message.
        EXPECT_EQ(panels.GetActivePanel()->Type().name, "StorePanel");
    }
    // A third one moves in. Beside it, the words would seem to mean that one.
    MeetCommonCat();
    Answer(&NewCatPanel::OnReveal);
    Answer(&NewCatPanel::OnAdopt);
    ChooseRoom("R01");
    panels.HidePanel("StorePanel");
    Wait(5);
    EXPECT_TRUE(MasterCamera::ShowsCat());
    EXPECT_FALSE(panels.GetActivePanel());
    // The camera still shows the third cat, which holds the message back. It may come only after
    // the return to the house, and it names the two kept cats and not the one that moved in.
    MasterCamera::Instance()->ReturnToPan();
    Wait(2);
    ASSERT_TRUE(panels.GetActivePanel());
    EXPECT_EQ(panels.GetActivePanel()->Type().name, "MessagePanel");
    EXPECT_EQ(PartOf(panels.GetActivePanel()->Object(), "Description").Get<Label>()->Text(),
              cats[0]->Name() + " & " + cats[1]->Name() + " wait in the cat album. Invite them whenever you like!");
    panels.GetActivePanel()->Hide();
    Wait(2);
    EXPECT_FALSE(panels.GetActivePanel()) << "once is enough";
}

TEST_F(NewCatPanelTest, ItsStageDoesNotComeBackOverACatThatMovesInFromTheAlbum) {
    Enter(1000);
    const CatRecord cat = MeetCommonCat();
    Answer(&NewCatPanel::OnReveal);
    Answer(&NewCatPanel::ShowCollection);
    HouseCats::LoadAndFollow(cat, &Room("R01"));
    PanelManager::Instance()->HidePanel("InventoryCatCollectionPanel");
    // Looks at each of 60 frames, since a stage that flashes up for a moment would be missed by a
    // single check at the end.
    for (int frame = 0; frame < 60; ++frame, Frame()) EXPECT_FALSE(Meeting().Object().ActiveInHierarchy());
    EXPECT_EQ(added, std::vector{cat});
}

TEST_F(NewCatPanelTest, TheNextOneWaitsUntilTheOneBeforeWasSeen) {
    Enter(1000);
    MeetCommonCat();
    MeetCommonCat();
    Answer(&NewCatPanel::OnReveal);
    Answer(&NewCatPanel::OnAdopt);
    ChooseRoom("R01");
    // The first cat has its room, but the camera has just turned to it. After one second the other
    // cat must still be waiting, after two it must be on the stage.
    Wait(1);
    EXPECT_FALSE(Meeting().Object().ActiveSelf());
    Wait(1);
    EXPECT_TRUE(Meeting().Object().ActiveSelf());
}

}  // namespace game
