// The steps that explain how to explore, for stories that want them: a player follows each to its end.

#include <gmock/gmock.h>

#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredManager.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/exploration/map/MapPanel.h"
#include "game/exploration/trips/LuresPanel.h"
#include "tests/game/story/moments/LessonFixture.h"
#include "tests/journey/Follower.h"

namespace game {

class ExploringLessonsTest : public LessonFixture {
protected:
    // A player with an ordinary cat goes through these steps.
    void FollowThrough(const std::string& steps) {
        // A first step that waits for a cue holds the others back. Without it they would begin
        // before the cat is there.
        EnterHomeWith(Waiting("First", "QuestComplete") + "," + steps);
        WaitUntilIdle();
        const CatRecord cat =
            CustomRuredAttributes::FromTemplate(*RuredManager::Instance()->GetRuredAttributes("Mochi"));
        PlayerKitties::Instance()->AddToCatCollection(cat);
        // Joining the collection doesn't put the cat into the room, so it is loaded there as well,
        // without a restart.
        HouseCats::LoadRured(cat, &Room("R01"));
        Wait(1);
        GiveStoryCue("QuestComplete");
        FollowUntil(&journey::Follower::IsOver);
        // Whoever has followed the steps to the end must be free again, so no lock may remain.
        EXPECT_THAT(journey::Follower::Locked(), testing::IsEmpty());
    }
    void FollowUntil(const std::function<bool()>& there) {
        // The player is handed the fixture's way to pass frames. Getting stuck throws, which
        // becomes a failure of the test here.
        journey::Follower player(engine, [this](int frames) { Frame(frames); });
        EXPECT_NO_THROW(player.FollowUntil(there));
    }
};

TEST_F(ExploringLessonsTest, ACatKnowsTheWayToTheMap) {
    FollowThrough(
        R"({"$type": "StoryMomentOpenExploration", "momentId": "Open", "momentTrigger": "RuredExplorationShown",
            "roomName": "R01"})");
}

TEST_F(ExploringLessonsTest, SomebodyBringsHomeWhatTheStoryWants) {
    FollowThrough(
        R"({"$type": "StoryMomentForceExplore", "momentId": "Force", "momentTrigger": "ExplorationComplete",
            "forcedLocation": "Waverly Park", "dialogueComponent": "Story/Hats/OnBench",
            "forcedFurnitureId": "00021a"})");
    // The steps may be over before the find belongs to the player, so he goes on until it does.
    FollowUntil([] { return ItemManager::Instance()->GetItemOwned(ItemManager::GetShopItem("00021a")); });
}

TEST_F(ExploringLessonsTest, TheHouseIsntSeenBetweenTheTripAndTheMap) {
    EnterHomeFor({"FTUSendExploring", "FTURushExploration"});
    FollowUntil([] { return Step() == "FTURushExploration"; });
    const Panel &trip = PanelOf<LuresPanel>(), &map = PanelOf<MapPanel>();
    // Checks before each of sixty frames that the trip or the map is shown, so even a gap of one
    // frame between them is noticed and its number printed.
    for (int frame = 0; frame < 60; ++frame, Frame()) EXPECT_TRUE(IsShown(&trip) || IsShown(&map)) << frame;
    EXPECT_FALSE(IsShown(&trip));
    // The trip must be gone for the manager as well, not just out of sight.
    EXPECT_FALSE(PanelManager::Instance()->IsPanelActive<LuresPanel>());
}

}  // namespace game
