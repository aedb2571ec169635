/*
 * Tests the list of quests and the card that opens from its cells, by pressing, waiting and moving
 * the clock as a player's time would. A test puts a quest into a place of the manager, lets some
 * frames pass so that the list can follow, and then looks at cell and card. The second half makes
 * pictures instead: each has a name and a function that builds the managers, the HUD and the list
 * and then starts the quests to be seen.
 */
#include "game/quests/list/QuestPopupPanel.h"

#include "engine/content/Texts.h"
#include "engine/core/Time.h"
#include "engine/interface/Label.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/StoryCue.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/inventory/CollectedIds.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/placement/FurniturePurchasePopup.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/quests/kinds/FtuTriggerQuestFactory.h"
#include "game/quests/list/QuestRewardCell.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/quests/QuestsFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;

class QuestPopupPanelTest : public QuestsFixture {
protected:
    static QuestPopupPanel& List() { return PanelOf<QuestPopupPanel>(); }
    // The cell must exist already, so let frames pass between starting a quest and asking for its
    // cell.
    static QuestPopupCell& Cell(int64_t id) { return *List().GetQuestCell(id); }
    // Compares the quests themselves, so a card that is open for another place counts as closed
    // here.
    static bool IsOpen(int64_t id) {
        const QuestDetailsPopup* card = List().ActiveQuestDetailsPopup();
        return card && card->Quest() == Manager().GetQuest(id);
    }
    // A press toggles: it opens a closed card and closes an open one. Tests that only want the
    // card open therefore ask IsOpen first.
    void Press(int64_t id) {
        Cell(id).OnSelect();
        Frame();
    }
    // A quest of the introduction, which waits for the first treat.
    RuredQuest& AskForTreat() {
        // The second argument is JSON that is added to the factory's own fields, hence the comma
        // at its start.
        RuredQuest& quest = Ask(Factory("FtuTrigger", R"(, "trigger": "GiveCatTreat")"));
        Frame(2);
        return quest;
    }
};

TEST_F(QuestPopupPanelTest, ANewQuestShowsItsCardForAMoment) {
    EXPECT_TRUE(List().QuestPopupCells().empty());
    const RuredQuest& quest = AskForTreat();
    EXPECT_TRUE(IsOpen(0));
    EXPECT_FALSE(quest.Seen());
    // A little longer than a card stays that came by itself. Other tests wait as long to begin
    // with a closed one.
    Wait(3.2);
    EXPECT_FALSE(IsOpen(0));

    Press(0);
    EXPECT_TRUE(IsOpen(0) && quest.Seen());
    // Longer than the wait above, which closed the card: one that the player has opened has no
    // such limit.
    Wait(4);
    EXPECT_TRUE(IsOpen(0)) << "the player has opened it";
    Press(0);
    EXPECT_FALSE(List().ActiveQuestDetailsPopup());
}

TEST_F(QuestPopupPanelTest, WhoAsksWhileTheStoryLocksTheListIsPaleFromTheStart) {
    // Locked before anybody asks, so the cell is made while the lock is on.
    List().LockCells();
    AskForTreat();
    for (int frame = 0; frame < 10; ++frame) {
        // Looked at before the first further frame and then after each, so a cell that starts
        // bright and fades only later fails.
        EXPECT_LT(Cell(0).Button()->Object().Get<Group>()->Opacity(), 0.7f) << "after " << frame << " frames";
        Frame();
    }
}

TEST_F(QuestPopupPanelTest, WhoeverHearsSomebodyOutReadsANewCardAfterwards) {
    AskForTreat();
    DialoguePanel& words = *DialoguePanel::Instance();
    words.ShowDialogue(DialogueCharacters::Dive, {.term = "Panels/Common/Term/Paused"}, {}, true);
    // Five seconds would have closed the card without the dialogue. Its time begins only once the
    // words are gone: after two more seconds it is still there, after four it isn't.
    Wait(5);
    EXPECT_TRUE(IsOpen(0));
    words.CloseDialogue();
    Wait(2);
    EXPECT_TRUE(IsOpen(0));
    Wait(2);
    EXPECT_FALSE(IsOpen(0));
}

