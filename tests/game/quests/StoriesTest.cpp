// Stories, chapter by chapter.

#include <gmock/gmock.h>

#include "engine/content/Texts.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/util/StoryQuestions.h"
#include "game/house/dialogue/CharacterManager.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/house/finds/CollectableInfoPanel.h"
#include "game/quests/QuestStories.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/quests/stories/StoryChainController.h"
#include "game/quests/stories/StoryOverviewCell.h"
#include "game/quests/stories/StoryOverviewPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/pictures/SpriteManager.h"
#include "game/ui/widgets/RuredTextButton.h"
#include "tests/game/quests/QuestsFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;

// Plays the quest stories through the running managers. A test begins a chain, ends its chapters
// by paying gems or by forcing them complete, and moves the UTC clock on until the next quest
// comes. The chapters are looked for in quest slot 1, so whatever sits there has to go before a
// story can begin. What is stored of a story is read back from the player's preferences. The
// pictures at the end build the same panels from a made-up stored progress, without this fixture.
class StoriesTest : public QuestsFixture {
protected:
    // Level 3 is what the first test counts on: its opening chapter wants level 4 and so stands at
    // 3 / 4 = 0.75.
    StoriesTest() {
        WaitUntilIdle();
        MoveIn("Al");
        PlayerLevel::Instance()->Level() = 3;
        Manager().quickQuests.clear();
        *RuredQuestManager::silenced = false;
    }

    static StoryChainController& Stories() { return *StoryChainController::Instance(); }
    static std::string Progress() { return CVPlayerPrefs::GetString("StoryChainController_Progress"); }
    // Empties slot 1 first, as the opening chapter is expected there. The result is that of
    // StartChain, which is false when the story may not begin.
    bool Begin(const char* story) {
        Quests().RemoveQuest(1);
        return Stories().StartChain(Stories().FindChain(story));
    }
    // An empty string means that the slot is empty, which is how the tests see the pause between
    // two chapters.
    static std::string Asked() {
        const RuredQuest* quest = Manager().GetQuest(1);
        return quest ? quest->QuestFactoryID() : "";
    }
    // Moves the UTC clock instead of waiting, then runs two frames in which the managers can
    // notice. Calls add up: 14 and then 1 make 15 minutes.
    void Minutes(int minutes) {
        Time::SetUtc(Time::UtcNow() + TimeSpan::FromMinutes(minutes));
        Frame(2);
    }
    // Sets the gems to 100 instead of adding to them, so each skip can be paid however many went
    // before. Coins are left alone, which lets the tests measure a story's pay in coins across a
    // skip.
    void Skip() {
        PlayerCurrency::Instance()->Gems() = 100;
        Manager().SkipQuest(1);
        Frame(2);
    }
};

TEST_F(StoriesTest, ChaptersFollowEachOtherAndTheEndIsPaidAtOnce) {
    ASSERT_TRUE(Begin("LetterForCats"));
    EXPECT_EQ(Asked(), "LetterForCats_1");
    EXPECT_FLOAT_EQ(Manager().GetQuest(1)->Progress(), 0.75f) << "level 4 is wanted, at level 3";
    Skip();
    // The pause is pinned from both sides: nothing after 14 minutes, the second chapter after 15.
    Minutes(14);
    EXPECT_EQ(Asked(), "");
    Minutes(1);
    EXPECT_EQ(Asked(), "LetterForCats_2");
    Skip();
    Minutes(30);
    EXPECT_EQ(Asked(), "LetterForCats_3");

    const int coins = PlayerCurrency::Instance()->Coins();
    Skip();
    // A story that has ended leaves an empty ID and stage -1 behind, and its name moves to the
    // completed ones.
    EXPECT_EQ(Progress(), R"({"storyID":"","storyStageProgress":-1,"completedStories":["LetterForCats"]})");
    EXPECT_EQ(PlayerCurrency::Instance()->Coins(), coins + 1250) << "before anybody has said a word";
    EXPECT_TRUE(ItemManager::Instance()->GetItemOwned("00067a"));

    Minutes(30);
    EXPECT_NE(Asked(), "");
    EXPECT_FALSE(QuestStories::IsActive());
    Skip();
    // Together with the 30 minutes above, 599 have passed since the story ended, one short of ten
    // hours, and no story runs. The skip frees the slot, and 31 minutes later, at 630, the next
    // one has begun by itself.
    Minutes(569);
    EXPECT_FALSE(QuestStories::IsActive());
    Skip();
    Minutes(31);
    EXPECT_EQ(Asked(), "RunawayWool_1");
}

