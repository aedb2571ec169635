// The player gives cats fish for the road and sends them, sees who is away, and meets cats that can be found.

#include <gmock/gmock.h>

#include "game/app/persist/CVPlayerPrefs.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/rewards/CoinReward.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/FindNote.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/lures/PlayerLures.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/map/MapZoomedView.h"
#include "game/exploration/trips/CatSelectionPanel.h"
#include "game/exploration/trips/ExplorationPanel.h"
#include "game/exploration/trips/ExploringRuredButton.h"
#include "game/exploration/trips/LuresPanel.h"
#include "game/exploration/trips/ReturningExplorationCatsPanel.h"
#include "game/exploration/trips/RuredIntroductionPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/exploration/trips/TripPictures.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;
using testing::ElementsAre;

namespace {

const LocationItem& PlaceCalled(const char* name) {
    return *LocationManager::Instance()->GetLocationWithName(name);
}

// The fish live inside the panel, so it must have been configured before their amounts are set.
LuresCell& FishOf(const char* name) {
    return *PartOf(PanelOf<LuresPanel>().Object(), name).Get<LuresCell>();
}

// --- Pictures

void MakeSenders(int level, int cats = 4) {
    MakeTripCats(cats, cats);
    // The managers must be there before the lures are loaded and the balances are written.
    // Pictures that need other balances change them after this function, which sets 2480 coins and
    // 36 gems.
    for (const char* manager : {"ItemManager", "PlayerInventory", "PlayerLures", "ExplorationManager"})
        Templates::Make("managers/" + std::string(manager));
    PlayerLures::Instance()->LoadLures();
    PlayerLevel::Instance()->Level() = level;
    PlayerCurrency::Instance()->Coins() = 2480;
    PlayerCurrency::Instance()->Gems() = 36;
}

// Takes the first cats of the collection. MakeSenders makes four here, so cats must not be more
// than that. The amounts are set after the panel is configured, since configuring fills in the
// fish of the last visit.
void PackFor(size_t cats, const char* place, int salmon, int tuna, int level = 40) {
    MakeSenders(level);
    const std::vector<CatRecord>& all = PlayerKitties::Instance()->CatCollection();
    PanelOf<LuresPanel>().Configure({all.begin(), all.begin() + static_cast<long>(cats)}, PlaceCalled(place));
    Engine::Current().Frame(0.1);
    FishOf("SalmonLure").SetAmount(salmon);
    FishOf("TunaLure").SetAmount(tuna);
}
const PanelPicture threeLeave("LuresPanel", [] { PackFor(3, "Waverly Park", 2, 1); });
const PanelPicture twoLeave("LuresPanel, two cats", [] { PackFor(2, "Downtown", 0, 1); });
const PanelPicture oneLeaves("LuresPanel, one cat", [] { PackFor(1, "High Perch", 0, 0); });
const PanelPicture noFish("LuresPanel, no fish yet", [] { PackFor(1, "Waverly Park", 0, 0, 1); });
// At level 4 salmon is there but tuna isn't, which helps from level 9; mackerel follows at 15. The
// levels of this picture and the next lie in the steps between.
const PanelPicture firstFish("LuresPanel, first fish", [] { PackFor(1, "High Perch", 1, 0, 4); });
const PanelPicture laterFish("LuresPanel, other fish later", [] { PackFor(1, "High Perch", 2, 0, 9); });
const PanelPicture toTheIsland("LuresPanel, island", [] {
    PackFor(1, "Shell Beach", 0, 0);
    FishOf("IslandLure").SetAmount(3);
    PlayerCurrency::Instance()->Coins() = 99'999'999;
});

void ListExplorers() {
    MakeSenders(12);
    const auto& cats = PlayerKitties::Instance()->CatCollection();
    // The trips last 31, 81 and 131 minutes. Two cats share the row of the park, and the third has
    // one of its own.
    for (size_t i = 0; i < 3; ++i)
        ExplorationManager::Instance()->AddExploringCat(cats[i], PlaceCalled(i < 2 ? "Waverly Park" : "Mlem Oasis"),
                                                        static_cast<float>(31 + 50 * i));
    PanelOf<ReturningExplorationCatsPanel>().Show();
}
const PanelPicture explorers("ReturningExplorationCatsPanel", ListExplorers);
// More different things than most players ever see at once.
const PanelPicture allHome("ReturningExplorationCatsPanel, all home", [] {
    constexpr int cats = 18;
    for (const char* manager : {"HardwareManager", "PendingManager"})
        Templates::Make("managers/" + std::string(manager));
    MakeSenders(40, cats);
    // Calling 18 cats home has to be affordable, and this must come after MakeSenders, which sets
    // 36 gems.
    PlayerCurrency::Instance()->Gems() = 10'000;
    // The loop runs over a copy of the list, so it doesn't depend on what sending a cat does to
    // the collection.
    for (const CatRecord& cat : std::vector(PlayerKitties::Instance()->CatCollection()))
        ExplorationManager::Instance()->AddExploringCat(cat, PlaceCalled("Waverly Park"), 60);
    PanelOf<ReturningExplorationCatsPanel>().Show();
    Engine::Current().Frame(0.1);
    PanelOf<ReturningExplorationCatsPanel>().OnRushAllCats();
});
const PanelPicture introduction("RuredIntroductionPanel", [] {
    MakeSenders(12);
    PanelOf<RuredIntroductionPanel>().IntroduceRured(RuredManager::Instance()->GetRuredItem("R0007")->Attributes());
});

}  // namespace

