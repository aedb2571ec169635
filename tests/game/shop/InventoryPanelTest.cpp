// The player leafs through all that he owns, and puts it to use.

#include "engine/core/Time.h"
#include "game/app/util/StoryQuestions.h"
#include "game/catcare/collection/InventoryCatCollectionPanel.h"
#include "game/catcare/treats/InventoryCatCollectionBonusCell.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/events/cards/RuredCardManager.h"
#include "game/events/gifts/GiftBoxRevealPanel.h"
#include "game/house/RoomInfoPanel.h"
#include "game/house/finds/CollectableInfoPanel.h"
#include "game/house/finds/KeepsakesManager.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/social/photos/PhotoUtils.h"
#include "game/social/photos/PhotoViewerPanel.h"
#include "game/ui/scroll/ScrollViewPagination.h"
#include "tests/game/shop/ShopFixture.h"

namespace game {

using namespace engine;

// Opens the inventory shelf by shelf and checks what it lists, what can be pressed and where a
// press leads: to placing furniture, dressing a cat, giving a treat, or on to another panel. Tests
// set the stock first and replace hooks of the story and the HUD to choose the player's situation,
// then open the panel and read its texts and buttons. Waits after opening or pressing give the
// panels time to change. Closing matters as much as opening, since it has to clear what was chosen
// for a cat or a room.
class InventoryPanelTest : public ShopFixture {
protected:
    // Which shelves can be opened: "--+-----".
    static std::string Shelves() {
        std::string open;
        // Tabs that are on their way out can still be among the children, so they are passed over
        // and only those that stay count.
        for (const SceneObject* tab : Part(Inventory(), "SubCategories").Children())
            if (!tab->Going()) open += tab->Get<RuredButton>()->Interactable() ? '+' : '-';
        return open;
    }
    // Uses at(), so a cell that does not exist throws and fails the test instead of reading past
    // the list.
    static void Choose(size_t cell) { Cells(Inventory()).at(cell)->OnCellSelected(); }
};

TEST_F(InventoryPanelTest, ShowsWhatStandsInNoRoom) {
    Open(Inventory(), InventoryShelf::Furniture);
    EXPECT_EQ(Shelves(), "--------");
    EXPECT_TRUE(Part(Inventory(), "EmptyMessage").ActiveSelf());
    EXPECT_FALSE(hudFeatures->hasMoreFurniture());
    // Pressed with nothing on the shelf, where there is no piece to place.
    Inventory().MainButtonPressed();
    Close(Inventory());

    // One stands in the living room already.
    Store(armchair, 2);
    Open(Inventory(), InventoryShelf::Furniture);
    EXPECT_EQ(Shelves(), "-----+--");
    EXPECT_EQ(Part(Inventory(), "SubCategories").Children()[0]->Get<Image>()->Tint().a, 0.25f);
    // Both stored armchairs share one cell, and their number is told by the text beside the
    // preview.
    EXPECT_EQ(Cells(Inventory()).size(), 1u);
    EXPECT_EQ(Text(Inventory(), "PreviewTitle"), "Armchair");
    EXPECT_EQ(Text(Inventory(), "InfoText"), "Available: 2");
    EXPECT_FALSE(Part(Inventory(), "EmptyMessage").ActiveSelf());
    EXPECT_TRUE(hudFeatures->hasMoreFurniture());
    Inventory().MainButtonPressed();
    Wait(1);
    EXPECT_TRUE(ItemPlacement::Instance()->IsFurnishing());
    // What comes out of storage is placed without counting as a purchase, so the coins stay at
    // 1000.
    EXPECT_FALSE(hudFeatures->placesPurchase());
    EXPECT_EQ(Coins(), 1000);
}

TEST_F(InventoryPanelTest, HatsWaitForTheirStoryUnlessThePlayerHasOne) {
    storyQuestions->hasCompletedHatsFtu = [] { return false; };
    // Looks at the hats' button from the materials shelf, as the hats' own may be closed. It also
    // checks that the lock is seen exactly when the button is dead, and closes the panel so that
    // the next call starts afresh.
    const auto isOpen = [&] {
        Open(Inventory(), InventoryShelf::Materials);
        const bool open = Part(Inventory(), "CategoryButtons/Hats").Get<RuredButton>()->Interactable();
        EXPECT_EQ(Part(Inventory(), "HatsLock").ActiveSelf(), !open);
        Close(Inventory());
        return open;
    };
    EXPECT_FALSE(isOpen());
    EXPECT_FALSE(isOpen()) << "closing frees what the introduction has locked";
    // One hat in stock is enough to open the shelf, although the story hook still answers no.
    HatManager::Instance()->IncreaseHatOwned(HatManager::Instance()->GetHatWithId("HAT0002"));
    EXPECT_TRUE(isOpen());
}

TEST_F(InventoryPanelTest, HatsThatAreWornAreNotMissing) {
    const auto words = [&] {
        Open(Inventory(), InventoryShelf::Hats);
        const std::string text = TextIn(Inventory().Object(), "EmptyWords");
        Close(Inventory());
        return text;
    };
    EXPECT_EQ(words(), "There is nothing in here.");
    // Goes straight onto the cat without being added to the stock. The shelf is as empty as before
    // and only the words change.
    PlayerKitties::Instance()->Dive()->SetHat("HAT0002");
    EXPECT_EQ(words(), "Your cats are wearing all of them.");
}

TEST_F(InventoryPanelTest, AHatForTheCatThatNeedsOne) {
    HatManager& hats = *HatManager::Instance();
    PlayerKitties& cats = *PlayerKitties::Instance();
    RuredController& mochi = MoveIn("Mochi");
    ShopHatItem* straw = hats.GetHatWithId("HAT0002");
    // Just one, so that putting it on empties the shelf. The check one frame after the press
    // relies on that.
    hats.IncreaseHatOwned(straw);
    // Calls the hook with the cat's record and expects the panel to open with the only hat already
    // chosen.
    const auto chooseFor = [&](RuredController& cat) {
        (*InventoryCatCollectionBonusCell::chooseHat)(cat.Record());
        Wait(0.4);
        EXPECT_EQ(Text(Inventory(), "PreviewTitle"), "Straw Hat");
    };
    chooseFor(mochi);
    Close(Inventory());
    // Closing without a choice has to forget the cat, or it would still be the chosen one when the
    // shelf is next opened.
    EXPECT_FALSE(cats.SelectedRured) << "the player thought better of it";

    // As players do, from the album.
    Open(*PanelManager::Find<InventoryCatCollectionPanel>(), 0);
    chooseFor(mochi);
    Inventory().MainButtonPressed();
    Frame();
    EXPECT_FALSE(Part(Inventory(), "EmptyMessage").ActiveSelf()) << "his last hat is still seen as the shelf goes";
    Wait(1);
    EXPECT_EQ(mochi.Attributes()->hatId, "HAT0002");
    EXPECT_EQ(Rig().CurrentRuredCamRured(), &mochi);
    // Both traces of the choice are cleared once the hat is on, so the next visit to the shelf is
    // an ordinary one.
    EXPECT_FALSE(cats.SelectedRured);
    EXPECT_FALSE(Inventory().CanEquipHat);

    // Without such a cat, the player looks for one.
    hats.IncreaseHatOwned(straw);
    Rig().ReturnToRoom(instantly);
    Open(Inventory(), InventoryShelf::Hats);
    Inventory().MainButtonPressed();
    // With no cat chosen, the press only remembers the hat and puts it on nobody.
    EXPECT_EQ(hats.SelectedHat, straw);
}

TEST_F(InventoryPanelTest, OpensAtTheHatThatSomebodySpeaksOf) {
    HatManager& hats = *HatManager::Instance();
    for (const char* id : {"HAT0001", "HAT0002"}) hats.IncreaseHatOwned(hats.GetHatWithId(id));
    // Asks for the two in turn. Whichever comes first on the shelf, one of the requests is for the
    // other, so a panel that simply opened at its first cell would fail.
    for (const char* id : {"HAT0002", "HAT0001"}) {
        Inventory().ShowWithSelectedItem(*hats.GetHatWithId(id));
        Wait(0.4);
        EXPECT_EQ(Text(Inventory(), "PreviewTitle"), hats.GetHatWithId(id)->ItemName());
        Close(Inventory());
    }
}

TEST_F(InventoryPanelTest, GivesTreatsAndLeadsToTheStoreForMore) {
    Stock().UpdateTreat("Catnip", 0);
    PanelOf<HUDPanel>().ShowTreatsPanel();
    Wait(0.4);
    // Only these four are required, so further treats on the shelf do no harm.
    EXPECT_THAT(Texts(Inventory(), "Name"),
                testing::IsSupersetOf({"5 Cookies", "0 Catnip", "5 Cupcakes", "5 Jelly mice"}));
    EXPECT_EQ(Texts(Inventory(), "Duration")[0], "2 hours");
    EXPECT_FALSE(Part(Inventory(), "KittieCount").ActiveSelf());
    EXPECT_FALSE(Part(Inventory(), "WatchAdButton").Get<RuredButton>()->Interactable()) << "there are no adverts";
    // The second cell is the catnip, of which there is none, so choosing it leads to the treats in
    // the store. The first still has cookies, and choosing it selects them and closes the panel.
    Choose(1);
    Wait(0.4);
    EXPECT_TRUE(IsActive(Store()));
    EXPECT_TRUE(Part(Store(), "Counts/Treats").ActiveSelf());
    Close(Store());
    Choose(0);
    Wait(0.4);
    EXPECT_EQ(Stock().SelectedTreat, cookie);
    EXPECT_FALSE(Inventory().Object().ActiveInHierarchy());
}

TEST_F(InventoryPanelTest, OneTreatForAllOfARoom) {
    MoveIn("Mochi");
    (*RoomInfoPanel::onTreatAll)(Room("R01"));
    Wait(0.4);
    // Compares only the number of cats, two with Mochi. What follows the slash is left open.
    EXPECT_EQ(Text(Inventory(), "KittieCountText").substr(0, 3), "2 /");
    Close(Inventory());
    // Leaving without a choice must end the giving to a whole room, or the next treat chosen would
    // still go to all.
    EXPECT_FALSE(Treats().GivingAllTreats);
    (*RoomInfoPanel::onTreatAll)(Room("R01"));
    Wait(0.4);
    Choose(0);
    // One choice uses a treat for each cat: 5 cookies less 2 leaves 3.
    EXPECT_EQ(Stock().AmountOf("Cookie"), 3);
    EXPECT_FALSE(Treats().GivingAllTreats);
}

TEST_F(InventoryPanelTest, TheIntroductionKeepsTwoTreatsForLater) {
    storyQuestions->isFreePlayMomentOrCompletedFTU = [] { return false; };
    Open(Inventory(), InventoryShelf::Treats);
    std::string open;
    for (const auto* cell : Cells(Inventory())) {
        open += cell->Interactable() ? '+' : '-';
        // The overlay must be seen on a locked cell and on no other.
        EXPECT_NE(cell->Interactable(), cell->Object().Find("LockedOverlay")->ActiveSelf());
    }
    // Looks at the first four cells alone: the second and third are kept back, the first and
    // fourth can be given.
    EXPECT_THAT(open, testing::StartsWith("+--+"));
}

TEST_F(InventoryPanelTest, AnAdvertBringsTreatsInABox) {
    Action<> seen;
    hudFeatures->advertReady = [] { return true; };
    // Keeps the callback instead of calling it, so the test itself decides when the advert has
    // been watched.
    hudFeatures->showAdvert = [&](Action<> whenSeen) { seen = std::move(whenSeen); };
    storyQuestions->isFreePlayMomentOrCompletedFTU = [] { return false; };
    Open(Inventory(), InventoryShelf::Treats);
    const SceneObject& watch = Part(Inventory(), "WatchAdButton");
    EXPECT_FALSE(watch.ActiveSelf()) << "the introduction has treats of its own";
    storyQuestions->isFreePlayMomentOrCompletedFTU = [] { return true; };
    // The panel stays open here, so the button has to appear by itself within two frames.
    Frame(2);
    EXPECT_TRUE(watch.ActiveSelf() && watch.Get<RuredButton>()->Pulsing());
    Inventory().OnWatch();
    Wait(0.4);
    EXPECT_TRUE(IsActive(Inventory())) << "he watches it first";
    seen();
    Wait(0.4);
    GiftBoxRevealPanel& box = *GiftBoxRevealPanel::Find();
    ASSERT_TRUE(IsActive(box));
    // The box is tapped open before its contents are claimed.
    box.OnGiftTapped();
    box.OnGiftClaimed();
    Wait(1);
    // Each kind goes from 5 to 7, so the box held two of each.
    EXPECT_THAT(Texts(Inventory(), "Name"),
                testing::IsSupersetOf({"7 Cookies", "7 Catnip", "7 Cupcakes", "7 Jelly mice"}));
    EXPECT_FALSE(watch.Get<RuredButton>()->Interactable()) << "for some hours";
    // Two days are longer than the wait, and the open panel frees the button without being shown
    // again.
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromHours(48));
    Frame(2);
    EXPECT_TRUE(watch.Get<RuredButton>()->Interactable());
}

