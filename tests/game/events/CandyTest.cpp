// Candy: what cats find of it, what it buys, and what is left of it in the end.

#include "game/events/candy/CandyManager.h"

#include <gmock/gmock.h>

#include "engine/content/Templates.h"
#include "engine/interface/Label.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/device/DesktopStore.h"
#include "game/app/persist/JsonHelper.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/reveals/UnlockSpecialPanel.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/events/candy/CandyConversion.h"
#include "game/events/candy/CandyPanels.h"
#include "game/events/candy/CandyStoreItemsContainer.h"
#include "game/events/candy/CandyStorePanel.h"
#include "game/events/candy/EventCatOffers.h"
#include "game/events/candy/EventCatPanel.h"
#include "game/events/candy/EventDealBanner.h"
#include "game/events/challenge/RuredAdventuresManager.h"
#include "game/events/gifts/GiftBoxPresents.h"
#include "game/events/gifts/GiftBoxProgress.h"
#include "game/events/gifts/GiftBoxRewardsPanel.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/exploration/map/MapManager.h"
#include "game/house/DataController.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/states/StateChain.h"
#include "game/shop/offers/SpecialDealBanner.h"
#include "game/shop/purchases/CVIAPManager.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/house/HouseFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;

namespace {

// The player has seen the introduction of the event that is on at a date.
void BeginSeason(int month, int day) {
    // The clock comes first, because the current event is looked up by it and the key is made from
    // that event. The date must lie within a season.
    Time::SetUtc(DateTime(2026, month, day));
    const SpecialEvent* event = SpecialEventManager::CurrentSpecialEvent();
    CVPlayerPrefs::SetBool(SpecialEventManager::GenerateSpecialEventStoryMomentKey(event), true);
}

// Without a house.
void PictureSeason(int month, int day) {
    CVIAPManager::Init();
    Purchasing::Current().Update();
    for (const char* manager : {"ItemManager", "CatLevelManager", "RuredManager", "HatManager", "RuredGenerator",
                                "PlayerKitties", "PlayerLevel", "PlayerCurrency", "CandyManager", "HouseCats"})
        Templates::Make(std::string("managers/") + manager);
    SceneObject::Create("Seasons").Add<SpecialEventManager>();
    DataController::Create();
    PlayerLevel::Instance()->Level() = 12;
    CandyManager::Instance()->CandyAmount = 1234;
    // Another picture may have begun another season.
    for (const SpecialEvent* event : SpecialEventManager::Instance()->SpecialEvents())
        CVPlayerPrefs::DeleteKey(SpecialEventManager::GenerateSpecialEventStoryMomentKey(event));
    // Comes last: the keys of all seasons are gone by now, so only the one of this picture counts
    // as seen.
    BeginSeason(month, day);
}
const PanelPicture halloweenStore("CandyStorePanel, Halloween", [] {
    PictureSeason(10, 20);
    PanelManager::Instance()->ShowPanel<CandyStorePanel>();
});
const PanelPicture christmasStore(
    "CandyStorePanel, Christmas",
    [] {
        PictureSeason(12, 10);
        GiftBoxProgress::Advance();
        PanelManager::Instance()->ShowPanel<CandyStorePanel>();
    },
    2);
const PanelPicture easterStore("CandyStorePanel, Easter", [] {
    PictureSeason(4, 1);
    PanelManager::Instance()->ShowPanel<CandyStorePanel>();
});
const PanelPicture fullPresent("GiftBoxRewardsPanel, large", [] {
    PictureSeason(12, 10);
    // The three presents take 3, 4 and 7 steps, 14 together. With the first two marked as given,
    // the large one is next.
    for (int step = 0; step < 14; ++step) GiftBoxProgress::Advance();
    for (int present = 0; present < 2; ++present) GiftBoxProgress::MarkAsGiven();
    GiftBoxPresents::ShowNext();
});
// All that can stand beside the house, with numbers that nobody reaches.
const PanelPicture fullHud("HUDPanel, with everything at once", [] {
    PictureSeason(12, 10);
    for (const char* manager : {"RuredAdventuresManager", "RuredCardManager", "RuredChestsManager"})
        Templates::Make(std::string("managers/") + manager);
    for (auto* question :
         {&hudFeatures->challengeEnabled, &hudFeatures->challengeUnlocked, &hudFeatures->challengeReady,
          &hudFeatures->islandCompleted, &hudFeatures->ownsCards, &hudFeatures->showsEventCandy})
        *question = [] { return true; };
    PlayerCurrency::Instance()->Coins() = 99'999'999;
    PlayerCurrency::Instance()->Gems() = 99'999;
    RuredAdventuresManager::Instance()->RibbonAmount() = 12'345;
    CandyManager::Instance()->CandyAmount = 123'456;
    EventDealBanner::Find()->ShowSpecialEventOffer(
        SpecialEventManager::CurrentSpecialEvent()->SpecialOfferPackageCat());
    SceneObject& hud = PanelManager::Instance()->GetPanel<HUDPanel>()->Object();
    PartOf(hud, "SpecialDealBanner").SetActive(true);
    FloatingTextPopup::SayInPassing(Translation::Get("Panels/QuestPopupPanel/SomebodyWillAsk"));
});
void PictureOffer(int month, int day) {
    PictureSeason(month, day);
    const RuredItem* cat = SpecialEventManager::CurrentSpecialEvent()->SpecialOfferPackageCat();
    PanelOf<EventCatPanel>().ShowWithRured(cat);
}
const PanelPicture christmasMap(
    "MapPanel, Christmas",
    [] {
        PictureSeason(12, 10);
        for (const char* manager : {"PlayerInventory", "CharacterManager", "LocationManager", "ExplorationManager"})
            Templates::Make(std::string("managers/") + manager);
        SceneObject::Create("Candy").Add<CandyPanels>();
        GiftBoxProgress::Advance();
        MapManager::ShowMap(nullptr);
    },
    3);
const PanelPicture halloweenOffer("EventCatPanel, Halloween", [] { PictureOffer(10, 20); });
const PanelPicture christmasOffer("EventCatPanel, Christmas", [] { PictureOffer(12, 10); });

}  // namespace

