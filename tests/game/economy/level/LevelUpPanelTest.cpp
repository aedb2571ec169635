/*
 * Drives the player over level borders and follows the panel that celebrates it: when it appears,
 * what its cards say and when its gifts are paid. AddXP raises the level at once, the panel comes
 * a moment later when the stars have landed and no other panel is in the way, and coins and gems
 * reach the purse when it closes. Until then a restart, played by calling Enter again, brings the
 * panel back. The preview panel shows the same cards without giving anything, and the last fixture
 * tests single cards without a house.
 */
#include "game/economy/level/LevelUpPanel.h"

#include <gmock/gmock.h>

#include "engine/core/Log.h"
#include "engine/data/ReadValue.h"
#include "engine/interface/Label.h"
#include "engine/interface/Slider.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/util/StoryCue.h"
#include "game/app/util/StoryQuestions.h"
#include "game/economy/inventory/PlayerInventory.h"
#include "game/economy/level/LevelUnlocksPanel.h"
#include "game/economy/rewards/ResultRow.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/DataController.h"
#include "game/house/RoomUnlock.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/hud/HUDPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/pictures/SpriteManager.h"
#include "game/ui/rewards/ParticleStorms.h"
#include "tests/game/house/HouseFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

using namespace engine;
using testing::ElementsAre;

namespace {

// A whole level of points plus 8 leads over the border with 8 left. Points the player already has
// stay, so each further call leaves a little more on the bar.
void ReachLevel(int level) {
    PlayerLevel& player = *PlayerLevel::Instance();
    player.Level() = level - 1;
    player.AddXP(player.PointsForNextLevel() + 8, PlayerLevel::XPSources::QuestReward);
}

// What pictures of levels need.
void MakeShop() {
    for (const char* manager : {"managers/ItemManager", "managers/PlayerInventory"}) Templates::Make(manager);
    if (SpriteManager::InstanceIsNull()) Templates::Make("managers/SpriteManager");
}

void ShowLevel(int level) {
    MakeShop();
    ReachLevel(level);
    PanelManager::Instance()->ShowPanel<LevelUpPanel>();
}

const PanelPicture fewCards(
    "LevelUpPanel, with a room", [] { ShowLevel(2); }, 6);
const PanelPicture manyCards(
    "LevelUpPanel, three levels at once",
    [] {
        PlayerLevel::Instance()->AllLevelData()[7].coinReward = 125'000;
        // No panel is shown between the three levels, so the one that opens for 8 has to carry the
        // gifts of 6 and 7 as well.
        ReachLevel(6);
        ReachLevel(7);
        ShowLevel(8);
    },
    6);
const PanelPicture unfolding(
    "LevelUpPanel, unfolding", [] { ShowLevel(2); }, 1.3f);
const PanelPicture nextLevel(
    "LevelUnlocksPanel",
    [] {
        MakeShop();
        PlayerLevel::Instance()->Level() = 1;
        PlayerLevel::Instance()->XP() = 38;
        PanelManager::Instance()->ShowPanel<LevelUnlocksPanel>();
    },
    2);

}  // namespace

// The real house of a new player.
class LevelUpPanelTest : public HouseFixture {
protected:
    LevelUpPanelTest() {
        // Both kinds of cue go into one list in the order they are given. Listening starts before
        // the house is entered, because a level still waiting gives its cues again on the way in.
        for (auto* given : {&*onStoryCue, &*onQuestCue})
            given->Add([this](std::string_view cue) { cues.emplace_back(cue); });
        Enter();
    }
    void Enter() {
        EnterHome();
        // Today's presents have been collected, so the calendar doesn't open between two levels.
        DataController::Instance()->dailyRewardLastCheckDate.Begin();
        Wait(3);
    }