TEST_F(InventoryPanelTest, ListsMaterialsAlsoThoseThatAreMissing) {
    HardwareManager& hardware = *HardwareManager::Instance();
    hardware.SetHardware(hardware.GetHardwareItem("Marble"), 7);
    Open(Inventory(), InventoryShelf::Materials);
    const std::vector<std::string> counts = Texts(Inventory(), "CountText");
    // Each material has a cell whether it is owned or not. That is why the first reads 0, while
    // the marble is the ninth, at index 8.
    EXPECT_EQ(counts.size(), hardware.AllHardware().size());
    EXPECT_EQ(counts[0], "0");
    EXPECT_EQ(counts[8], "7");
    EXPECT_TRUE(Part(Inventory(), "CategoryButtons/Materials/Selected").ActiveSelf());
}

TEST_F(InventoryPanelTest, LeafsThroughKeepsakesAndReadsThem) {
    KeepsakesManager& keepsakes = *KeepsakesManager::Instance();
    // Fills more than one page, which the assertion on the page size makes sure of before leafing.
    keepsakes.DebugUnlockAll = true;
    const auto found = static_cast<int>(keepsakes.GetCollectedIDs().size());
    Open(Inventory(), InventoryShelf::Keepsakes);
    ScrollViewPagination& pages = Inventory().Pages();
    ASSERT_GT(found, pages.CellsPerPage());
    EXPECT_EQ(Cells(Inventory()).size(), static_cast<size_t>(pages.CellsPerPage()));
    pages.OnNextPage();
    Frame(2);
    // The second page holds what is left, but no more than a page. With 12 to a page, 20 finds
    // would leave 8, and 30 would still show 12.
    EXPECT_EQ(Cells(Inventory()).size(),
              static_cast<size_t>(std::min(found - pages.CellsPerPage(), pages.CellsPerPage())));
    Choose(0);
    Wait(0.4);
    EXPECT_TRUE(PanelManager::Instance()->IsPanelActive<CollectableInfoPanel>());
    Close(PanelOf<CollectableInfoPanel>());

    constexpr int photos = 2;
    Inventory().ForceSubCategory(photos);
    Frame(2);
    // Pages count from 1. Changing the shelf goes back to the first, though the keepsakes stood at
    // the second, and an empty shelf still counts as one page.
    EXPECT_EQ(pages.panelCurrentPage, 1);
    EXPECT_EQ(pages.GetPageProgress(), "1 / 1");
    EXPECT_TRUE(Cells(Inventory()).empty());
}

