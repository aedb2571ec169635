// The player buys furniture, hats and treats.

#include "game/app/tuning/PlayerDataManager.h"
#include "game/catcare/menu/CatMenu.h"
#include "game/catcare/treats/InventoryCatCollectionBonusCell.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/house/finds/KeepsakesManager.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/placement/FurniturePurchasePopup.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/shop/treats/ShopTreatCell.h"
#include "game/ui/pictures/SpriteManager.h"
#include "tests/game/shop/ShopFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;

namespace {

// The pictures have no fixture behind them, so the managers are made here, before ShowShelf fills
// them. LoadTreats comes after the loop because it needs the PlayerTreats made there.
void MakeShopManagers() {
    for (const char* name : {"ItemManager", "HatManager", "HardwareManager", "PlayerTreats", "TreatsManager",
                             "PlayerKitties", "PlayerInventory", "KeepsakesManager", "ScrapbookController"})
        Templates::Make("managers/" + std::string(name));
    PlayerCurrency::Instance()->Coins() = 12480;
    PlayerCurrency::Instance()->Gems() = 86;
    PlayerLevel::Instance()->Level() = 9;
    PlayerTreats::Instance()->LoadTreats();
    hudFeatures->showCurrencyShop = [](int) {};
}

// The type of the shelf is left open because StoreShelf and InventoryShelf both come through here,
// and InventoryShopBasePanel::Open picks the panel by it. It is called last, when the stock is
// complete.
template <class Shelf>
void ShowShelf(Shelf shelf) {
    MakeShopManagers();
    ItemManager::Instance()->UpdateFurnitureItems(
        {{"00001a", 3, 1}, {"00027a", 2, 1}, {"00028a", 4, 3}, {"00026a", 6, 6}, {"00007a", 1, 0}});
    ItemManager::GetShopItem("00002a")->SetIsNew(true);
    // HAT0001 stands here twice, so its count is raised twice and that of the others once.
    for (const char* id : {"HAT0001", "HAT0001", "HAT0016", "HAT0008"})
        HatManager::Instance()->IncreaseHatOwned(HatManager::Instance()->GetHatWithId(id));
    // Three times the length of the name gives amounts that differ but stay the same in each run:
    // a name of five letters gets 15.
    for (const MaterialItem* material : HardwareManager::Instance()->AllHardware())
        HardwareManager::Instance()->SetHardware(material, static_cast<int>(material->Name().size()) * 3);
    KeepsakesManager::Instance()->DebugUnlockAll = true;
    PlayerTreats::Instance()->UpdateTreat("Catnip", 0);
    InventoryShopBasePanel::Open(shelf);
}

const PanelPicture pictures[] = {
    {"StorePanel", [] { ShowShelf(StoreShelf::Furniture); }},
    {"StorePanel, hats", [] { ShowShelf(StoreShelf::Hats); }},
    {"StorePanel, treats", [] { ShowShelf(StoreShelf::Treats); }},
    {"StorePanel, seating",
     [] {
         // The shelf is opened first; the selection then leads the open panel on to the cushion.
         ShowShelf(StoreShelf::Furniture);
         PanelOf<StorePanel>().ShowWithSelectedItem(ItemManager::GetShopItem("00026a"));
     }},
    {"InventoryPanel", [] { ShowShelf(InventoryShelf::Furniture); }},
    {"InventoryPanel, hats", [] { ShowShelf(InventoryShelf::Hats); }},
    {"InventoryPanel, treats", [] { ShowShelf(InventoryShelf::Treats); }},
    {"InventoryPanel, materials", [] { ShowShelf(InventoryShelf::Materials); }},
    {"InventoryPanel, keepsakes", [] { ShowShelf(InventoryShelf::Keepsakes); }},
    {"InventoryPanel, empty",
     [] {
         // ShowShelf would fill the inventory, so only the managers are made.
         MakeShopManagers();
         InventoryShopBasePanel::Open(InventoryShelf::Furniture);
     }},
};

}  // namespace

