#include "game/quests/RuredQuestManager.h"

#include <gmock/gmock.h>

#include "engine/core/Log.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/quests/QuestsFixture.h"

namespace game {

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

const std::string storedQuests = "RuredQuestManager_QuestDataJson";
const std::string storedHistory = "PlayerQuests_LastQuickQuestType";

}  // namespace

class RuredQuestManagerTest : public QuestsFixture {
protected:
    // Only what a test adds is asked for.
    RuredQuestManagerTest() {
        Manager().quickQuests.clear();
        Manager().characterQuests.clear();
    }

    void LetThemAsk() {
        WaitUntilIdle();
        *RuredQuestManager::silenced = false;
    }
    static Observable<int32_t>& Gems() { return PlayerCurrency::Instance()->Gems(); }
    static Observable<int32_t>& Coins() { return PlayerCurrency::Instance()->Coins(); }
    void Answer(const char* button) {
        Frame(2);
        MessagePanel* question = nullptr;
        for (const Ref<Panel>& panel : PanelManager::Instance()->ActivePanels())
            if (auto* found = dynamic_cast<MessagePanel*>(panel.Get())) question = found;
        ASSERT_TRUE(question);
        std::string_view(button) == "Yes" ? question->OnConfirm() : question->OnCancel();
    }
};

TEST_F(RuredQuestManagerTest, DiveHasAnotherIdeaWhenItsCatIsLent) {
    const CatRecord cat = MoveIn("Al");
    Ask(Factory("TreatRured", R"(, "conditions": [{"type": "Cat", "value": "C1"}])"));
    Manager().quickQuests.push_back(Factory("PlaceFurniture"));
    LetThemAsk();
    Frame(2);
    EXPECT_EQ(Manager().GetQuest(0)->AssignedCat(), "C1");
    PlayerKitties& cats = *PlayerKitties::Instance();
    cats.RemoveCatFromCollection(cat, false);
    cats.KittiesOnVisitingQuests.push_back(cat);
    Frame(2);
    ASSERT_TRUE(Manager().GetQuest(0));
    EXPECT_EQ(Manager().GetQuest(0)->QuestFactoryID(), "TestPlaceFurniture");

    // The introduction may have left a wish.
    const CatRecord vivad = MoveIn("Vivad");
    vivad->catId = "S1000";
    for (auto& factory : RuredQuestFactory::ReadAll(RuredQuest::QuestClasses::FTU))
        if (factory->QuestFactoryID() == "VivadsSnack") Ask(std::move(factory));
    EXPECT_EQ(Manager().GetQuest(0)->QuestFactoryID(), "VivadsSnack");
    Manager().quickQuests.push_back(Factory("Photo"));
    cats.RemoveCatFromCollection(vivad, false);
    cats.KittiesOnVisitingQuests.push_back(vivad);
    Frame(2);
    ASSERT_TRUE(Manager().GetQuest(0));
    EXPECT_EQ(Manager().GetQuest(0)->QuestFactoryID(), "TestPhoto");
}

TEST_F(RuredQuestManagerTest, AWishMakesWayWhenItsCatHasNoRoom) {
    const CatRecord cat = MoveIn("Al");
    Ask(Factory("Photo", R"(, "conditions": [{"type": "Cat", "value": "C1"}])"));
    Manager().quickQuests.push_back(Factory("PlaceFurniture"));
    LetThemAsk();
    cat->placed = false;
    cat->exploring = true;
    Frame(2);
    EXPECT_EQ(Manager().GetQuest(0)->QuestFactoryID(), "TestPhoto") << "it comes home again";
    cat->exploring = false;
    Frame(2);
    ASSERT_TRUE(Manager().GetQuest(0));
    EXPECT_EQ(Manager().GetQuest(0)->QuestFactoryID(), "TestPlaceFurniture");
}

