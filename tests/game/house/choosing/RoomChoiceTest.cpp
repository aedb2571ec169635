// The player chooses a room: for a cat, for furniture, or for another cat that moves.

#include "engine/interface/Label.h"
#include "engine/staging/ModelView.h"
#include "engine/staging/ScreenPoints.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/AddCatToHouseCost.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/house/RoomInfoPanel.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomSelectionOverlay.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/AdditionalCatsPanel.h"
#include "game/house/choosing/RoomCountPopup.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/placement/ExplorationFurniturePanel.h"
#include "game/house/renovation/RenovateInfo.h"
#include "game/house/states/GameState.h"
#include "game/house/states/SideStates.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/RuredButton.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

// The real house: living room and bedroom are done, and five cats live in the first, which is full with that.
class RoomChoiceTest : public HouseFixture {
protected:
    RoomChoiceTest() {
        EnterHome();
        House().SetRenovatedRoom("R02");
        WaitUntilIdle();
        // Until the dust has settled, and nothing more is told of it.
        for (int i = 0; i < 24; ++i) {
            // Only the panel on top is hidden in each round, so several that are stacked or follow
            // one another need several rounds. The 24 rounds of 0.5 add up to 12.
            if (Panel* told = PanelManager::Instance()->GetActivePanel()) told->Hide();
            Wait(0.5);
        }
        // Counts up from whoever lives there already, and relies on each LoadRured raising the
        // total, or the loop would not end.
        while (Room("R01").GetTotalKittiesFromRoom() < 5)
            HouseCats::LoadRured(PlayerKitties::Instance()->CreateRured(), &Room("R01"));
        MasterCamera::Instance()->EnterPanCam(instantly);
        Wait(1);
        // Fixed amounts, so that tests can count on them: the gems left after buying places are
        // compared with a number.
        PlayerCurrency::Instance()->Coins() = 10000;
        PlayerCurrency::Instance()->Gems() = 100;
    }

    static bool IsChoosing() { return RoomSelectionManager::Instance()->IsSelectingRoom(); }
    // Tells the colour of a room's overlay as the name of its coat, or "none" while the overlay is
    // switched off. The coat is read through the description of the component type: fieldsOwner
    // gives the address that the field's Write expects.
    static std::string Light(std::string_view room) {
        const SceneObject& overlay = Room(room).RoomSelectionOverlay()->Object();
        const ComponentDescription& type = *ComponentTypes::Find("ModelView");
        const void* view = type.fieldsOwner(*overlay.Get<ModelView>());
        return overlay.ActiveSelf() ? type.allFields->Find("coat")->Write(view, JsonForm::Content) : "none";
    }
    // Looks among inactive children too, since tests also ask whether the popup is hidden.
    static SceneObject& Count(std::string_view room) {
        return Room(room).Object().GetInChildren<RoomCountPopup>(true)->Object();
    }
    // What is said in passing.
    static std::string Passing() {
        const auto* words = World::Current().Find<FloatingTextPopup>();
        return words ? TextIn(words->Object(), "FloatingText") : "";
    }
    static MasterCamera& Rig() { return *MasterCamera::Instance(); }

    // Puts the question for a room with this cat and notes what comes back. Answers are appended
    // and not overwritten, so a delegate that is called twice shows up in the comparison with a
    // list of one.
    void Ask(const CatRecord& cat) {
        answers = {};
        RoomChooser().ConfigureWithCollection(cat);
        RoomChooser().SetConfirmDelegate([this](RoomManager& room) { answers.push_back(room.RoomNumber()); },
                                         [this] { answers.push_back("none"); });
        Wait(1.5);
    }
    void Tap(Vector2 at) {
        // Press and lift are kept a frame apart, so that both are noticed; the two frames after it
        // let the answer arrive before a test looks.
        engine.input.Press(1, at);
        Frame();
        engine.input.Lift(1, at);
        Frame(2);
    }
    // Works out the point from where the camera is now, so the view should have come to rest
    // before.
    void TapRoom(std::string_view room) { Tap(Vector2(PointOnScreen(*Rig().MainCam(), Room(room).Centre()))); }

