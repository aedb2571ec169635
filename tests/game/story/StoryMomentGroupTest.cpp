// How the steps of the story follow each other, also when the game ends in between.

#include "engine/core/Time.h"
#include "game/catcare/menu/CatMenu.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/ui/widgets/RuredButton.h"
#include "tests/game/story/StoryFixture.h"

#include <gmock/gmock.h>

namespace game {

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The common story of two steps: the first ends with "ZoomedToRoom", the second with
// "FurniturePlaced".
const std::string twoSteps = Waiting("Enter", "ZoomedToRoom") + "," + Waiting("Sit", "FurniturePlaced");

}  // namespace

class StoryMomentGroupTest : public StoryFixture {
protected:
    // A step that was played before.
    static void MarkDone(const std::string& step) { CVPlayerPrefs::SetBool("Completed_Moments_" + step, true); }
};

// Follows a whole introduction from the first saved version to its completion. The group is saved
// as the current one while it runs, and that entry is emptied when it completes.
TEST_F(StoryMomentGroupTest, ANewPlayerGoesThroughTheIntroduction) {
    Tell(twoSteps);
    EXPECT_EQ(CVPlayerPrefs::GetString("Story_Moment_Current_Group"), "IntroFTU");
    EXPECT_EQ(CVPlayerPrefs::GetInt("Story_Moment_Group_Version_IntroFTU"), 1);
    EXPECT_FALSE(storyQuestions->allTutorialGroupsCompleted());

    // This is the cue of the second step, given too early. It must not be remembered either, or
    // Sit would complete as soon as its turn came.
    GiveStoryCue("FurniturePlaced");
    EXPECT_EQ(Step(), "Enter") << "the first step waits for something else";
    GiveStoryCue("ZoomedToRoom");
    EXPECT_TRUE(IsDone("Enter"));
    storyQuestions->isFreePlayMomentOrCompletedFTU = [] { return false; };  // whoever asks would end the group
    GiveStoryCue("FurniturePlaced");
    // A step is reported when it completes, not when it begins. "start" follows the report of the
    // first step, and the group isn't complete yet although its last step is.
    EXPECT_THAT(reports, ElementsAre("step 0 Enter", "start", "step 1 Sit"));

    // The group is still open 0.4 seconds after its last step and complete after 0.7, so the end
    // comes with the same kind of pause as a next step.
    Wait(0.4);
    EXPECT_FALSE(CVPlayerPrefs::HasKey("Completed_Moment_Groups_IntroFTU"));
    Wait(0.3);
    EXPECT_EQ(reports.back(), "complete");
    EXPECT_TRUE(CVPlayerPrefs::GetBool("Completed_Moment_Groups_IntroFTU"));
    EXPECT_EQ(CVPlayerPrefs::GetString("Story_Moment_Current_Group"), "");
    EXPECT_TRUE(storyQuestions->allTutorialGroupsCompleted());
    Restart();
    EXPECT_EQ(Step(), "");
    // The four are the three reports above and "complete". A fifth would mean that the restart had
    // told something again.
    EXPECT_EQ(reports.size(), 4) << "it isn't told again";
}

// No time passes between the last cue and the question, so it is the call of IsFreePlayMoment that
// ends the group, not the pause that would end it otherwise.
TEST_F(StoryMomentGroupTest, WhoAsksHowFarItIsEndsAGroupWithoutStepsLeft) {
    Tell(twoSteps);
    GiveStoryCue("ZoomedToRoom");
    GiveStoryCue("FurniturePlaced");
    EXPECT_FALSE(Story().IsFreePlayMoment());
    EXPECT_EQ(reports.back(), "complete");
    EXPECT_EQ(CVPlayerPrefs::GetString("Story_Moment_Current_Group"), "");
}