// The fixture gives each test a house and takes over what happens when something can't be paid.
// Tests then call the panels as their buttons would and look at coins, gems and cats.
class SendingTest : public HouseFixture {
protected:
    SendingTest() {
        EnterHome();
        Wait(0.5);
        *onCannotAfford = {};  // the shop would cover all
        // Counts refusals for want of coins or gems, whatever the currency.
        onCannotAfford->Add([this](ShopItemCost::CostTypes) { ++asked; });
    }

    static LuresPanel& Fish() { return PanelOf<LuresPanel>(); }
    static ReturningExplorationCatsPanel& Overview() { return PanelOf<ReturningExplorationCatsPanel>(); }
    static ExplorationManager& Explorers() { return *ExplorationManager::Instance(); }

    // Adds a new cat that is at home: it has a room and is placed, and placed cats are those that
    // can be chosen for a trip. Calling it twice with one id adds two cats.
    static CatRecord Cat(const std::string& id) {
        const CatRecord cat = PlayerKitties::Instance()->AddToCatCollection(
            CustomRuredAttributes::FromTemplate(*RuredManager::Instance()->GetRuredItem(id)->Attributes()));
        cat->roomNumber = "R01";
        cat->placed = true;
        return cat;
    }
    void Pack(const LuresPanel::Cats& cats, const char* place) {
        Fish().Configure(cats, PlaceCalled(place));
        Wait(0.5);
    }

    int asked = 0;
};

TEST_F(SendingTest, ALoneFishKeepsItsButtonsBesideIt) {
    const CatRecord cat = Cat("R0007");
    // At level 4 salmon is the only kind, while at 40 there are others beside it. Its two buttons
    // must stay within 300 of each other in both layouts, though a lone fish has the whole width.
    for (const int level : {4, 40}) {
        PlayerLevel::Instance()->Level() = level;
        Pack({cat}, "Waverly Park");
        const auto middle = [](const char* button) {
            return Fish().Object().FindByEnd(button).at(0)->Get<Box>()->Middle().x;
        };
        EXPECT_LT(middle("SalmonLure/PlusButton") - middle("SalmonLure/MinusButton"), 300) << level;
        Fish().Hide();
        Wait(1);
    }
}