    std::vector<std::string> answers;
};

TEST_F(RoomChoiceTest, LightsTellWhichRoomsACatCanMoveInto) {
    Ask(PlayerKitties::Instance()->CreateRured());
    EXPECT_TRUE(IsChoosing());
    EXPECT_TRUE(House().StateMachine().IsState<RoomSelectionState>());
    EXPECT_EQ(Light("R01"), "invalid");
    EXPECT_EQ(TextIn(Count("R01"), "CatCount"), "5 / 5");
    EXPECT_TRUE(PartOf(Count("R01"), "ExpandButton").ActiveSelf());
    EXPECT_EQ(Light("R02"), "valid");
    EXPECT_FALSE(PartOf(Count("R02"), "ExpandButton").ActiveSelf());
    const SceneObject& sign = Room("FY02").RenovateInfo()->Object();
    // The sign belongs to a third room, neither of the two that can be lived in. It is hidden for
    // the time of the question and is back right after the answer.
    EXPECT_FALSE(sign.ActiveSelf()) << "it would hide rooms that can be chosen";

    TapRoom("R02");
    EXPECT_TRUE(sign.ActiveSelf());
    // Exactly one entry: the tap confirmed once, and closing the question did not count as a
    // cancel as well.
    EXPECT_EQ(answers, std::vector<std::string>{"R02"});
    EXPECT_FALSE(IsChoosing()) << "at once, as the camera moves next";
    EXPECT_TRUE(House().StateMachine().IsState<GameState>());
    EXPECT_EQ(Light("R02"), "none");
    EXPECT_FALSE(Count("R02").ActiveSelf());
    EXPECT_FALSE(House().CurrentRoom()) << "the tap was no visit";
}

TEST_F(RoomChoiceTest, AFullRoomIsNoAnswer) {
    const auto message = [] {
        Panel* top = PanelManager::Instance()->GetActivePanel();
        return dynamic_cast<MessagePanel*>(top) != nullptr;
    };
    const CatRecord cat = PlayerKitties::Instance()->CreateRured();
    Ask(cat);
    TapRoom("R01");
    // Tapping a full room ends in the cancel delegate, not in a confirm with that room.
    EXPECT_EQ(answers, std::vector<std::string>{"none"});
    EXPECT_FALSE(message()) << "more places can be bought";
    EXPECT_EQ(Passing(), "This room is full of cats.");
    HouseCats::TellWhereItWaits(*cat);
    // The second text does not push out the first one; it has its turn once that has gone, which
    // is why the test waits before it looks again.
    EXPECT_EQ(Passing(), "This room is full of cats.");
    Wait(3);
    EXPECT_EQ(Passing(), cat->Name() + " waits in the cat album");

    // Three is as many extra places as a room can get. With 5 + 3 = 8 cats it is full for good, so
    // a message panel takes the place of the passing words.
    Room("R01").RoomKitties()->SetAdditionalCats(3);
    for (int i = 0; i < 3; ++i) HouseCats::LoadRured(PlayerKitties::Instance()->CreateRured(), &Room("R01"));
    Wait(0.5);
    Ask(cat);
    TapRoom("R01");
    EXPECT_EQ(answers, std::vector<std::string>{"none"});
    EXPECT_TRUE(message());
}

