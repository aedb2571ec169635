// Cats present what they have brought home, and the player gets each find once, whatever happens meanwhile.

#include <gmock/gmock.h>

#include "engine/interface/Canvas.h"
#include "game/app/util/StoryCue.h"
#include "game/catcare/newcats/NewCatPanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/rewards/CatReward.h"
#include "game/economy/rewards/CoinReward.h"
#include "game/economy/rewards/EventRewards.h"
#include "game/economy/rewards/FurnitureReward.h"
#include "game/economy/rewards/GemReward.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/economy/rewards/XPReward.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/FindNote.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/trips/CatExplorationRewardsPanel.h"
#include "game/exploration/trips/ExplorationPanel.h"
#include "game/exploration/trips/TripFeatures.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/rewards/ParticleStorms.h"
#include "tests/engine/sound/Ears.h"
#include "tests/game/exploration/trips/TripPictures.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;
using testing::ElementsAre;
using Kind = PlayerReward::Reward;

namespace {

// Makes a find and enters it in the ledger of pending items, if there is one. The pictures also
// run without a PendingManager and then get the bare find. Because of the entry, Waiting() goes up
// by one for each find made here.
template <class Reward, class... More>
std::shared_ptr<Reward> Noted(Kind kind, int amount, const std::string& id, More&&... more) {
    auto find = NoteFind<Reward>(kind, amount, id, std::forward<More>(more)...);
    if (PendingManager* ledger = PendingManager::Instance())
        ledger->AddPendingItem(*find, PendingManager::PendingType::Exploration);
    return find;
}

// Cats and furniture made by these two functions aren't entered in the ledger, so Waiting()
// doesn't count them.
std::shared_ptr<BaseReward> FoundCat(const char* id) {
    return std::make_shared<CatReward>(PlayerReward{Kind::Cat, 1, ""}, RuredManager::Instance()->GetRuredItem(id));
}
std::shared_ptr<BaseReward> FoundPiece(const char* id) {
    return std::make_shared<FurnitureReward>(PlayerReward{Kind::Furniture, 1, ""}, ItemManager::GetShopItem(id), true);
}

// Makes the five finds in a fixed order and shows the first ones: with four, the gems are left
// out. The index is a comparison, so a single find is brought by the second cat and larger numbers
// by the first.
void ComeHome(size_t finds) {
    const std::vector<CatRecord>& cats = MakeTripCats(2, 2);
    // The piece of furniture is looked up among the shop's items, so the manager must be there
    // before the list is built.
    if (!ItemManager::Instance()) Templates::Make("managers/ItemManager");
    const Finds all = {Noted<CoinReward>(Kind::Coins, 1420, "Coins"), FoundCat("R0007"), FoundPiece("00051a"),
                       Noted<XPReward>(Kind::XP, 30, "XP"), Noted<GemReward>(Kind::Gems, 3, "Gems")};
    auto& panel = *PanelManager::Instance()->CreatePanelInstance<ExplorationPanel>();
    panel.Configure(*LocationManager::Instance()->GetLocationWithName("Waverly Park"), cats[finds == 1],
                    Finds(all.begin(), all.begin() + static_cast<long>(finds)));
}
const PanelPicture fourFinds(
    "ExplorationPanel", [] { ComeHome(4); }, 4);
// The same scene as above, and as in the two pictures after it. Only the last argument grows,
// 0.35, 0.7 and 1.3, which catches the suitcase shut, then open, then with its first cards.
const PanelPicture shutCase(
    "ExplorationPanel 1", [] { ComeHome(4); }, 0.35f);
const PanelPicture openCase(
    "ExplorationPanel 2", [] { ComeHome(4); }, 0.7f);
const PanelPicture firstCards(
    "ExplorationPanel 3", [] { ComeHome(4); }, 1.3f);
const PanelPicture oneFind(
    "ExplorationPanel, one find", [] { ComeHome(1); }, 4);
const PanelPicture fiveFinds(
    "ExplorationPanel, five finds", [] { ComeHome(5); }, 4);
const PanelPicture kinds("CatExplorationRewardsPanel", [] {
    PanelOf<CatExplorationRewardsPanel>().ShowWithRewards(
        {{Noted<CoinReward>(Kind::Coins, 1420, "Coins"), Noted<CoinReward>(Kind::Coins, 420, "Coins")},
         {Noted<GemReward>(Kind::Gems, 3, "Gems")}});
    // The cells must be there before the first one, that of the coins, can be pressed to show its
    // two amounts singly.
    Engine::Current().Frame(0.3);
    PanelManager::Instance()
        ->GetPanel<CatExplorationRewardsPanel>()
        ->Object()
        .GetInChildren<ExploreRewardCell>()
        ->OnSelect();
});

}  // namespace