TEST_F(SendingTest, EachFurtherCatNeedsLessFish) {
    struct Case {
        int fish, cats, price;
    };
    // The first cat pays 60 for a fish, and with each further one the price for every cat falls by
    // 4.5: two pay 55.5 each, which makes 111, and three pay 51 each, which makes 153. The number
    // of fish multiplies this, so three fish for three cats cost 3 * 153 = 459.
    for (const Case& trip : {Case{1, 1, 60}, {1, 2, 111}, {1, 3, 153}, {3, 3, 459}, {0, 3, 0}, {5, 1, 300}})
        EXPECT_EQ(LuresCell::PriceOf(trip.fish, trip.cats), trip.price) << trip.fish << " for " << trip.cats;
}

// The park likes two salmon, and the temple three salmon and two mackerel.
TEST_F(SendingTest, TheNeedleShowsWhatThePlaceLikes) {
    PlayerLevel::Instance()->Level() = 40;
    struct Case {
        const char* place;
        int salmon, mackerel;
        float angle;
    };
    const CatRecord cat = Cat("R0007");
    // The needle goes from 90 to -90 by the mean of what each liked kind has reached. The temple
    // has all of its salmon and half of its mackerel: (1 + 0.5) / 2 = 0.75, and 90 - 0.75 * 180 =
    // -45. Fish that the place doesn't like add nothing, so three mackerel leave the park at 90,
    // and salmon beyond two don't push the needle past -90.
    for (const Case& trip : {Case{"Waverly Park", 0, 3, 90},
                             {"Waverly Park", 1, 0, 0},
                             {"Paw Paw Temple", 3, 1, -45},
                             {"Waverly Park", 4, 0, -90}}) {
        Pack({cat}, trip.place);
        FishOf("SalmonLure").SetAmount(trip.salmon);
        FishOf("MackerelLure").SetAmount(trip.mackerel);
        // The needle takes time to turn, so its angle is read after a wait.
        Wait(0.6);
        const auto rotation = PartOf(Fish().Object(), "MeterPointer").LocalRotation();
        // A quaternion and its negative are the same turn, hence the inner absolute value. The
        // product is 1 when both turns agree.
        EXPECT_LT(glm::abs(1 - glm::abs(glm::dot(rotation, FromEuler({0, 0, trip.angle})))), 0.0001) << trip.angle;
        // The same share raises the chance from 1 to 2: an angle of 90 gives 1, one of 0 gives
        // 1.5, and -45 gives 1.75.
        EXPECT_FLOAT_EQ(cat->LuresChanceModifier(), 1 + (90 - trip.angle) / 180);
        Fish().OnBackPressed();
        Wait(0.5);
    }
}