class StorePanelTest : public ShopFixture {
protected:
    // Goes to the panel directly and not through the button, so it also gets there when the button
    // is hidden or takes no tap. The tests below use this to show that the panel itself refuses.
    void PressMain() { Store().MainButtonPressed(); }
    // Counts from 0 and gives -1 if no button is selected. Buttons that are about to be destroyed
    // are still children and are passed over: with one of them in front of two others, the last
    // being selected, the answer is 1.
    static int Tab() {
        int tab = 0;
        for (const SceneObject* button : Part(Store(), "SubCategories").Children()) {
            if (button->Going()) continue;
            if (button->Get<Skin>()->State() == "selected") return tab;
            ++tab;
        }
        return -1;
    }
};

TEST_F(StorePanelTest, ListsASeatInStorageFirstAndWhatIsLockedLast) {
    Store(armchair, 1);
    Store().ShowWithSelectedItem(&Furniture(cushion));
    Wait(0.4);
    EXPECT_EQ(Tab(), 5);
    EXPECT_TRUE(Part(Store(), "CategoryButtons/Furniture/Selected").ActiveSelf());
    // Whoever can't buy something yet sees no price.
    const std::vector<std::string> prices = Texts(Store(), "PriceText");
    // The first cell without a price. Texts walks through the cells in their order, so a place in
    // this list is also a place in Cells.
    const auto locked = std::ranges::find(prices, "");
    EXPECT_EQ(prices[0], Format("<sprite name=\"Coin\"> {0:n0}", Furniture(armchair).ItemCost().costAmount));
    // Nothing with a price may follow: if the first empty text is at 4 of 6, both of the last two
    // must be empty.
    EXPECT_EQ(std::count(locked, prices.end(), ""), prices.end() - locked);
    ASSERT_NE(locked, prices.end());
    EXPECT_EQ(Text(Store(), "PreviewTitle"), "Floor Cushion");
    Cells(Store())[0]->OnCellSelected();
    EXPECT_EQ(Text(Store(), "PreviewTitle"), "Armchair");
    EXPECT_EQ(Text(Store(), "MainButton"), "Place");
    // The offset is a valid cell only because the assertion above has ruled out the end of the
    // list.
    Cells(Store())[size_t(locked - prices.begin())]->OnCellSelected();
    EXPECT_FALSE(Store().MainButton()->Object().ActiveInHierarchy());
    PressMain();
    Wait(1);
    EXPECT_TRUE(IsActive(Store())) << "it needs a higher level";
}

TEST_F(StorePanelTest, OpensAtAThingWithItsTabHighlightedWhateverWasOpenBefore) {
    // Leaves the Treats tab highlighted, which the next opening has to undo.
    Open(Store(), StoreShelf::Treats);
    Close(Store());
    HatManager& hats = *HatManager::Instance();
    Store().ShowWithSelectedItem(hats.GetHatWithId("HAT0002"));
    Wait(0.4);
    EXPECT_EQ(Text(Store(), "PreviewTitle"), "Straw Hat");
    EXPECT_TRUE(Part(Store(), "CategoryButtons/Hats/Selected").ActiveSelf());
    EXPECT_FALSE(Part(Store(), "CategoryButtons/Treats/Selected").ActiveSelf());

    // While it is shown, it opens there the next time.
    rewardFeatures->showStoreAt(Furniture(lamp));
    // The open panel stays at the hat; the lamp is kept for the next Show, which names no item
    // itself.
    Wait(0.4);
    EXPECT_EQ(Text(Store(), "PreviewTitle"), "Straw Hat");
    Close(Store());
    Store().Show();
    Wait(0.4);
    EXPECT_EQ(Text(Store(), "PreviewTitle"), "Floor Lamp");
    Close(Store());
    // Without an item the store must still open.
    Store().ShowWithSelectedItem(nullptr);
    Wait(0.4);
    EXPECT_TRUE(IsActive(Store()));
}

TEST_F(StorePanelTest, ASeatIsPaidForWhenItStands) {
    std::string cues;
    onQuestCue->Add([&](std::string_view cue) { cues += cue; });
    Store().ShowWithSelectedItem(&Furniture(armchair));
    Wait(0.4);
    EXPECT_EQ(Coins(), 1000);
    PressMain();
    // The second press comes while the store is already leaving. If it counted, the cues would
    // read "BuySeatBuySeat".
    PressMain();
    EXPECT_EQ(cues, "BuySeat");
    Wait(0.4);
    EXPECT_TRUE(IsActive(Store()));
    // The store is still active 0.4 seconds after the press and gone after 0.55. By then
    // furnishing must have begun, with no gap between the two.
    Wait(0.15);
    EXPECT_FALSE(IsActive(Store()));
    ASSERT_TRUE(ItemPlacement::Instance()->IsFurnishing())
        << "the house is seen without the piece, and with all buttons";
    Wait(1);
    EXPECT_EQ(Coins(), 1000);
    // Only the confirmation takes the price: the 1000 coins are untouched until here, and 900 of
    // them go for the armchair.
    PanelOf<HUDPanel>().FurniturePurchasePopup()->OnConfirmPurchase();
    EXPECT_EQ(Coins(), 100);
    EXPECT_EQ(Items().GetItemPlacedCount(&Furniture(armchair)), 2) << "one stood there before";
}