class CandyTest : public HouseFixture {
protected:
    CandyTest() { Begin(); }
    // Also plays a restart in the middle of a test. The level is set after entering, so that it is
    // 12 each time.
    void Begin() {
        EnterHome();
        PlayerLevel::Instance()->Level() = 12;
    }
    static CandyManager& Candy() { return *CandyManager::Instance(); }
    static CandyStorePanel& Store() { return PanelOf<CandyStorePanel>(); }
    void OpenStore() {
        Store().Show();
        Wait(0.3);
    }
    void Choose(std::string_view item) {
        // The cast isn't checked: the store has to be open on its candy goods before something is
        // chosen.
        auto* goods = static_cast<CandyStoreItemsContainer*>(Store().CurrentInventoryCategoryContainer());
        goods->GetCellForItem(ShopCatalogue::Find(item))->OnCellSelected();
    }
    static std::string Steps() { return TextIn(Store().GiftBoxProgressBar()->Object(), "Bar/Text"); }
    // The full present that is shown; none when there is none.
    static GiftBoxRewardsPanel* Present() {
        // A cast of null gives null, so no open panel and a panel of another kind look the same.
        return dynamic_cast<GiftBoxRewardsPanel*>(PanelManager::Instance()->GetActivePanel());
    }
    static void Own(const SpecialEventReward& reward) {
        // Gives the good without candy and without the store. The order of the questions matters:
        // what is neither cat nor furniture is taken for a hat.
        if (const RuredItem* cat = reward.RuredItemReward())
            PlayerKitties::Instance()->AddRuredToCollection(cat, false, "");
        else if (reward.FurnitureItemReward())
            ItemManager::Instance()->SetItemOwned(reward.ShopItemReward(), 1, false);
        else
            HatManager::Instance()->SetHatUnlocked(reward.ShopHatItemReward());
    }
    static bool HasSnowy() { return PlayerKitties::Instance()->ContainsRuredId(PlayerKitties::SnowyIdentifier); }
};

