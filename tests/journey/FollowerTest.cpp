/*
 * Lets a Follower walk short stretches of the story and compares what he says at the end. FollowTo
 * turns both outcomes into text, nothing on arrival and the message of the exception when he gives
 * up, so the same helper serves the test that expects success and the one that expects him to be
 * stuck.
 */
#include "tests/journey/Follower.h"

#include <gmock/gmock.h>

#include "tests/game/story/StoryFixture.h"

namespace journey {

using game::StoryFixture;
using game::Waiting;
using testing::HasSubstr;

class FollowerTest : public StoryFixture {
protected:
    // What he says when he gives up; empty when he arrives.
    std::string FollowTo(const std::string& step) {
        try {
            Follower(engine, [this](int frames) { Frame(frames); }).FollowUntil([&] { return Step() == step; });
            return "";
        } catch (const std::runtime_error& error) {
            return error.what();
        }
    }
};

TEST_F(FollowerTest, DoesWhatThePawShows) {
    EnterHomeFor({"FTUFirstTouches", "FTUCatOnSeat", "FTUTreat"});
    EXPECT_EQ(FollowTo("FTUCatOnSeat"), "");
    game::MomentLocks::CleanUpTutorialRoom();  // as the steps in between do
    EXPECT_EQ(FollowTo("FTUTreat"), "");
    // An empty name fits Step() when nothing is told any more, so this asks for the end of the
    // story.
    EXPECT_EQ(FollowTo(""), "");
}

TEST_F(FollowerTest, TellsWhereHeIsStuck) {
    Tell(Waiting("Sit", "QuestComplete", R"("OnStateInitialise": {"lockRuredVisits": true})"));
    const std::string problem = FollowTo("");
    EXPECT_THAT(problem, HasSubstr("step: Sit\n"));
    EXPECT_THAT(problem, HasSubstr("locked: visits\n"));
    EXPECT_THAT(problem, HasSubstr("panels: nothing"));
}

}  // namespace journey