TEST_F(StorePanelTest, WhoIsShortOfCoinsMayGetSomeButPlacesWhatIsInStorage) {
    // The armchair costs 900, so 100 are missing.
    PlayerCurrency::Instance()->Coins() = 800;
    Store().ShowWithSelectedItem(&Furniture(armchair));
    Wait(0.4);
    PressMain();
    LeaveCoinShop();
    EXPECT_TRUE(IsActive(Store()));
    // The balance is still 800, but a copy in storage is placed without being paid for, so the
    // same press now succeeds.
    Store(armchair, 1);
    PressMain();
    Wait(1);
    EXPECT_TRUE(ItemPlacement::Instance()->IsFurnishing());
}

TEST_F(StorePanelTest, WhoHasAllCopiesBuysNoMore) {
    ShopItem& item = Furniture(cushion);
    // Makes up what is missing to Quantity. The loop then places copies until none is in storage,
    // since a stored one would make the button offer "Place" instead of "Sold out".
    Items().SetItemOwned(&item, item.Quantity() - Items().GetItemOwnedCount(&item), true);
    while (Items().GetItemStock(&item) > 0) Items().SetItemPlaced(&item, true);
    Store().ShowWithSelectedItem(&item);
    Wait(0.4);
    EXPECT_EQ(Text(Store(), "MainButton"), "Sold out");
    EXPECT_FALSE(Store().MainButton()->Interactable());
    // No coin shop may open either, which is why shop must stay empty at the end.
    PressMain();
    Wait(1);
    EXPECT_TRUE(IsActive(Store()));
    EXPECT_FALSE(shop);
}

TEST_F(StorePanelTest, FromTheWholeHouseTheRoomComesFirst) {
    // With the whole house in view no room is chosen yet, so the press has to ask for one before
    // the piece can be placed.
    Rig().EnterPanCam(instantly);
    Store().ShowWithSelectedItem(&Furniture(lamp));
    Wait(0.4);
    PressMain();
    Wait(1);
    RoomSelectorPanel& rooms = *RoomSelectionManager::RoomSelectorPanelRef();
    ASSERT_TRUE(rooms.IsSelecting());
    rooms.OnCancel();
    Wait(0.5);
    EXPECT_TRUE(IsActive(Store())) << "the player thinks again";

    PressMain();
    Wait(1);
    // Stands in for the tap on a room, and has to be set before OnConfirm.
    rooms.SelectedRoom = &Room("R01");
    rooms.OnConfirm();
    // Cancelling brought the store back, confirming must not: it is looked for at once and again a
    // second later, when a late return would show.
    EXPECT_FALSE(Store().Object().ActiveInHierarchy());
    Wait(1);
    EXPECT_FALSE(Store().Object().ActiveInHierarchy());
    EXPECT_TRUE(ItemPlacement::Instance()->IsFurnishing());
}