    static PlayerLevel& Player() { return *PlayerLevel::Instance(); }
    static void Gain(int xp) { Player().AddXP(xp, PlayerLevel::XPSources::QuestReward); }
    // As when a cat has played.
    static void GainWithStars(int xp) {
        // The points count at once, and the stars and coins only follow for the eye; the panel
        // waits for them.
        Gain(xp);
        ParticleStorms::Instance()->SpawnXPStorm({400, 300}, 8);
        ParticleStorms::Instance()->SpawnCoinStorm({400, 300}, 8);
    }
    static LevelUpPanel& Panel() { return PanelOf<LevelUpPanel>(); }
    static bool Shows() { return PanelManager::Instance()->IsPanelActive<LevelUpPanel>(); }

    // What is written on the cards of a row.
    static std::vector<std::string> Cards(const SceneObject& panel, const std::string& row) {
        std::vector<std::string> texts;
        // Hidden labels are fetched too and then judged by their own switch, so a card that hasn't
        // risen yet is read as well. Price tags are left out, or prices would stand among the
        // names.
        for (const ResultCell* card : PartOf(panel, row).Get<ResultRow>()->Cells())
            for (const Label* label : card->Object().GetAllInChildren<Label>(true))
                if (label->Object().ActiveSelf() && label->Object().name != "ShopTag") texts.push_back(label->Text());
        return texts;
    }
    static std::vector<std::string> Cards(const std::string& row) { return Cards(Panel().Object(), row); }
    static std::string Purses() {
        PlayerCurrency& purses = *PlayerCurrency::Instance();
        return purses.Coins().ToString() + " " + purses.Gems().ToString();
    }
    static bool IsOpen(const std::string& room) {
        return Room(room).RoomUnlock()->GetUnlockedLevel() <= Player().Now();
    }

    std::vector<std::string> cues;
};

TEST_F(LevelUpPanelTest, HandsOutWhatTheLevelGivesWhenItCloses) {
    PlayerCurrency::Instance()->Coins() = 100;
    PlayerCurrency::Instance()->Gems() = 5;
    // 2 points short of the 40 that lead to level 2, so 10 more leave 8 over.
    Player().XP() = 38;
    cues.clear();
    Gain(10);
    EXPECT_EQ(Player().Level(), 2);
    EXPECT_EQ(Player().XP(), 8);
    EXPECT_FALSE(Shows());
    Wait(0.6);
    ASSERT_TRUE(Shows());
    EXPECT_THAT(cues, ElementsAre("PlayerLevelUp", "ReachLevelTwo"));
    EXPECT_THAT(Cards("Piles"), ElementsAre("550", "3"));
    EXPECT_THAT(Cards("Content"), ElementsAre("Cactus", "Sofa", "Bookshelf", "Master Bedroom"));
    const std::vector<SceneObject*> tags = Panel().Object().FindByEnd("ShopTag");
    EXPECT_EQ(tags.front()->Get<Label>()->Text(), "<size=32><sprite name=\"Shop\"></size>  <sprite name=\"Coin\"> 500") << "it has to be bought";
    EXPECT_FALSE(tags.back()->ActiveSelf()) << "the room is given";
    EXPECT_TRUE(IsOpen("R02"));
    Wait(3);
    // The cards have had time to count up, but the purse waits for the close: then 100 + 550 coins
    // and 5 + 3 gems.
    EXPECT_EQ(Purses(), "100 5");
    EXPECT_FALSE(Player().LevelUpPanelShown);

    Panel().OnBackPressed();
    Wait(1);
    EXPECT_EQ(Purses(), "650 8");
    EXPECT_TRUE(Player().LevelUpPanelShown);
    EXPECT_EQ(MasterCamera::Instance()->CurrentCamType(), CameraNode::CameraNodeTypes::Pan);
    Wait(2);
    EXPECT_FALSE(Shows());
}

