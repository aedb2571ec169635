// Cats find chests on the island, and the player gets the cards in each of them once, whatever happens meanwhile.

#include <gmock/gmock.h>

#include "engine/animation/AnimatorController.h"
#include "engine/core/Contains.h"
#include "game/app/attention/Occupation.h"
#include "game/app/device/DesktopStore.h"
#include "game/app/device/Notifications.h"
#include "game/app/device/Outside.h"
#include "game/app/persist/JsonHelper.h"
#include "game/app/util/StoryCue.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/PlayerKitties.h"
#include "game/economy/rewards/ChestReward.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/economy/rewards/PendingReward.h"
#include "game/events/cards/CardRevealPanel.h"
#include "game/events/cards/RuredCardsPanel.h"
#include "game/events/chests/ChestCell.h"
#include "game/events/chests/ChestHudGroup.h"
#include "game/events/chests/RuredChestsManager.h"
#include "game/events/presents/PassiveRewards.h"
#include "game/events/presents/PassiveRewardsManager.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/map/MapPanel.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/hud/SlidingDrawer.h"
#include "game/shop/inventory/InventoryPanel.h"
#include "game/shop/purchases/CVIAPManager.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/house/HouseFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;
using testing::ElementsAre;
using enum ChestFoundStates;

namespace {

// Pictures and tests of chests, from a found one taking a place to the cards it gives when the
// reveal panel opens it. RuredChestsManager keeps five places, each to be located, found or
// locked, and RuredCardManager counts the copies of the cards. CardRevealPanel connects them:
// asked to show a chest of some size, it hands out cards, and OnReveal leads through the opening.
// The pictures build managers and panels by hand, while the tests enter the house, drive the same
// managers and let time pass, since reveals, rounds and the house's chest display all depend on
// it.
void MakeCards() {
    for (const char* manager : {"RuredManager", "RuredGenerator", "CatLevelManager", "HatManager", "PlayerKitties",
                                "RuredCardManager", "RuredChestsManager"})
        Templates::Make(std::string("managers/") + manager);
    PlayerKitties::Instance()->AddDive(false);
}
// The fixed seed keeps the chance in cats and cards alike from one run to the next. Twelve frames
// of 0.1 give the shut chest 1.2 seconds to arrive before it is opened.
void ShowChest(RuredChestType size, bool open) {
    MakeCards();
    Random::Seed(7);
    auto* panel = PanelManager::Instance()->GetPanel<CardRevealPanel>();
    for (int i = 0; i < 5; ++i) PlayerKitties::Instance()->CreateRured();
    panel->ShowWithChestType(size);
    for (int i = 0; i < 12; ++i) Engine::Current().Frame(0.1);
    if (open) panel->OnReveal();
}
const PanelPicture shutChest("CardRevealPanel, shut", [] { ShowChest(RuredChestType::Small, false); });
const PanelPicture opening(
    "CardRevealPanel, opening", [] { ShowChest(RuredChestType::Medium, true); }, 1.95f);
const PanelPicture small(
    "CardRevealPanel, small", [] { ShowChest(RuredChestType::Small, true); }, 5);
// The same call as for `opening`; only the last number differs, 5 instead of 1.95.
const PanelPicture medium(
    "CardRevealPanel, medium", [] { ShowChest(RuredChestType::Medium, true); }, 5);
const PanelPicture large(
    "CardRevealPanel, large", [] { ShowChest(RuredChestType::Large, true); }, 5);

void GiveSomeCards() {
    MakeCards();
    RuredCardManager& cards = *RuredCardManager::Instance();
    int i = 0;
    // Leaves out every third card, so that the shelf also has cards the player lacks. The others
    // differ in their count: the first gets 1 % 7 + 1 = 2, the second 3, the fourth 5 and the
    // fifth 128.
    for (const RuredCard& card : RuredCardManager::RuredCards())
        if (++i % 3) cards.AddCards(RuredCardManager::Cards(static_cast<size_t>(i % 5 == 0 ? 128 : i % 7 + 1), &card));
    // These two end up with no copies although the player once had them. One is added first, in
    // case the loop above skipped the card, and then all are taken away.
    for (const char* none : {"Creatures", "Snack"}) {
        cards.AddCards({RuredCardManager::GetCard(none)});
        while (cards.Owned(*RuredCardManager::GetCard(none))) cards.RemoveCards({RuredCardManager::GetCard(none)});
    }
}
const PanelPicture ownCards("RuredCardsPanel", [] {
    GiveSomeCards();
    PanelManager::Instance()->ShowPanel<RuredCardsPanel>();
});
const PanelPicture cardShelf("InventoryPanel, cards", [] {
    GiveSomeCards();
    PanelOf<InventoryPanel>().ShowWithCategory(InventoryShelf::Cards);
});
const PanelPicture largeCard("RuredCardsPanel, one large", [] {
    GiveSomeCards();
    PanelManager::Instance()->ShowPanel<RuredCardsPanel>();
    Engine::Current().Frame(0.5);
    // The large card opens from the panel, so the panel gets half a second first.
    PanelOf<RuredCardsPanel>().ShowCardPanel(true);
});
// Two found chests, a small and a large one, beside the house. The HUD is told that the island is
// completed before they are reported, and 1.2 seconds pass before all of them may be shown.
void ShowHud(bool allChests) {
    MakeCards();
    hudFeatures->islandCompleted = [] { return true; };
    for (const auto size : {RuredChestType::Small, RuredChestType::Large})
        RuredChestsManager::Instance()->UpdateChest({size, Found});
    for (int i = 0; i < 3; ++i) Engine::Current().Frame(0.4);
    if (allChests) ChestHudGroup::ShowAll(true);
}
const PanelPicture chestBesideHouse("HUDPanel, a chest", [] { ShowHud(false); });
const PanelPicture chestsBesideHouse("HUDPanel, all chests", [] { ShowHud(true); });
const PanelPicture chestShelf("StorePanel, chests", [] {
    MakeCards();
    InventoryShopBasePanel::Open(StoreShelf::Chests);
});

}  // namespace