TEST_F(RoomChoiceTest, MorePlacesAnswerTheQuestionForARoom) {
    const CatRecord cat = PlayerKitties::Instance()->CreateRured();
    Ask(cat);
    const int coins = PlayerCurrency::Instance()->Coins();
    PartOf(Count("R01"), "ExpandButton").Get<RuredButton>()->OnClick();
    Frame(2);
    auto& places = PanelOf<AdditionalCatsPanel>();
    const auto price = [&] { return TextIn(places.Object(), "Price"); };
    EXPECT_EQ(price(), "<sprite name=\"Gem\"> 10") << "the next one is taken";
    // All three places at once: 10 + 25 + 50 = 85. The second action then takes the choice back to
    // the first place alone.
    places.OnThirdAction();
    EXPECT_EQ(price(), "<sprite name=\"Gem\"> 85");
    places.OnSecondAction();
    EXPECT_EQ(price(), "<sprite name=\"Gem\"> 10");
    places.OnSecondAction();
    places.OnAddCatSlot();
    places.OnAddCatSlot();
    // Two places cost 10 + 25 = 35, and 100 - 35 = 65. The rest of the 85 is the 50 asked for the
    // last place below.
    EXPECT_EQ(PlayerCurrency::Instance()->Gems(), 65);
    EXPECT_EQ(Room("R01").RoomKitties()->AdditionalNumberOfCats(), 2);

    EXPECT_FALSE(IsChoosing());
    // One answer although OnAddCatSlot was called twice: the purchase itself settles the question,
    // without a tap on the room.
    EXPECT_EQ(answers, std::vector<std::string>{"R01"});
    EXPECT_EQ(PlayerCurrency::Instance()->Coins(), coins) << "whoever asked knows what the cat pays";
    Wait(1);

    // The last place.
    Room("R01").AllowAdditionalCats();
    Frame(2);
    // The lambda still reads the panel fetched at the start, so this relies on AllowAdditionalCats
    // filling that same object.
    EXPECT_EQ(price(), "<sprite name=\"Gem\"> 50");
}

TEST_F(RoomChoiceTest, WithoutACatMorePlacesOnlyOpenTheRoom) {
    Ask(PlayerKitties::Instance()->CreateRured());
    // The first question had a cat and is hidden unanswered. The second has none, so the unchanged
    // number of cats below shows that the earlier one does not slip in with the new place.
    RoomChooser().Hide();
    Wait(0.5);
    RoomChooser().Configure(RoomSelectorPanel::For::Cat);
    RoomChooser().SetConfirmDelegate([this](RoomManager& room) { answers = {room.RoomNumber()}; }, {});
    Wait(0.5);
    const int cats = Room("R01").GetTotalKittiesFromRoom();
    PartOf(Count("R01"), "ExpandButton").Get<RuredButton>()->OnClick();
    Frame(2);
    PanelOf<AdditionalCatsPanel>().OnAddCatSlot();
    Wait(0.5);
    EXPECT_EQ(Room("R01").GetTotalKittiesFromRoom(), cats);
    EXPECT_TRUE(IsChoosing());
    // Five cats now have six places, so the light has changed from invalid while the question
    // stays open.
    EXPECT_EQ(Light("R01"), "valid");
    TapRoom("R01");
    EXPECT_EQ(answers, std::vector<std::string>{"R01"});
}

TEST_F(RoomChoiceTest, TheStoryMayAskForOneRoom) {
    RoomSelectionManager& manager = *RoomSelectionManager::Instance();
    // Set before the question is configured, so that the lights already follow it.
    manager.ForceSingleRoomID = "R01";
    RoomChooser().ConfigureWithShop(nullptr);
    RoomChooser().SetConfirmDelegate([this](RoomManager& room) { answers = {room.RoomNumber()}; }, {});
    Wait(1.5);
    EXPECT_EQ(Light("R01"), "valid") << "furniture fits into a room full of cats";
    EXPECT_EQ(Light("R02"), "invalid");
    TapRoom("R02");
    // A tap on the wrong room is neither an answer nor an end: the next tap still finds the
    // question open.
    EXPECT_TRUE(answers.empty());
    TapRoom("R01");
    EXPECT_EQ(answers, std::vector<std::string>{"R01"});
    // The restriction holds for one answer; left in place, it would narrow the next question too.
    EXPECT_EQ(manager.ForceSingleRoomID, "");
}

