// What is bought for real money arrives once, and screens tell of it.

#include <gmock/gmock.h>

#include "engine/content/Templates.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/device/DesktopStore.h"
#include "game/app/save/DataReset.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/rewards/XPReward.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/netclient/userdata/Receipts.h"
#include "game/shop/currency/ShopCurrencyPanel.h"
#include "game/shop/offers/SpecialCatOffers.h"
#include "game/shop/offers/SpecialCatPanel.h"
#include "game/shop/offers/SpecialDealBanner.h"
#include "game/shop/offers/SpecialsInfoPanel.h"
#include "game/shop/purchases/LoadingPurchasePanel.h"
#include "game/shop/purchases/PurchaseManager.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/house/HouseFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;
using testing::ElementsAre;

namespace {

// Buys products through the desktop store, or reports them as bought earlier, and checks what
// reaches the purse, the cats and the screens. Buy goes the way of a player and waits for the
// answer, while Report hands a transaction straight to CVIAPManager. Several tests then swap the
// stored values for older ones and call EnterHome, which loads the house again and lets receipts
// fill what is lacking. Most checks compare with a purse that was read at the start of the test.
void OpenStore() {
    CVIAPManager::Init();
    Purchasing::Current().Update();
}
void ShowShop(ShopCurrencyType tab) {
    OpenStore();
    ShopCurrencyPanel::ShowForType(tab);
}
const PanelPicture coinShop("ShopCurrencyPanel, coins", [] { ShowShop(ShopCurrencyType::Coins); });
const PanelPicture gemShop("ShopCurrencyPanel, gems", [] { ShowShop(ShopCurrencyType::Gems); });
const PanelPicture specials("ShopCurrencyPanel, specials", [] { ShowShop(ShopCurrencyType::Specials); });
// The managers have to exist before the panel is shown, since the cat on offer comes from
// RuredManager.
const PanelPicture zaroriOffer("SpecialCatPanel, Zarori", [] {
    OpenStore();
    for (const char* manager : {"CatLevelManager", "RuredManager", "HatManager", "RuredGenerator", "PlayerKitties"})
        Templates::Make(std::string("managers/") + manager);
    DataController::Create();
    PanelOf<SpecialCatPanel>().ShowWithRured(RuredManager::Instance()->Zarori());
});
const PanelPicture doublerOffer("SpecialsInfoPanel", [] {
    OpenStore();
    PanelManager::Instance()->ShowPanel<SpecialsInfoPanel>();
});

}  // namespace

class PurchasesTest : public HouseFixture {
protected:
    // Each test starts in a loaded house in which nothing is pending, so a panel that opens later
    // comes from the test itself.
    PurchasesTest() {
        EnterHome();
        WaitUntilIdle();
    }

    // The cast is to a reference, so it throws if another kind of store is current.
    static DesktopStore& Store() { return dynamic_cast<DesktopStore&>(Purchasing::Current()); }
    // The answer has to be set before the purchase starts. One second is enough for the store's
    // usual delay; a test that sets a longer one has to wait by itself.
    void Buy(const std::string& product) {
        Store().nextAnswer = DesktopStore::Answer::Buys;
        CVIAPManager::PurchaseItem(product);
        Wait(1);
    }
    // The store reports something that was bought earlier.
    static void Report(const std::string& product, const std::string& transaction) {
        // No purchase is started here, so nothing awaits the report. It is handled within the
        // call, and callers can read the purse at once. The transaction name tells a repeated
        // report from a new one.
        World::Current().KeptRoot().GetInChildren<CVIAPManager>()->ProcessPurchase({product, transaction});
    }
    // Coins come first, so Purse()[1] is the gems.
    static std::array<int, 2> Purse() {
        PlayerCurrency& purse = *PlayerCurrency::Instance();
        return {purse.Coins(), purse.Gems()};
    }
    static bool Owns(std::string_view cat) { return PlayerKitties::Instance()->ContainsRuredId(cat); }
    template <class T>
    static bool IsOpen() {
        return PanelManager::Instance()->IsPanelActive<T>();
    }
    static void SetLevel(int level) { PlayerLevel::Instance()->Level() = level; }
};