TEST_F(QuestPopupPanelTest, NobodyDisturbsThePlayerWhoReadsACardThatHeHasOpened) {
    AskForTreat();
    ASSERT_TRUE(IsOpen(0));
    // A card that came by itself leaves the hands free; only one opened by a press keeps them
    // busy, until it is closed.
    EXPECT_TRUE(Occupation::HandsAreFree()) << "it came by itself, and goes so";
    Wait(3.2);
    Press(0);
    EXPECT_FALSE(Occupation::HandsAreFree());
    Press(0);
    EXPECT_TRUE(Occupation::HandsAreFree());
}

// Whoever comes next may have to wait for the player.
TEST_F(QuestPopupPanelTest, NobodyWaitsForZeroSeconds) {
    PlayerDataManager::Instance().quests.quickQuestCooldown = 1;
    Ask(Factory("PlaceFurniture")).SetForceComplete(true);
    // Without quick quests nobody can follow in place 0, so its cell stays a clock even after the
    // wait is over.
    Manager().quickQuests.clear();
    Manager().ClaimQuest(0, {0, 0});
    *RuredQuestManager::silenced = false;
    Frame(5);
    ASSERT_TRUE(List().GetQuestCell(0));
    const Label& timer = *PartOf(Cell(0).Object(), "TimerText").Get<Label>();
    // The cooldown is one minute, of which the frames above have used a little, and what is left
    // is rounded down.
    EXPECT_EQ(timer.Text(), "0m 59s");
    Cell(0).OnSelect();
    const auto* words = World::Current().Find<FloatingTextPopup>();
    ASSERT_TRUE(words) << "whoever touches a clock learns what it is";
    EXPECT_EQ(words->Object().GetInChildren<Label>()->Text(), "Dive is thinking about his next wish.");
    EXPECT_FALSE(List().ActiveQuestDetailsPopup());
    // Far beyond the one minute. The wait is over but there is nobody to ask, and the clock says
    // so in a word and doesn't stop at zero.
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromMinutes(6));
    Frame(2);
    EXPECT_EQ(timer.Text(), "Soon");
}

TEST_F(QuestPopupPanelTest, WhoeverAsksIsSeenAsItLooksNow) {
    Templates::Make("managers/SpriteManager");
    AskForTreat();
    // Reads the picture's name afresh at each call. No frame passes between a change of hat and
    // the look at it, so the cell must follow at once.
    const auto face = [] { return PartOf(Cell(0).Object(), "QuestGiver").Get<ManagedImage>()->Shown()->Name(); };
    const std::string before = face();
    const CatRecord dive = PlayerKitties::Instance()->Dive();
    HouseCats::Find(dive->catId)->AddHatToRured("HAT0003", true);
    EXPECT_EQ(face(), before + " with HAT0003");
    HouseCats::Find(dive->catId)->RemoveHatFromRured(true);
    EXPECT_EQ(face(), before);
    // Changes the record alone and not the cat in the house, and the picture has to follow that as
    // well.
    PlayerKitties::KeepHat(dive, "HAT0001", true);  // it may be away just now
    EXPECT_EQ(face(), before + " with HAT0001");
}

TEST_F(QuestPopupPanelTest, WhatTheGiverHasSaidIsShownAlsoWhereItIsOpenAlready) {
    AskForTreat();
    // The card is already open by itself here. Being introduced must turn it into one that stays,
    // so it outlasts the four seconds below.
    Manager().onQuestIntroduced(0);
    EXPECT_TRUE(IsOpen(0));
    Wait(4);
    EXPECT_TRUE(IsOpen(0));
}

TEST_F(QuestPopupPanelTest, NothingOpensByItselfWhileThePlayerFurnishes) {
    hudFeatures->showQuests(false);
    AskForTreat();
    // Longer than a card stays by itself. The time must not run while the list is hidden, or the
    // quest would have had its moment unseen.
    Wait(4);
    EXPECT_FALSE(List().ActiveQuestDetailsPopup());
    hudFeatures->showQuests(true);
    Frame();
    EXPECT_TRUE(IsOpen(0)) << "it has waited";
    // With the lock on, no card may be there after a press.
    hudFeatures->lockQuests(true);
    Press(0);
    EXPECT_FALSE(List().ActiveQuestDetailsPopup());
}