// If the last chapter cannot be given yet, an ordinary quest takes the slot. Completing that quest
// must pay its own reward and leave the story where it was.
TEST_F(StoriesTest, WhoFillsInForTheLastChapterIsNoChapter) {
    ASSERT_TRUE(Begin("LetterForCats"));
    Skip();
    Minutes(30);
    Skip();
    // Nobody gives materials away before the introduction is over.
    storyQuestions->allTutorialGroupsCompleted = [] { return false; };
    Minutes(30);
    RuredQuest* other = Manager().GetQuest(1);
    ASSERT_TRUE(other);
    EXPECT_FALSE(QuestStories::IsChapter(other)) << Asked();
    const int coins = PlayerCurrency::Instance()->Coins();
    EXPECT_TRUE(Manager().WillIntroduce(1));
    other->SetForceComplete(true);
    EXPECT_FALSE(Manager().WillIntroduce(1)) << "nobody asks for what is done";
    // Read before CompleteQuest, after which the quest is not touched again. The sum below holds
    // because the first reward is paid in coins.
    const int pay = other->Tier().reward.rewards.front().amount;
    Quests().CompleteQuest(1);
    EXPECT_EQ(PlayerCurrency::Instance()->Coins(), coins + pay);
    EXPECT_TRUE(QuestStories::IsActive());

    // With the condition met, the same third chapter comes after all, so the quest in between has
    // not used up a stage.
    storyQuestions->allTutorialGroupsCompleted = [] { return true; };
    Minutes(30);
    EXPECT_EQ(Asked(), "LetterForCats_3");
    EXPECT_TRUE(QuestStories::IsChapter(Manager().GetQuest(1)));
    Manager().GetQuest(1)->SetForceComplete(true);
    EXPECT_TRUE(Manager().WillIntroduce(1)) << "a story is told all the same";
}

TEST_F(StoriesTest, WhatHasNotBegunIsNotStored) {
    storyQuestions->allTutorialGroupsCompleted = [] { return false; };
    EXPECT_FALSE(Begin("HouseInTheTree"));
    EXPECT_FALSE(QuestStories::IsActive());
    EXPECT_EQ(Progress(), "");
    EXPECT_FALSE(Stories().StartChain(nullptr));
    // Completes the story without a single chapter being played, yet its item is handed over, as
    // the last line checks.
    Stories().SilentlyComplete(Stories().FindChain("HerbGarden"));
    EXPECT_FALSE(Begin("HerbGarden")) << "it was told";
    EXPECT_TRUE(ItemManager::Instance()->GetItemOwned("00073a"));
}

TEST_F(StoriesTest, AStoredChapterIsOneThatThereIs) {
    // The two ends of a 32-bit int, one far above and one far below any real stage. Each is stored
    // before the scene is loaded again, so that it is there to be read.
    for (const char* stored : {"2147483647", "-2147483648"}) {
        CVPlayerPrefs::SetString("StoryChainController_Progress",
                                 std::string(R"({"storyID":"RunawayWool","storyStageProgress":)") + stored + "}");
        engine.scenes.Load("Home");
        Wait(1);
        // -1 is the stage before any chapter, and the upper bound is exclusive because stages
        // count from 0. The story itself has to stay active, or ActiveChain would have no length
        // to give.
        EXPECT_GE(Stories().CurrentStage(), -1) << stored;
        EXPECT_LT(Stories().CurrentStage(), Stories().ActiveChain()->ChainLength()) << stored;
    }
}