TEST_F(PurchasesTest, EachProductBringsWhatItSays) {
    struct Product {
        const char* id;
        int coins, gems;
    };
    for (const Product& product : {Product{"pileOfGems", 0, 50}, Product{"trunkOfCoins", 500000, 0},
                                   Product{"purrfectBundle", 16000, 450}, Product{"megaValueBundle", 220000, 2200}}) {
        // The purse is read anew for each product, so what the earlier ones brought doesn't count.
        // For purrfectBundle it has to grow by exactly 16000 coins and 450 gems.
        const auto [coins, gems] = Purse();
        Buy(product.id);
        EXPECT_THAT(Purse(), ElementsAre(coins + product.coins, gems + product.gems)) << product.id;
        EXPECT_FALSE(IsOpen<LoadingPurchasePanel>());
        EXPECT_FALSE(CVIAPManager::HasPurchasedItem(product.id)) << "it can be bought again";
    }
    // The shop remembers the bundle, although HasPurchasedItem has just said no for the same
    // product.
    EXPECT_TRUE(ShopCurrencyPanel::HasPurchasedBundle("purrfectBundle"));
    EXPECT_EQ(CVIAPManager::GetPriceForItem("nothing"), "Unavailable");
    EXPECT_EQ(CVIAPManager::GetPriceForItem("pileOfGems", true), "$0.99") << "without a lower price";
}

TEST_F(PurchasesTest, ASpecialCatIsThePlayersBeforeItHasARoom) {
    const auto [coins, gems] = Purse();
    Buy("coinsGemsSpecialPack2");
    EXPECT_THAT(Purse(), ElementsAre(coins + 45000, gems + 160));
    EXPECT_TRUE(Owns(PlayerKitties::ZaroriIdentifier));
    EXPECT_FALSE(IsOpen<RoomSelectorPanel>()) << "the player still reads that he has bought it";
    // The panel is kept so that the test can close it itself. The choice of a room must wait for
    // that.
    Panel* thanks = PanelManager::Instance()->GetActivePanel();
    ASSERT_TRUE(thanks);
    Wait(1);
    thanks->OnBackPressed();
    Wait(3);
    EXPECT_TRUE(IsOpen<RoomSelectorPanel>());
    // The transaction is new, but the pack holds a cat that the player already has. Its coins and
    // gems don't come a second time either.
    Report("coinsGemsSpecialPack2", "again");
    EXPECT_THAT(Purse(), ElementsAre(coins + 45000, gems + 160));
}

TEST_F(PurchasesTest, ACatBoughtDuringTheIntroductionGetsItsRoomAfterwards) {
    StoryQuestions& story = *storyQuestions;
    // Both questions get the same answer, as if a lesson were running. The room must not be asked
    // for until both say yes.
    story.allTutorialGroupsCompleted = story.isFreePlayMomentOrCompletedFTU = [] { return false; };
    Buy("coinsGemsSpecialPack2");
    Wait(1);
    PanelManager::Instance()->GetActivePanel()->OnBackPressed();
    Wait(3);
    EXPECT_FALSE(PanelManager::Instance()->GetActivePanel()) << "a lesson goes on";
    // Nothing else is triggered after this change, so the waiting choice of a room has to notice
    // it on its own.
    story.allTutorialGroupsCompleted = story.isFreePlayMomentOrCompletedFTU = [] { return true; };
    Wait(1);
    EXPECT_TRUE(IsOpen<RoomSelectorPanel>());
    // Read after the pack has been credited, so the comparison below shows that moving in costs
    // nothing and brings nothing more.
    const auto purse = Purse();
    ChooseRoom("R01");
    EXPECT_TRUE(PlayerKitties::Instance()->Zarori()->IsInHouse());
    EXPECT_EQ(Purse(), purse);
}

TEST_F(PurchasesTest, AllOfTheChristmasPackComesAtOnce) {
    // The count is read from the stored preferences, so it shows what was saved.
    const auto candy = [] { return CVPlayerPrefs::GetInt("CandyManager_ItemsBoughtCount"); };
    Buy("christmasPack");
    EXPECT_TRUE(PurchaseManager::HasChristmasItems());
    EXPECT_EQ(ItemManager::Instance()->GetItemOwnedCount(ItemManager::SantaSleigh()), 1);
    EXPECT_EQ(candy(), 3);
}