TEST_F(QuestPopupPanelTest, TheBackKeyPutsACardAwayAndDoesNothingElse) {
    AskForTreat();
    Frame(2);
    if (!IsOpen(0)) Press(0);
    // The result says whether there was a card to put away. False leaves the key to whatever comes
    // next.
    EXPECT_TRUE(hudFeatures->closeWish());
    EXPECT_FALSE(List().ActiveQuestDetailsPopup());
    EXPECT_FALSE(hudFeatures->closeWish()) << "the next one asks whether to leave";
}

TEST_F(QuestPopupPanelTest, ATapBesideACardPressesTheButtonThatIsSeenThere) {
    AskForTreat();
    Wait(3.2);
    RuredButton& settings = *PartOf(PanelOf<HUDPanel>().Object(), "SettingsButton").Get<RuredButton>();
    int pressed = 0;
    // Counts real presses of the button under the finger, apart from whether the card closes.
    settings.onClickHandler.Add([&] { ++pressed; });
    const Vector2 button(settings.Object().Get<Box>()->Middle()), house = engine.screen.Size() * Vector2(0.7f, 0.5f);
    // Opens the card if needed, then puts the finger down at one point, moves it to the other and
    // lifts it there. The frames between let the panels see each step, and the second at the end
    // lets the card go.
    const auto touch = [&](Vector2 from, Vector2 to) {
        if (!IsOpen(0)) Press(0);
        engine.input.Press(1, from);
        Frame();
        engine.input.Move(1, to);
        Frame();
        engine.input.Lift(1, to);
        Frame();
        Wait(1);
    };
    // While the details are locked, a tap beside the card neither closes it nor reaches the
    // button.
    List().LockDetails();
    touch(button, button);
    EXPECT_TRUE(IsOpen(0)) << "a lesson is about it";
    EXPECT_EQ(pressed, 0);
    List().UnlockDetails();
    // The finger goes down over the house and is lifted over the button. That closes the card but
    // is no press, as a press has to begin on the button, too.
    touch(house, button);
    EXPECT_FALSE(IsOpen(0));
    EXPECT_EQ(pressed, 0) << "the finger has only come there";
    touch(button, button);
    EXPECT_FALSE(IsOpen(0));
    EXPECT_EQ(pressed, 1);
}

TEST_F(QuestPopupPanelTest, WhoWantsTheRewardTooEarlyLearnsWhatToDoForIt) {
    AskForTreat();
    RuredButton& collect = *List().ActiveQuestDetailsPopup()->ActionButton();
    ASSERT_FALSE(collect.Interactable());
    // The events are sent straight to the button, which can't be used yet. It has to answer all
    // the same, with the words of what is still to do, and the card stays open behind them.
    collect.OnPointerDown({});
    collect.OnPointerClick({});
    Frame(2);
    const auto* message = World::Current().Find<MessagePanel>();
    ASSERT_TRUE(message);
    EXPECT_EQ(TextIn(message->Object(), "Description"), "Choose a treat, then tap a cat.");
    EXPECT_TRUE(IsOpen(0));
}

TEST_F(QuestPopupPanelTest, ALevelHasItsBarOnceItIsReached) {
    Ask(Factory("FtuTrigger", R"(, "trigger": "ReachLevelTwo")"));
    Frame(2);
    ASSERT_TRUE(IsOpen(0));
    // Gives the bar's text, or nothing while the bar is hidden.
    const auto shown = [](const SceneObject& place) {
        const SceneObject& bar = PartOf(place, "ProgressSlider");
        return bar.ActiveSelf() ? TextIn(bar, "Text") : "";
    };
    const SceneObject& card = List().ActiveQuestDetailsPopup()->Object();
    // Cell and card are read as one string, so both must be without a bar here and both must say
    // "Done!" below.
    EXPECT_EQ(shown(Cell(0).Object()) + shown(card), "");
    PlayerLevel::Instance()->Level() = 2;
    Frame();
    EXPECT_EQ(shown(Cell(0).Object()) + shown(card), "Done!Done!");
}