class FindsTest : public HouseFixture {
protected:
    FindsTest() {
        EnterHome();
        Wait(0.5);
        // Earned() counts from here, so the tests needn't know how many coins a new game begins
        // with.
        coins = PlayerCurrency::Instance()->Coins();
    }

    // Makes a panel of its own at each call instead of using a shared one, so several results can
    // be open together. The latest lies on top and hides those before it, so a test that wants a
    // certain suitcase on top must show it last.
    static ExplorationPanel& Show(const Finds& finds) {
        auto& panel = *PanelManager::Instance()->CreatePanelInstance<ExplorationPanel>();
        panel.Configure(*LocationManager::Instance()->GetLocationWithName("Waverly Park"),
                        PlayerKitties::Instance()->Dive(), finds);
        return panel;
    }
    static std::shared_ptr<BaseReward> Coins(int amount) { return Noted<CoinReward>(Kind::Coins, amount, "Coins"); }
    int Earned() const { return PlayerCurrency::Instance()->Coins() - coins; }
    static size_t Waiting() { return PendingManager::Instance()->PendingItems().size(); }

    int coins = 0;
};

TEST_F(FindsTest, CardsSayHowMuchThereIsButNotWhoIsFound) {
    Templates::Make("managers/SpriteManager");  // made before the house, when the game starts
    const ExplorationPanel& panel =
        Show({Coins(1500), FoundCat("R0007"), FoundPiece("00051a"), Noted<XPReward>(Kind::XP, 12, "XP")});
    Wait(4);
    std::vector<std::string> numbers, pictures;
    for (const ExplorationCell* cell : panel.Object().GetAllInChildren<ExplorationCell>()) {
        const auto* amount = &PartOf(cell->Object(), "Amount");
        // An amount that is switched off reads as empty. That is what the cat and the piece of
        // furniture should give, as the player is told no number for them.
        numbers.push_back(amount->ActiveSelf() ? amount->Get<Label>()->Text() : "");
        const auto picture = PartOf(cell->Object(), "ItemImage").Get<ManagedImage>()->Shown();
        pictures.push_back(picture ? picture->Name() : "");
    }
    // The cells come in the order of the scene, not in that of the list: the cat was passed second
    // and is found first here.
    EXPECT_THAT(numbers, ElementsAre("", "1,500", "", "12")) << "the cat's card lies behind the others";
    EXPECT_EQ(pictures[0], PlayerKitties::UnknownCatSilhouetteSpriteResourcePath);
    EXPECT_EQ(TextIn(panel.Object(), "Description"), "Dive is back from Waverly Park!");
}

TEST_F(FindsTest, TheDoublerCountsWhereverStarsAreShown) {
    PlayerLevel& player = *PlayerLevel::Instance();
    // Every amount is checked both as shown and as paid. Three stars read 6 and add 6; two and
    // three together read 10 and add 10, which makes 16 in all. Doubling in just one of the two
    // places, or twice on the way, would show.
    player.HasXPDoubler = true;
    const int before = player.XP();
    ExplorationPanel& suitcase = Show({Noted<XPReward>(Kind::XP, 3, "XP")});
    Wait(2);
    EXPECT_EQ(TextIn(suitcase.Object(), "Amount"), "6");
    suitcase.OnDone();
    Wait(1);
    EXPECT_EQ(player.XP(), before + 6);

    auto& all = PanelOf<CatExplorationRewardsPanel>();
    all.ShowWithRewards({{Noted<XPReward>(Kind::XP, 2, "XP"), Noted<XPReward>(Kind::XP, 3, "XP")}});
    Wait(0.5);
    EXPECT_EQ(TextIn(all.Object(), "Amount"), "10");
    all.OnClaimRewards();
    EXPECT_EQ(player.XP(), before + 16);
}

