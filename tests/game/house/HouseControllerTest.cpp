// The root of the house: its rooms, what is seen of them, and its states.

#include "game/app/attention/Occupation.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/StoryCue.h"
#include "game/house/RoomKitties.h"
#include "game/house/states/GameState.h"
#include "game/house/states/SideStates.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

namespace {

// Shared by the state and the test below, which sets it back to 0 before each frame; what an
// earlier frame or test left in it does not matter.
int ticks = 0;
struct CountingState : IState {
    void Enter() override {}
    void Execute() override { ++ticks; }
    void Exit() override {}
};

}  // namespace

class HouseControllerTest : public HouseFixture {
protected:
    HouseControllerTest() { EnterHouse(); }
};

TEST_F(HouseControllerTest, TicksThreeTimesASecondOfGameTime) {
    Frame(4);  // loading ends
    House().StateMachine().ChangeState(std::make_shared<CountingState>());
    // Runs frames of a quarter of a second and returns the numbers, from 1, of those in which the
    // state was executed at least once.
    const auto framesWithTick = [this](int count) {
        std::vector<int> frames;
        for (int frame = 1; frame <= count; ++frame) {
            ticks = 0;
            Frame(1, 0.25);
            if (ticks > 0) frames.push_back(frame);
        }
        return frames;
    };
    const std::vector<int> first = framesWithTick(4);
    ASSERT_FALSE(first.empty());
    // Brings the count into step, since the test starts somewhere between two ticks. If the first
    // tick came in frame 2, the next is due in frame 5; four frames have passed, so one more ends
    // right on it. From there the ticks must fall in frames 3, 6, 9 and 12.
    Frame(first.front() - 1, 0.25);  // up to a tick
    EXPECT_EQ(framesWithTick(12), (std::vector<int>{3, 6, 9, 12}));
    Time::SetScale(0);
    EXPECT_TRUE(framesWithTick(20).empty());
}

TEST_F(HouseControllerTest, IsNotInterruptedWhileFurnitureIsPlaced) {
    Frame(4);
    StateMachine& machine = House().StateMachine();
    machine.ChangeState(std::make_shared<FurniturePlacementState>());
    Occupation furnishing(Doing::Furnishing);
    EXPECT_TRUE(House().IsProcessing(true));
    // Assigning an empty occupation ends the old one. The house counts as idle only after this and
    // after the placement state has been left.
    furnishing = {};
    // Exit is called directly, without ChangeState, and has to bring the machine back to GameState
    // by itself.
    machine.GetCurrentState()->Exit();
    EXPECT_TRUE(machine.IsState<GameState>());
    EXPECT_FALSE(House().IsProcessing(true));
    // A story moment that is stored as current is enough to keep the house busy, though the state
    // machine is back in GameState.
    CVPlayerPrefs::SetString("Story_Moment_Current_AnyTime_Group", "Spin");
    EXPECT_TRUE(House().IsProcessing(false));
}

TEST_F(HouseControllerTest, MusicGoesOnWhenThePlayerComesHome) {
    // Finds the first music channel that is playing and returns its clip, or null in silence.
    // Clips are compared by address, so the same piece must still be the one that plays after each
    // new loading of the house.
    const auto piece = [] {
        const auto channels = CVAudioManager::MusicChannels();
        const auto playing = std::ranges::find_if(channels, &SoundSource::IsPlaying);
        return playing == channels.end() ? nullptr : (*playing)->Clip();
    };
    const SoundClip* first = piece();
    ASSERT_TRUE(first);
    for (int i = 0; i < 5; ++i) {
        EnterHouse();
        Wait(1);
        EXPECT_EQ(piece(), first);
    }
}

TEST_F(HouseFixture, ANewPlayersRoomIsFinishedInOneCloudOfDust) {
    std::vector<std::string> cues;
    // Listens before the house is loaded, as the cue could otherwise pass unheard. For the same
    // reason this test uses the plain fixture, whose constructor enters no house.
    onStoryCue->Add([&](std::string_view cue) { cues.emplace_back(cue); });
    EnterHome();
    EXPECT_EQ(Room("R01").Object().FindByEnd("Dust").size(), 1u);
    Wait(6);
    EXPECT_EQ(std::ranges::count(cues, "RoomRenovated"), 1);
}

TEST_F(HouseControllerTest, KnowsItsRooms) {
    EXPECT_EQ(House().AllRooms().size(), 3);
    // Ids are matched with their case, and an unknown or empty one gives null instead of an error.
    EXPECT_EQ(House().GetRoom("r01"), nullptr);
    EXPECT_EQ(House().GetRoom(""), nullptr);
    EXPECT_EQ(House().DefaultRoom(), &Room("R01"));
    House().SetCurrentRoom(&Room("R02"));
    // Null is allowed and means that no room is current; the last visited one is kept all the
    // same.
    House().SetCurrentRoom(nullptr);
    EXPECT_EQ(House().CurrentRoom(), nullptr);
    EXPECT_EQ(House().LastVisitedRoom(), &Room("R02"));
}

TEST_F(HouseControllerTest, ShowsTheFurnitureOfOneRoom) {
    FurnitureItem &here = Place("R01", "00007a", {-1, 0, -1}), &there = Place("R02", "00007a", {-1, 0, -1});
    // Hidden furniture is shrunk and not switched off, so its scale tells whether it can be seen.
    const auto seen = [](const FurnitureItem& item) { return item.Object().LocalScale().x > 0.5f; };
    // Two calls in the same frame: the second must win, although the first has only just begun to
    // change the scales.
    House().HideFurnitureOutsideRoom(&Room("R02"));
    House().HideFurnitureOutsideRoom(&Room("R01"));
    Wait(0.5);
    EXPECT_TRUE(seen(here));
    EXPECT_FALSE(seen(there));
    EXPECT_EQ(House().LastRevealedRoom(), &Room("R01"));
    House().HideAllFurniture(true);
    Wait(0.5);
    EXPECT_FALSE(seen(here));
    // R01 was also the last room to be revealed, and asking for it again must still bring its
    // furniture back.
    House().HideFurnitureOutsideRoom(&Room("R01"));
    Wait(0.5);
    EXPECT_TRUE(seen(here));
}

TEST_F(HouseControllerTest, MeasuresRooms) {
    const RoomManager& room = Room("R01");
    const Bounds inside = room.GetBounds(true);
    // The position of a room is its corner with the highest x and z. R01 stands at (11, 0, 17) and
    // measures 11 by 9, so it covers x from 0 to 11 and z from 8 to 17; the bounds asked for here
    // are 0.3 narrower on each side.
    EXPECT_LT(glm::distance(inside.low, Vector3(0.3f, -1.5f, 8.3f)), 1e-4f);
    EXPECT_LT(glm::distance(inside.high, Vector3(10.7f, 1.5f, 16.7f)), 1e-4f);
    for (int i = 0; i < 100; ++i) EXPECT_EQ(inside.DistanceTo(room.GetRandomLocation()), 0);
}

}  // namespace game