// In a preview, or when the stored cats can't be read, nobody saves who joins the collection.
TEST_F(PurchasesTest, ACatWaitsUntilItCanBeKept) {
    const auto [coins, gems] = Purse();
    // From here on a new cat can't be kept, so a purchase that brings one has to stay open.
    PlayerKitties::Instance()->SetCatCollection({});
    Buy("catZarori");
    EXPECT_FALSE(Owns(PlayerKitties::ZaroriIdentifier));
    EXPECT_FALSE(IsOpen<LoadingPurchasePanel>());
    EXPECT_TRUE(IsOpen<DialoguePanel>()) << "he hears that it will still arrive";
    Buy("pileOfGems");
    EXPECT_THAT(Purse(), ElementsAre(coins, gems + 50)) << "which needs no cats";
    // Coming home loads the cats again, and the purchase that was left open is granted without a
    // new report.
    EnterHome();
    EXPECT_TRUE(Owns(PlayerKitties::ZaroriIdentifier));
}

TEST_F(PurchasesTest, WhatIsReportedAgainIsOnlyConfirmed) {
    const auto [coins, gems] = Purse();
    Report("pileOfGems", "one");
    // The same transaction again brings nothing, while "two" below is a new one and brings another
    // 50 gems.
    Report("pileOfGems", "one");
    EXPECT_THAT(Purse(), ElementsAre(coins, gems + 50));
    Report("pileOfGems", "two");
    EXPECT_THAT(Purse(), ElementsAre(coins, gems + 100));
    // Names in this comma-separated list count as granted. "older" is one of them, so its report
    // leaves the purse at 100 gems above the start.
    CVPlayerPrefs::SetString("CV_GrantedPurchases", "by,an,older,version");
    Report("pileOfGems", "older");
    EXPECT_THAT(Purse(), ElementsAre(coins, gems + 100));
}

TEST_F(PurchasesTest, WithoutAHousePurchasesWait) {
    const int gems = Purse()[1];
    // Reports a purchase in a scene without the house, goes home, and tells whether a dialogue is
    // on top there. The type is compared by name, and no panel at all counts as no thanks.
    const auto isThankedAtHome = [&](const char* transaction) {
        engine.scenes.Load("ToyHome");
        Frame(3);
        Report("pileOfGems", transaction);
        Frame(3);
        EnterHome();
        WaitUntilIdle();
        Wait(3);
        const Panel* top = PanelManager::Instance()->GetActivePanel();
        return top && top->Type().name == "DialoguePanel";
    };
    EXPECT_FALSE(isThankedAtHome("from another day"));
    EXPECT_EQ(Purse()[1], gems + 50);
    Buy("pileOfGems");
    EXPECT_TRUE(isThankedAtHome("away")) << "he has bought something today, and wants to know";
    // Three purchases of 50 gems: the two reported away from home and the one bought in between.
    EXPECT_EQ(Purse()[1], gems + 150);
}

// Another device has got further, but doesn't know what was paid for on this one.
TEST_F(PurchasesTest, WhatOlderValuesLackComesAgainOnce) {
    const auto [coins, gems] = Purse();
    // Taken before the purchases, so these values know of neither of them.
    const CVUserDataCollection older = CVUserData::HarvestLocalData();
    Buy("pileOfGems");
    Buy("coinsGemsSpecialPack2");
    // The version is kept between the calls and grows with each one, from 2 to 4, so that each set
    // of values counts as newer than the last.
    auto take = [&, version = 1](const CVUserDataCollection& values) mutable {
        CVUserData::ReplaceWithRemoteData(values, ++version);
        EnterHome();
        Wait(0.5);
    };
    take(older);
    // The older values had neither purchase, so the 50 gems and the pack's 45000 coins and 160
    // gems have come from the receipts.
    EXPECT_THAT(Purse(), ElementsAre(coins + 45000, gems + 50 + 160));
    EXPECT_TRUE(Owns(PlayerKitties::ZaroriIdentifier));
    // These values were harvested after the goods had come back, so they contain them, and nothing
    // may be added.
    take(CVUserData::HarvestLocalData());
    EXPECT_THAT(Purse(), ElementsAre(coins + 45000, gems + 50 + 160)) << "it is known there";
    // A year passes before the older values return. The receipts must neither run out nor pay
    // double.
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromHours(24 * 365));
    take(older);
    EXPECT_THAT(Purse(), ElementsAre(coins + 45000, gems + 50 + 160)) << "whatever the clock says";
}