TEST_F(LevelUpPanelTest, ComesOnceItsStarsHaveFilledTheBar) {
    const Slider& bar = *PartOf(PanelOf<HUDPanel>().Object(), "LevelSlider").Get<Slider>();
    for (const bool onMap : {false, true}) {
        if (onMap) PanelManager::Instance()->ShowPanel("MapPanel");
        Wait(1);
        bool somebodyCame = false;
        // Announced before the level is reached, and yet it has to wait until the level's panel is
        // gone.
        Arrivals::Announce(Arrival::Room, [&] { somebodyCame = true; });
        // Exactly what is lacking, so the bar must touch 1 before it starts anew at 0.
        GainWithStars(Player().PointsForNextLevel() - Player().XP());
        float fullest = 0;
        // The peak may last only a few frames, so each frame is read. 120 frames are the limit in
        // case the panel doesn't come.
        for (int frames = 0; frames < 120 && !Shows(); ++frames) {
            Frame();
            fullest = std::max(fullest, bar.Value());
        }
        ASSERT_TRUE(Shows());
        EXPECT_EQ(fullest, 1);
        EXPECT_FALSE(ParticleStorms::Instance()->Object().GetInChildren<ParticleStorm>());
        EXPECT_FALSE(somebodyCame) << "the level was there first";
        Wait(1);
        Panel().Hide();
        Wait(2);
        EXPECT_TRUE(somebodyCame);
    }
}

TEST_F(LevelUpPanelTest, WaitsForWhoGoesOnWhileItsStarsFly) {
    GainWithStars(40);
    // The stars are still in the air here. Their landing mustn't open the panel over another one,
    // however long that stays.
    Wait(0.8);
    PanelManager::Instance()->ShowPanel("MyStuffPanel");
    Wait(5);
    EXPECT_FALSE(Shows());
    PanelManager::Instance()->HidePanel("MyStuffPanel");
    Wait(1);
    EXPECT_TRUE(Shows());
}

TEST_F(LevelUpPanelTest, IsOpenForWhoComesBackFromTheShop) {
    Gain(40);
    Wait(1.6);
    Panel().ShowAll();
    Wait(1);
    const auto heights = [] {
        std::vector<float> all;
        for (const SceneObject* card : Panel().Object().FindByEnd("RevealAnchor"))
            all.push_back(std::round(card->Get<Box>()->Corners()[0].y / 10));  // they sway
        return all;
    };
    const std::vector<float> before = heights();
    PanelManager::Instance()->ShowPanel("MyStuffPanel");
    Wait(0.5);
    ASSERT_FALSE(Panel().Object().ActiveInHierarchy());
    PanelManager::Instance()->HidePanel("MyStuffPanel");
    // A replay would last only moments, so each frame after the return is compared.
    for (int i = 0; i < 30; ++i) {
        Frame();
        if (Panel().Object().ActiveInHierarchy()) EXPECT_EQ(heights(), before) << "they don't rise again";
    }
    ASSERT_TRUE(Panel().Object().ActiveInHierarchy());
    EXPECT_FALSE(PartOf(Panel().Object(), "Lid").ActiveSelf());
    EXPECT_TRUE(PartOf(Panel().Object(), "CloseButton").ActiveInHierarchy());
    EXPECT_THAT(Cards("Piles"), ElementsAre("550", "3")) << "it doesn't stop in the middle of counting";
}

TEST_F(LevelUpPanelTest, LevelsReachedTogetherComeTogetherAlsoAfterTheGameHasEnded) {
    PlayerCurrency::Instance()->Coins() = 0;
    PlayerCurrency::Instance()->Gems() = 0;
    Gain(40);
    Gain(60);
    Wait(0.6);
    ASSERT_TRUE(Shows());
    cues.clear();
    // The panel hasn't been closed, so nothing is paid yet and both levels are due again, cues
    // included.
    Enter();
    Wait(1);
    ASSERT_TRUE(Shows());
    EXPECT_THAT(cues, ElementsAre("PlayerLevelUp", "ReachLevelTwo", "PlayerLevelUp", "ReachLevelThree"));
    Wait(2);  // they count up
    // 550 of level 2 and 900 of level 3, with 3 gems each.
    EXPECT_THAT(Cards("Piles"), ElementsAre("1,450", "6"));
    // One more while it shows waits for the next panel.
    Gain(90);
    Panel().Hide();
    Wait(1);
    // The 90 points came while the panel stood, so what the next level gives is not in this sum.
    EXPECT_EQ(Purses(), "1450 6");
    EXPECT_EQ(PlayerInventory::Instance()->Toys(), std::vector<std::string>{"Mouse"});
    Wait(4);  // what the first one gave lands before
    EXPECT_THAT(Cards("Piles"), ElementsAre("1,250", "3"));
    Panel().Hide();
    Wait(1);
    // Both panels have been closed, so the restart owes nothing: 1450 + 1250 coins and 6 + 3 gems
    // stay as they are.
    Enter();
    EXPECT_FALSE(Shows());
    EXPECT_EQ(Purses(), "2700 9");
}

