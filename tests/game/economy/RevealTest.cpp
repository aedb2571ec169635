// The player is given something special, and decides what becomes of it.

#include <gmock/gmock.h>

#include "engine/core/World.h"
#include "engine/interface/Label.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/economy/AddCatToHouseCost.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/reveals/ItemCell.h"
#include "game/economy/reveals/UnlockSpecialPanel.h"
#include "game/economy/rewards/FurnitureReward.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/AdditionalCatsPanel.h"
#include "game/house/choosing/RoomCountPopup.h"
#include "game/house/placement/ExplorationFurniturePanel.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/RuredButton.h"
#include "tests/TemporaryFolder.h"
#include "tests/engine/sound/Ears.h"
#include "tests/game/house/HouseFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;

namespace {

const RuredItem* CatalogueCat(std::string_view id) {
    return RuredManager::Instance()->GetRuredItem(id);
}

// Configures the panel before it is shown, since showing is what starts the reveal. The pointer is
// good until the panel is answered and gone; a test that needs it longer keeps it in a Ref.
template <class Configure>
UnlockSpecialPanel* RevealNow(Configure configure) {
    UnlockSpecialPanel* panel = UnlockSpecialPanel::New();
    configure(*panel);
    panel->Show();
    return panel;
}

// Pictures show a panel without a house.
void MakeManagers() {
    // The configuring functions look cats, hats and furniture up through the instances of these
    // managers, so a picture makes them first.
    for (const char* name : {"RuredManager", "RuredGenerator", "HatManager", "ItemManager", "PlayerKitties"})
        Templates::Make("managers/" + std::string(name));
}

const PanelPicture revealedRareCat("UnlockSpecialPanel, rare cat", [] {
    MakeManagers();
    RevealNow([](auto& panel) { panel.ConfigureRured(CatalogueCat("R0001")); });
});
const PanelPicture revealedCommonCat("UnlockSpecialPanel, common cat", [] {
    // Its portrait is a file.
    static const TemporaryFolder folder;
    // The engine goes on using this folder after the function has returned, which is why the
    // folder is static. It has to be set before CreateRured() makes the cat and its portrait.
    Engine::Current().files = std::make_unique<DataFolder>(folder.Path());
    MakeManagers();
    RevealNow([](auto& panel) { panel.ConfigureRured(PlayerKitties::Instance()->CreateRured()); });
});
const PanelPicture revealedFurniture("UnlockSpecialPanel, furniture", [] {
    MakeManagers();
    RevealNow([](auto& panel) { panel.ConfigureShopItem(ItemManager::CoffinBed(), {.isIap = true}); });
});
const PanelPicture revealedHat("UnlockSpecialPanel, hat", [] {
    MakeManagers();
    RevealNow([](auto& panel) { panel.ConfigureHatItem(HatManager::Instance()->GetHatWithId("HAT0009")); });
});

}  // namespace

// Enters the house with 1000 coins and notes what a reveal sets off: how often a cat was announced
// or met, and what is to run once it has a name. Show() and Answer() let half a second pass, so a
// test can look at the outcome right after them.
class RevealTest : public HouseFixture {
protected:
    RevealTest() {
        // Once the stories are told, the house comes with Sir Herbert.
        LeaveIntroductionUntold();
        // The story files and the saved group have to be in place by now, because entering the
        // house is what reads them.
        EnterHome();
        Wait(1);
        PlayerCurrency::Instance()->Coins() = 1000;
        UnlockSpecialPanel::onCatAddedToCollection->Add([this](const CatRecord&) { ++announced; });
        rewardFeatures->newCatMet = [this](const CatRecord&) { ++met; };
        // No naming panel opens. The continuation is kept, so a test decides when, or whether, the
        // cat gets its name.
        rewardFeatures->nameCat = [this](const CatRecord&, Action<> whenNamed) { named = std::move(whenNamed); };
    }