TEST_F(FindsTest, CardsStayOnTheScreenWhenTheWindowBecomesNarrower) {
    const ExplorationPanel& panel = Show({Coins(1), Coins(2), Coins(3), Coins(4)});
    // Gives the right edge of the card farthest to the right, and 0 if there is no card. That is
    // why the result must also lie above 0, or an empty panel would pass.
    const auto farthest = [&] {
        float right = 0;
        for (const ExplorationCell* cell : panel.Object().GetAllInChildren<ExplorationCell>())
            right = std::max(right, cell->Object().Get<Box>()->Corners()[3].x);
        return right;
    };
    for (const double looks : {0.9, 3.0}) {  // while cards come, and once all are there
        // Each round widens the window again before narrowing it, so the second round also starts
        // from cards laid out for 1280.
        engine.screen.width = 1280;
        Wait(looks);
        engine.screen.width = 960;
        Wait(0.5);
        EXPECT_GT(farthest(), 0);
        EXPECT_LE(farthest(), 960);
    }
}

TEST_F(FindsTest, EachFindIsGivenOnceHoweverThePanelCloses) {
    // "early" closes before the cards have come, "twice" presses again before a frame has passed,
    // and "hidden" closes without any button. In each case 20 and 30 must give 50 and leave the
    // ledger empty.
    for (const char* way : {"done", "twice", "back", "early", "hidden"}) {
        SCOPED_TRACE(way);
        const int before = Earned();
        // A Ref, since the panel is destroyed while the test still holds it. It turns empty then,
        // which is what the check below asks.
        Ref<ExplorationPanel> panel = &Show({Coins(20), Coins(30)});
        EXPECT_EQ(Waiting(), 2u);
        if (way != std::string("early")) Wait(3);
        if (way == std::string("back"))
            panel->OnBackPressed();
        else if (way == std::string("hidden"))
            panel->Hide();
        else
            panel->OnDone();
        if (way == std::string("twice")) panel->OnDone();
        Wait(1);
        EXPECT_FALSE(panel) << "a result is a copy, which goes";
        EXPECT_EQ(Earned() - before, 50);
        EXPECT_EQ(Waiting(), 0u);
    }
}

TEST_F(FindsTest, EachCatMeowsWhenThePlayerSeesIt) {
    const Ears ears;
    // Three results lie one on top of another, and just the uppermost is seen. Each closing
    // uncovers the next, so the number of meows grows by one a round instead of reaching three at
    // once, and stays at three when none is left.
    for (int cats = 0; cats < 3; ++cats) Show({Coins(20)});
    for (int seen = 1; seen <= 3; ++seen) {
        Wait(3);
        EXPECT_EQ(ears.Begun("meow"), seen);
        PanelManager::Instance()->GetActivePanel()->OnBackPressed();
    }
    Wait(3);
    EXPECT_EQ(ears.Begun("meow"), 3);
}

TEST_F(FindsTest, TheStoryHearsOfTheFirstChallengeItem) {
    std::vector<std::string> cues;
    onStoryCue->Add([&](std::string_view cue) { cues.emplace_back(cue); });
    Show({Coins(20)}).OnDone();
    Wait(1);
    // A find of another kind gives no cue, so the one counted below comes from the challenge item.
    EXPECT_THAT(cues, testing::Not(testing::Contains("FoundChallengeItem")));
    const ExplorationPanel& panel = Show({Noted<ChallengeItemReward>(Kind::ChallengeItem, 3, "ChallengeItem", 3)});
    // One who came home at the same time, and whom nobody sees yet.
    Show({Coins(20)});
    Wait(0.5);
    EXPECT_THAT(cues, testing::Not(testing::Contains("FoundChallengeItem")));
    // Closing the upper result lets the player see the challenge item for the first time. The cue
    // belongs to this moment and not to the opening of the panel, which is why there was none
    // before.
    PanelManager::Instance()->GetActivePanel()->Hide();
    Wait(1);
    EXPECT_EQ(std::ranges::count(cues, "FoundChallengeItem"), 1);
    const SceneObject& dialogue = PanelManager::Instance()->GetPanel("DialoguePanel")->Object();
    // Places among siblings can be compared only under the same parent. The one with the higher
    // index is drawn later and so lies above.
    EXPECT_EQ(panel.Object().Parent(), dialogue.Parent());
    EXPECT_LT(panel.Object().SiblingIndex(), dialogue.SiblingIndex()) << "what is said about it lies above";
}