TEST_F(RoomChoiceTest, ThePlayerReadsWhatTheOnlyRoomIsFor) {
    // An empty first string stands for the wording that the panel finds by itself, which names the
    // room; otherwise SetQuestion replaces it. The first pair spells out the type for the braces
    // after it.
    for (const auto& [question, words] :
         {std::pair("", "Tap the room: Living Room"),
          {"Panels/RoomSelectorPanel/WhoGetsHat", "Who gets the hat? Choose a room!"}}) {
        // Set anew in each round, so that the second does not depend on what a cancel leaves
        // behind.
        RoomSelectionManager::Instance()->ForceSingleRoomID = "R01";
        RoomChooser().ConfigureWithShop(nullptr);
        if (*question) RoomChooser().SetQuestion(question);
        Wait(1);
        EXPECT_EQ(PartOf(RoomChooser().Object(), "Words").Get<Label>()->Text(), words);
        RoomChooser().OnCancel();
        Wait(1);
    }
}

TEST_F(RoomChoiceTest, ItsShopButtonLeadsToTheShopWhereverThePlayerComesFrom) {
    PanelManager& panels = *PanelManager::Instance();
    using Screens = std::vector<const char*>;
    // Four starting points: no panel, another panel, the shop itself, and the shop covered by the
    // map. In the last two the shop is already open somewhere below the question.
    for (const Screens& below : {Screens{}, {"InventoryPanel"}, {"StorePanel"}, {"StorePanel", "MapPanel"}}) {
        for (const char* screen : below) {
            panels.ShowPanel(screen);
            Wait(0.5);
        }
        int cancelled = 0;
        RoomChooser().ConfigureWithShop(nullptr);
        RoomChooser().SetConfirmDelegate({}, [&] { ++cancelled; });
        Wait(0.5);
        RoomChooser().OnShop();
        Wait(0.5);
        const Panel* top = panels.GetActivePanel();
        ASSERT_TRUE(top);
        EXPECT_EQ(top->Object().name, "StorePanel") << below.size();
        // Being on top of the panels is not enough; the shop and everything above it in the
        // hierarchy must be switched on.
        EXPECT_TRUE(top->Object().ActiveInHierarchy());
        // Leaving for the shop counts as a cancel, and whoever asked must hear of it once, not
        // twice.
        EXPECT_EQ(cancelled, 1);
        panels.ClearPanels(nullptr);
        Wait(0.5);
    }
}

TEST_F(RoomChoiceTest, NoSignFlashesUpBeforeFurnitureIsPlaced) {
    PlayerLevel::Instance()->Level() = 6;
    // The level alone does not show the sign; the statuses of the rooms are worked out again from
    // it. The assertion below makes sure that there is a sign to hide at all.
    House().ConfigureRoomStatuses();
    const SceneObject& sign = *Room("FY02").RenovateInfo()->UnlockedImage();
    ASSERT_TRUE(sign.ActiveInHierarchy());
    RoomChooser().ConfigureWithShop(nullptr);
    RoomChooser().SetConfirmDelegate([](RoomManager&) {}, {});
    Wait(1.5);
    TapRoom("R02");
    EXPECT_FALSE(IsChoosing());
    // The question is over, but the sign has to wait until the camera is back with the whole
    // house. It is checked in the hierarchy, since the image may be on by itself while a parent is
    // off.
    EXPECT_FALSE(sign.ActiveInHierarchy());
    Rig().EnterPanCam(instantly);
    EXPECT_TRUE(sign.ActiveInHierarchy());
}