TEST_F(StorePanelTest, HatsGoStraightOntoACat) {
    PlayerLevel::Instance()->Level() = 3;
    HatManager& hats = *HatManager::Instance();
    const std::vector<ShopHatItem*>& all = ShopCatalogue::Hats();
    ShopHatItem* second = all[1];
    // Enough for the second hat with 300 left over, but not for the first, which is shown at the
    // start. One balance thus serves both the refusal and the purchase.
    PlayerCurrency::Instance()->Coins() = second->ItemCost().costAmount + 300;
    Open(Store(), StoreShelf::Hats);
    EXPECT_LT(Cells(Store()).size(), all.size()) << "without those of events, and of a favour that nobody has done";
    EXPECT_EQ(Text(Store(), "PreviewTitle"), all[0]->ItemName());
    EXPECT_THAT(Text(Store(), "Preview/XpMultiplier"), testing::EndsWith("% stars")) << "it is no discount";
    PressMain();
    EXPECT_EQ(shop, ShopItemCost::CostTypes::Coin);
    // The choice has to outlast closing and opening, so that the press further down buys this hat
    // and not the first.
    Cells(Store())[1]->OnCellSelected();
    Close(Store());
    Open(Store(), StoreShelf::Hats);
    EXPECT_EQ(Text(Store(), "PreviewTitle"), second->ItemName());
    EXPECT_EQ(Cells(Store())[1]->Object().Get<Skin>()->State(), "selected");
    PressMain();
    Wait(1);
    EXPECT_EQ(Coins(), 300);
    EXPECT_EQ(hats.GetHatOwnedCount(second), 1);
    EXPECT_EQ(hats.SelectedHat, second);
    EXPECT_FALSE(Store().Object().ActiveInHierarchy());
}

// The player chose it in the album while he looked at another one. He has said whose hat it will be until he leaves.
TEST_F(StorePanelTest, AHatForAChosenCatGoesOntoThatOne) {
    RuredController& mochi = MoveIn("Mochi");
    const ShopHatItem& first = *ShopCatalogue::Hats()[0];
    const int price = first.ItemCost().costAmount;
    PlayerLevel::Instance()->Level() = first.MinimumLevel();
    // Each round starts alike: both cats bareheaded, the camera at Dive, and coins for exactly one
    // hat. Mochi is then chosen, `meanwhile` gets in between, and the hat is bought. The answer is
    // whether Mochi wears it.
    const auto buyAfter = [&](const std::function<void()>& meanwhile) {
        for (RuredController* cat : {&Dive(), &mochi}) cat->RemoveHatFromRured(true);
        Rig().EnterRuredCam(&Dive(), instantly);
        PlayerCurrency::Instance()->Coins() = price;
        (*InventoryCatCollectionBonusCell::chooseHat)(mochi.Record());
        Wait(0.4);
        meanwhile();
        PressMain();
        Wait(1);
        EXPECT_EQ(Coins(), 0);
        EXPECT_FALSE(Store().Object().ActiveInHierarchy());
        // Exactly one of the two may wear a hat, so an answer of false means that Dive has got it.
        EXPECT_NE(Dive().Attributes()->HasHat(), mochi.Attributes()->HasHat());
        return mochi.Attributes()->HasHat();
    };
    EXPECT_TRUE(buyAfter([] {}));
    EXPECT_EQ(Rig().CurrentRuredCamRured(), &mochi);
    EXPECT_FALSE(mochi.Object().GetInChildren<CatMenu>()) << "it would hide the hat";
    // The coin shop opens above the store without closing it, so the choice of Mochi must hold.
    EXPECT_TRUE(buyAfter([&] {
        PlayerCurrency::Instance()->Coins() = 0;
        PressMain();
        LeaveCoinShop();
        PlayerCurrency::Instance()->Coins() = price;
    }));
    // Closing the store ends the choice, and the hat goes to Dive, at whom the camera was set.
    EXPECT_FALSE(buyAfter([&] {
        Close(Store());
        Open(Store(), StoreShelf::Hats);
    })) << "who comes back by himself means the cat in view";
    EXPECT_TRUE(buyAfter([&] {
        Close(Store());
        // With a hat in stock the choice may open the inventory first. Going on from there to the
        // store must not end it, unlike closing the store in the round before.
        HatManager::Instance()->IncreaseHatOwned(&first);
        (*InventoryCatCollectionBonusCell::chooseHat)(mochi.Record());
        Wait(0.4);
        Open(Store(), StoreShelf::Hats);
    })) << "who has hats, but wants another one, may come through the inventory";
    EXPECT_FALSE(IsActive(Inventory()));
}

TEST_F(StorePanelTest, TheHatThatIsShownIsInSightWhenItOpensAgain) {
    // Looked up anew at each call, because the cells after reopening need not be the same objects
    // as before.
    const auto last = [] { return Cells(Store()).back(); };
    const auto isInSight = [&] {
        return Part(Store(), "Cells/Window").Get<Box>()->Covers(Vector2(last()->Object().Get<Box>()->Middle()));
    };
    Open(Store(), StoreShelf::Hats);
    // If the last hat were in sight without scrolling, the check at the end would prove nothing.
    EXPECT_FALSE(isInSight());
    last()->OnCellSelected();
    Close(Store());
    Open(Store(), StoreShelf::Hats);
    EXPECT_TRUE(isInSight());
}