    // Leaves a single story group with one moment that waits for the trigger NONE, and makes it
    // the current group, so the stories do not come to their end.
    void LeaveIntroductionUntold() {
        std::filesystem::create_directory(content.Path() / "story");
        // The stream is a temporary that closes with this statement, so the file is complete
        // before anything reads it.
        std::ofstream(content.Path() / "story/Untold.json") << R"({
            "$type": "StoryMomentGroup", "groupId": "Chapter", "versionNumber": 1, "storyMoments": [
                {"$type": "StoryMomentCompleteOnTrigger", "momentId": "Untold", "momentTrigger": "NONE",
                 "isFreePlay": true}]})";
        std::ofstream(content.Path() / "managers/StoryMomentManager.json")
            << R"({"StoryMomentManager": {"storyMomentGroups": ["Untold"]}})";
        // This is the groupId from inside the file; the manager's list above goes by the file
        // name, Untold.
        CVPlayerPrefs::SetString("Story_Moment_Current_Group", "Chapter");
    }
    template <class Configure>
    void Show(Configure configure) {
        panel = RevealNow(configure);
        Wait(0.5);
    }
    // Keeps the record that the panel gets, so that a test sees on cat where the reveal has put
    // it.
    void ShowCommonCat() {
        cat = PlayerKitties::Instance()->CreateRured();
        Show([&](auto& reveal) { reveal.ConfigureRured(cat); });
    }
    // The panel must still exist here. Tests that expect it to be gone check the Ref instead of
    // answering again.
    void Answer(void (UnlockSpecialPanel::*answer)()) {
        (panel.Get()->*answer)();
        Wait(0.5);
    }
    // A button counts as offered when it is both visible and can be pressed.
    bool Offers(const char* button) const {
        const SceneObject& object = PartOf(panel->Object(), button);
        return object.ActiveSelf() && object.Get<RuredButton>()->Interactable();
    }
    static int Coins() { return PlayerCurrency::Instance()->Coins(); }

    // Turns false once the panel is destroyed. A panel that is merely hidden still counts as true.
    Ref<UnlockSpecialPanel> panel;
    CatRecord cat;
    Action<> named;
    int announced = 0, met = 0;
};

// The reveal steps aside while a room is chosen and comes back when that is cancelled. The price
// of 1000 - 700 = 300 is taken when a room is chosen, not when the choice begins.
TEST_F(RevealTest, ACommonCatPaysForItsPlaceOnce) {
    ShowCommonCat();
    EXPECT_EQ(Time::Scale(), 0) << "the house waits for the player";
    Answer(&UnlockSpecialPanel::OnAddToHouse);
    ASSERT_TRUE(RoomChooser().IsSelecting());

    RoomChooser().OnCancel();
    Wait(1);
    // Cancelling already puts the cat into the collection, free of charge, though the reveal still
    // waits for its answer.
    EXPECT_TRUE(cat->IsInCollection());
    EXPECT_EQ(Coins(), 1000);
    ASSERT_TRUE(panel) << "it asks again";
    EXPECT_TRUE(panel->Object().ActiveInHierarchy());

    Answer(&UnlockSpecialPanel::OnAddToHouse);
    ChooseRoom("R01");
    EXPECT_FALSE(panel);
    EXPECT_EQ(Coins(), 700);
    EXPECT_EQ(cat->roomNumber, "R01");
    EXPECT_TRUE(HouseCats::FindCatInRooms(cat->catId));
    EXPECT_EQ(MasterCamera::Instance()->CurrentCamType(), CameraNode::CameraNodeTypes::Rured);
    EXPECT_TRUE(named) << "it gets its name";
    // The cat went through the collection and into a room, yet it is announced and met once.
    EXPECT_EQ(announced, 1);
    EXPECT_EQ(met, 1);
}