// The phone that it was bought on is lost. The tablet lacks it, and wins while somebody plays there.
TEST_F(PurchasesTest, WhatWasPaidForElsewhereIsGivenByTheWinnerOnce) {
    const auto [coins, gems] = Purse();
    // The state before the purchases plays the tablet, and the one harvested after them plays the
    // phone.
    const CVUserDataCollection tablet = CVUserData::HarvestLocalData();
    Report("coinsGemsSpecialPack2", "cat");
    for (int i = 0; i < 45; ++i) Report("pileOfGems", "gems" + std::to_string(i));
    const CVUserDataCollection phone = CVUserData::HarvestLocalData();

    // Without its receipts and with the older values, this device is now the tablet, which knows
    // nothing of the purchases.
    Engine::Preferences().DeleteKey(PURCHASE_RECEIPTS_KEY);
    CVUserData::ReplaceWithRemoteData(tablet, 2);
    EnterHome();
    Wait(0.5);
    EXPECT_THAT(Purse(), ElementsAre(coins, gems));
    int reported = 0;
    CVAnalytics::onEvent->Add(
        [&](const std::string& event, const CVAnalytics::Details&) { reported += event == "store_purchase"; });
    Store().nextAnswer = DesktopStore::Answer::Buys;
    // Started but not waited for, so this purchase is still open while the phone's values are
    // taken over.
    CVIAPManager::PurchaseItem("pileOfGems");
    // The same values are taken over twice, and the second time must change nothing.
    for (int conflict = 0; conflict < 2; ++conflict) {
        purchaseReceipts.TakeOver(phone);
        // Of the 45 gem purchases 40 are given, which makes 2000 gems, and the pack adds 160. The
        // pack was the first purchase and still isn't pushed out by the later ones.
        EXPECT_THAT(Purse(), ElementsAre(coins + 45000, gems + 160 + 40 * 50));
    }
    EXPECT_TRUE(Owns(PlayerKitties::ZaroriIdentifier)) << "bought before all those gems, but for good";
    EXPECT_EQ(reported, 0) << "the phone did that";
    EXPECT_TRUE(CVIAPManager::IsAwaited("pileOfGems")) << "what he buys here is still to come";
    Wait(1);
    // The open purchase has arrived as the 41st, so taking over the phone's values has neither
    // swallowed nor answered it.
    EXPECT_EQ(Purse()[1], gems + 160 + 41 * 50);
}

// The phone's disk was full. It has got its values back from the back end, and the store asks again.
TEST_F(PurchasesTest, WhatIsReportedAgainHasAReceipt) {
    const int gems = Purse()[1];
    const CVUserDataCollection older = CVUserData::HarvestLocalData();
    Report("pileOfGems", "one");
    Engine::Preferences().DeleteKey(PURCHASE_RECEIPTS_KEY);
    // This brings no gems, as the transaction is known, but it has to write the receipt again.
    // Without that, the older values below would leave the player without the 50 gems.
    Report("pileOfGems", "one");
    CVUserData::ReplaceWithRemoteData(older, 2);
    EnterHome();
    EXPECT_EQ(Purse()[1], gems + 50);
}

