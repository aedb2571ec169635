// In which order the house introduces its parts after the introduction.

#include "game/story/chain/FtuState.h"

#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/General.h"
#include "game/exploration/ExplorationFeatures.h"
#include "game/house/hud/HudFeatures.h"
#include "tests/game/story/StoryFixture.h"

namespace game {

using namespace engine;

class FtuStateTest : public StoryFixture {
protected:
    FtuStateTest() {
        MarkTold("IntroFTU");
        hudFeatures->challengeEnabled = [] { return true; };
        TellAll();
        Play();
    }
    // What goes before that needs the real house.
    static void Play() { House().StateMachine().ChangeState(std::make_shared<GameState>()); }

    static void MarkTold(const std::string& group) { CVPlayerPrefs::SetBool("Completed_Moment_Groups_" + group, true); }
    static StateMachine& Chain() { return *House().ftuStateMachine; }
    // Each tick adds what the last frame took.
    static void Tick(int count) {
        while (count-- > 0) Chain().Update();
    }
    // Before the house loads again, so that nothing celebrates it.
    void RenovateGarden() {
        CVPlayerPrefs::SetBool("HouseController_RenovatedRooms_FY02", true);
        Restart();
        Play();
    }
    // Until the chain comes to a state, for some seconds.
    template <class State>
    bool Reaches() {
        for (int i = 0; i < 100 && !Chain().IsState<State>(); ++i) Pass(0.1);
        return Chain().IsState<State>();
    }
    void Pass(double seconds) {
        for (; seconds > 0; seconds -= 0.1) Wait(0.1), Tick(1);
    }
    void Begin() {
        Frame(1, 0.05);
        Chain().ChangeState(std::make_shared<FTUWaitingState>());
    }
};

TEST_F(FtuStateTest, OneAfterTheOther) {
    Begin();
    Tick(2);
    EXPECT_TRUE(Chain().IsState<FTUWaitingState>());
    Tick(1);
    EXPECT_TRUE(Chain().IsState<FTURuredAdventuresState>());
    const auto next = [&](const std::string& told) {
        MarkTold(told);
        Tick(1);
        EXPECT_TRUE(Chain().IsState<FTUWaitingState>()) << told;
        Tick(3);
    };
    next("RuredAdventures");
    EXPECT_TRUE(Chain().IsState<FTURoomRenovationState>());
    next("RoomRenovation");
    EXPECT_TRUE(Chain().IsState<FTUMysteryIslandState>());
    next("MysteryIsland");
    EXPECT_TRUE(Chain().IsState<FTUIntroduceHatsState>());
    next("IntroduceHats");
    EXPECT_TRUE(Chain().IsState<FTULuckySpinState>());
    CVPlayerPrefs::SetBool("Completed_Moments_LuckySpin", true);
    Tick(4);
    EXPECT_TRUE(Chain().IsState<FTUCompletedState>());
}

TEST_F(FtuStateTest, WaitsUntilNothingElseGoesOn) {
    Begin();
    Time::SetScale(0);
    Tick(10);
    EXPECT_TRUE(Chain().IsState<FTUWaitingState>());
    Time::SetScale(1);
    Tick(1);
    EXPECT_FALSE(Chain().IsState<FTUWaitingState>());
}

TEST_F(FtuStateTest, RestsWhileTheIntroductionNeedsThePlayer) {
    CVPlayerPrefs::SetBool("Completed_Moment_Groups_IntroFTU", false);
    Begin();
    Tick(10);
    EXPECT_TRUE(Chain().IsState<FTUWaitingState>());
}

TEST_F(FtuStateTest, RenovatingIsIntroducedUnlessThePlayerHasDoneItAlone) {
    MarkTold("RuredAdventures");
    PlayerLevel::Instance()->Level() = PlayerDataManager::Instance().ftu.levelToShowRoomRenovationStoryMoment - 1;
    Begin();
    Pass(2);
    EXPECT_EQ(Story().CurrentGroup(StoryChannel::AnyTime), nullptr) << "the level is too low";
    PlayerLevel::Instance()->Level() += 1;
    Occupation furnishes(Doing::Furnishing);
    Pass(1);
    EXPECT_EQ(Story().CurrentGroup(StoryChannel::AnyTime), nullptr) << "the player furnishes";
    furnishes = {};
    Pass(1);
    EXPECT_TRUE(Story().IsGroupStillActive("RoomRenovation") || IsDone("RR1_Introduction"));

    // The garden is ready in the middle of the lesson, and the player comes back to the house.
    CVPlayerPrefs::SetString("Story_Moment_Current_AnyTime_Group", "RoomRenovation");
    CVPlayerPrefs::SetBool("Completed_Moments_RR1_Introduction", false);
    CVPlayerPrefs::DeleteKey("Completed_Moment_Groups_RoomRenovation");
    RenovateGarden();
    Begin();
    EXPECT_TRUE(Reaches<FTURoomRenovationState>());
    EXPECT_FALSE(Story().HasCompletedRoomRenovation()) << "the lesson goes on";
    CVPlayerPrefs::SetString("Story_Moment_Current_AnyTime_Group", "");
    Restart();
    Play();
    Begin();
    EXPECT_TRUE(Reaches<FTUMysteryIslandState>());
    EXPECT_TRUE(Story().HasCompletedRoomRenovation());
}

// Begun with a server, and then the player is on a journey.
TEST_F(FtuStateTest, AHalfToldChallengeHoldsUpNobodyWhoPlaysWithoutAServer) {
    CVPlayerPrefs::SetString("Story_Moment_Current_AnyTime_Group", "RuredAdventures");
    hudFeatures->challengeEnabled = [] { return false; };
    PlayerLevel::Instance()->Level() = PlayerDataManager::Instance().ftu.levelToShowRoomRenovationStoryMoment;
    Restart();
    Play();
    Begin();
    Pass(2);
    EXPECT_TRUE(Story().IsGroupStillActive("RoomRenovation") || IsDone("RR1_Introduction"));
}

// Between two challenges, the player has begun with the garden by himself.
TEST_F(FtuStateTest, AnotherStoryGoesOnUntilTheNextChallenge) {
    explorationFeatures->challengeIsOn = [] { return false; };
    PlayerLevel::Instance()->Level() = PlayerDataManager::Instance().ftu.levelToShowRoomRenovationStoryMoment;
    Begin();
    ASSERT_TRUE(Reaches<FTURuredAdventuresState>());
    Story().TriggerGroup(MomentGroupTriggers::RoomRenovation, StoryChannel::AnyTime);
    EXPECT_TRUE(Reaches<FTURoomRenovationState>());
}

// Begun on a Sunday, and the player comes back on Wednesday.
TEST_F(FtuStateTest, NobodyHearsOfAChallengeThatIsOver) {
    CVPlayerPrefs::SetString("Story_Moment_Current_AnyTime_Group", "RuredAdventures");
    Restart();
    hudFeatures->challengeUnlocked = hudFeatures->challengeReady = [] { return true; };
    explorationFeatures->challengeIsOn = [] { return false; };
    Play();
    Begin();
    Pass(2);
    EXPECT_FALSE(Story().HasCompletedRuredAdventures());
    explorationFeatures->challengeIsOn = [] { return true; };
    Pass(2);
    EXPECT_TRUE(Story().HasCompletedRuredAdventures());
}

// A tap on the garden began its story on a Sunday evening, when no challenge is on.
TEST_F(FtuStateTest, AHalfToldGardenDoesNotWaitForTheNextChallenge) {
    CVPlayerPrefs::SetString("Story_Moment_Current_AnyTime_Group", "RoomRenovation");
    PlayerLevel::Instance()->Level() = PlayerDataManager::Instance().ftu.levelToShowRoomRenovationStoryMoment;
    Restart();
    Play();
    Begin();
    EXPECT_TRUE(Reaches<FTURoomRenovationState>());
}

// He has played without a pause, and then reads: their lesson would open the map over that.
TEST_F(FtuStateTest, HatsWaitForWhoeverLooksAtAScreen) {
    for (const char* told : {"RuredAdventures", "RoomRenovation", "MysteryIsland"}) MarkTold(told);
    Begin();
    ASSERT_TRUE(Reaches<FTUIntroduceHatsState>());
    Occupation reads(Doing::ReadingScreen);
    Pass(2);
    EXPECT_EQ(Story().CurrentGroup(StoryChannel::AnyTime), nullptr);
    reads = {};
    Pass(1);
    EXPECT_TRUE(Story().IsGroupStillActive("IntroduceHats") || IsDone("H1_Introduction"));
}

TEST_F(FtuStateTest, TheMapBeginsTheIslandWhenItIsTime) {
    MarkTold("RuredAdventures");
    MarkTold("RoomRenovation");
    RenovateGarden();
    Begin();
    ASSERT_TRUE(Reaches<FTUMysteryIslandState>());
    EXPECT_FALSE(hudFeatures->introduceIsland()) << "the level is too low, so the map opens";
    EXPECT_FALSE(hudFeatures->islandCompleted());
}

}  // namespace game