TEST_F(RevealTest, AThingHasATuneWhenThePlayerSeesIt) {
    const Ears ears;
    UnlockSpecialPanel* first = UnlockSpecialPanel::New();
    // Configuring alone makes no sound; the tune belongs to the moment the panel is seen.
    first->ConfigureShopItem(ItemManager::CoffinBed());
    Wait(1);
    EXPECT_EQ(ears.Begun("furniture found"), 0) << "somebody still talks";
    // No frame passes before the second panel covers this one, so the first stays silent and one
    // tune is heard.
    first->Show();
    Show([](auto& reveal) { reveal.ConfigureHatItem(HatManager::Instance()->GetHatWithId("HAT0009")); });
    EXPECT_EQ(ears.Begun("furniture found"), 1);
    Answer(&UnlockSpecialPanel::OnAddShopItem);
    Wait(1);
    EXPECT_EQ(ears.Begun("furniture found"), 2) << "the one that lay below";
    // The variable panel held the upper reveal, so the lower one is answered through its own
    // pointer.
    first->OnAddShopItem();
    Wait(1);
    ShowCommonCat();
    EXPECT_EQ(ears.Begun("furniture found"), 2);
}

TEST_F(RevealTest, WithoutCoinsTheShopIsAskedForAndNoRoom) {
    std::vector<ShopItemCost::CostTypes> wanted;
    onCannotAfford->Add([&](ShopItemCost::CostTypes currency) { wanted.push_back(currency); });
    // One coin below the price, to catch a comparison that is off by one.
    PlayerCurrency::Instance()->Coins() = AddCatToHouseCost() - 1;
    Show([](auto& reveal) { reveal.ConfigureRured(CatalogueCat(PlayerKitties::DevErezuzuRizadizIdentifier)); });
    EXPECT_FALSE(Offers("AddToCollectionButton"));
    Answer(&UnlockSpecialPanel::OnAddToHouse);
    EXPECT_EQ(wanted, std::vector{ShopItemCost::CostTypes::Coin});
    EXPECT_FALSE(RoomChooser().IsSelecting());
    // The way into the collection is closed at first and opens after the failed try; with neither
    // button of use the reveal could not be left.
    EXPECT_TRUE(Offers("AddToCollectionButton")) << "or the player could not go on";
}

TEST_F(RevealTest, CatsOfTheCatalogueAreOwnedBeforeThePlayerAnswers) {
    PlayerKitties& cats = *PlayerKitties::Instance();
    Show([](auto& reveal) { reveal.ConfigureRured(CatalogueCat("R0004")); });
    EXPECT_FALSE(cats.ContainsRuredId("R0004")) << "this one has to move in";
    EXPECT_TRUE(Offers("AddToHouseButton"));
    EXPECT_FALSE(Offers("AddToCollectionButton"));
    Answer(&UnlockSpecialPanel::OnAddToHouse);
    RoomChooser().OnCancel();
    Wait(1);
    // Cancelling makes the cat the player's own, but it is neither met nor announced until the
    // reveal is answered.
    EXPECT_TRUE(cats.ContainsRuredId("R0004"));
    EXPECT_EQ(met + announced, 0) << "the reveal still waits for an answer";
    Answer(&UnlockSpecialPanel::OnAddToHouse);
    ChooseRoom("R01");
    EXPECT_TRUE(cats.IsPlaced(cats.GetRured("R0004")));
    EXPECT_EQ(met, 1);

    // A bought cat is in the collection as soon as it is added, with no panel answered. Restoring
    // the purchase finds it there and makes no second entry.
    cats.AddNosfurratu("Store", "1", true);
    EXPECT_TRUE(cats.Nosfurratu()->IsInCollection());
    cats.AddNosfurratuToCollection("Restored", "1", true);
    EXPECT_EQ(std::ranges::count(cats.CatCollection(), cats.Nosfurratu()), 1);
}

TEST_F(RevealTest, WhoChoosesNoRoomForABoughtCatHearsWhereItIs) {
    PlayerKitties::Instance()->AddZarori("Store", "2");
    // The question for a room comes a little after the purchase and not in the same call.
    Wait(1.5);
    ASSERT_TRUE(RoomChooser().IsSelecting());
    RoomChooser().OnCancel();
    Wait(0.5);
    const auto* said = World::Current().Find<FloatingTextPopup>();
    ASSERT_TRUE(said);
    EXPECT_EQ(said->Object().GetInChildren<Label>()->Text(), "Zarori waits in the cat album");
}