// Weeks without a connection, on a device that is bought from often.
TEST_F(PurchasesTest, NothingOfHundredsOfPurchasesIsLostOrComesTwice) {
    const CVUserDataCollection older = CVUserData::HarvestLocalData();
    Report("catZarori", "cat");
    // Far more purchases than a short list of receipts would hold. The cat comes first, so she
    // would be the first to drop out of it.
    for (int i = 0; i < 420; ++i) Report("pileOfGems", "gems" + std::to_string(i));
    const int gems = Purse()[1];
    // The oldest gem purchase must still be recognised after 419 others.
    Report("pileOfGems", "gems0");
    EXPECT_EQ(Purse()[1], gems) << "the store asks again";
    CVUserData::ReplaceWithRemoteData(older, 2);
    EnterHome();
    EXPECT_TRUE(Owns(PlayerKitties::ZaroriIdentifier)) << "she is the player's for good";
    // A lower bound, not an exact sum: 300 of the 420 purchases make 15000 gems, and the gems from
    // the start count towards it too.
    EXPECT_GE(Purse()[1], 300 * 50);
}

TEST_F(PurchasesTest, ANewGameMayHaveTheSameCatAgain) {
    Buy("coinsGemsSpecialPack2");
    EXPECT_FALSE(CVIAPManager::CanPurchaseItem("coinsGemsSpecialPack2"));
    // The receipts of the old game must not bring the cat into the new one, and must not block
    // buying her again.
    DataReset::BeginNewGame();
    EnterHome();
    Frame(3);
    EXPECT_FALSE(Owns(PlayerKitties::ZaroriIdentifier));
    EXPECT_TRUE(CVIAPManager::CanPurchaseItem("coinsGemsSpecialPack2"));
    Buy("coinsGemsSpecialPack2");
    EXPECT_TRUE(Owns(PlayerKitties::ZaroriIdentifier));
}

TEST_F(PurchasesTest, WhatWasPaidForEarlierIsNoAnswerToTheNextPurchase) {
    Store().nextAnswer = DesktopStore::Answer::Buys;
    // The answer takes longer than the one second that Buy would wait, so there is time for
    // another report in between.
    Store().reportedAfter = 5;
    std::string bought;
    // The names are appended, so a second call for the same purchase would show as a doubled name.
    CVIAPManager::PurchaseItem("trunkOfCoins", [&](const std::string& item) { bought += item; });
    Wait(1);
    const int gems = Purse()[1];
    // Its gems are credited at once, but it must neither call the callback of the open purchase
    // nor close the loading panel.
    Report("pileOfGems", "earlier");
    Wait(1);
    EXPECT_EQ(Purse()[1], gems + 50);
    EXPECT_EQ(bought, "");
    EXPECT_TRUE(IsOpen<LoadingPurchasePanel>()) << "or the player pays twice";
    // Six seconds have now passed since the purchase, which is more than the delay of 5.
    Wait(4);
    EXPECT_EQ(bought, "trunkOfCoins");
    EXPECT_FALSE(IsOpen<LoadingPurchasePanel>());
}

TEST_F(PurchasesTest, ReportsNameTheProductAtItsLowerPrice) {
    std::string reported, heard;
    // The details are joined in the order in which they come, so the expected text fixes their
    // names, values and order.
    CVAnalytics::onEvent->Add([&](const std::string& event, const CVAnalytics::Details& details) {
        if (event == "store_purchase")
            for (const auto& [name, value] : details) reported += name + "=" + value.Text() + " ";
    });
    PurchaseManager::Instance()->onPurchaseSuccessful.Add([&](const std::string& item) { heard = item; });
    // The listeners in the game hear the plain product, while the report keeps the id under which
    // it was sold.
    Report("pileOfGems_discount", "T1");
    EXPECT_EQ(heard, "pileOfGems");
    EXPECT_EQ(reported,
              "type=Premium purchase_id=pileOfGems_discount puchase_location=N/A puchase_currency= "
              "puchase_price= transaction_id=T1 ");
}