TEST_F(StoryMomentGroupTest, TheNextStepWaitsForGameTimeAndFingersForRealTime) {
    // The button covers the lower left square of 100 by 100, so a tap at (50, 50) meets its
    // middle.
    std::ofstream(content.Path() / "Screen.json") << R"({"Canvas": {}, "children": {"Button": {
        "Box": {"left": 0, "bottom": 0, "width": 100, "height": 100}, "TouchArea": {}, "RuredButton": {}}}})";
    int clicks = 0;
    Tell(Waiting("Enter", "ZoomedToRoom") + "," + Waiting("Walk", "Instant") + "," + Waiting("Sit", "FurniturePlaced"));
    Templates::Make("Screen").GetInChildren<RuredButton>()->onClickHandler.Add([&] { ++clicks; });
    // Press and lift each get a frame of their own. The count is handed back and set to zero in
    // one go, so each tap reports only its own clicks.
    const auto tap = [&] {
        engine.input.Press(1, {50, 50});
        Frame();
        engine.input.Lift(1, {50, 50});
        Frame();
        return std::exchange(clicks, 0);
    };
    Frame();
    ASSERT_EQ(tap(), 1);

    GiveStoryCue("ZoomedToRoom");
    // With the scale at zero, game time stands still and real time runs on. Taps work again after
    // half a second, but even two more seconds don't begin the step Walk.
    Time::SetScale(0);  // as under a panel
    EXPECT_EQ(tap(), 0);
    Wait(0.5);
    EXPECT_EQ(tap(), 1);
    Wait(2);
    EXPECT_EQ(Step(), "Walk");
    Time::SetScale(1);
    // Now game time counts: after 0.4 seconds Walk still waits to begin, and after 0.6 it has
    // begun and ended at once by its Instant trigger, which leads to Sit.
    Wait(0.4);
    EXPECT_EQ(Step(), "Walk");
    Wait(0.2);
    EXPECT_EQ(Step(), "Sit");

    // The end of Walk has closed the screen to fingers again. The restart comes inside that pause,
    // which shows that the lock doesn't outlive the house that set it.
    EXPECT_EQ(tap(), 0);
    Restart();
    Templates::Make("Screen").GetInChildren<RuredButton>()->onClickHandler.Add([&] { ++clicks; });
    Frame();
    EXPECT_EQ(tap(), 1) << "the lock ends with its house";
}

// The locks of the next step close before those of this one open, if it follows at once.
TEST_F(StoryMomentGroupTest, AStepFreesWhatItHasLocked) {
    const std::string locks = R"("OnStateInitialise": {"lockRuredTap": true})";
    const std::string frees = locks + R"(, "OnStateComplete": {"disableLockRuredTap": true})";
    // In the first round the second step begins after the pause and locks again, so the camera
    // ends locked. In the second it begins within the cue, locks first, and is then opened by the
    // end of the first step, so the camera ends free.
    for (const bool atOnce : {false, true}) {
        SCOPED_TRACE(atOnce);
        const std::string id = atOnce ? "B" : "A";
        // Wipes the progress of the round before, since both rounds tell a group with the id
        // IntroFTU.
        CVPlayerPrefs::ClearPrefs();
        Tell(Waiting(id + "1", "ZoomedToRoom", frees + (atOnce ? R"(, "skipWaitBeforeNextState": true)" : "")) + "," +
             Waiting(id + "2", "FurniturePlaced", locks));
        EXPECT_TRUE(MasterCamera::Instance()->LockRuredTap());
        GiveStoryCue("ZoomedToRoom");
        EXPECT_FALSE(MasterCamera::Instance()->LockRuredTap());
        Wait(0.6);
        EXPECT_EQ(MasterCamera::Instance()->LockRuredTap(), !atOnce);
    }
}

// Here the end of one step frees the buttons while the next one isn't running yet. The map button
// has to stay dark through the cue, the pause and the beginning of Sit.
TEST_F(StoryMomentGroupTest, NoButtonLightsUpBetweenTwoStepsThatLockIt) {
    const std::string locks = R"("OnStateInitialise": {"lockAllButtons": true}, )",
                      frees = R"("OnStateComplete": {"disableLockAllButtons": true})";
    EnterHomeWith(Waiting("Enter", "ZoomedToRoom", locks + frees) + "," +
                  Waiting("Sit", "FurniturePlaced", locks + frees));
    const RuredButton& map = *MomentLocks::HUDPanelRef()->Button(HUDPanel::Buttons::Map);
    EXPECT_FALSE(map.Interactable());
    GiveStoryCue("ZoomedToRoom");
    // The next step is the current one at once, though it begins only after the pause. The check
    // below falls into that gap.
    ASSERT_EQ(Step(), "Sit");
    EXPECT_FALSE(map.Interactable());
    Wait(0.6);
    EXPECT_FALSE(map.Interactable());
    // No step follows this one, so its release takes effect at once and the button lights up
    // without a wait.
    GiveStoryCue("FurniturePlaced");
    EXPECT_TRUE(map.Interactable());
}

// As when the player visits a friend in the middle of a step.
TEST_F(StoryMomentGroupTest, LocksEndWithTheirHouse) {
    const std::string locks = R"("OnStateInitialise": {"lockMap": true, "lockRandomInteractions": true})";
    Tell(Waiting("Enter", "ZoomedToRoom", locks));
    EXPECT_TRUE(!CatMenu::allowed->exploreEnabled && *RuredController::lockRandomFurnitureInteraction);
    // The scene that Tell made has a numbered name, which is kept so that the test can come back
    // to the same unfinished step.
    const std::string house = engine.scenes.Current();
    EnterHouse();
    EXPECT_TRUE(CatMenu::allowed->exploreEnabled && !*RuredController::lockRandomFurnitureInteraction);
    engine.scenes.Load(house);
    Frame(2);
    EXPECT_TRUE(!CatMenu::allowed->exploreEnabled && *RuredController::lockRandomFurnitureInteraction);
}