TEST_F(RevealTest, FromTheQuestionForARoomACatGoesToTheAlbumAndThatIsSaid) {
    ShowCommonCat();
    Answer(&UnlockSpecialPanel::OnAddToHouse);
    // Unlike OnCancel(), which brings the reveal back, this is a final answer: the panel goes and
    // the cat stays in the album.
    RoomChooser().OnCollection();
    Wait(0.5);
    EXPECT_FALSE(panel);
    EXPECT_TRUE(cat->IsInCollection());
    const auto* said = World::Current().Find<FloatingTextPopup>();
    ASSERT_TRUE(said);
    EXPECT_EQ(said->Object().GetInChildren<Label>()->Text(), cat->Name() + " waits in the cat album");
}

TEST_F(RevealTest, FromTheQuestionForARoomAFindLeavesThePlayerInTheShop) {
    Show([](auto& reveal) { reveal.ConfigureShopItem(ItemManager::GetShopItem("00067a")); });
    Answer(&UnlockSpecialPanel::OnAddToHouse);
    ASSERT_TRUE(RoomChooser().IsSelecting());
    RoomChooser().OnShop();
    // The reveal has to close and the store to open before the top panel is looked at.
    Wait(2);
    EXPECT_FALSE(panel);
    const Panel* top = PanelManager::Instance()->GetActivePanel();
    ASSERT_TRUE(top);
    EXPECT_EQ(top->Object().name, "StorePanel");
    EXPECT_TRUE(top->Object().ActiveInHierarchy());
}

TEST_F(RevealTest, ABoughtCatIsOwnedWhateverRoomIsChosen) {
    PlayerKitties& cats = *PlayerKitties::Instance();
    cats.AddZarori("Store", "2");
    ASSERT_TRUE(cats.Zarori());
    Wait(0.5);
    RoomChooser().OnCancel();
    Wait(0.5);
    EXPECT_TRUE(cats.Zarori()->IsInCollection());
    // Buying again while the cat sits in the collection asks for a room once more, and this time
    // it moves in.
    cats.AddZarori("Store", "2");
    Wait(0.5);
    ChooseRoom("R01");
    EXPECT_TRUE(cats.Zarori()->IsInHouse());
    EXPECT_EQ(Coins(), 1000) << "it was paid for already";

    int furniture = 0;
    // The callback stands for the furniture that comes with the cats. It has run once by the time
    // the call returns, as no frame passes in between.
    cats.AddChristmasCats("Store", "3", true, [&] { ++furniture; });
    EXPECT_TRUE(cats.Rudolph() && cats.SantaPaws());
    EXPECT_EQ(furniture, 1);
}

TEST_F(RevealTest, ACatOfAPackMovesInFree) {
    PlayerCurrency::Instance()->Coins() = 0;
    Show([](auto& reveal) {
        // The mark isIap makes the place free, so an empty purse is no hindrance and the shop is
        // not called.
        reveal.ConfigureRured(CatalogueCat(PlayerKitties::NosfurratuIdentifier), {.isIap = true});
    });
    EXPECT_EQ(PartOf(panel->Object(), "AddToHouseCost").Get<Label>()->Text(), "Free");
    Answer(&UnlockSpecialPanel::OnAddToHouse);
    ChooseRoom("R01");
    EXPECT_TRUE(PlayerKitties::Instance()->Nosfurratu()->IsInHouse());
}