// The mill likes two of each kind, Downtown a salmon and two tuna, and the perch two salmon and four mackerel.
TEST_F(SendingTest, SaysAtTheLastFishThatHelpsThatOneMoreChangesNothing) {
    const std::string hint = "The right fish brings rarer finds", full = "It couldn't like it more!";
    const auto inVain = [](const char* fish) { return std::string(fish) + ": one more changes nothing"; };
    struct Step {
        const char* fish;
        int amount;
        std::string words;
    };
    struct Case {
        const char* place;
        int level;
        std::vector<Step> steps;
    };
    // The steps of a trip build on each other, and the words follow the fish touched last. At the
    // mill two salmon are enough of that kind, but tuna still helps, so the words speak of salmon
    // alone. When nothing the player has can help further, they name the next kind and its level:
    // at level 14 that is mackerel from 15. With every liked kind complete the place is full, and
    // more fish keep it so.
    const Case trips[] = {
        {"Waverly Park",
         40,
         {{"Salmon", 1, hint},
          {"Mackerel", 1, inVain("Mackerel")},
          {"Mackerel", 0, hint},
          {"Salmon", 2, full},
          {"Salmon", 3, full}}},
        {"Waverly Park", 4, {{"Salmon", 2, full}}},
        {"Catnip Mill",
         40,
         {{"Salmon", 2, inVain("Salmon")},
          {"Tuna", 1, hint},
          {"Tuna", 2, inVain("Tuna")},
          {"Tuna", 3, inVain("Tuna")},
          {"Mackerel", 2, full}}},
        {"Catnip Mill",
         14,
         {{"Salmon", 2, inVain("Salmon")}, {"Tuna", 1, hint}, {"Tuna", 2, "Enough! Mackerel helps from level 15"}}},
        {"Downtown",
         4,
         {{"Salmon", 1, "Enough! Tuna helps from level 9"}, {"Salmon", 5, "Enough! Tuna helps from level 9"}}},
        {"Downtown", 9, {{"Salmon", 1, inVain("Salmon")}}},
        {"High Perch", 9, {{"Tuna", 1, inVain("Tuna")}, {"Salmon", 2, "Enough! Mackerel helps from level 15"}}},
    };
    const CatRecord cat = Cat("R0007");
    for (const Case& trip : trips) {
        PlayerLevel::Instance()->Level() = trip.level;
        Pack({cat}, trip.place);
        // Takes away what the last visit left, so that the steps start from the plain hint.
        Fish().OnClearChance();
        EXPECT_EQ(TextIn(Fish().Object(), "Description"), hint) << trip.place;
        for (const auto& [fish, amount, words] : trip.steps) {
            FishOf((std::string(fish) + "Lure").c_str()).SetAmount(amount);
            EXPECT_EQ(TextIn(Fish().Object(), "Description"), words)
                << trip.place << ", level " << trip.level << ": " << amount << " " << fish;
        }
        Fish().OnBackPressed();
        Wait(0.5);
    }

    // The fish of the last trip is there already, and the player has touched none.
    PlayerLevel::Instance()->Level() = 40;
    // One salmon is too few and the mackerel are useless here, so touching the mackerel would
    // bring the words about changing nothing. Opening the panel must not.
    PlayerLures::Instance()->UpdateLure({.location = "Waverly Park", .salmon = 1, .mackerel = 5});
    Pack({cat}, "Waverly Park");
    EXPECT_EQ(TextIn(Fish().Object(), "Description"), hint);
}

TEST_F(SendingTest, ExploreTakesTheCoinsAndSendsAll) {
    const LuresPanel::Cats cats = {Cat("R0007"), Cat("R0008")};
    Observable<int32_t>& coins = PlayerCurrency::Instance()->Coins();
    int told = 0;
    // Two cats with one salmon each cost 111. The first round has 110 coins: nothing is taken,
    // nobody leaves, and the fish aren't remembered. The second has exactly enough and ends with 0
    // coins and two cats away.
    for (const int missing : {1, 0}) {
        Pack(cats, "Waverly Park");
        FishOf("SalmonLure").SetAmount(1);
        // Set anew in each round, and used up by the first press. Four presses in two rounds
        // therefore make two calls, and the refused round counts too.
        Fish().SetLurePanelExploreDelegate([&] { ++told; });
        coins = 111 - missing;
        // The cat remembered by the map is forgotten on pressing, even if the trip can't be paid.
        MapManager::Instance()->SetCurrentExplorerRured(cats.front());
        Fish().OnExplore();
        EXPECT_FALSE(MapManager::Instance()->CurrentExplorerRured());
        Fish().OnExplore();  // a finger that taps twice
        EXPECT_EQ(coins, missing ? 110 : 0);
        EXPECT_EQ(Explorers().ExploringCats().size(), missing ? 0u : 2u);
        EXPECT_EQ(PlayerLures::Instance()->GetLure("Waverly Park")->salmon, missing ? 0 : 1);
        // Both refusals come from the first round, where the panel stays open and the second tap
        // asks again. After a successful start a further tap is ignored, so the number doesn't
        // grow.
        EXPECT_EQ(asked, 2);
        Wait(1.5);
        EXPECT_EQ(Fish().Object().ActiveInHierarchy(), missing == 1);
    }
    EXPECT_EQ(told, 2) << "once each time it was asked for";

    // The next visit begins with the fish of the last.
    FishOf("SalmonLure").SetAmount(3);
    Pack({Cat("R0010")}, "Waverly Park");
    EXPECT_EQ(FishOf("SalmonLure").Amount(), 1);
    EXPECT_EQ(Fish().ExplorationCoinCost(), 60);
}