TEST_F(PurchasesTest, TheShopOpensWhereSomethingIsMissing) {
    auto& shop = PanelOf<ShopCurrencyPanel>();
    // Joins the names of the visible pages, so two pages at once, or none, would fail the
    // comparison as well.
    const auto open = [&] {
        std::string pages;
        for (const char* page : {"CoinPanel", "GemPanel", "SpecialsPanel"})
            if (PartOf(shop.Object(), page).ActiveInHierarchy()) pages += page;
        return pages;
    };
    OnCannotAfford(ShopItemCost::CostTypes::Gem);
    Wait(0.3);
    EXPECT_EQ(open(), "GemPanel");
    EXPECT_EQ(shop.MegaValueBundleButton()->GetAmount(), "2,200 Gems\n220,000 Coins");
    EXPECT_FALSE(shop.XPDoublerButton()->Interactable());
    shop.Hide();
    Wait(0.5);

    // At the level of the start the doubler was still locked; at level 5 it can be bought.
    SetLevel(5);
    shop.Show();
    Wait(0.3);
    EXPECT_EQ(open(), "CoinPanel");
    shop.SelectTab(2);
    EXPECT_EQ(open(), "SpecialsPanel");
    EXPECT_TRUE(shop.XPDoublerButton()->Interactable());
    EXPECT_FALSE(shop.XPDoublerButton()->Object().Find("Locked")->ActiveSelf());
    // Bought while the shop is open, so the button has to vanish without the panel being shown
    // again.
    Buy("purrfectBundle");
    EXPECT_FALSE(shop.PurrfectBundleButton()->Object().ActiveSelf());
    shop.Hide();
    Wait(0.5);

    SetLevel(PlayerLevel::Instance()->MaxLevel());
    shop.Show();
    Wait(0.3);
    EXPECT_FALSE(shop.XPDoublerButton()->Object().ActiveSelf()) << "stars do nothing any more";
    shop.SelectTab(2);
    EXPECT_EQ(open(), "SpecialsPanel");
    // The last special goes: the other bundle was bought above, and the doubler is hidden at the
    // highest level. The page has to give way at once, and its tab no longer opens it.
    Buy("megaValueBundle");
    EXPECT_EQ(open(), "CoinPanel") << "no specials are left";
    shop.SelectTab(2);
    EXPECT_EQ(open(), "CoinPanel");
}

TEST_F(PurchasesTest, ZarorisOfferEndsAfterTwoDays) {
    const RuredItem* zarori = RuredManager::Instance()->Zarori();
    SpecialDealBanner& banner = *SpecialDealBanner::Find();
    const DateTime start = Time::UtcNow();
    // The hours count from the start of the test and not from the last call, so waiting in between
    // doesn't add up.
    const auto after = [&](double hours) {
        Time::SetUtc(start + TimeSpan::FromHours(hours));
        Wait(0.5);
    };
    EXPECT_TRUE(banner.ShowOffer(zarori));
    EXPECT_FALSE(SpecialCatOffers::IsTimeForRoza());
    after(30);
    EXPECT_TRUE(banner.ShowOffer(zarori));
    // 47.9 and 48.1 hours lie close on both sides of the end after 48 hours.
    after(47.9);
    EXPECT_TRUE(banner.Object().ActiveSelf());
    // The panel is left open on purpose, to see that the end of the offer closes it together with
    // the banner.
    banner.OnSelect();
    Wait(0.5);
    EXPECT_TRUE(IsOpen<SpecialCatPanel>());
    after(48.1);
    EXPECT_FALSE(banner.Object().ActiveSelf());
    EXPECT_FALSE(IsOpen<SpecialCatPanel>());
    EXPECT_FALSE(banner.ShowOffer(zarori));
    EXPECT_TRUE(SpecialCatOffers::IsTimeForRoza());
}

TEST_F(PurchasesTest, RozaIsOfferedToWhoHadZaroriBeforeHerOffer) {
    EXPECT_FALSE(SpecialCatOffers::IsTimeForRoza());
    // Having the cat ends the wait for the next offer at once, without her own offer ever having
    // run.
    Report("catZarori", "earlier");
    EXPECT_TRUE(SpecialCatOffers::IsTimeForRoza());
}