// From the album, or on another device.
TEST_F(RevealTest, ABoughtCatThatHasMovedInMeanwhileIsNoNews) {
    PlayerKitties& cats = *PlayerKitties::Instance();
    // Gives the news time to appear and takes the top panel if it is a reveal; with no panel open,
    // or another one, the Ref becomes empty.
    const auto waitForNews = [this] {
        Wait(1.5);
        Panel* top = PanelManager::Instance()->GetActivePanel();
        panel = top ? top->Object().Get<UnlockSpecialPanel>() : nullptr;
    };
    std::vector<std::string> said;
    rewardFeatures->say = [&](const Saying& saying) { said.push_back(saying.text); };
    cats.AddNosfurratu("Store", "1", true);
    waitForNews();
    ASSERT_TRUE(panel);
    // The cat moves in while its reveal is still open, so the answer has to look at where the cat
    // is now and must not ask for a room again.
    HouseCats::LoadRured(cats.Nosfurratu(), &Room("R01"));
    Answer(&UnlockSpecialPanel::OnAddToHouse);
    EXPECT_FALSE(panel) << "its card was open already";
    EXPECT_FALSE(RoomChooser().IsSelecting());

    cats.AddNosfurratu("Store", "1", true);
    waitForNews();
    EXPECT_FALSE(panel);
    // Out exploring, the cat is not placed, but it still has a room; a check of placed alone would
    // announce it again.
    cats.Nosfurratu()->placed = false;
    cats.Nosfurratu()->exploring = true;
    cats.AddNosfurratu("Store", "1", true);
    waitForNews();
    EXPECT_FALSE(panel) << "it comes back to its room";

    cats.AddChristmasCats("Store", "3", false, [] {});
    waitForNews();
    cats.AddChristmasCats("Store", "3", false, [] {});
    // Rudolph moves in after the purchase but before the news. The second saying names the other
    // cat alone, so the names are picked when it is said and not when the cats are added.
    HouseCats::LoadRured(cats.Rudolph(), &Room("R01"));
    waitForNews();
    const std::string first = cats.Rudolph()->Name(), second = cats.SantaPaws()->Name();
    EXPECT_THAT(said, testing::ElementsAre(testing::HasSubstr("special cats, " + first + " & " + second + ", "),
                                           testing::HasSubstr("special cat, " + second + ", ")));
    EXPECT_EQ(Coins(), 1000);
}

TEST_F(RevealTest, AWonCatStaysFreeInAFullRoomForWhichThePlayerBuysAPlace) {
    while (!Room("R01").IsFullRoom()) HouseCats::LoadRured(PlayerKitties::Instance()->CreateRured(), &Room("R01"));
    PlayerCurrency::Instance()->Gems() = 10;
    // Made after the loop has filled the room, so this is the cat that finds no place.
    cat = PlayerKitties::Instance()->CreateRured();
    Show([this](auto& reveal) { reveal.ConfigureRuredForLuckySpin(cat, {}); });
    Answer(&UnlockSpecialPanel::OnAddToHouse);
    Room("R01").Object().GetInChildren<RoomCountPopup>(true)->OnExpand();
    Frame(2);
    // The place takes all 10 gems. The waiting cat then moves in by itself, with no second choice
    // of a room, and its own move still costs no coins.
    PanelOf<AdditionalCatsPanel>().OnAddCatSlot();
    Wait(1);
    EXPECT_FALSE(panel);
    EXPECT_TRUE(cat->IsInHouse());
    EXPECT_EQ(PlayerCurrency::Instance()->Gems(), 0);
    EXPECT_EQ(Coins(), 1000);
}

TEST_F(RevealTest, FurnitureOfAPackIsOwnedOnce) {
    ItemManager& items = *ItemManager::Instance();
    items.AddCoffinToInventory("Store", "Coffin", true);
    EXPECT_EQ(items.GetItemOwnedCount(ItemManager::CoffinBed()), 1);
    // The coffin is owned already, so this selects it for placing and leaves the count at 1.
    items.AddCoffin("Store", "Coffin", true);
    WaitUntilIdle();
    Wait(1);
    EXPECT_EQ(items.GetItemOwnedCount(ItemManager::CoffinBed()), 1);
    EXPECT_EQ(items.SelectedItem, ItemManager::CoffinBed());
    items.AddChristmasFurniture("Store", "Sleigh", false);
    EXPECT_EQ(items.GetItemOwnedCount(ItemManager::SantaSleigh()), 1);
}