// Also when a small picture is missing.
TEST_F(InventoryPanelTest, EachPhotoOpensItself) {
    const TemporaryFolder folder;
    // Sends the stored files to a folder of the test's own. This comes before the photo index is
    // set, so that the index belongs to the new folder.
    engine.files = std::make_unique<DataFolder>(folder.Path());
    PhotoUtils::SetPhotoIndex();
    for (int i = 0; i < 3; ++i) ASSERT_TRUE(PhotoUtils::AddPhoto(Bitmap(64, 48)));
    // Takes the small picture of the first photo away and leaves the photo itself.
    std::filesystem::remove(PhotoUtils::StoredPath(0, PhotoUtils::PhotoType::Thumbnail));
    Open(Inventory(), InventoryShelf::Keepsakes);
    constexpr int photos = 2;
    Inventory().ForceSubCategory(photos);
    Frame(3);
    std::string seen;
    for (const auto* cell : Cells(Inventory())) seen += PartOf(cell->Object(), "ItemImage").ActiveSelf() ? '+' : '-';
    // The first cell stays in its place without a picture. If it were dropped, the cells after it
    // would move up and open the wrong photo.
    EXPECT_EQ(seen, "-++");
    Choose(1);
    Wait(0.4);
    EXPECT_EQ(PanelOf<PhotoViewerPanel>().Object().GetInChildren<ManagedImage>()->Shown()->Name(), "1.png");
}