TEST_F(CandyTest, TheBalanceIsSpentToTheLast) {
    EXPECT_EQ(Candy().CandyAmount, 0);
    EXPECT_TRUE(CVPlayerPrefs::HasKey("CandyManager_ItemsBoughtCount"));
    EXPECT_EQ(rewardFeatures->addCandy(57), 57);
    // The balance may be spent in full; one more is too much.
    EXPECT_TRUE(Candy().CanSpendCandy(57));
    EXPECT_FALSE(Candy().CanSpendCandy(58));
    // The addresses are compared, so both numbers must lead to the very same row rather than to
    // equal values.
    EXPECT_EQ(&Candy().GetChancesForCandyLure(40), &Candy().GetChancesForCandyLure(12)) << "the last row counts on";
}

TEST_F(CandyTest, SixTripsADayBuyAboutHalfOfAShelf) {
    const PlayerDataExploration& rates = PlayerDataManager::Instance().exploration;
    const LureChances& usual = Candy().GetChancesForCandyLure(4);
    const auto mean = [](int least, int most) { return static_cast<float>(least + most) / 2; };
    const float small = usual.smallLureChance, medium = usual.mediumLureChance;
    // What a trip brings on average: the chance of each size times the middle of its range. The
    // large lure takes the chance that is left, so 0.5 and 0.3 would leave it 0.2.
    const float trip = small * mean(rates.minSmallCandyDropRate, rates.maxSmallCandyDropRate) +
                       medium * mean(rates.minMediumCandyDropRate, rates.maxMediumCandyDropRate) +
                       (1 - small - medium) * mean(rates.minLargeCandyDropRate, rates.maxLargeCandyDropRate);
    for (const SpecialEvent* event : SpecialEventManager::Instance()->SpecialEvents()) {
        int shelf = 0;
        for (const SpecialEventReward* good : event->PlayerRewards()) {
            const RuredItem* cat = good->RuredItemReward();
            const ShopFurnitureItem* piece = good->FurnitureItemReward();
            // Not sold for candy are cats that can be purchased or come in a gift box, and
            // furniture from the in-app store. Exactly these must have no candy price, so they add
            // nothing to the shelf.
            const bool isSold = !(cat && (cat->Purchasable() || cat->IsGiftBoxItem())) && !(piece && piece->IapItem());
            EXPECT_EQ(good->CandyAmount() > 0, isSold) << event->Name();
            shelf += good->CandyAmount();
        }
        const double days = (event->EndDate() - event->StartDate()).TotalHours() / 24;
        // Between 0.4 and 0.6 of the shelf. A season of 20 days with 10 candies a trip would bring
        // 1200, half of a shelf of 2400.
        EXPECT_NEAR(6 * days * trip / shelf, 0.5, 0.1) << event->Name();
    }
}

TEST_F(CandyTest, WhatTheCandySufficesForCanBeBought) {
    // No balance comes out at -1, so it shows whether the event was sent at all.
    int left = -1;
    CVAnalytics::onEvent->Add([&](const std::string& event, const CVAnalytics::Details& details) {
        if (event != "hat_candy_purchased") return;
        for (const auto& [name, value] : details)
            if (name == "candyAmount") left = std::stoi(value.Text());
    });
    BeginSeason(10, 31);
    // Between the two prices: enough for the hat at 200, not for the furniture at 250.
    Candy().CandyAmount = 230;
    OpenStore();
    Choose("00111a");
    EXPECT_FALSE(Store().MainButton()->Interactable()) << "250";
    Choose("HAT0011");
    EXPECT_TRUE(Store().MainButton()->Interactable()) << "200";
    EXPECT_EQ(Store().MainButton()->GetText(), "<sprite name=\"Candy\"> 200");
    Store().MainButtonPressed();
    // The second press finds 30 candies and a price of 200, so it buys nothing.
    Store().MainButtonPressed();
    EXPECT_EQ(Candy().CandyAmount, 30);
    EXPECT_EQ(left, 30);
    EXPECT_EQ(HatManager::Instance()->GetHatOwnedCount(HatManager::Instance()->GetHatWithId("HAT0011")), 1);
}