// Each test starts in the house half a second after entering it. The helpers look up the managers
// at each call instead of keeping them, so they still work after EnterAgain has loaded the scene
// anew.
class ChestsTest : public HouseFixture {
protected:
    ChestsTest() {
        EnterHome();
        Wait(0.5);
    }

    static RuredChestsManager& Chests() { return *RuredChestsManager::Instance(); }
    static RuredCardManager& Cards() { return *RuredCardManager::Instance(); }
    static CardRevealPanel& Reveal() { return PanelOf<CardRevealPanel>(); }
    static std::vector<ChestFoundStates> States() {
        std::vector<ChestFoundStates> states;
        for (const RuredChestItem& chest : Chests().FoundChests()) states.push_back(chest.foundState);
        return states;
    }
    // Reports small chests one by one. A chest for which no place is open is not kept, so the
    // count may rise by less than was asked for.
    static void Find(int count) {
        while (count-- > 0) Chests().UpdateChest({RuredChestType::Small, Found});
    }
    // Adds up the copies of all cards, not the number of different ones: two of one card and three
    // of another give 5.
    static int Copies() {
        int all = 0;
        for (const RuredCardCounter& card : Cards().PlayerCards()) all += card.count;
        return all;
    }
    // The store's answer is set before the purchase asks for it. The cast throws if the current
    // store isn't the desktop one.
    void Buy(const char* product) {
        dynamic_cast<DesktopStore&>(Purchasing::Current()).nextAnswer = DesktopStore::Answer::Buys;
        CVIAPManager::PurchaseItem(product);
        Wait(1);
    }
    // Loads the house again, like a new start of the game, so that what was stored has to be read
    // back.
    void EnterAgain() {
        engine.scenes.Load("Home");
        Wait(1);
    }
};

TEST_F(ChestsTest, ARoundHasThreePlacesAndTwoThatAreBought) {
    // One more than there are open places: three are taken, the fourth chest is lost, and the two
    // locked places stay as they were.
    Find(4);
    EXPECT_EQ(ChestHudGroup::ChestCount(), "3 / 5");
    EXPECT_THAT(States(), ElementsAre(Found, Found, Found, Locked, Locked));
    EXPECT_FALSE(Chests().CanFindChestCells());
    // Shell Beach is locked by hand, so that the new round can be seen to open it again; only the
    // two places that must be bought stay locked.
    LocationManager::Instance()->SetIslandLockState("Shell Beach", true);

    // Eight hours later the round is over. No test code calls ResetChests here; it has to happen
    // while the house runs.
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromHours(8));
    WaitUntilIdle();
    Wait(1);
    EXPECT_EQ(ChestHudGroup::ChestCount(), "0 / 5");
    EXPECT_THAT(States(), ElementsAre(Locate, Locate, Locate, Locked, Locked));
    EXPECT_THAT(LocationManager::Instance()->LockedLocations(), ElementsAre("Treasure Trail", "Mount Meow"));
    EXPECT_TRUE(Chests().CanFindChestCells());
}