// The saved version 3 is below the new 4 but not below the limit 2, so nothing is reset. Three is
// done, so the new step Two before it counts as done as well, and Four is the first that is told.
// None of this is reported as played.
TEST_F(StoryMomentGroupTest, AnUpdateAddsStepsWithoutSendingThePlayerBack) {
    CVPlayerPrefs::SetString("Story_Moment_Current_Group", "IntroFTU");
    CVPlayerPrefs::SetInt("Story_Moment_Group_Version_IntroFTU", 3);
    MarkDone("One");
    MarkDone("Three");
    std::string steps;
    for (const char* id : {"One", "Two", "Three", "Four"}) steps += (steps.empty() ? "" : ",") + Waiting(id, "NONE");
    Tell(steps, R"("versionNumber": 4, "forceResetIfBelowVersionNumber": 2)");
    EXPECT_TRUE(IsDone("Two"));
    EXPECT_EQ(Step(), "Four");
    EXPECT_EQ(CVPlayerPrefs::GetInt("Story_Moment_Group_Version_IntroFTU"), 4);
    EXPECT_THAT(reports, IsEmpty());
}

// --- What is introduced later

class AnytimeMomentsTest : public StoryFixture {};

// Each question is asked while something is open: the introduction runs and the island has just
// been triggered. All nine therefore have to say no, and a yes shows that nobody has answered.
TEST_F(AnytimeMomentsTest, NoQuestionIsLeftUnanswered) {
    TellAll();
    Story().TriggerGroup(MomentGroupTriggers::MysteryIsland, StoryChannel::AnyTime);
    const StoryQuestions& questions = *storyQuestions;
    const StoryQuestion* all[] = {&questions.allTutorialGroupsCompleted,  &questions.isFreePlayMomentOrCompletedFTU,
                                  &questions.hasCompletedIntroFTU,        &questions.hasCompletedHatsFtu,
                                  &questions.hasCompletedMysteryIsland,   &questions.hasCompletedLuckySpin,
                                  &questions.hasCompletedRuredAdventures, &questions.hasCompletedCatLevels,
                                  &questions.mayOpenTerracedGarden};
    // Compares the length of the list with the size of the struct counted in questions, so a
    // question added there but not here stops the build.
    static_assert(sizeof all / sizeof *all == sizeof questions / sizeof(StoryQuestion), "there are more questions");
    for (size_t i = 0; i < std::size(all); ++i) EXPECT_FALSE((*all[i])()) << i;  // unanswered ones say yes
}

// The manager has no groups at all, yet a group is saved as running. Questions about it must say
// yes, or whatever waits for it would stay shut for good.
TEST_F(AnytimeMomentsTest, WhatContentLacksCountsAsTold) {
    CVPlayerPrefs::SetString("Story_Moment_Current_AnyTime_Group", "RuredAdventures");
    EnterHouseWith("");
    EXPECT_TRUE(storyQuestions->allTutorialGroupsCompleted());
    EXPECT_TRUE(Story().HasCompletedRoomRenovation());
    EXPECT_TRUE(storyQuestions->mayOpenTerracedGarden());
    EXPECT_TRUE(storyQuestions->hasCompletedCatLevels());
    EXPECT_EQ(CVPlayerPrefs::GetString("Story_Moment_Current_AnyTime_Group"), "") << "it would keep all others away";
}

// Sweets and More both listen for Candy. During Enter the cue does nothing. In free play it tells
// Sweets alone, and the introduction stays at Play.
TEST_F(AnytimeMomentsTest, ACueGoesWhereItsNameSays) {
    TellAll();
    GiveStoryCue("Candy");
    Frame(2);
    EXPECT_FALSE(IsDone("Sweets")) << "not during the introduction";
    GiveStoryCue("ZoomedToRoom");
    Wait(0.6);
    GiveStoryCue("Candy");
    Frame(2);
    EXPECT_TRUE(IsDone("Sweets")) << "but while the player does as he likes";
    EXPECT_FALSE(IsDone("More")) << "one at a time";
    EXPECT_EQ(Step(), "Play");

    // The hats come first, so the adventures are turned away as long as that group is active in
    // the same channel.
    Story().TriggerGroup(MomentGroupTriggers::IntroduceHats, StoryChannel::AnyTime);
    Story().TriggerGroup(MomentGroupTriggers::RuredAdventures, StoryChannel::AnyTime);
    EXPECT_EQ(Story().CurrentGroupId(StoryChannel::AnyTime), "IntroduceHats") << "one at a time";
    GiveStoryCue("H1_Introduction");
    EXPECT_TRUE(IsDone("H1_Introduction"));
}

}  // namespace game