TEST_F(LevelUpPanelTest, ALevelReachedOnTheMapWaitsForTheOneBelow) {
    Gain(40);
    Wait(1);
    ASSERT_TRUE(Shows());
    PanelManager::Instance()->ShowPanel("MapPanel");
    Wait(0.5);
    Gain(60);
    Wait(1);
    // The panel of level 2 comes back although the player was on the map. It isn't rewritten for
    // 3, which gets a panel of its own after the close.
    ASSERT_TRUE(Panel().Object().ActiveInHierarchy());
    EXPECT_EQ(TextIn(Panel().Object(), "PlayerLevel"), "2");
    Panel().Hide();
    Wait(2);
    ASSERT_TRUE(Shows());
    EXPECT_EQ(TextIn(Panel().Object(), "PlayerLevel"), "3");
}

TEST_F(LevelUpPanelTest, TheStoryDecidesOnTheCards) {
    // Set before the level is reached, because the cards are made when the panel shows. Both flags
    // hold for one showing: the next one lists furniture again.
    Panel().UnlockDailyRewards = Panel().HideFurnitureRewards = true;
    Panel().LockEverythingNextShow();
    Gain(40);
    Wait(0.6);
    EXPECT_THAT(Cards("Content"), ElementsAre("Master Bedroom", "Daily Rewards"));
    Panel().OnBackPressed();
    EXPECT_TRUE(Shows());
    // The hand frees the first card and leaves the second locked. OnSelect below is called
    // directly, past the button, and so still works.
    Panel().SetFirstCellFtuHand();
    const auto cards = PartOf(Panel().Object(), "Content").Get<ResultRow>()->Cells();
    EXPECT_TRUE(cards[0]->Button()->Interactable());
    EXPECT_FALSE(cards[1]->Button()->Interactable());

    bool shown = false;
    rewardFeatures->showDailyRewards = [&] { shown = true; };
    cards[1]->OnSelect();
    Wait(1);
    EXPECT_TRUE(shown);
    EXPECT_FALSE(Shows());

    Gain(60);
    Wait(0.6);
    EXPECT_THAT(Cards("Content"), ElementsAre("Cat Tree", "Bed"));
}

TEST_F(LevelUpPanelTest, ThePreviewGivesNothing) {
    Player().XP() = 38;
    const std::string purses = Purses();
    PanelOf<HUDPanel>().OnShowNextLevelUnlocks();
    Frame(2);
    const SceneObject& preview = PanelManager::Instance()->GetPanel<LevelUnlocksPanel>()->Object();
    EXPECT_EQ(TextIn(preview, "LevelProgressAmount"), "38 / 40");
    EXPECT_THAT(Cards(preview, "Gifts"), ElementsAre("550", "3"));
    EXPECT_THAT(Cards(preview, "Window/Content"), ElementsAre("Cactus", "Sofa", "Bookshelf", "Master Bedroom"));
    EXPECT_TRUE(PartOf(preview, "Description").ActiveSelf());
    PanelManager::Instance()->HidePanel<LevelUnlocksPanel>();
    Wait(1);
    EXPECT_EQ(Purses(), purses);
    EXPECT_FALSE(IsOpen("R02"));

    // The next level opens nothing.
    Player().Level() = 34;
    PanelOf<HUDPanel>().OnShowNextLevelUnlocks();
    Frame(2);
    EXPECT_THAT(Cards(preview, "Window/Content"), ElementsAre());
    EXPECT_FALSE(PartOf(preview, "Description").ActiveSelf() || PartOf(preview, "Cards").ActiveSelf());

    // The one after that does, and its cards are put in order.
    PanelManager::Instance()->HidePanel<LevelUnlocksPanel>();
    Wait(1);
    Player().Level() = 1;
    int errors = 0;
    // Redirect hands back the earlier listener. It has to be put back before the test ends, since
    // the new one writes to a local counter.
    const Log::Listener before = Log::Redirect([&](Log::Level level, auto) { errors += level == Log::Level::Error; });
    PanelOf<HUDPanel>().OnShowNextLevelUnlocks();
    Frame(2);
    Log::Redirect(before);
    EXPECT_EQ(errors, 0);
}