// Whoever doesn't read sees what to do, unless a thing to find beside the words says it.
TEST_F(QuestPopupPanelTest, ACardShowsWhatThereIsToDo) {
    const std::string luna = MoveIn("Luna")->catId;
    const auto about = [](const std::string& type, const std::string& value) {
        return R"({ "type": ")" + type + R"(", "value": ")" + value + "\" }";
    };
    // The first row spells out its types, to which the braces of the others are converted. The
    // rows show the rule: a cat to find doesn't replace the sign, a piece of furniture does.
    for (const auto& [kind, conditions, isSeen] : {std::tuple("TreatRured", std::string(), true),
                                                   {"TreatRured", about("Cat", luna), true},
                                                   {"PlaceFurniture", "", true},
                                                   {"PlaceFurniture", about("Furniture", "00028a"), false}}) {
        Ask(Factory(kind, R"(, "conditions": [)" + conditions + "]"));
        Frame(2);
        const QuestDetailsPopup* card = List().ActiveQuestDetailsPopup();
        ASSERT_TRUE(card) << kind;
        EXPECT_EQ(PartOf(card->Object(), "Sign").ActiveSelf(), isSeen) << kind << conditions;
        Quests().RemoveQuest(0);
        // Gives the old card time to go, so that the next row isn't judged by it.
        Frame(30);
    }
}

TEST_F(QuestPopupPanelTest, TheDoublerCountsForWhatAWishPays) {
    PlayerLevel::Instance()->HasXPDoubler = true;
    auto& pay = Templates::Make<QuestRewardCell>("widgets/QuestReward", &List().Object());
    // Only experience is doubled, 7 to 14; the coins stay at 7.
    for (const auto& [kind, shown] : {std::pair(Reward::CurrencyTypes::XP, "14"), {Reward::CurrencyTypes::Coin, "7"}}) {
        pay.Configure({kind, "", 7});
        EXPECT_EQ(TextIn(pay.Object(), "Amount"), shown);
    }
}

TEST_F(QuestPopupPanelTest, GoLeadsToWhereTheWishGoesOn) {
    std::string there;
    // The two hooks only note where the player would have been sent; neither shop nor map opens.
    rewardFeatures->showStoreAt = [&](const ShopItem& item) { there = "store " + item.ItemId(); };
    rewardFeatures->showMapAt = [&](const std::string& location) { there = "map " + location; };
    MoveIn("Al");
    // Asks for a quest, opens its card and presses its button. An empty result means that neither
    // hook was called. What is in "more" goes beside the conditions, not into them.
    const auto leadsTo = [&](const char* kind, const std::string& about, const std::string& more = "") {
        there.clear();
        Ask(Factory(kind, R"(, "conditions": [)" + about + "]" + more));
        Frame(2);
        if (!IsOpen(0)) Press(0);
        List().ActiveQuestDetailsPopup()->OnActionButton();
        return there;
    };
    const std::string armchair = R"({"type": "Furniture", "value": "00027a"})", cat = R"({"type": "Cat"})";
    ASSERT_TRUE(Room("R01").GetFurnitureWithId("00027a")) << "an old one leads nowhere";
    EXPECT_EQ(leadsTo("AcquireFurniture", armchair, R"(, "acquisitionType": "Purchase")"), "store 00027a");
    EXPECT_EQ(leadsTo("PlaceFurniture", armchair), "store 00027a");
    EXPECT_EQ(leadsTo("Exploration", cat + R"(, {"type": "Location", "value": "Downtown"})"), "map Downtown");
    const std::string flowerBox = R"({"type": "Furniture", "value": "00013a"})";
    // The same two kinds go both ways: with the armchair, which stands in the room, nothing calls
    // the hooks; with the flower box, which has to be got first, the shop is next.
    for (const char* kind : {"FurnitureInteraction", "Photo"}) {
        EXPECT_EQ(leadsTo(kind, cat + ", " + armchair), "") << "both are at home";
        EXPECT_EQ(leadsTo(kind, cat + ", " + flowerBox), "store 00013a") << kind;
    }
}