TEST_F(StorePanelTest, TheCandyOfAnEventIsNeverTakenInCoins) {
    // Far more than the 200 that the hat costs, so a purchase would go through if the price were
    // taken in coins.
    PlayerCurrency::Instance()->Coins() = 5000;
    ShopHatItem* witch = HatManager::Instance()->GetHatWithId("HAT0011");
    ASSERT_EQ(witch->ItemCost().costAmount, 200);
    // Emptied so that the limits on when the hat is offered can't be what stops the purchase.
    witch->AvailabilityItems().clear();
    Store().ShowWithSelectedItem(witch);
    Wait(0.4);
    EXPECT_EQ(Text(Store(), "PreviewTitle"), "Witch's Hat");
    PressMain();
    EXPECT_EQ(Coins(), 5000);
    EXPECT_FALSE(HatManager::Instance()->GetHatOwned(witch));
}

TEST_F(StorePanelTest, TreatsComeInPacksOfThreeSizes) {
    Open(Store(), StoreShelf::Treats);
    auto& cookies = *Cells<ShopTreatCell>(Store()).at(0);
    const auto pack = [&] {
        // Keeps the price from its last space on, and that space separates it from "for": a label
        // that ends in "> 900" and a count of 3 give "3 for 900".
        std::string cost = Text(cookies.Object(), "BuyButton");
        return Text(cookies.Object(), "PackCount") + " for" + cost.substr(cost.rfind(' '));
    };
    const PlayerDataTreats& sale = PlayerDataManager::Instance().treats;
    const std::vector<int>& prices = sale.prices.at("Cookie");
    const auto packOf = [&](size_t size) { return Format("{0} for {1:n0}", sale.packAmounts[size], prices[size]); };
    const int catnipCosts = sale.prices.at("Catnip")[0];
    // Pays for the middle pack of cookies and then the smallest of catnip, but not for the largest
    // pack of cookies, which is tried first.
    PlayerCurrency::Instance()->Coins() = prices[1] + catnipCosts;
    EXPECT_EQ(pack(), packOf(0));
    cookies.OnLeftArrowClick();
    EXPECT_EQ(pack(), packOf(2));
    cookies.OnBuy();
    LeaveCoinShop();
    EXPECT_EQ(Stock().AmountOf("Cookie"), 5);
    // From the largest pack the first step wraps round to the smallest, and the second reaches the
    // middle one.
    cookies.OnRightArrowClick();
    cookies.OnRightArrowClick();
    EXPECT_EQ(pack(), packOf(1));

    const auto jumps = [&](const char* treat) {
        return Part(Store(), "Counts/Treats/" + std::string(treat)).Get<Animator>()->State() == "Jumping";
    };
    cookies.OnBuy();
    Frame();
    EXPECT_EQ(Coins(), catnipCosts);
    // The middle pack adds 5 to the 5 that were there.
    EXPECT_EQ(Stock().AmountOf("Cookie"), 10);
    EXPECT_EQ(Text(Store(), "Treats/Cookie"), "10");
    EXPECT_TRUE(jumps("Cookie") && !jumps("Cupcake") && !jumps("JellyMice"));
    EXPECT_EQ(pack(), packOf(1)) << "the player may want more";
    // Gives the cookie counter time to finish its jump, which would otherwise still be seen after
    // the catnip is bought.
    Wait(1);
    Cells<ShopTreatCell>(Store()).at(1)->OnBuy();
    Frame();
    EXPECT_EQ(Stock().AmountOf("Catnip"), 6);
    EXPECT_FALSE(jumps("Cookie") || jumps("Cupcake") || jumps("JellyMice"));
}

TEST_F(StorePanelTest, ChestsAreOnlyLookedAt) {
    constexpr int chests = 4;
    Open(Store(), chests);
    // ElementsAre wants the whole list in this order, so a fourth chest would fail here too.
    EXPECT_THAT(Texts(Store(), "TitleText"), testing::ElementsAre("Small chest", "Medium chest", "Large chest"));
    EXPECT_THAT(Texts(Store(), "CountText"), testing::ElementsAre("3 cards", "5 cards", "8 cards"));
}

}  // namespace game