TEST_F(ChestsTest, NobodyIsRemindedOfAnIslandThatHeDoesntKnow) {
    // The case without a reminder comes first, so that nothing is left waiting from the other one.
    for (const bool knows : {false, true}) {
        // `knows` is captured by value, because the question outlives this turn of the loop.
        storyQuestions->hasCompletedMysteryIsland = [knows] { return knows; };
        Notifications::Instance()->ActivateNotifications();
        const auto id = static_cast<int>(NotificationID::MysteryIslandExplorationReady);
        EXPECT_EQ(Contains(Reminders::Current().Waiting(), id), knows);
    }
}

TEST_F(ChestsTest, ABoughtPlaceTakesTheNextChest) {
    Find(3);
    // Places count from 0 here, so 4 is the fifth. It can't be bought while the fourth is locked;
    // the dialogue that came up is closed before the right purchase.
    Chests().UnlockChest(4);
    Wait(0.5);
    EXPECT_FALSE(CVIAPManager::HasPurchasedItem("chestSlot2")) << "one after the other";
    PanelManager::Instance()->HidePanel("DialoguePanel");
    Buy("chestSlot1");
    EXPECT_THAT(States(), ElementsAre(Found, Found, Found, Locate, Locked));
    EXPECT_EQ(Chests().LockedChestsCount, 1);
    EXPECT_THAT(LocationManager::Instance()->LockedLocations(), ElementsAre("Mount Meow"));
    // The first of these fills the place just bought and the second finds none, hence 4 of 5.
    Find(2);
    EXPECT_EQ(ChestHudGroup::ChestCount(), "4 / 5");
    // A new round empties the found places but keeps what was bought: the fourth stays open and
    // the fifth stays locked.
    Chests().ResetChests();
    EXPECT_THAT(States(), ElementsAre(Locate, Locate, Locate, Locate, Locked));
}

TEST_F(ChestsTest, NobodyBuysAPlaceBeforeHeKnowsTheIsland) {
    // The store would agree in both turns, so it is the unknown island alone that prevents the
    // first purchase.
    dynamic_cast<DesktopStore&>(Purchasing::Current()).nextAnswer = DesktopStore::Answer::Buys;
    PlayerLevel::Instance()->Level() = 20;
    PanelOf<MapPanel>().Show();
    Wait(0.5);
    for (const bool knows : {false, true}) {
        storyQuestions->hasCompletedMysteryIsland = [knows] { return knows; };
        PartOf(PanelOf<MapPanel>().Object(), "Place4").Get<ChestCell>()->OnSelect();
        Wait(1);
        EXPECT_EQ(CVIAPManager::HasPurchasedItem("chestSlot1"), knows);
    }
}

TEST_F(ChestsTest, WhatIsStoredIsMadeWhole) {
    // With the fourth place bought, the last two must read Locate and Locked in every case,
    // whatever the stored text says about them.
    Buy("chestSlot1");
    // A broken entry costs only its own place: the unknown word and the bare 7 become places to be
    // located, while the good entries around them are still read as found.
    const std::string bad = R"({"Items":[{"foundState":1},{"foundState":"Gone"},{"foundState":1},7,{"foundState":2}]})";
    const std::pair<std::string, std::array<ChestFoundStates, 3>> cases[] = {
        {"", {Locate, Locate, Locate}},
        {"no list", {Locate, Locate, Locate}},
        {R"({"Items":[{"chestType":2,"foundState":1}]})", {Found, Locate, Locate}},
        {bad, {Found, Locate, Found}},
    };
    for (const auto& [stored, open] : cases) {
        // The old key goes first and a new one is written only if the case has a text, so the
        // first case starts with nothing stored.
        CVPlayerPrefs::DeleteKey("RuredChestsManager_FoundChests");
        if (!stored.empty()) CVPlayerPrefs::SetString("RuredChestsManager_FoundChests", stored);
        EnterAgain();
        EXPECT_THAT(States(), ElementsAre(open[0], open[1], open[2], Locate, Locked)) << stored;
        EXPECT_EQ(Chests().LockedChestsCount, 1);
        const int before = Chests().GetFoundCount();
        // Every case leaves at least one open place, so the repaired list must still take a chest.
        // In the last one the count goes from 2 to 3.
        Find(1);
        EXPECT_EQ(Chests().GetFoundCount(), before + 1) << stored;
        Chests().ResetChests();
    }
}