TEST_F(QuestPopupPanelTest, GoLeadsToACatWithoutItsMenuAndToTheMapWhileItIsOut) {
    std::string there;
    rewardFeatures->showMapAt = [&](const std::string& location) { there = location; };
    const CatRecord wanted = PlayerKitties::Instance()->CreateRured();
    PlayerKitties::Instance()->AddToCatCollection(wanted)->owned = true;
    // The cat must be in the room as well as in the collection, for the camera needs its
    // controller to go to.
    RuredController& hungry = *HouseCats::LoadRured(wanted, &Room("R01"))->Get<RuredController>();
    RuredController& dive = *HouseCats::Find(PlayerKitties::Instance()->Dive()->catId);
    MasterCamera& camera = *MasterCamera::Instance();
    const auto go = [&] {
        if (!IsOpen(0)) Press(0);
        List().ActiveQuestDetailsPopup()->OnActionButton();
        Frame(2);
    };
    Ask(Factory("TreatRured", R"(, "conditions": [{"type": "Cat", "value": ")" + wanted->catId + R"("}])"));
    Frame(2);
    // Go is pressed once beside another cat and once beside the wanted one. The second case is the
    // harder, as the menu that has to vanish belongs to the very cat the camera stays with.
    for (RuredController* near : {&dive, &hungry}) {
        camera.EnterRuredCam(near, instantly);
        // Called twice on purpose: after the second call the menu must be open, which the
        // assertion checks, so that there is something for the button to close.
        camera.EnterRuredCam(near, instantly);
        ASSERT_TRUE(near->Popups().CatMenu());
        go();
        EXPECT_EQ(camera.CurrentRuredCamRured(), &hungry);
        EXPECT_FALSE(hungry.Popups().CatMenu()) << "it hides the treats";
    }
    camera.ReturnToRoom(instantly);
    go();
    // The button has brought the camera to this cat already, so one call is enough for the menu
    // here.
    camera.EnterRuredCam(&hungry, instantly);
    EXPECT_TRUE(hungry.Popups().CatMenu()) << "whoever taps the cat still gets it";

    wanted->exploring = true;
    wanted->location = "Downtown";
    // The record was changed by hand, so the list is told to look again before the button is
    // pressed.
    List().RefreshProgress();
    go();
    EXPECT_EQ(there, "Downtown");
}