TEST_F(PurchasesTest, RozaComesBackOnceALevelWhileThePlayerIsNewEnough) {
    DataController& data = *DataController::Instance();
    // Roza's turn comes after Zarori's offer, so that one has to count as shown.
    data.hasShownSpecialCatZaroriOffer = true;
    // The banner is hidden first, so it is visible afterwards only if this check has shown it.
    const auto shows = [](int level) {
        SetLevel(level);
        SpecialDealBanner& banner = *SpecialDealBanner::Find();
        banner.Object().SetActive(false);
        SpecialCatOffers::CheckSpecialCatRozaOffer();
        return banner.Object().ActiveSelf();
    };
    EXPECT_FALSE(shows(9));
    EXPECT_TRUE(shows(10));
    EXPECT_TRUE(shows(10)) << "the offer runs";
    // Marked as shown by hand. At level 10 that alone ends it, and at level 11 the end of its time
    // is needed too.
    data.hasShownSpecialCatRozaOffer = true;
    EXPECT_FALSE(shows(10));
    EXPECT_FALSE(shows(11)) << "its time isn't over";
    data.specialCatRozaOfferTargetDate.EndAt(Time::Now() - TimeSpan::FromHours(1));
    EXPECT_TRUE(shows(11));
    data.hasShownSpecialCatRozaOffer = true;
    data.specialCatRozaOfferTargetDate.EndAt(Time::Now() - TimeSpan::FromHours(1));
    // The time is over, as it was at level 11, so here it is the level that rules the offer out.
    EXPECT_FALSE(shows(41));
}

TEST_F(PurchasesTest, TheXPDoublerIsOfferedOnceAndDoublesForGood) {
    SetLevel(7);
    EXPECT_TRUE(ShopCurrencyPanel::CanShowXPDoublerOffer());
    PanelOf<SpecialsInfoPanel>().Show();
    Wait(0.3);
    // Seeing the offer once is enough to use it up, whether or not the player buys.
    EXPECT_FALSE(ShopCurrencyPanel::CanShowXPDoublerOffer());
    PanelOf<SpecialsInfoPanel>().Hide();
    Wait(1);
    // Closing the offer leads on to the specials in the shop, where the doubler can still be
    // bought.
    EXPECT_TRUE(PartOf(PanelOf<ShopCurrencyPanel>().Object(), "SpecialsPanel").ActiveInHierarchy());

    Buy("xpDoubler");
    EXPECT_TRUE(PlayerLevel::Instance()->HasXPDoubler);
    EXPECT_FALSE(CVIAPManager::CanPurchaseItem("xpDoubler"));
    // The house is loaded again, so the doubler has to come from what was saved.
    EnterHome();
    EXPECT_TRUE(PlayerLevel::Instance()->HasXPDoubler);
    const int before = PlayerLevel::Instance()->XP();
    // A reward of 50 has to raise the XP by 100.
    XPReward({PlayerReward::Reward::XP, 50, "Test"}).ApplyReward();
    EXPECT_EQ(PlayerLevel::Instance()->XP(), before + 100);
}

// Each slip in the list of products would cost a player something.
TEST(ProductsTest, RefusesWhatWouldBeLost) {
    const std::string good = R"({"friendlyID": "pileOfCoins", "storeID": "a", "price": 1})";
    // Each row is paired with a part of the complaint it must cause. None names a type, which for
    // the cat is itself the mistake. The long id has 35 letters, one more than the 34 in its
    // complaint. The last row is right in itself, but it isn't a whole list.
    for (const auto& [row, complaint] : {
             std::pair<std::string, const char*>{R"({"friendlyID": "catZarori", "storeID": "a", "price": 1})",
                                                 "must be NonConsumable"},
             {R"({"friendlyID": "aCatWithAVeryLongNameThatNoKeyHolds", "storeID": "a", "price": 1})", "34 letters"},
             {R"({"friendlyID": "moon", "storeID": "a", "price": 1})", "nobody knows"},
             {good + ", " + good, "stands above already"},
             {good, "is missing"},
         }) {
        TestContent content;
        // The stream is a temporary that closes at the end of the statement, so the list is fully
        // written before the engine starts and the products are read.
        std::ofstream(content.Path() / "catalogue/products.json") << "[" << row << "]";
        Engine engine;
        try {
            IAPItem::All();
            ADD_FAILURE() << row;
        } catch (const std::exception& error) {
            EXPECT_THAT(error.what(), testing::HasSubstr(complaint));
        }
    }
}

}  // namespace game