TEST_F(ChestsTest, AChestHoldsCardsForSomebody) {
    PlayerKitties& player = *PlayerKitties::Instance();
    // Each card needs at least one cat in the collection that it suits, or the player couldn't use
    // it.
    for (const RuredCard* card : Chests().GetCardsForGivenChestType(RuredChestType::Medium))
        EXPECT_FALSE(RuredCardManager::FilteredList(*card, player.CatCollection()).empty()) << card->identifier;
    EXPECT_EQ(Chests().GetCardsForGivenChestType(RuredChestType::Medium).size(), 5u);

    Reveal().ShowWithChestType(RuredChestType::Small);
    // The cards count as soon as the chest is shown, without any reveal, so closing the game
    // before the opening loses nothing.
    EXPECT_THAT(Copies(), testing::AllOf(testing::Ge(6), testing::Le(12))) << "before anybody has seen them";
    const int before = Copies();
    Reveal().ConfigureForFTU({});
    Reveal().ShowWithChestType(RuredChestType::Small);
    EXPECT_EQ(Copies(), before + 3);
    Reveal().ShowWithChestType(RuredChestType::Large);
    // The two chests add up: if `before` were 9, the small one makes it 12 and the large one, with
    // 8 cards of at least two copies, no less than 28.
    EXPECT_GE(Copies(), before + 3 + 2 * 8) << "a prize, while the introduction waits for the island's next one";

    // Without cats no card can suit anybody, and the chest must still be full rather than empty.
    player.SetCatCollection({});
    EXPECT_EQ(Chests().GetCardsForGivenChestType(RuredChestType::Small).size(), 3u) << "nobody likes any";
}

TEST_F(ChestsTest, ChestsOpenOneAfterTheOther) {
    std::vector<std::string> cues;
    onStoryCue->Add([&](std::string_view cue) { cues.emplace_back(cue); });
    WaitUntilIdle();
    // All three open places are filled, which makes the small chest below the last of its round
    // and lets the inventory follow it.
    Find(3);
    // Both are asked for at once. The second has to wait, and the loop below finds 8 cards for the
    // first and 3 for the second.
    for (const auto size : {RuredChestType::Large, RuredChestType::Small}) Reveal().ShowWithChestType(size);
    for (const size_t count : {8u, 3u}) {
        Wait(1.2);
        size_t seen = 0;
        for (const RevealedCard* card : Reveal().Object().GetAllInChildren<RevealedCard>()) {
            seen += card->Object().ActiveInHierarchy();
        }
        EXPECT_EQ(seen, count);
        // Going back doesn't close the panel, nor does a reveal one second later. Only after
        // another 3.5 seconds does the button show, and OnReveal then moves on to the next chest.
        Reveal().OnBackPressed();
        Wait(1);
        Reveal().OnReveal();
        EXPECT_TRUE(Reveal().Object().ActiveSelf()) << "not all cards were seen";
        Wait(3.5);
        EXPECT_TRUE(PartOf(Reveal().Object(), "RevealButton").ActiveSelf());
        Reveal().OnReveal();
        Wait(0.5);
    }
    EXPECT_TRUE(PanelManager::Instance()->IsPanelActive<InventoryPanel>()) << "the round's last chest";
    EXPECT_THAT(cues, testing::Contains("MI5_AssignCards"));
}

TEST_F(ChestsTest, WhatCoversAnOpeningChestDoesntKeepItOpenForGood) {
    WaitUntilIdle();
    Reveal().ShowWithChestType(RuredChestType::Small);
    Wait(1.2);
    Reveal().OnReveal();
    Wait(0.5);
    // The inventory covers the panel half a second into the opening and stays for four seconds, so
    // the opening is interrupted midway.
    PanelManager::Instance()->ShowPanel<InventoryPanel>();
    Wait(4);
    PanelManager::Instance()->HidePanel<InventoryPanel>();
    // Two taps with time between them must be enough to finish the chest and close the panel.
    for (int taps = 0; taps < 2; ++taps) {
        Wait(4.5);
        Reveal().OnReveal();
    }
    Wait(0.5);
    EXPECT_FALSE(PanelManager::Instance()->IsPanelActive<CardRevealPanel>());
}

TEST_F(ChestsTest, TheRevealKnowsTheStatesOfItsAnimation) {
    std::vector<std::string> names;
    for (const AnimatorController::State& state : AnimatorController::Get("CardReveal").states)
        names.push_back(state.name);
    // The states are found by name, so renaming one in the animation shows up here. Further states
    // do no harm.
    EXPECT_THAT(
        names, testing::IsSupersetOf({"RuredCardChestIdle", "RuredCardsIdle1", "RuredCardsIdle2", "RuredCardsIdle13"}));
    // The panel needs a card object for each card of the largest chest, or some of its cards would
    // have nowhere to appear.
    EXPECT_GE(Reveal().Object().GetAllInChildren<RevealedCard>(true).size(),
              static_cast<size_t>(Chests().AmountOfCardsForChestType(RuredChestType::Large)));
}