TEST_F(QuestPopupPanelTest, WhatTheShopNeverHasIsPlacedFromTheOwnFurniture) {
    const auto& items = ItemManager::Instance()->ShopItems();
    // A piece of furniture for special events, taken from the catalogue by its properties, so the
    // test doesn't hang on one id.
    const ShopItem* bauble = *std::ranges::find_if(items, [](const ShopItem* item) {
        return item->IsSpecialEventItem() && item->ItemCategory() == ItemCategories::Furniture;
    });
    MoveIn("Al");
    // The cast gives both pointers the same type, from which the array takes its own.
    const std::array pieces{bauble, static_cast<const ShopItem*>(ItemManager::GetShopItem("00067a"))};
    // Both pieces are owned but not placed, so the way leads to the inventory.
    for (const ShopItem* piece : pieces) ItemManager::Instance()->SetItemOwned(piece, 1, false);
    for (const ShopItem* piece : pieces) {
        Ask(Factory("FurnitureInteraction", R"(, "conditions": [{"type": "Cat", "value": "C1"},
            {"type": "Furniture", "value": ")" + piece->ItemId() +
                                                "\"}]"));
        Frame(2);
        if (!IsOpen(0)) Press(0);
        List().ActiveQuestDetailsPopup()->OnActionButton();
        Frame();
        Panel* top = PanelManager::Instance()->GetActivePanel();
        ASSERT_TRUE(top) << piece->ItemId();
        EXPECT_EQ(top->Type().name, "InventoryPanel");
        // It isn't enough that the inventory opens: it must show the very piece that the quest
        // names.
        EXPECT_EQ(TextIn(top->Object(), "PreviewTitle"), piece->ItemName());
        top->Hide();
        Wait(0.5);
    }
}

TEST_F(QuestPopupPanelTest, NobodyIsToBuyWhatWasPutAway) {
    std::string there;
    rewardFeatures->showStoreAt = [&](const ShopItem& item) { there = item.ItemId(); };
    MoveIn("Al");
    // Uses a quest of the game, as its sentence changes with what the player owns. Cat and
    // furniture are fixed before it is generated, so the test knows what it asks for.
    RuredQuestFactory& factory =
        *Manager().FindQuestFactory([](auto& known) { return known.QuestFactoryID() == "CharacterMyPlace"; });
    factory.AddOrReplaceCondition(RuredQuest::ConditionType::Cat, "C1");
    factory.AddOrReplaceCondition(RuredQuest::ConditionType::Furniture, "00013a");
    const std::shared_ptr<RuredQuest> quest = factory.GenerateQuest();
    Quests().StartQuest(quest, 0);
    Frame(2);
    EXPECT_THAT(quest->RequirementString(), testing::HasSubstr("Buy it"));
    ItemManager::Instance()->SetItemOwned(ItemManager::GetShopItem("00013a"), 1, false);
    // The same quest is asked again and no frame has passed, so the sentence must be made from
    // what is owned now and not kept from the start.
    EXPECT_THAT(quest->RequirementString(), Not(testing::HasSubstr("Buy it")));
    if (!IsOpen(0)) Press(0);
    List().ActiveQuestDetailsPopup()->OnActionButton();
    EXPECT_EQ(there, "00013a") << "where it can be placed";
}

TEST_F(QuestPopupPanelTest, TheIntroductionKeepsACardOpen) {
    AskForTreat();
    Wait(3.2);
    // Comes after the card has gone by itself. While the details are locked a press may open the
    // card, but neither the dismiss button nor another press may close it.
    List().LockDetails();
    Press(0);
    List().OnDismissButtonPressed();
    Press(0);
    EXPECT_TRUE(IsOpen(0));
    // After the list itself has put the card away, a press must bring it back although the lock is
    // still on.
    List().HideDetails(true);
    Press(0);
    EXPECT_TRUE(IsOpen(0)) << "one of its buttons had led elsewhere";
    GiveQuestCue("GiveCatTreat");
    EXPECT_TRUE(Manager().GetQuest(0)->IsComplete());
    // On a finished quest the same button collects the reward. Quest and cell are both gone two
    // frames later, as nobody follows here.
    List().ActiveQuestDetailsPopup()->OnActionButton();
    Frame(2);
    EXPECT_FALSE(Manager().GetQuest(0));
    EXPECT_TRUE(List().QuestPopupCells().empty());
}

TEST_F(QuestPopupPanelTest, WhoeverFurnishesStillReadsWhatTheStoryWaitsFor) {
    const auto& bubble = *List().Object().GetInChildren<StoryMomentReminder>(true);
    AskForTreat();
    List().SetStoryMomentReminder("Find a place for it");
    // The bubble and the card would cover each other, so the words wait while the card is open.
    EXPECT_FALSE(bubble.Showing()) << "the card lies there";
    MasterCamera::Instance()->EnterRoomCam(&Room("R01"), instantly);
    ItemPlacement::Instance()->EditAllFurnitureItems(nullptr);
    // Furnishing hides the cells but not the bubble, though both belong to the list.
    EXPECT_FALSE(Cell(0).Object().ActiveInHierarchy());
    EXPECT_TRUE(bubble.Showing() && bubble.Object().ActiveInHierarchy());
    Wait(0.1f);
    const float place = bubble.Object().Get<Box>()->Corners()[0].y;
    List().SetStoryMomentReminder("Tap Done");
    Wait(1);
    ItemPlacement::Instance()->Done();
    Wait(1);
    // Compared exactly: neither the other words nor the end of furnishing may move the bubble.
    EXPECT_EQ(bubble.Object().Get<Box>()->Corners()[0].y, place) << "above the floor, which the player looks at";
}

TEST_F(QuestPopupPanelTest, WhatTheStoryWaitsForLeavesThePieceOnOfferItsName) {
    Box& bubble = *List().Object().GetInChildren<StoryMomentReminder>(true)->Object().Get<Box>();
    HUDPanel& hud = PanelOf<HUDPanel>();
    Box& offer = *hud.FurniturePurchasePopup()->Object().Get<Box>();
    // A long sentence makes the bubble wide, so that it has to give way when the offer comes.
    List().SetStoryMomentReminder("Make yourself at home! The shop is open for a while, too, and so is the garden.");
    Wait(0.5);
    const float usual = bubble.Corners()[0].x;
    hud.ShowFurniturePurchasePopup(true, nullptr, true);
    Wait(0.5);
    // Corner 0 is at the lower left, 1 at the upper left and 3 at the lower right. The bubble must
    // lie between the left edge of the screen and the left edge of the offer.
    EXPECT_GT(bubble.Corners()[0].x, 0);
    EXPECT_LT(bubble.Corners()[3].x, offer.Corners()[0].x);
    FloatingTextPopup::SayInPassing("Somebody will soon ask you for a favour.");
    Frame(2);
    Box& words = *PartOf(World::Current().Find<FloatingTextPopup>()->Object(), "Bubble").Get<Box>();
    EXPECT_LT(words.Corners()[1].y, bubble.Corners()[0].y) << "words in passing stand below it";
    EXPECT_LT(words.Corners()[3].x, offer.Corners()[0].x);
    hud.ShowFurniturePurchasePopup(false, nullptr, false);
    Wait(0.5);
    // Once the offer has gone, the bubble returns to exactly the place it had before.
    EXPECT_EQ(bubble.Corners()[0].x, usual);

    // A hint that comes while only slow readers still need the words takes their place.
    Wait(4);
    List().SetStoryMomentReminder("");
    FloatingTextPopup::SayInPassing("Somebody will soon ask you for a favour.");
    Wait(3);
    // Shows that the words would still be there by themselves, so it is the new hint that ends
    // them.
    ASSERT_TRUE(World::Current().Find<FloatingTextPopup>());
    List().SetStoryMomentReminder("Tap Done");
    Wait(0.4);
    EXPECT_FALSE(World::Current().Find<FloatingTextPopup>());
}

TEST_F(QuestPopupPanelTest, WhatChangesElsewhereLeavesTheCardOpen) {
    Ask(Factory("PlaceFurniture"));
    Frame(2);
    // The card came by itself. The first press puts it away and the second opens it again, now as
    // the player's own, which doesn't go after a moment.
    Press(0);
    Press(0);
    ASSERT_TRUE(IsOpen(0));
    // Without quests of characters place 1 stays empty, so its cell appears without a quest.
    // Neither that cell nor the quest that later fills it may close the open card.
    Manager().characterQuests.clear();
    *RuredQuestManager::silenced = false;
    Frame(5);
    EXPECT_EQ(List().QuestPopupCells().size(), 2u) << "the empty place has a cell, too";
    EXPECT_FALSE(Cell(1).Quest());
    EXPECT_TRUE(IsOpen(0));
    Quests().StartQuest(Factory("PlaceFurniture")->GenerateQuest(), 1);
    Frame(5);
    EXPECT_TRUE(Cell(1).Quest());
    EXPECT_TRUE(IsOpen(0));
}

// --- Pictures

namespace {

// The managers that quests need, the HUD and the list.
void ShowQuestList() {
    // Pictures are made without the test fixture, so the managers are made here, and before the
    // panels that show their quests.
    for (const char* manager : {"RuredManager", "PlayerKitties", "ItemManager", "PlayerInventory", "CharacterManager",
                                "LocationManager", "RuredQuestManager"})
        Templates::Make(std::string("managers/") + manager);
    *RuredQuestManager::silenced = true;
    LocationInventory::Instance()->GetItems() = {"Waverly Park"};
    SceneObject& stack = PanelManager::Instance()->Object();
    for (const char* panel : {"panels/HUDPanel", "panels/QuestPopupPanel"}) Templates::Make(panel, &stack);
    PlayerCurrency::Instance()->Coins() = 12480;
}

// Takes a factory of the game by its id, so the picture shows real words and not those of a test.
std::shared_ptr<RuredQuest> Make(const std::string& factory) {
    const auto isIt = [&](const RuredQuestFactory& known) { return known.QuestFactoryID() == factory; };
    return RuredQuestManager::Instance()->FindQuestFactory(isIt)->GenerateQuest();
}

QuestPopupPanel& ShownList() {
    return *World::Current().Find<QuestPopupPanel>();
}

void Start(const std::string& factory, int64_t id) {
    RuredQuestManager::Instance()->Quests().StartQuest(Make(factory), id);
}

void OpenLater(int64_t id) {
    // The id is handed over as an argument and not captured: the coroutine keeps its arguments,
    // while captures would go with the lambda at the end of this statement.
    ShownList().StartTask([](int64_t which) -> Task {
        // Two frames give the list time to make the cells for the quests just started.
        co_await NextFrame();
        co_await NextFrame();
        // A new quest may have opened its card by itself, and selecting its cell would then close
        // it.
        ShownList().HideDetails(true);
        ShownList().GetQuestCell(which)->OnSelect();
    }(id));
}

const PanelPicture newQuests("Quests, both new", [] {
    ShowQuestList();
    Start("QuickSomethingNew", 0);
    Start("CharacterOven", 1);
});
const PanelPicture material("Quests, material is wanted", [] {
    ShowQuestList();
    Start("QuickForCats", 0);
    Start("CharacterFence", 1);
    OpenLater(1);
});
const PanelPicture doneQuest("Quests, one is done", [] {
    ShowQuestList();
    Start("QuickShopping", 0);
    Start("CharacterGreen", 1);
    // Finished before the first frame, so the list meets it as done.
    RuredQuestManager::Instance()->GetQuest(0)->SetForceComplete(true);
    OpenLater(0);
});
// Makes the fixture's protected Factory usable outside a test; nobody creates one of these.
struct RowsOfQuests : QuestsFixture {
    using QuestsFixture::Factory;
};
const PanelPicture halfDone("Quests, half done", [] {
    ShowQuestList();
    PlayerLevel::Instance()->Level() = 2;
    RuredQuestManager::Instance()->Quests().StartQuest(RowsOfQuests::Factory("LevelUp")->GenerateQuest(), 0);
    Start("CharacterOven", 1);
    OpenLater(0);
});
// The longest name of all furniture in the longest sentence, and a cat to find beside it.
const PanelPicture longQuest("Quests, many words and two things to find", [] {
    ShowQuestList();
    const auto cat = std::make_shared<CustomRuredAttributes>("C1", Gender::Male, "Wwwwwwwwwwww", "R01");
    PlayerKitties::Instance()->AddToCatCollection(cat);
    cat->owned = cat->placed = true;
    const auto& items = ItemManager::Instance()->ShopItems();
    // The length is in bytes, not in width, and belongs to the language in which the picture is
    // made.
    const ShopItem* longest = *std::max_element(items.begin(), items.end(), [](const ShopItem* a, const ShopItem* b) {
        return a->ItemName().size() < b->ItemName().size();
    });
    const auto factory = [](const char* name) {
        const auto isIt = [&](const RuredQuestFactory& known) { return known.QuestFactoryID() == name; };
        return RuredQuestManager::Instance()->FindQuestFactory(isIt);
    };
    factory("CharacterTearoom")->AddOrReplaceCondition(RuredQuest::ConditionType::Furniture, longest->ItemId());
    factory("CharacterCarryMe")->AddOrReplaceCondition(RuredQuest::ConditionType::Furniture, longest->ItemId());
    Start("CharacterCarryMe", 0);
    Start("CharacterTearoom", 1);
    // Both quests name the longest piece, and the language decides which card is opened: the one
    // of CharacterCarryMe in English, else the one of CharacterTearoom.
    OpenLater(Texts::CurrentLanguage() == Language::English ? 0 : 1);
});
const PanelPicture resting("Quests, counting down", [] {
    ShowQuestList();
    Start("CharacterTearoom", 1);
    Start("QuickShopping", 0);
    *RuredQuestManager::silenced = false;
    // The place is emptied after its quest has begun, so its cell shows the wait for the next one
    // beside the open card of place 1.
    RuredQuestManager::Instance()->Quests().RemoveQuest(0);
    OpenLater(1);
});

}  // namespace

}  // namespace game