TEST_F(RuredQuestManagerTest, AnotherQuestComesAfterItsTime) {
    RuredQuest& quest = Ask(Factory("PlaceFurniture"));
    LetThemAsk();
    quest.SetForceComplete(true);
    const int before = Coins();
    Manager().ClaimQuest(0, {0, 0});
    EXPECT_EQ(Coins(), before + 100);
    EXPECT_EQ(Manager().TotalQuestsCompleted(), 1);
    EXPECT_FALSE(Manager().GetQuest(0));

    const DateTime claimed = Time::UtcNow();
    Time::SetUtc(claimed + TimeSpan::FromSeconds(59));
    Frame();
    EXPECT_FALSE(Manager().GetQuest(0));
    EXPECT_EQ(Manager().TimeUntilNextQuest(0), "0m 0s");
    Time::SetUtc(claimed + TimeSpan::FromSeconds(60));
    Frame();
    EXPECT_TRUE(Manager().GetQuest(0));
}

TEST_F(RuredQuestManagerTest, SkippingIsPaidAndBringsNothing) {
    const RuredQuest& quest = Ask(Factory("PlaceFurniture"));
    const int coins = Coins();
    Gems() = 4;
    Manager().SkipQuest(0);
    EXPECT_EQ(Manager().GetQuest(0), &quest);
    EXPECT_EQ(Gems(), 4);
    Gems() = 5;
    Manager().SkipQuest(0);
    EXPECT_FALSE(Manager().GetQuest(0));
    EXPECT_EQ(Gems(), 0);
    EXPECT_EQ(Coins(), coins);
}

TEST_F(RuredQuestManagerTest, WhatIsCompleteByThenIsNotSkipped) {
    RuredQuest& quest = Ask(Factory("PlaceFurniture"));
    Gems() = 5;
    Manager().AskToSkip(quest);
    quest.SetForceComplete(true);
    Answer("Yes");
    EXPECT_EQ(Manager().GetQuest(0), &quest);
    EXPECT_EQ(Gems(), 5);
}

TEST_F(RuredQuestManagerTest, TheSameWishDoesNotComeAgainSoon) {
    QuestTypeHistory history = QuestTypeHistory::LoadOrCreateHistory(storedHistory, 5);
    for (const char* name : {"A", "B", "C", "D"}) history.Add(name);
    EXPECT_EQ(CVPlayerPrefs::GetString(storedHistory), R"({"items":["B","C","D"]})");
    EXPECT_TRUE(QuestTypeHistory::LoadOrCreateHistory(storedHistory, 5).Contains("B"));

    CVPlayerPrefs::SetString(storedHistory, "QuickTreat");
    QuestTypeHistory::LoadOrCreateHistory(storedHistory, 5);
    EXPECT_EQ(CVPlayerPrefs::GetString(storedHistory), R"({"items":["QuickTreat"]})");

    CVPlayerPrefs::SetString(storedHistory, "");
    QuestTypeHistory::LoadOrCreateHistory(storedHistory, 1).Add("A");
    EXPECT_EQ(CVPlayerPrefs::GetString(storedHistory), "") << "the only one there is must be able to come again";
}

TEST_F(RuredQuestManagerTest, AnUnreadableQuestIsLeftOut) {
    Ask(Factory("PlaceFurniture"));
    Json stored = ParseJson(CVPlayerPrefs::GetString(storedQuests));
    stored["1"] = stored["0"];
    stored["2"] = stored["0"];
    stored["0"]["$type"] = "Somebody else's";
    CVPlayerPrefs::SetString(storedQuests, JsonText(stored));
    std::string logged;
    const Log::Listener before = Log::Redirect([&](Log::Level, std::string_view text) { logged += text; });
    Quests().LoadQuestData();
    Log::Redirect(before);
    EXPECT_FALSE(Quests().GetQuest(0));
    EXPECT_TRUE(Quests().GetQuest(1));
    EXPECT_FALSE(Quests().GetQuest(2)) << "the quest of the day is always a new one";
    EXPECT_THAT(logged, HasSubstr("can't be read and is left out"));
}

TEST_F(RuredQuestManagerTest, NobodyAsksBeforeTheIntroductionIsOver) {
    Manager().quickQuests.push_back(Factory("PlaceFurniture"));
    Frame(3);
    EXPECT_FALSE(Manager().GetQuest(0));
    EXPECT_TRUE(Manager().SetPendingQuest(Manager().quickQuests.front()->GenerateQuest(), 0));
    Frame();
    EXPECT_TRUE(Manager().GetQuest(0)) << "but what the introduction has put there comes";
    EXPECT_FALSE(Manager().SetPendingQuest(nullptr, 0));
}

}  // namespace game
