// Nobody stays locked in the house for good, whatever a step of the story has forgotten.

#include "tests/game/story/StoryFixture.h"

namespace game {

using namespace engine;

class DeadEndTest : public StoryFixture {
protected:
    // Whether the house begins anew within two minutes.
    bool BeginsAnew(const std::string& locks) {
        EnterHomeWith(Waiting("Sit", "GiveTreat", R"("OnStateInitialise": {)" + locks + "}"));
        const Ref<HouseController> house = &House();
        for (int i = 0; i < 120 && house; ++i) Wait(1);
        return !house;
    }
};

TEST_F(DeadEndTest, TheHouseBeginsAnewForWhoeverCanDoNothing) {
    EXPECT_TRUE(BeginsAnew(R"("lockAllButtons": true)"));
    Frame(3);
    EXPECT_EQ(Step(), "Sit");
    EXPECT_TRUE(Story().CurrentMoment(StoryChannel::Main)->GoesOn());
}

TEST_F(DeadEndTest, WhoeverMayGoShoppingIsLeftAlone) {
    EXPECT_FALSE(BeginsAnew(R"("lockQuestCells": true)"));
}

}  // namespace game