TEST_F(SendingTest, AnIslandTakesOneCat) {
    const CatRecord cat = Cat("R0007");
    // Neither nobody nor two cats may go there, so the panel doesn't open for these lists.
    for (const LuresPanel::Cats& cats : {LuresPanel::Cats{}, {cat, Cat("R0008")}}) {
        Pack(cats, "Shell Beach");
        EXPECT_FALSE(Fish().Object().ActiveInHierarchy()) << cats.size();
    }
    Pack({cat}, "Shell Beach");
    EXPECT_TRUE(Fish().Object().ActiveInHierarchy());
    // On the island its own fish takes the place of the usual ones.
    EXPECT_TRUE(FishOf("IslandLure").Object().ActiveInHierarchy());
    EXPECT_FALSE(FishOf("SalmonLure").Object().ActiveInHierarchy());
}

TEST_F(SendingTest, TheStoryLeavesOnlyTheButton) {
    const CatRecord cat = Cat("R0007");
    Pack({cat}, "Waverly Park");
    Fish().ForceVisit();
    Fish().ForceExplorationDuration = 20;
    // While the visit is forced, going back is ignored and the amounts can't be changed. Sending
    // the cat is the one way on.
    Fish().OnBackPressed();
    Wait(0.5);
    ASSERT_TRUE(Fish().Object().ActiveInHierarchy());
    EXPECT_FALSE(PartOf(Fish().Object(), "SalmonLure/PlusButton").Get<RuredButton>()->Interactable());
    Fish().OnExplore();
    // The forced 20 minutes replace the usual length of the trip. The tolerance of 0.1 is six
    // seconds, for the time that passes in the test.
    EXPECT_NEAR((DateTime(cat->explorationReturn) - Time::UtcNow()).TotalMinutes(), 20, 0.1);
    // The panel is used again for later trips, so the lock has to be taken off its buttons even
    // though it is about to close.
    Fish().ReturnToNormal();
    Wait(1.5);
    EXPECT_FALSE(Fish().Object().ActiveInHierarchy());
    EXPECT_TRUE(PartOf(Fish().Object(), "SalmonLure/PlusButton").Get<RuredButton>()->Interactable());
}

TEST_F(SendingTest, TheStoryAsksNobodyToPayForTheFishOfTheLastTrip) {
    PlayerLures::Instance()->UpdateLure({.location = "Waverly Park", .salmon = 5});
    // Five salmon for one cat cost 5 * 60 = 300. With just that much the fish stay, but with one
    // coin less they are all taken out and the trip is free, since the player could neither pay
    // nor change the amounts.
    for (const int coins : {300, 299}) {
        PlayerCurrency::Instance()->Coins() = coins;
        Pack({Cat("R0007")}, "Waverly Park");
        Fish().ForceVisit();
        EXPECT_EQ(Fish().ExplorationCoinCost(), coins == 300 ? 300 : 0);
        Fish().ReturnToNormal();
        Fish().OnBackPressed();
        Wait(0.5);
    }
}

// --- Who is away