TEST_F(CandyTest, FurnitureIsSoldOnceAndHatsAgain) {
    for (const auto& [month, day, furniture, hat] :
         {std::tuple(10, 31, "00111a", "HAT0011"), {12, 24, "00115a", "HAT0012"}, {4, 1, "00121a", "HAT0034"}}) {
        SCOPED_TRACE(furniture);
        BeginSeason(month, day);
        // Plenty, so that a dead button means sold out and not too dear.
        Candy().CandyAmount = 5000;
        // The shop items of the season are owned beforehand. For the furniture that closes the
        // sale, while the hat can be bought again.
        for (const SpecialEventReward* good : SpecialEventManager::CurrentSpecialEvent()->PlayerRewards())
            if (good->ShopItemReward()) Own(*good);
        OpenStore();
        for (const auto& [item, isSoldOut] : {std::pair(furniture, true), {hat, false}}) {
            Choose(item);
            EXPECT_EQ(Store().MainButton()->GetText() == "Sold out", isSoldOut);
            EXPECT_EQ(Store().MainButton()->Interactable(), !isSoldOut);
        }
        // The store has to be gone before the date changes, so that the next season opens a new
        // shelf.
        Store().Hide();
        Wait(1);
    }
}

TEST_F(CandyTest, TheChristmasPackFillsTheSmallPresent) {
    BeginSeason(12, 24);
    // Three goods bought that the bar hasn't counted yet. The open store turns each into one step
    // and sets the counter back to 0.
    Candy().ItemsBoughtCount = 3;
    OpenStore();
    rewardFeatures->say({"SantaPaws", "Hop in!", {}});
    // Three seconds pass without a step, because the bar waits for the dialogue to be read.
    Wait(3);
    EXPECT_EQ(Steps(), "0 / 3") << "the words lie over the bar";
    DialoguePanel::Instance()->ReadOn();
    std::vector<std::string> seen;
    for (int i = 0; i < 60; ++i) {
        // Read every 0.1 seconds for 6 seconds, noting only changes. The match below allows
        // further texts, since the bar may also be caught at 0.
        if (seen.empty() || seen.back() != Steps()) seen.push_back(Steps());
        Wait(0.1);
    }
    EXPECT_THAT(seen, testing::IsSupersetOf({"1 / 3", "2 / 3", "3 / 3"}));
    ASSERT_TRUE(Present());
    EXPECT_EQ(Candy().ItemsBoughtCount, 0);

    // The game ends before the player has taken anything.
    const int coins = PlayerCurrency::Instance()->Coins();
    // The counter moved the bar without anything being owned. These cats and the sleigh are now
    // put into the player's hands before the restart.
    for (const SpecialEventReward* good : SpecialEventManager::CurrentSpecialEvent()->PlayerRewards())
        if (const RuredItem* cat = good->RuredItemReward(); cat && cat->Purchasable()) Own(*good);
    ItemManager::Instance()->SetItemOwned(ItemManager::SantaSleigh(), 1, false);
    // The present had been filled but not taken, so it has to come again after the restart.
    Begin();
    OpenStore();
    rewardFeatures->say({"Dive", "Coins are no good here.", {}});
    Wait(1);
    // The whole world is searched, since a present behind the dialogue need not be the active
    // panel.
    EXPECT_FALSE(World::Current().Find<GiftBoxRewardsPanel>()) << "its button would lie beneath the words";
    DialoguePanel::Instance()->ReadOn();
    Wait(1);
    ASSERT_TRUE(Present()) << "it comes all the same";
    // Taking the present pays its coins and settles it: the next restart finds the bar of the
    // second present at 0 of 4.
    Present()->OnDone();
    EXPECT_GT(PlayerCurrency::Instance()->Coins(), coins);
    Wait(1);
    Begin();
    OpenStore();
    Wait(1);
    EXPECT_FALSE(Present()) << "once";
    EXPECT_EQ(Steps(), "0 / 4");
}

