// The story in the whole game, which is killed and starts again.

#include "tests/game/PlayedGame.h"
#include "tests/game/story/StoryFixture.h"

namespace game {

using namespace engine;

// Starts the whole game several times over the same content and preferences. The files are written
// once with Tell, and each KillAndPlayOn replaces the running game and goes straight to the house.
class StoryRestartTest : public PlayedGame {
protected:
    // Members of this class are destroyed before those of its base. The running game could still
    // report to the handler that writes done, and still read content, so it has to end first.
    ~StoryRestartTest() override { game.reset(); }

    void Tell(const std::string& steps, const std::string& version) {
        std::ofstream(content.Path() / "story/Begin.json") << R"({"$type": "StoryMomentGroup", "groupId": "IntroFTU", )"
                                                           << version << R"(, "storyMoments": [)" << steps << "]}";
        std::ofstream(content.Path() / "managers/StoryMomentManager.json")
            << R"({"StoryMomentManager": {"storyMomentGroups": ["Begin"]}})";
    }
    // Kills the game, and plays on at once.
    void KillAndPlayOn() {
        Start();
        // The handler is added anew after each start, while done belongs to the fixture and adds
        // up over all runs.
        CVAnalytics::onEvent->Add(
            [this](const std::string& event, const CVAnalytics::Details&) { done += event == "tutorial_step"; });
        game->engine.scenes.Load("Home");
        Frames(4);
    }
    static StoryMoment* Current() { return StoryMomentManager::Instance()->CurrentMoment(StoryChannel::Main); }
    static std::string Step() { return Current() ? Current()->MomentId() : ""; }

    TestContent content;
    int done = 0;  // steps, over all runs
};

// Kills the game twice for each of the five steps: once while the step waits, and once in the
// pause after it. The first kill must not lose the step, and the second must not tell it again.
TEST_F(StoryRestartTest, GoesOnWhereTheGameWasKilled) {
    // The cues differ from each other, so none of them can complete a neighbouring step by
    // mistake.
    const std::vector<std::string> cues{"FurniturePlaced", "QuestComplete", "GiveTreat", "RuredRenamed", "FinishTreat"};
    std::string steps;
    for (const std::string& cue : cues)
        steps +=
            (steps.empty() ? "" : ",") + Waiting("Step" + cue, cue, R"("OnStateInitialise": {"lockRuredVisits": true},
            "OnStateComplete": {"disableLockRuredVisits": true})");
    Tell(steps, R"("versionNumber": 1)");
    KillAndPlayOn();
    for (size_t i = 0; i < cues.size(); ++i) {
        SCOPED_TRACE(cues[i]);
        EXPECT_EQ(Step(), "Step" + cues[i]);
        KillAndPlayOn();  // in its middle
        EXPECT_EQ(Step(), "Step" + cues[i]);
        EXPECT_TRUE(storyLocks->lockCatVisits) << "it locks again what it needs";
        // The cue completes the step and opens its lock at once. One frame later the game is
        // killed, well before the pause to the next step is over.
        GiveStoryCue(cues[i]);
        EXPECT_FALSE(storyLocks->lockCatVisits);
        Frames(1);
        KillAndPlayOn();  // before the next one begins
        // After the first round done is 1, after the last it is 5. A step told twice or lost in a
        // restart would put the count out.
        EXPECT_EQ(done, static_cast<int>(i) + 1);
    }
    EXPECT_EQ(Step(), "");
    EXPECT_FALSE(storyLocks->lockCatVisits);
    EXPECT_TRUE(storyQuestions->allTutorialGroupsCompleted());
}

// The saved version 3 is below the limit 4, so the progress is thrown away and the player meets
// the first screens again, unlike one whose version has reached the limit.
TEST_F(StoryRestartTest, WhoStoppedInATooOldVersionBeginsTheGameAnew) {
    Tell(Waiting("Enter", "FurniturePlaced") + "," + Waiting("Sit", "QuestComplete"),
         R"("versionNumber": 4, "forceResetIfBelowVersionNumber": 4)");
    StartAgain();
    // These three entries stand for a player who finished Enter in version 3 and stopped there.
    // They are set after the start and before the house loads the story.
    CVPlayerPrefs::SetString("Story_Moment_Current_Group", "IntroFTU");
    CVPlayerPrefs::SetInt("Story_Moment_Group_Version_IntroFTU", 3);
    CVPlayerPrefs::SetBool("Completed_Moments_Enter", true);
    GoHome();
    PlayUntil([&] { return Shows("GDPRPanel"); });
    // The finished step has been forgotten by the time the first panel is back, so it is the whole
    // saved game that is wiped and not only the version.
    EXPECT_FALSE(CVPlayerPrefs::HasKey("Completed_Moments_Enter"));
    Press("Accept");
    GoHome();
    EXPECT_EQ(Step(), "Enter");
    // The first step is not only current but also running, under the new version and with time at
    // its normal speed.
    EXPECT_TRUE(Current()->GoesOn());
    EXPECT_EQ(CVPlayerPrefs::GetInt("Story_Moment_Group_Version_IntroFTU"), 4);
    EXPECT_EQ(Time::Scale(), 1);
}

}  // namespace game
