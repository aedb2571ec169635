/*
 * Checks how points raise the level, what a level gives, and when the player hears of it. A test
 * lays down its own level table, adds points or sets the level, and compares the outcome. The
 * level changes at once, but its cues come later, as frames pass. The fixture keeps the latest
 * movement of the bar and collects the cues of stories and quests in one list, so their common
 * order can be compared.
 */
#include "game/economy/level/PlayerLevel.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/util/StoryCue.h"
#include "game/app/util/StoryQuestions.h"
#include "game/ui/debug/DebugMenu.h"

namespace game {

using Sources = PlayerLevel::XPSources;

class PlayerLevelTest : public testing::Test {
protected:
    PlayerLevelTest() {
        level.onLevelBarProgress.Add(
            [this](int before, int now, bool overflow) { bar = engine::Format("{0} {1} {2}", before, now, overflow); });
        for (auto* given : {&*onStoryCue, &*onQuestCue})
            given->Add([this](std::string_view cue) { cues.emplace_back(cue); });
    }
    // A row is in the table before it asks for MaxLevel(), so {0, 100, 200} makes levels 1, 2 and
    // 3. The points are those needed to come from the level before: 100 for level 2, then 200 more
    // for level 3.
    void UseLevels(std::vector<int> points) {
        level.AllLevelData().clear();
        for (int needed : points) {
            LevelData& row = level.AllLevelData().emplace_back();
            row.level = level.MaxLevel();
            row.pointsNeeded = needed;
        }
    }
    // "level/XP" after a gain
    std::string Add(int xp, bool overrideLock = false) {
        level.AddXP(xp, Sources::QuestReward, overrideLock);
        return level.Level().ToString() + "/" + level.XP().ToString();
    }

    engine::Engine engine;
    PlayerLevel& level = engine::SceneObject::Create("Level").Add<PlayerLevel>();
    std::string bar;
    std::vector<std::string> cues;
};

TEST_F(PlayerLevelTest, CarriesTheRestIntoTheNextLevel) {
    UseLevels({0, 100, 200});
    EXPECT_EQ(Add(90), "1/90");
    EXPECT_EQ(bar, "0 90 False");
    // 90 + 30 = 120 is 20 more than level 2 needs; the bar is told 90, then 20, and that it ran
    // over.
    EXPECT_EQ(Add(30), "2/20");
    EXPECT_EQ(bar, "90 20 True");
}

TEST_F(PlayerLevelTest, RisesByOneLevelAtATime) {
    UseLevels({0, 100, 100});
    // The 150 left would do for level 3 as well, but one call raises one level. The next call,
    // even with 0 points, takes the second step: 150 - 100 = 50.
    EXPECT_EQ(Add(250), "2/150");
    EXPECT_EQ(Add(0), "3/50");
    bar.clear();
    EXPECT_EQ(Add(500), "3/550") << "the last level just counts on";
    // 550 and the largest int would overflow, so the sum stops at 2147483647.
    EXPECT_EQ(Add(std::numeric_limits<int32_t>::max()), "3/2147483647");
    EXPECT_EQ(bar, "");
    EXPECT_EQ(level.PointsForNextLevel(), -1);
}

TEST_F(PlayerLevelTest, CanBeHeldAtALevel) {
    UseLevels({0, 100, 200});
    storyLocks->lockXP = true;
    EXPECT_EQ(Add(98), "1/98");
    EXPECT_EQ(level.ProgressText(), "98 / 100");
    // While XP is locked the points stop one short of the 100 needed, and the rest of the 500 is
    // lost. The override then lets 99 + 1 through.
    EXPECT_EQ(Add(500), "1/99");
    EXPECT_EQ(level.ProgressText(), "Nearly there!") << "no number stands still";
    EXPECT_EQ(Add(1, true), "2/0");
    UseLevels({0, 100});
    EXPECT_EQ(Add(7), "2/7") << "there is no next level to be held from";
}

TEST_F(PlayerLevelTest, GivesAndOpensWhatTheTableSays) {
    UseLevels({0, 10, 10, 10, 10, 10, 10});
    std::vector<LevelData>& table = level.AllLevelData();
    // The index is one less than the level: table[1] holds what level 2 gives.
    table[1].coinReward = 50;
    table[1].gemReward = 2;
    table[1].roomUnlock = "R02";
    table[2].lureUnlock = "Salmon";
    table[4].lureUnlock = "Tuna";
    table[4].exploreLocation = "High Perch";
    table[6].lureUnlock = "Mackerel";
    std::vector<std::string> reports;
    CVAnalytics::onEvent->Add([&](const std::string& event, const CVAnalytics::Details& details) {
        reports.push_back(event + " " + details.back().second.Text());
    });

    Add(10);
    EXPECT_EQ(reports, (std::vector<std::string>{"hardware_when_room_unlocked R02", "level_up 0"}));
    EXPECT_EQ(level.GetUnlockedRoom(), "R02");
    EXPECT_EQ(level.CoinsReward(), 50);
    EXPECT_EQ(level.GemsReward(), 2);
    level.Level() = 5;
    // Lures gather from all rows up to the present level; Mackerel belongs to level 7 and is left
    // out.
    EXPECT_EQ(level.GetUnlockedLures(), (std::vector<std::string>{"Salmon", "Tuna"}));
    EXPECT_EQ(level.GetLevelForLocation("High Perch"), 5);
    EXPECT_EQ(level.GetLevelForLocation("Nowhere"), -1);
    EXPECT_EQ(level.GetLevelForLocation(""), -1);
    // A level beyond the table has no row and so no reward.
    level.Level() = 100;
    EXPECT_EQ(level.CoinsReward(), 0);
}

TEST_F(PlayerLevelTest, WaitsForAQuietMomentToTellThePlayer) {
    UseLevels({0, 10, 10, 10});
    Add(10);
    Add(10);
    const auto pass = [this](int frames) {
        for (; frames > 0; --frames) engine.Frame(0.1), Arrivals::LetIn();
    };
    // Ten frames at scale 0 bring no cue, so a halted game does not use up the wait. After that,
    // three frames of 0.1 are too few and six are enough.
    engine::Time::SetScale(0);
    pass(10);
    engine::Time::SetScale(1);
    pass(3);
    EXPECT_TRUE(cues.empty());
    pass(3);
    const std::vector<std::string> each{"PlayerLevelUp", "ReachLevelTwo", "PlayerLevelUp", "ReachLevelThree"};
    EXPECT_EQ(cues, each);
    pass(6);
    EXPECT_EQ(cues, each) << "once";
}

TEST_F(PlayerLevelTest, EngineersRaiseItOutOfTurn) {
    UseLevels({0, 10, 20, 30});
    EXPECT_TRUE(DebugMenu::Run("PlayerLevel_LevelUp"));
    EXPECT_EQ(level.Level(), 2);
    storyLocks->lockXP = true;
    DebugMenu::Run("PlayerLevel_LevelUpToMax");
    EXPECT_EQ(level.Level(), 2) << "the introduction holds the player there";
    storyLocks->lockXP = false;
    DebugMenu::Run("PlayerLevel_LevelUpToMax");
    // Level 4 is the last of the four rows, so one more step changes nothing.
    DebugMenu::Run("PlayerLevel_LevelUp");
    EXPECT_EQ(level.Level(), 4);
}

}  // namespace game