TEST_F(RevealTest, WhatWasBoughtForAnEventIsIntroducedOnce) {
    std::vector<std::string> introduced;
    rewardFeatures->currentEvent = [] { return EventCategory::Halloween; };
    rewardFeatures->showCandyStoreAt = [&](const ShopItem& item) { introduced.push_back(item.ItemId()); };
    // With nobody to speak, the reveals still have to run to their end.
    rewardFeatures->say = nullptr;
    Show([](auto& reveal) { reveal.ConfigureShopItem(ItemManager::CoffinBed(), {.isIap = true}); });
    Answer(&UnlockSpecialPanel::OnAddShopItem);
    Show([](auto& reveal) { reveal.ConfigureHatItem(HatManager::Instance()->GetHatWithId("HAT0002")); });
    Answer(&UnlockSpecialPanel::OnAddShopItem);
    rewardFeatures->currentEvent = [] { return EventCategory::Christmas; };
    Show([](auto& reveal) { reveal.ConfigureShopItem(ItemManager::CoffinBed(), {.isIap = true}); });
    Answer(&UnlockSpecialPanel::OnAddShopItem);
    // Three reveals leave one entry: the hat brings none, and the coffin brings none once the
    // event is Christmas.
    EXPECT_EQ(introduced, std::vector{ItemManager::CoffinBed()->ItemId()}) << "only in its own season";
}

// The spin waits for OnCompletion, so each way out of a reveal has to run it exactly once; a
// missing call would leave the spin hanging, a second one would move it on twice.
TEST_F(RevealTest, TheLuckySpinGoesOnHoweverItsRevealEnds) {
    int completed = 0;
    // The prize is destroyed when this function returns, while its completion runs later, so the
    // reveal cannot rely on the prize itself.
    const auto win = [&] {
        FurnitureReward prize({PlayerReward::Reward::Furniture, 1, ""}, ItemManager::GetShopItem("00028a"), false);
        prize.ForcedLuckySpinFtu = true;
        prize.OnCompletion.Add([&] { ++completed; });
        prize.ApplyReward();
        Wait(0.5);
        panel = PanelManager::Instance()->GetActivePanel()->Object().Get<UnlockSpecialPanel>();
    };
    win();
    Answer(&UnlockSpecialPanel::OnAddShopItem);
    EXPECT_EQ(completed, 1);

    win();
    Answer(&UnlockSpecialPanel::OnAddToHouse);
    EXPECT_EQ(completed, 1);
    // For a prize of the spin, cancelling the room ends the reveal instead of bringing it back,
    // and this completes it.
    RoomChooser().OnCancel();
    Wait(1);
    EXPECT_EQ(completed, 2);
    EXPECT_FALSE(panel);

    cat = PlayerKitties::Instance()->CreateRured();
    Show([&](auto& reveal) { reveal.ConfigureRuredForLuckySpin(cat, [&] { ++completed; }); });
    Answer(&UnlockSpecialPanel::OnAddToHouse);
    ChooseRoom("R01");
    EXPECT_EQ(completed, 2) << "it has no name yet";
    // Runs the kept continuation as if the player had just named the cat; the count goes from 2 to
    // 3.
    named.RunOnce();
    EXPECT_EQ(completed, 3);
    EXPECT_EQ(Coins(), 1000);
}

TEST_F(RevealTest, FurnitureIsPlacedInTheRoomThatThePlayerChose) {
    const ShopItem* chair = ItemManager::GetShopItem("00027a");
    // The room may already hold such chairs, so the test compares with this count and not with 0.
    const int placed = ItemManager::Instance()->GetItemPlacedCount(chair);
    ItemPlacement& placement = *ItemPlacement::Instance();
    const auto takeIn = [&] {
        Show([&](auto& reveal) { reveal.ConfigureShopItem(chair); });
        Answer(&UnlockSpecialPanel::OnAddToHouse);
        ChooseRoom("R01");
    };
    takeIn();
    EXPECT_EQ(House().CurrentRoom(), &Room("R01"));
    ASSERT_TRUE(placement.NewItem());
    EXPECT_TRUE(placement.LockFurnitureAdd);
    // The reveal lives on while the chair is being placed and goes after Done().
    EXPECT_TRUE(panel);
    placement.PlaceNewItem();
    placement.Done();
    Wait(1.5);
    EXPECT_FALSE(panel);
    EXPECT_EQ(ItemManager::Instance()->GetItemPlacedCount(chair), placed + 1);

    MasterCamera::Instance()->EnterPanCam(instantly);
    Wait(1);
    // With the camera locked the room cannot be entered, so no placement begins. The reveal must
    // then close by itself, because there is no Done() to wait for.
    MasterCamera::Instance()->lockCamera = true;
    takeIn();
    EXPECT_FALSE(placement.NewItem());
    EXPECT_FALSE(PanelManager::Instance()->GetActivePanel()) << "the house would count as busy for ever";
}