TEST_F(FindsTest, TheLedgerWaitsForOpenResults) {
    ExplorationPanel& first = Show({Coins(20)});
    ExplorationPanel& second = Show({Coins(30)});
    Wait(3);
    EXPECT_TRUE(second.Object().ActiveInHierarchy() && !first.Object().ActiveInHierarchy()) << "one behind the other";
    // Leaving the game and coming back must not pay out what the ledger holds as long as the
    // results are open, or the player would get it a second time on closing them.
    for (const bool paused : {true, false}) {
        engine.SetPaused(paused);
        Wait(1);
    }
    EXPECT_EQ(Earned(), 0);
    // Closing one result pays its own 30 and takes its own entry out of the ledger. The 20 of the
    // other one stay there.
    second.OnDone();
    Wait(1);
    EXPECT_EQ(Earned(), 30);
    EXPECT_TRUE(first.Object().ActiveInHierarchy());
    EXPECT_EQ(Waiting(), 1u);

    // The game ends with a result open, and begins anew.
    EnterHome();
    Wait(3);
    // The open panel is gone with the old game, but its entry was kept: the ledger now pays the 20
    // itself, once, which makes 50 with the 30 from before.
    EXPECT_EQ(Earned(), 50);
    EXPECT_EQ(Waiting(), 0u);
}

TEST_F(FindsTest, WhatOneHasBroughtLandsBehindTheNextSuitcase) {
    const ParticleStorms& storms = *ParticleStorms::Instance();
    // The next suitcase is shown first, because the later one covers it.
    const ExplorationPanel& next = Show({Coins(30)});
    ExplorationPanel& first = Show({Coins(20)});
    Frame();
    first.OnDone();
    Frame();
    // A Ref, because the storm may end while the test still watches it. The loop stops in that
    // case as well, and the later assertion fails instead of reading an object that is gone.
    const Ref<ParticleStorm> coins = storms.Object().GetInChildren<ParticleStorm>();
    ASSERT_TRUE(coins);
    int frames = 0;
    // Counts the frames for which the next suitcase is held back after the coins have set out. It
    // must be more than six, but the coins must still be flying when it appears.
    for (; coins && !next.Object().ActiveInHierarchy(); ++frames) Frame();
    EXPECT_GT(frames, 6) << "the player sees them set out";
    Wait(0.25);
    ASSERT_TRUE(coins);
    // An order below 0 puts the coins behind the panel that has just opened.
    EXPECT_LT(coins->Object().Get<Canvas>()->Order(), 0);
}

// The player meets the cat of the first suitcase, and leaves the game for a moment while the second one waits below.
TEST_F(FindsTest, AFoundCatIsMetBeforeTheNextSuitcase) {
    const Ref<ExplorationPanel> second = &Show({Coins(30)});
    // Closed at once, without a frame in between. The finds are still handed over, and the meeting
    // with the cat comes before the suitcase below.
    Show({FoundCat("R0007")}).OnDone();
    Wait(1.5);
    auto& meeting = PanelOf<NewCatPanel>();
    ASSERT_TRUE(meeting.Object().ActiveInHierarchy());
    for (const bool paused : {true, false}) {
        engine.SetPaused(paused);
        Wait(1);
    }
    // The 30 coins in the waiting suitcase are still to be opened, so the pause pays nothing.
    EXPECT_EQ(Earned(), 0);
    // The cat must be revealed before it can be kept. Once the meeting is over, the second
    // suitcase comes up.
    meeting.OnReveal();
    meeting.OnKeep();
    Wait(2);
    ASSERT_TRUE(second && second->Object().ActiveInHierarchy());
    second->OnDone();
    Wait(1);
    EXPECT_EQ(Earned(), 30);
    EXPECT_EQ(Waiting(), 0u);
}