TEST_F(StoriesTest, APageIsAllThatSomeStoriesBring) {
    PlayerLevel::Instance()->Level() = 7;
    ASSERT_TRUE(Begin("BestPie"));
    for (int chapter = 0; chapter < 2; ++chapter) {
        Skip();
        Minutes(30);
    }
    // Taken before the third and last chapter is skipped. The ending leaves the coins as they are
    // and puts a page into the scrapbook.
    const int coins = PlayerCurrency::Instance()->Coins();
    Skip();
    EXPECT_EQ(PlayerCurrency::Instance()->Coins(), coins);
    EXPECT_TRUE(ScrapbookInventory::Instance()->ContainsItem("Recipe"));
}

TEST_F(StoriesTest, AChapterAboutARoomThatIsDoneIsTold) {
    PlayerLevel::Instance()->Level() = 22;
    // Done before the story begins, so the first chapter is already complete when it arrives. It
    // must still take the slot and not be passed over.
    House().SetRenovatedRoom("FY04");
    ASSERT_TRUE(Begin("DanceOnTheLawn"));
    EXPECT_EQ(Asked(), "DanceOnTheLawn_1");
    EXPECT_TRUE(Manager().GetQuest(1)->IsComplete()) << "and it is paid";
}

TEST_F(StoriesTest, TheCardFollowsWhatIsSaid) {
    ASSERT_TRUE(Begin("RunawayWool"));
    const auto& list = PanelOf<QuestPopupPanel>();
    DialoguePanel& speech = *DialoguePanel::Instance();
    Wait(3);
    ASSERT_EQ(PanelManager::Instance()->GetActivePanel(), &speech);
    EXPECT_FALSE(list.ActiveQuestDetailsPopup());
    // The opening speech has two pages and each call closes one. The card with the quest's details
    // may only appear after the second.
    for (int page = 0; page < 2; ++page) speech.CloseDialogue();
    Wait(2);
    ASSERT_TRUE(list.ActiveQuestDetailsPopup());
    EXPECT_EQ(list.ActiveQuestDetailsPopup()->Quest(), Manager().GetQuest(1));
    Wait(3);
    EXPECT_FALSE(list.ActiveQuestDetailsPopup()) << "it only shows itself";
}

TEST_F(StoriesTest, ThanksComeBeforeThePageThatIsKept) {
    PlayerLevel::Instance()->Level() = 7;
    ASSERT_TRUE(Begin("BestPie"));
    for (int chapter = 0; chapter < 2; ++chapter) {
        Skip();
        Minutes(30);
    }
    // Forcing completion keeps the quest in its slot until it is collected, whereas Skip would end
    // the story at once and leave nothing for the overview's button to do.
    Manager().GetQuest(1)->SetForceComplete(true);
    PanelManager& panels = *PanelManager::Instance();
    StoryOverviewPanel& overview = *panels.GetPanel<StoryOverviewPanel>();
    overview.Show();
    Wait(0.5);
    overview.OnActionButtonPressed();
    Wait(1);
    EXPECT_EQ(panels.GetActivePanel(), DialoguePanel::Instance());
    // The page is handed over when the dialogue closes, not when the button is pressed. Only then
    // does the panel that shows it come up.
    EXPECT_FALSE(ScrapbookInventory::Instance()->ContainsItem("Recipe"));
    DialoguePanel::Instance()->CloseDialogue();
    Wait(1);
    EXPECT_TRUE(ScrapbookInventory::Instance()->ContainsItem("Recipe"));
    EXPECT_EQ(panels.GetActivePanel(), panels.GetPanel<CollectableInfoPanel>());
}