TEST_F(SendingTest, GemsBringAllHomeButWhoIsOnTheIsland) {
    PlayerLevel::Instance()->Level() = 12;
    const CatRecord islander = Cat("R0006");
    Explorers().AddExploringCat(islander, PlaceCalled("Shell Beach"), 90);
    Explorers().AddExploringCat(Cat("R0007"), PlaceCalled("Waverly Park"), 31);
    Explorers().AddExploringCat(Cat("R0008"), PlaceCalled("Waverly Park"), 60);
    Explorers().AddExploringCat(Cat("R0010"), PlaceCalled("Downtown"), 120);
    Overview().Show();
    Wait(0.5);
    // The price is for the three cats in the town; the islander isn't part of it.
    EXPECT_EQ(Overview().GemCostForRushingAllCats(), 25);

    Observable<int32_t>& gems = PlayerCurrency::Instance()->Gems();
    // One gem too few: the player is asked to get more, and all four cats stay away.
    gems = 24;
    Overview().OnRushAllCats();
    EXPECT_EQ(asked, 1);
    EXPECT_EQ(Explorers().ExploringCats().size(), 4u);
    // It becomes cheaper while he looks at it, and takes what it says.
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromMinutes(20));
    Frame();
    const int price = Overview().GemCostForRushingAllCats();
    EXPECT_LT(price, 25);
    EXPECT_TRUE(TextIn(Overview().Object(), "RewardsButton").ends_with(" " + std::to_string(price)));
    gems = 30;
    // No frame passes after this change of the clock, so the button still shows the older price,
    // and that is what is charged. The shortest trip has lasted 30 of its 31 minutes, so no cat is
    // back by itself yet. The second press finds nobody left to call and must cost nothing.
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromMinutes(10));
    Overview().OnRushAllCats();
    Overview().OnRushAllCats();
    EXPECT_EQ(gems, 30 - price);
    EXPECT_THAT(Explorers().ExploringCats(), ElementsAre(islander));
    Wait(0.5);
    Overview().OnBackPressed();
    Wait(0.5);
    ASSERT_TRUE(Overview().Object().ActiveInHierarchy()) << "the finds wait to be collected";
    Overview().OnCollectRewards();
    Wait(0.5);
    EXPECT_FALSE(Overview().Object().ActiveInHierarchy());
}

TEST_F(SendingTest, AFreePlaceOfARowSendsOneCatThere) {
    Cat("R0007");
    Overview().Show();
    Wait(0.5);
    // The first place in the list belongs to the park, as the end of the test confirms. From here
    // the way leads through the choice of a cat to the fish, and after sending back to the
    // overview.
    Overview().Object().GetInChildren<ExploringRuredButton>()->OnSelect();
    Wait(0.5);
    auto& choice = PanelOf<CatSelectionPanel>();
    ASSERT_TRUE(choice.Object().ActiveInHierarchy());
    choice.Object().GetInChildren<CatSelectCell>()->OnSelectPressed();
    choice.OnSelectPressed();
    Wait(0.5);
    ASSERT_TRUE(Fish().Object().ActiveInHierarchy());
    Fish().OnExplore();
    Wait(1.5);
    EXPECT_EQ(PanelManager::Instance()->GetActivePanel(), &Overview()) << "back where it began";
    ASSERT_EQ(Explorers().ExploringCats().size(), 1u);
    const CatRecord sent = Explorers().ExploringCats().front();
    EXPECT_EQ(sent->location, "Waverly Park");
    EXPECT_EQ(Overview().Object().GetInChildren<ExploringRuredButton>()->Rured(), sent);
}