TEST_F(FindsTest, CatsComeHomeWithTheirFinds) {
    ExplorationManager& explorers = *ExplorationManager::Instance();
    const CatRecord dive = PlayerKitties::Instance()->Dive();
    explorers.AddExploringCat(dive, *LocationManager::Instance()->GetLocationWithName("Downtown"), 1);
    // The trip lasts one minute, and moving the clock by just that much ends it without waiting.
    // The cat must then come home by itself.
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromMinutes(1));
    Wait(2);
    auto* panel = dynamic_cast<ExplorationPanel*>(PanelManager::Instance()->GetActivePanel());
    ASSERT_TRUE(panel);
    EXPECT_EQ(panel->Rured(), dive);
    // What a trip brings isn't fixed here, so the expected coins are added up from the finds
    // themselves. Finds of other kinds don't count, and the sum may be 0.
    int found = 0;
    for (const auto& find : panel->Rewards())
        if (find->GetRewardType() == Kind::Coins) found += find->GetReward().amount;
    panel->OnDone();
    // There is no wait before this check: closing pays at once, not when the coins have landed.
    EXPECT_EQ(Earned(), found);
    EXPECT_EQ(Waiting(), 0u);
}

TEST_F(FindsTest, AKindStandsForAllOfItsRewards) {
    auto& panel = PanelOf<CatExplorationRewardsPanel>();
    // The coins are added up to 60 on one card. The empty list in the middle gets no card, so the
    // gems follow directly.
    panel.ShowWithRewards({{Coins(10), Coins(20), Coins(30)}, {}, {Noted<GemReward>(Kind::Gems, 2, "Gems")}});
    Wait(0.5);
    const auto amounts = [&] {
        std::vector<std::string> texts;
        for (const SceneObject* amount : panel.Object().FindByEnd("Amount"))
            if (amount->Shown()) texts.push_back(amount->Get<Label>()->Text());
        return texts;
    };
    EXPECT_THAT(amounts(), ElementsAre("60", "2"));
    ExploreRewardCell& first = *panel.Object().GetInChildren<ExploreRewardCell>();
    first.OnSelect();
    // The second press must not add the single amounts again: 10, 20 and 30 each appear once
    // beside the two sums.
    first.OnSelect();
    Wait(0.1);
    EXPECT_THAT(amounts(), testing::UnorderedElementsAre("60", "2", "10", "20", "30"));
    panel.OnClaimRewards();
    EXPECT_EQ(Earned(), 60);
    EXPECT_EQ(Waiting(), 0u);
}

TEST_F(FindsTest, WhatEachOfManyCatsHasBroughtIsOnTheScreen) {
    auto& panel = PanelOf<CatExplorationRewardsPanel>();
    for (const int width : {960, 1600}) {
        engine.screen.width = width;
        // The list holds the same find 27 times, which is enough for a test of the layout and
        // makes a single entry in the ledger.
        panel.ShowWithRewards({Finds(27, Coins(10))});
        Wait(0.5);
        panel.Object().GetInChildren<ExploreRewardCell>()->OnSelect();
        Wait(0.1);
        const SceneObject& details = PartOf(panel.Object(), "RewardDetails");
        for (const ExploreRewardCell* cell : details.GetAllInChildren<ExploreRewardCell>()) {
            const auto corners = cell->Object().Get<Box>()->Corners();
            // Corner 0 has the smallest coordinates and corner 2 the largest, so the two checks
            // keep the whole cell inside a window of this width and 720 high.
            EXPECT_TRUE(corners[0].x >= 0 && corners[0].y >= 0);
            EXPECT_TRUE(corners[2].x <= width && corners[2].y <= 720);
        }
        panel.Hide();
        Wait(0.5);
    }
}

}  // namespace game