TEST_F(LevelUpPanelTest, NamesFirstWhatIsToBeNamedFirst) {
    // Sized at the start, because the shop and the unlocks keep pointers into it and growing would
    // move the items.
    std::vector<ShopFurnitureItem> items(3);
    const char* texts[] = {R"({"itemId": "A", "itemName": "A", "priorityUnlock": true, "minimumLevel": 99})",
                           R"({"itemId": "B", "itemName": "B", "priorityUnlock": true, "minimumLevel": 99})",
                           R"({"itemId": "C", "itemName": "C", "minimumLevel": 99})"};
    for (size_t i = 0; i < items.size(); ++i) {
        ReadValue(Json::parse(texts[i]), items[i], engine::Place("items"));
        ItemManager::Instance()->ShopItems().push_back(&items[i]);
    }
    LevelData level;
    level.level = 99;
    LevelUnlocks unlocks;
    unlocks.Add(level);
    // Those with priority come first, the later of them in front: B, A, then C. Level 99 keeps
    // goods of the real catalogue out of the list.
    EXPECT_THAT(unlocks.items, ElementsAre(&items[1], &items[0], &items[2]));
}

// --- The cards themselves

class ResultCellTest : public InterfaceFixture {
protected:
    ResultCell& Card(float delay) {
        auto& card = Templates::Make<ResultCell>("widgets/LevelCard", &Show(""));
        card.ConfigureCell(BaseReward({PlayerReward::Reward::Coins, 1500, "Test"}), delay);
        return card;
    }
    static bool IsSeen(const ResultCell& card) { return card.Object().Find("RevealAnchor")->ActiveSelf(); }
};

TEST_F(ResultCellTest, AppearsInRealTime) {
    // Game time stands still, so a card that counted in it would stay hidden for good.
    Time::SetScale(0);
    // A delay of 0.09 is too short to wait for, while 0.1 is waited out: hidden after 3 frames,
    // seen after 8.
    EXPECT_TRUE(IsSeen(Card(0.09f)));
    const ResultCell& late = Card(0.1f);
    Frame(3);
    EXPECT_FALSE(IsSeen(late));
    Frame(5);
    EXPECT_TRUE(IsSeen(late));
    // A store that opens above it ends what it waits for.
    const ResultCell& covered = Card(1);
    covered.Object().SetActive(false);
    covered.Object().SetActive(true);
    EXPECT_TRUE(IsSeen(covered));
    Time::SetScale(1);
}

TEST_F(ResultCellTest, LeadsSomewhereOnceAfterTheIntroduction) {
    bool isOver = false;
    storyQuestions->hasCompletedIntroFTU = [&] { return isOver; };
    int led = 0;
    ResultCell& card = Card(0);
    card.SetSelectDelegate([&] { ++led; });
    // A tap before the introduction is over must not use up the delegate; later the first of two
    // taps does.
    card.OnSelect();
    EXPECT_EQ(led, 0);
    isOver = true;
    card.OnSelect();
    card.OnSelect();
    EXPECT_EQ(led, 1);
}

}  // namespace game