TEST_F(CandyTest, WhoHasAllOfChristmasMeetsSnowy) {
    BeginSeason(12, 24);
    GiftBoxProgress::LoadGiftBoxProgress();
    int count = 0;
    for (const SpecialEventReward* good : SpecialEventManager::CurrentSpecialEvent()->PlayerRewards()) {
        if (!GiftBoxProgress::MovesBar(*good)) continue;
        // Looked at before the last good is owned: 13 steps are 3 and 4 for the first two presents
        // and 6 of the 7 for the large one.
        if (++count == 14) {
            // Nothing has advanced the bar here, so the validation works the steps out from what
            // the player owns.
            GiftBoxProgress::GiftBoxProgressValidation();
            EXPECT_EQ(GiftBoxProgress::LoadGiftBoxProgress(), (GiftBoxData{GiftBoxData::Gift::Large, 6}));
            EXPECT_FALSE(HasSnowy());
        }
        Own(*good);
        // What is owned already moves nothing, or buying it twice would fill the bar.
        EXPECT_FALSE(GiftBoxProgress::MovesBar(*good)) << "a second copy";
    }
    EXPECT_EQ(count, 14);
    // The fourteenth step fills the last present. After it there is none, and Snowy joins the
    // cats.
    GiftBoxProgress::GiftBoxProgressValidation();
    EXPECT_EQ(GiftBoxProgress::LoadGiftBoxProgress().gift, GiftBoxData::Gift::None);
    EXPECT_TRUE(HasSnowy());

    // Text that can't be read is no reason to begin anew.
    CVPlayerPrefs::SetString("GiftBoxProgressBar_Progress", "nonsense");
    EXPECT_EQ(GiftBoxProgress::LoadGiftBoxProgress().gift, GiftBoxData::Gift::None);
}

TEST_F(CandyTest, AGoodOfChristmasComesWithItsStep) {
    BeginSeason(12, 24);
    Candy().CandyAmount = 700;
    OpenStore();
    Choose("00115a");
    // The purchase only begins here. Its candy is taken once the bar has moved, and until then the
    // button stays dead.
    Store().MainButtonPressed();
    EXPECT_EQ(Candy().CandyAmount, 700) << "the bar fills first";
    EXPECT_FALSE(Store().MainButton()->Interactable());
    // Another choice in between mustn't change what is being bought: 00115a arrives, 00114a
    // doesn't, and the 650 for the first leave 50 of 700.
    Choose("00114a");
    Store().MainButtonPressed();
    Wait(3);
    EXPECT_EQ(Candy().CandyAmount, 50);
    EXPECT_TRUE(ItemManager::Instance()->GetItemOwned("00115a"));
    EXPECT_FALSE(ItemManager::Instance()->GetItemOwned("00114a"));
    EXPECT_EQ(GiftBoxProgress::LoadGiftBoxProgress(), (GiftBoxData{GiftBoxData::Gift::Small, 1}));
}

TEST_F(CandyTest, APresentComesAfterTheGoodThatFilledIt) {
    BeginSeason(12, 24);
    Candy().CandyAmount = 5000;
    // Two of three steps, so the purchase below fills the small present.
    GiftBoxProgress::Advance();
    GiftBoxProgress::Advance();
    OpenStore();
    Choose("00115a");
    Store().MainButtonPressed();
    Wait(3);
    EXPECT_TRUE(PanelManager::Instance()->GetActivePanel()->Object().Get<UnlockSpecialPanel>());
    EXPECT_FALSE(World::Current().Find<GiftBoxRewardsPanel>()) << "its coins would fly behind the card";
    // The present isn't dropped; it waits in the line of arrivals behind the card.
    EXPECT_TRUE(Arrivals::Waits(Arrival::Purchase));
}

