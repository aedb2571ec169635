// What the house does between the moment it has loaded and the moment the player plays.

#include "game/app/util/StepList.h"
#include "game/house/HouseController.h"
#include "game/house/states/CVNetInitializeState.h"
#include "game/house/states/GameState.h"
#include "tests/game/PlayedGame.h"

namespace game {

namespace {

// The steps of features in this test: they do nothing in others.
bool eventBegins = false;
// Counted over the whole run of the program, so a test sets them to 0 before it reads them.
int gameTicks = 0, fullHouseTicks = 0;

// Joins both steps before main starts. The second one joins if the first did, so a failure of
// either leaves this false, and a test asserts it.
const bool joined = StepList<GameTickBegins>::Join(GameTickBegins::Events,
                                                   [] {
                                                       ++gameTicks;
                                                       if (eventBegins) GameState::EndTick();
                                                   }) &&
                    StepList<GameTick>::Join(GameTick::FreeSpin, [] { ++fullHouseTicks; });

}  // namespace

class StatesTest : public PlayedGame {
protected:
    // The steps stay joined after a test, so a flag left true would end the ticks of whichever
    // test comes next.
    ~StatesTest() override { eventBegins = false; }
    static StateMachine& Machine() { return HouseController::Instance()->StateMachine(); }
    static bool IsPlaying() { return Machine().IsState<GameState>(); }
    // The player looks at something else, and comes back.
    void Leave() {
        game->engine.SetPaused(true);
        game->engine.SetFocused(false);
        Frames(2);
        game->engine.SetPaused(false);
        game->engine.SetFocused(true);
    }
};

TEST_F(StatesTest, EachReturnBeginsWithTheBackEnd) {
    ASSERT_TRUE(joined);
    StartAgain();
    GoHome();
    PlayUntil(IsPlaying);
    EXPECT_THAT(log, testing::Contains("[CVNetInitializeState] User already exists, moving to PassiveRewardState."));

    // The machine is left to own the state: this reference turns false once the state is gone,
    // which tells a replaced state from one that was merely resumed.
    const engine::Ref<IState> before = Machine().GetCurrentState();
    Leave();
    EXPECT_TRUE(Machine().IsState<CVNetInitializeState>());
    EXPECT_FALSE(before) << "another state took its place";
    PlayUntil(IsPlaying);
}

TEST_F(StatesTest, WithoutTheBackEndThePlayerPlaysAllTheSame) {
    backend.Stop();
    StartAgain();
    GoHome();
    PlayUntil(IsPlaying);
    EXPECT_THAT(log,
                testing::Contains("[CVNetInitializeState] Currently in offline mode, moving to PassiveRewardState."));
}

TEST_F(StatesTest, AnEventEndsTheTickInWhichItBegins) {
    StartAgain();
    GoHome();
    PlayUntil(IsPlaying);
    eventBegins = true;
    // Reset after the flag is set. Two ticks then begin and both end early, so the later step
    // counts 0; with the flag off, the third tick runs through and it counts 1.
    gameTicks = fullHouseTicks = 0;
    PlayUntil([] { return gameTicks == 2; });
    EXPECT_EQ(fullHouseTicks, 0);
    eventBegins = false;
    PlayUntil([] { return gameTicks == 3; });
    EXPECT_EQ(fullHouseTicks, 1);
}

}  // namespace game