TEST_F(SendingTest, AStoryThatWaitsForACatLetsNobodyCallAllHomeOrSendAnother) {
    Explorers().AddExploringCat(Cat("R0007"), PlaceCalled("Waverly Park"), 31);
    // Opens the overview anew, reads whether its two ways of acting are available, and closes it.
    // Both must be locked or free together, so a single value is enough for the caller.
    const auto open = [&] {
        Overview().Show();
        Wait(0.5);
        const bool callsAll = PartOf(Overview().Object(), "RewardsButton").Get<RuredButton>()->Interactable();
        const bool sends = Overview().Object().GetAllInChildren<ExploringRuredButton>().back()->Interactable();
        EXPECT_EQ(callsAll, sends);
        Overview().Hide();
        Wait(0.5);
        return sends;
    };
    MapZoomedView& card = *MapManager::Instance()->ZoomedLocation();
    EXPECT_TRUE(open());
    // The story locks the overview and the card of the map separately, so both are undone below.
    Overview().ConfigurePanelForFTU(true, false);
    card.SetVisitButtonLocked(true);
    EXPECT_FALSE(open());
    // Asked twice, because showing the panel again must not lift the lock.
    EXPECT_FALSE(open());
    Overview().ReturnPanelToNormal();
    card.SetVisitButtonLocked(false);
    EXPECT_TRUE(open());
}

TEST_F(SendingTest, ARowPaysOnceForItsCats) {
    const CatRecord cat = Cat("R0007");
    Explorers().AddExploringCat(cat, PlaceCalled("Waverly Park"), 31);
    Overview().Show();
    Wait(0.5);
    PlayerCurrency::Instance()->Gems() = 20;
    // By chance it might bring a cat, which is presented at once.
    Explorers().ForceNextRewards(
        std::make_shared<Finds>(Finds{NoteFind<CoinReward>(PlayerReward::Reward::Coins, 20, "Coins")}));
    auto& row = *Overview().Object().GetInChildren<ReturningCatsCell>();
    // The cat's 31 minutes cost 6 gems, and 20 - 6 leaves 14. The second press comes before the
    // row has been redrawn, and must not pay again.
    row.OnRushAll();
    row.OnRushAll();
    EXPECT_EQ(PlayerCurrency::Instance()->Gems(), 14);
    EXPECT_FALSE(cat->exploring);
    Wait(0.5);
    auto* result = dynamic_cast<ExplorationPanel*>(PanelManager::Instance()->GetActivePanel());
    ASSERT_TRUE(result);
    // The result lies above the overview. When it closes, the overview comes back, and its row
    // must have let go of the cat.
    result->OnDone();
    Wait(1);
    ASSERT_TRUE(Overview().Object().ActiveInHierarchy());
    for (const ExploringRuredButton* place : Overview().Object().GetAllInChildren<ExploringRuredButton>())
        EXPECT_FALSE(place->Rured());
}

// --- Who can be found

TEST_F(SendingTest, EachCatIsIntroducedOnceItsPlaceIsOpen) {
    auto& panel = PanelOf<RuredIntroductionPanel>();
    // Offers the cats in the given order and returns the name that is shown, or an empty text if
    // the panel stays closed. Going back at the end makes room for the next call.
    const auto introduce = [&](const std::vector<const char*>& ids) {
        for (const char* id : ids) panel.IntroduceRured(RuredManager::Instance()->GetRuredItem(id)->Attributes());
        Wait(0.5);
        const std::string shown = panel.Object().ActiveInHierarchy() ? TextIn(panel.Object(), "Title") : "";
        panel.OnBackPressed();
        Wait(0.5);
        return shown;
    };
    const auto name = [](const char* id) { return RuredManager::Instance()->GetRuredItem(id)->Attributes()->Name(); };
    // R0013 lives in a mill that is still closed.
    EXPECT_EQ(introduce({"R0007", "R0008", "R0013"}), name("R0008"));
    // R0008 was offered last and shown first. R0007 had not been seen then, so its introduction
    // wasn't used up and comes now. A third call has nobody new to show.
    EXPECT_EQ(introduce({"R0007", "R0008", "R0013"}), name("R0007"));
    EXPECT_EQ(introduce({"R0007", "R0008", "R0013"}), "");
    PlayerLevel::Instance()->Level() = 40;
    // The cat of the closed mill was offered three times without being introduced. That didn't use
    // up its turn, so it appears once the level opens the place.
    EXPECT_EQ(introduce({"R0007", "R0008", "R0013"}), name("R0013"));
}

}  // namespace game