TEST_F(CandyTest, TheStoreClosesWithItsSeason) {
    BeginSeason(10, 31);
    OpenStore();
    // The clock passes the end of the season while the store is open, and the test itself doesn't
    // hide it.
    Time::SetUtc(DateTime(2026, 11, 20));
    Wait(1);
    EXPECT_FALSE(PanelManager::Instance()->IsPanelActive<CandyStorePanel>());
}

TEST_F(CandyTest, WhatIsLeftIsPaidOnce) {
    BeginSeason(10, 31);
    const SpecialEvent& event = *SpecialEventManager::CurrentSpecialEvent();
    Candy().CandyAmount = 57;
    const int coins = PlayerCurrency::Instance()->Coins();
    auto& conversion = SceneObject::Create("Conversion").Add<CandyConversion>();
    conversion.Configure(&event);
    // Pays, empties the purse and completes the event in one call, so a game that ends right
    // afterwards leaves nothing to be paid twice.
    conversion.UpdateCoinAmount();
    EXPECT_TRUE(event.IsComplete()) << "in the same frame";
    EXPECT_EQ(Candy().CandyAmount, 0) << "it buys nothing in the next season";
    // There is nothing left to convert: 57 candies gave 570 coins, ten each, and the second call
    // adds none.
    conversion.UpdateCoinAmount();
    EXPECT_EQ(PlayerCurrency::Instance()->Coins(), coins + 570);
}

// Both panels were seen today, so that only their signs appear.
TEST_F(CandyTest, TheOfferOfTheSeasonHasItsSignBesideZaroris) {
    BeginSeason(10, 31);
    DataController& data = *DataController::Instance();
    data.specialOfferPanelLastCheckDate.Begin();
    data.specialEventOfferPanelLastCheckDate.Begin();
    // The other offer runs for five more hours, so both have a reason to show a sign.
    data.specialCatZaroriOfferTargetDate.EndAt(Time::Now() + TimeSpan::FromHours(5));
    StateChain::GoOnAfter(HouseState::DailyRewards);
    Wait(1);
    EXPECT_TRUE(SpecialDealBanner::Find()->Object().ActiveSelf());
    EXPECT_TRUE(EventDealBanner::Find()->Object().ActiveSelf());
}

TEST_F(CandyTest, TheOfferLeavesABusyPlayerAlone) {
    BeginSeason(10, 31);
    PanelManager::Instance()->ShowPanel("DailyRewardsPanel");
    Wait(0.2);
    // False means that no offer panel was opened, as another panel is already up. The sign still
    // appears.
    EXPECT_FALSE(EventCatOffers::CheckEventCatOffer());
    EXPECT_TRUE(EventDealBanner::Find()->Object().ActiveSelf()) << "its sign is enough";
}

TEST_F(CandyTest, TheOfferEndsWithTheEventOrThePurchase) {
    BeginSeason(10, 31);
    EventDealBanner& banner = *EventDealBanner::Find();
    const RuredItem* cat = SpecialEventManager::CurrentSpecialEvent()->SpecialOfferPackageCat();
    auto& panel = PanelOf<EventCatPanel>();
    EXPECT_TRUE(banner.ShowSpecialEventOffer(cat));
    // Refused although the season is on: ShowWithRured wants a cat out of an event's pack.
    EXPECT_FALSE(panel.ShowWithRured(RuredManager::Instance()->Zarori())) << "in no pack of an event";
    EXPECT_TRUE(panel.ShowWithRured(RuredManager::Instance()->GetRuredItem("P0003")));
    Wait(0.2);
    EXPECT_EQ(TextIn(panel.Object(), "RuredName"), "Zazid Eriv & Rudolph");
    panel.Hide();
    // The offer is over by 3 November, and the banner takes itself down without being called.
    Time::SetUtc(DateTime(2026, 11, 3));
    Wait(0.2);
    EXPECT_FALSE(banner.Object().ActiveSelf());
    PlayerKitties::Instance()->AddRuredToCollection(cat, false, "");
    EXPECT_FALSE(banner.ShowSpecialEventOffer(cat));
    EXPECT_FALSE(panel.ShowWithRured(cat));
}

}  // namespace game