TEST_F(RevealTest, EachCatOfTheWeeklyChallengeIsAnotherOne) {
    int given = 6;
    // Counts on with each call, so two reveals of the same catalogue cat get 0006 and 0007 after
    // its id and become two different cats.
    rewardFeatures->countWeeklyCat = [&] { return given++; };
    const RuredItem* dino = RuredManager::Instance()->AdventureKitties()[0];
    for (const char* number : {"0006", "0007"}) {
        Show([&](auto& reveal) { reveal.ConfigureRured(dino); });
        EXPECT_TRUE(PlayerKitties::Instance()->ContainsRuredId(dino->CatId() + number)) << "whatever the answer is";
        Answer(&UnlockSpecialPanel::OnAddToCollection);
        EXPECT_TRUE(PlayerKitties::Instance()->IsOwned(PlayerKitties::Instance()->GetRured(dino->CatId() + number)));
    }
}

TEST_F(RevealTest, APreviewSaysWhatThePlayerHas) {
    ItemCell& cell = *Templates::Make("widgets/ItemCell").Get<ItemCell>();
    const SceneObject& found = PartOf(cell.Object(), "Found");
    const ShopItem* coffin = ItemManager::CoffinBed();
    const FurnitureReward reward({PlayerReward::Reward::Furniture, 1, ""}, coffin, false);
    cell.Configure(reward);
    EXPECT_FALSE(found.ActiveSelf());
    ItemManager::Instance()->SetItemOwned(coffin, 1, false);
    // The cell reads the ownership when it is configured, so it takes a second call to show the
    // mark.
    cell.Configure(reward);
    EXPECT_TRUE(found.ActiveSelf());
}

TEST_F(RevealTest, NobodySpeaksOfAHatBeforeItIsSeen) {
    int said = 0;
    rewardFeatures->say = [&](const Saying&) { ++said; };
    // RevealNow() lets no frame pass, so the hat is covered before it could be seen. Its line is
    // spoken after the panel above it has been answered.
    RevealNow([](auto& reveal) { reveal.ConfigureHatItem(HatManager::Instance()->CowboyHat(), "A hat!"); });
    Show([](auto& reveal) { reveal.ConfigureShopItem(ItemManager::CoffinBed()); });
    EXPECT_EQ(said, 0);
    Answer(&UnlockSpecialPanel::OnAddShopItem);
    EXPECT_EQ(said, 1);
}

TEST_F(RevealTest, AHatIsOwnedAndOnlySomeAreForSaleThen) {
    HatManager& hats = *HatManager::Instance();
    const ShopHatItem* hat = hats.GetHatWithId("HAT0002");
    const int owned = hats.GetHatOwnedCount(hat);
    int closed = 0;
    House().foundDelegate.Add([&] { ++closed; });
    Show([&](auto& reveal) { reveal.ConfigureHatItem(hat); });
    // The hat is counted as soon as it is revealed, before the player has answered.
    EXPECT_EQ(hats.GetHatOwnedCount(hat), owned + 1);
    Answer(&UnlockSpecialPanel::OnAddShopItem);
    // This answer sets the mark and tells the house once that the find is closed.
    EXPECT_TRUE(hats.HasSelectedStoreHatOption);
    EXPECT_EQ(closed, 1);

    Show([&](auto& reveal) { reveal.ConfigureHatItem(hat); });
    Answer(&UnlockSpecialPanel::OnAddToHouse);
    EXPECT_FALSE(panel);
    // The mark was still set from the first reveal; going to the house clears it, and the hat
    // becomes the selected one once a room is chosen.
    EXPECT_FALSE(hats.HasSelectedStoreHatOption);
    ChooseRoom("R01");
    EXPECT_EQ(hats.SelectedHat, hat) << "the player says whose it will be";
}

}  // namespace game