// Treats and hats of the rooms are offered again only where the player stays with the whole house.
TEST_F(RoomChoiceTest, NoButtonsOfRoomsFlashUpBeforeTheViewIsInTheChosenOne) {
    SceneObject& buttons = Room("R01").RoomInfoPanel()->Object();
    // Answers with R02 and watches the buttons of R01 in every one of the 8 frames after the
    // finger lifts. TapRoom would not do, because it lets two frames pass unwatched. At the end
    // the view must have left the whole house, or the buttons would have had no reason to stay
    // away.
    const auto choose = [&](const char* what) {
        Wait(1.5);
        const Vector2 room(PointOnScreen(*Rig().MainCam(), Room("R02").Centre()));
        engine.input.Press(1, room);
        Frame();
        engine.input.Lift(1, room);
        for (int frame = 0; frame < 8; ++frame) {
            Frame();
            EXPECT_FALSE(buttons.ActiveSelf()) << "for " << what << ", after " << frame << " frames";
        }
        EXPECT_FALSE(Rig().ShowsHouse()) << what;
    };
    ASSERT_TRUE(buttons.ActiveSelf());
    HouseCats::RoomSelection(PlayerKitties::Instance()->Dive());
    choose("a cat");
    Wait(1);
    // Back to the whole house, where the buttons must return before the second round can show that
    // they stay hidden.
    Rig().EnterPanCam(instantly);
    Wait(1);
    ASSERT_TRUE(buttons.ActiveSelf());
    PanelOf<ExplorationFurniturePanel>().Show(*RoomFurnitureLoader::GetFurnitureDataItemForId("00051a"), {});
    choose("a present");
}

// While a lesson leads him, it would have no end without a room.
TEST_F(RoomChoiceTest, WhoMayDoAsHeLikesCanCloseTheQuestion) {
    // Stays false for both rounds, so that only isFree decides whether the button can be pressed.
    storyQuestions->allTutorialGroupsCompleted = [] { return false; };
    for (const bool isFree : {false, true}) {
        // Captured by value, as the function is kept in storyQuestions beyond this round of the
        // loop.
        storyQuestions->isFreePlayMomentOrCompletedFTU = [isFree] { return isFree; };
        RoomChooser().Configure(RoomSelectorPanel::For::Cat);
        Wait(0.5);
        EXPECT_EQ(RoomChooser().CloseButton()->Interactable(), isFree);
        RoomChooser().Hide();
        Wait(0.5);
    }
}

TEST_F(RoomChoiceTest, ACatThatMovesKeepsItsHomeUntilThePlayerHasChosen) {
    const CatRecord cat = PlayerKitties::Instance()->Dive();
    const int coins = PlayerCurrency::Instance()->Coins();
    HouseCats::RoomSelection(cat);
    Wait(1.5);
    // While the player chooses, the cat itself is in no room, but its record still says that it is
    // placed in R01. The record changes only with the answer.
    EXPECT_FALSE(HouseCats::FindCatInRooms(cat->catId));
    EXPECT_TRUE(cat->placed) << "what is saved, should the game end now";
    EXPECT_EQ(cat->roomNumber, "R01");
    RoomChooser().OnBackPressed();
    Wait(1);
    // Going back is no loss: the cat is put into the room that its record names.
    EXPECT_EQ(HouseCats::FindRoomWithCat(cat->catId), &Room("R01"));

    HouseCats::RoomSelection(cat);
    Wait(1.5);
    TapRoom("R02");
    Wait(1);
    EXPECT_EQ(HouseCats::FindRoomWithCat(cat->catId), &Room("R02"));
    EXPECT_EQ(cat->roomNumber, "R02");
    // Moving between rooms is free, unlike the other ways in which a cat may be paid for.
    EXPECT_EQ(PlayerCurrency::Instance()->Coins(), coins);

    HouseCats::RoomSelection(cat);
    Wait(1.5);
    RoomChooser().OnCollection();
    Wait(0.5);
    // The third way out of the same question: the cat goes to neither room but into the
    // collection.
    EXPECT_TRUE(cat->IsInCollection());
}

}  // namespace game