TEST_F(StoriesTest, TheOverviewTicksWhatIsDone) {
    ASSERT_TRUE(Begin("RunawayWool"));
    for (int chapter = 0; chapter < 2; ++chapter) {
        Skip();
        Minutes(30);
    }
    StoryOverviewPanel& panel = PanelOf<StoryOverviewPanel>();
    // Opens the panel and sums it up in one string: a letter for each chapter, the counter, then
    // the button's text. "xx-- 3 / 4 Go" means that two of four are ticked and the third is
    // running, since the counter names the current chapter and not the number done.
    const auto look = [&] {
        panel.Show();
        Wait(0.5);
        std::string ticks;
        for (const StoryOverviewCell* line : panel.Object().GetAllInChildren<StoryOverviewCell>(true))
            ticks += PartOf(line->Object(), "Tick").ActiveSelf() ? "x" : "-";
        return ticks + " " + TextIn(panel.Object(), "Progress") + " " + TextIn(panel.Object(), "ActionText");
    };
    EXPECT_EQ(look(), "xx-- 3 / 4 Go");
    // While the chapter is open, the button leaves it in place. Once it is complete, the same
    // button collects it and ends the story.
    panel.OnActionButtonPressed();
    Wait(1);
    EXPECT_EQ(Asked(), "RunawayWool_3");
    Skip();
    Minutes(30);
    Manager().GetQuest(1)->SetForceComplete(true);
    EXPECT_EQ(look(), "xxxx 4 / 4 Collect");
    panel.OnActionButtonPressed();
    Wait(1);
    EXPECT_FALSE(QuestStories::IsActive());
    EXPECT_TRUE(ItemManager::Instance()->GetItemOwned("00066a"));
}

// --- Pictures

namespace {

// With all that quests ask for. The last stored progress is that of another picture.
void MakeStoryPictures(const char* story, int chapter) {
    for (const char* manager :
         {"RuredManager", "PlayerKitties", "ItemManager", "PlayerInventory", "CharacterManager", "LocationManager"})
        Templates::Make(std::string("managers/") + manager);
    CVPlayerPrefs::SetString(
        "StoryChainController_Progress",
        std::string(R"({"storyID":")") + story + R"(","storyStageProgress":)" + std::to_string(chapter) + "}");
    // Added after the progress has been stored and before the quest manager is made, so the chosen
    // story is known by the time quests are set up.
    SceneObject::Create("Stories").Add<StoryChainController>();
    Templates::Make("managers/RuredQuestManager");
    *RuredQuestManager::silenced = true;
    PanelOf<StoryOverviewPanel>().Show();
}

// Stages count from 0, so 3 is the fourth of the five chapters.
const PanelPicture parkingLot("StoryOverviewPanel, five chapters", [] { MakeStoryPictures("ParkingLotPatchUp", 3); });
const PanelPicture aPage("StoryOverviewPanel, a page", [] { MakeStoryPictures("SongOnTheWheel", 2); });

// All that is said in a story, page by page.
void ShowStoryPage(size_t page) {
    if (SpriteManager::InstanceIsNull()) Templates::Make("managers/SpriteManager");
    SceneObject::Create("Speakers").Add<CharacterManager>();
    std::vector<std::string> terms = Texts::TermsBelow("StoryChains/ParkingLotPatchUp");
    // Drops the terms that are wishes or names and keeps the others in their order, so a page
    // number always means the same text.
    std::erase_if(terms,
                  [](const std::string& term) { return term.find("Wish") != term.npos || term.ends_with("Name"); });
    // A page past the end shows no dialogue instead of reading beyond the list, so the fixed
    // number of pictures below may exceed the number of terms.
    if (page < terms.size())
        DialoguePanel::Instance()->ShowDialogue(DialogueCharacters::ProvostWhitcombe, {.term = terms[page]});
}
// The one const object registers the pictures when the program starts. Pages run from 0 to 12 and
// are named 1 to 13, and each lambda copies its page because it outlives the loop.
struct StoryPagePictures {
    StoryPagePictures() {
        for (size_t page = 0; page < 13; ++page)
            PanelPicture(
                "DialoguePanel, story page " + std::to_string(page + 1), [page] { ShowStoryPage(page); }, 2);
    }
} const storyPagePictures;

}  // namespace

}  // namespace game