// A cat was home, and then the game ended.
TEST_F(ChestsTest, AChestThatWasNeverOpenedOpensAtTheNextStart) {
    Find(1);
    {
        // `found` is gone before the scene loads again, so what opens afterwards can only come
        // from the pending manager.
        ChestReward found({PlayerReward::Reward::Chest, 0, ""}, RuredChestType::Large, true);
        found.SetPendingRewardInfo(ChestReward::PendingIdentifier(RuredChestType::Large), 1);
        PendingManager::Instance()->AddPendingItem(found, PendingManager::PendingType::Exploration);
    }
    EnterAgain();
    WaitUntilIdle();
    // Eight cards of at least two copies each make 16. The pending list must be empty as well, or
    // the same chest would open again at each start.
    EXPECT_GE(Copies(), 16);
    EXPECT_TRUE(PanelManager::Instance()->IsPanelActive<CardRevealPanel>());
    EXPECT_TRUE(PendingManager::Instance()->PendingItems().empty());
    // Opening the chest neither frees the place found before nor takes another.
    EXPECT_EQ(Chests().GetFoundCount(), 1);
}

TEST_F(ChestsTest, TheHouseShowsAllChestsForAWhile) {
    PlayerLevel::Instance()->Level() = 20;
    WaitUntilIdle();
    const auto* hud = PanelManager::Instance()->GetPanel<HUDPanel>();
    Wait(0.5);
    EXPECT_FALSE(hud->ChestHudGroup()->ActiveInHierarchy()) << "the first presents wait in the dark";
    // The group of chests stays hidden until each of the waiting presents has been dismissed.
    for (PassiveRewards* bubble : PassiveRewardsManager::Instance()->Rewards()) bubble->OnDismiss();
    Wait(0.5);
    ASSERT_TRUE(hud->ChestHudGroup()->ActiveInHierarchy());
    // A tap swaps the small group for the display of all chests. It is still there after one
    // second and has swapped back by the fourth.
    hud->ChestHudGroup()->Get<ChestHudGroup>()->OnSelect();
    Wait(1);
    EXPECT_TRUE(hud->ChestHud()->ActiveInHierarchy());
    EXPECT_FALSE(hud->ChestHudGroup()->ActiveSelf());
    Wait(3);
    EXPECT_FALSE(hud->ChestHud()->ActiveSelf());
    EXPECT_TRUE(hud->ChestHudGroup()->ActiveSelf());

    // A store, and the thanks for a place that was bought, take their time.
    hud->ChestHudGroup()->Get<ChestHudGroup>()->OnSelect();
    {
        // While this object lives the player counts as busy, and the display must not run out. Its
        // time starts only when the block ends: after two seconds the chests are still there,
        // after four they are gone.
        const Occupation buys(Doing::ReadingScreen);
        Wait(8);
    }
    Wait(2);
    EXPECT_TRUE(hud->ChestHud()->ActiveInHierarchy());
    Wait(2);
    EXPECT_FALSE(hud->ChestHud()->ActiveSelf());

    // The drawer opens over them.
    auto& drawer = *hud->SlidingDrawer()->Get<SlidingDrawer>();
    const SceneObject& time = *hud->ChestHudGroup()->Find("RemainingTime");
    hud->ChestHudGroup()->Get<ChestHudGroup>()->OnSelect();
    // The first slide opens the drawer, which covers the remaining time, and the second closes it.
    // The display of all chests ends with the first slide and must not return with the second.
    for (const bool covered : {true, false}) {
        drawer.OnSlide();
        Wait(0.5);
        EXPECT_FALSE(hud->ChestHud()->ActiveSelf());
        EXPECT_EQ(time.ActiveInHierarchy(), !covered);
    }

    // Meanwhile the player takes a photo.
    hud->ChestHudGroup()->Get<ChestHudGroup>()->OnSelect();
    // The HUD is switched off while all chests are shown, and its return must bring back the small
    // group instead of a display that never ends.
    hud->Object().SetActive(false);
    Wait(4);
    hud->Object().SetActive(true);
    Wait(0.5);
    EXPECT_FALSE(hud->ChestHud()->ActiveSelf());
    EXPECT_TRUE(hud->ChestHudGroup()->ActiveSelf());
}

}  // namespace game