TEST_F(InventoryPanelTest, ACardThatWasFoundLeadsToItsCats) {
    const RuredCard* card = RuredCardManager::GetCard("Fun");
    RuredCardManager::Instance()->AddCards({card});
    Open(Inventory(), InventoryShelf::Cards);
    const auto cards = Cells(Inventory());
    // There is a cell for each card that exists. The one just found comes first, and the last is
    // unknown, with a count of 0.
    ASSERT_EQ(cards.size(), RuredCardManager::RuredCards().size());
    EXPECT_EQ(Text(cards[0]->Object(), "CardTitle"), "Fun");
    EXPECT_EQ(Text(cards.back()->Object(), "CardTitle"), "???");
    EXPECT_EQ(Text(cards.back()->Object(), "CountText"), "0");
    // Choosing a card that was never found leads nowhere, and the inventory stays open.
    cards.back()->OnCellSelected();
    Wait(0.5);
    EXPECT_TRUE(IsActive(Inventory()));
    cards[0]->OnCellSelected();
    Wait(0.5);
    ASSERT_TRUE(IsActive(PanelOf<InventoryCatCollectionPanel>()));
    // Taken away while the cats' panel is open, so the inventory has to count again when the
    // player returns to it.
    RuredCardManager::Instance()->RemoveCards({card});
    Close(PanelOf<InventoryCatCollectionPanel>());
    EXPECT_EQ(Text(Cells(Inventory())[0]->Object(), "NotificationCount"), "0") << "it was given away meanwhile";
}

}  // namespace game
