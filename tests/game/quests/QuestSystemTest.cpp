#include "game/quests/QuestSystem.h"

#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"

namespace game {

using namespace engine;
using testing::ElementsAre;

namespace {

std::vector<std::string> told;

struct ToldQuest : IQuest {
    explicit ToldQuest(std::string name) : name(std::move(name)) {}
    bool IsComplete() const override { return false; }
    float Progress() const override { return 0; }
    void OnStartQuest() override { told.push_back(name + " starts"); }
    void OnEndQuest(bool wasCompleted) override { told.push_back(name + (wasCompleted ? " is completed" : " ends")); }
    void OnQuestLoaded() override { told.push_back(name + " is loaded"); }

    const std::string name;
};

struct NoStorage : QuestSystem::IStorageAdapter {
    void SaveQuests(const QuestSystem::Quests&) override {}
    QuestSystem::Quests LoadQuests() override { return {{7, std::make_shared<ToldQuest>("Old")}}; }
};

}  // namespace

class QuestSystemTest : public testing::Test {
protected:
    QuestSystemTest() {
        told.clear();
        Log::Redirect([](Log::Level, std::string_view) {});
    }
    ~QuestSystemTest() override { Log::Redirect({}); }

    static std::shared_ptr<IQuest> Quest(const char* name) { return std::make_shared<ToldQuest>(name); }

    Engine engine;
    QuestSystem quests{std::make_unique<NoStorage>(), 2, false};
};

TEST_F(QuestSystemTest, ANewQuestTakesThePlaceOfTheOldOne) {
    quests.StartQuest(Quest("A"), 0);
    quests.StartQuest(Quest("B"), 1);
    told.clear();
    quests.onQuestEnded.Add([&](int64_t id, IQuest&, bool) {
        told.push_back(quests.GetQuest(id) ? "its place is taken" : "its place is free");
    });
    quests.onQuestStarted.Add([&](int64_t, IQuest&) { told.push_back("started"); });

    EXPECT_EQ(quests.StartQuest(Quest("C"), 5), -1) << "two are enough";
    EXPECT_EQ(quests.StartQuest(nullptr, 0), -1);
    EXPECT_THAT(told, ElementsAre());
    EXPECT_EQ(quests.StartQuest(Quest("D"), 0), 0);
    EXPECT_THAT(told, ElementsAre("A ends", "its place is free", "D starts", "started"));
    EXPECT_EQ(quests.CurrentActive(), 2);
}

TEST_F(QuestSystemTest, WithoutAnIdAQuestGetsTheTime) {
    Time::SetUtc(DateTime(2026, 1, 1, 0, 0, 0, DateTime::Kind::Utc));
    EXPECT_EQ(quests.StartQuest(Quest("A")), 134116992000000000);
}

TEST_F(QuestSystemTest, AQuestMayEndWhileItIsAtWork) {
    const std::shared_ptr<IQuest> quest = Quest("A");
    const Ref<IQuest> seen = quest.get();
    quests.StartQuest(quest, 0);
    quests.CompleteQuest(*quest);
    const_cast<std::shared_ptr<IQuest>&>(quest).reset();
    EXPECT_TRUE(seen);
    quests.ForgetEnded();
    EXPECT_FALSE(seen);
}

TEST_F(QuestSystemTest, LoadedQuestsDontStartAgain) {
    quests.LoadQuestData();
    EXPECT_THAT(told, ElementsAre("Old is loaded"));
    EXPECT_TRUE(quests.GetQuest(7));
    EXPECT_THROW(QuestSystem(nullptr, 2, true), std::invalid_argument);
}

}  // namespace game
