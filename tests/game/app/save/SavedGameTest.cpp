// When the player's values go to the back end, and how they go for good.

#include "game/app/device/Notifications.h"
#include "game/app/device/Outside.h"
#include "game/app/save/RemoteDataReplace.h"
#include "tests/game/PlayedGame.h"

namespace game {

using testing::Contains;

namespace {
// Changes a value as late as a component can, while the game is quitting. The last save has to be
// made after such calls, or this value would be lost.
struct LastWords : engine::Component {
    void OnAppQuit() override { CVUserData::SetInt("Last", 1); }
    BOOST_DESCRIBE_CLASS(LastWords, (), (), (), ())
};
}  // namespace

class SavedGameTest : public PlayedGame {
protected:
    // True when no exchange with the back end is under way.
    bool IsIdle() const { return CVUserData::CurrentState() == CVUserData::State::Idle; }
    bool HasLevel() { return Saved().values.integers.contains("PlayerManager_Level"); }
    // Somebody who has a saved game at the back end.
    void PlayToLevel(int level) {
        StartAgain();
        GoHome();
        CVUserData::SetInt("PlayerManager_Level", level);
        // Pausing is what makes the game save. The method waits until the level has arrived, then
        // resumes and waits again, so that the tests begin with a running game and no request
        // under way.
        game->engine.SetPaused(true);
        PlayUntil([&] { return IsIdle() && HasLevel(); });
        game->engine.SetPaused(false);
        PlayUntil([&] { return IsIdle(); });
    }
};

TEST_F(SavedGameTest, LeavingTheGameSendsWhatChanged) {
    PlayToLevel(2);
    // Values that the game changed by itself may already be waiting, so the log line is compared
    // with this number plus the five toys.
    const int before = CVUserData::PendingChangesCount();
    for (int i = 0; i < 5; ++i) CVUserData::SetInt("Toy" + std::to_string(i), i);
    // The reply to the next request is held back until Release, which keeps the first save under
    // way while the game is paused twice more.
    backend.Next("userdata", {.hold = true});
    game->engine.SetPaused(true);
    EXPECT_THAT(log, Contains("[ServerSaveUtil] Saving " + std::to_string(before + 5) +
                              " keys after trigger: Application Paused"));

    // Two more reasons while that save is under way lead to one more save.
    const int version = Saved().version;
    for (int i = 5; i < 7; ++i) {
        game->engine.SetPaused(false);
        CVUserData::SetInt("Toy" + std::to_string(i), i);
        game->engine.SetPaused(true);
    }
    Frames(3);
    backend.Release("userdata");
    PlayUntil([&] { return Saved().values.integers.contains("Toy6") && IsIdle(); });
    // Time for a needless third save to show itself. The version was read with the first save
    // still held, so that one and a single save for Toy5 and Toy6 together make two more.
    Seconds(1);
    EXPECT_EQ(Saved().version, version + 2);
}

TEST_F(SavedGameTest, WhatChangedAtTheVeryEndIsSavedToo) {
    PlayToLevel(2);
    engine::SceneObject::Create("LastWords").Add<LastWords>();
    CVUserData::SetInt("Toy", 1);
    game->engine.Close();
    EXPECT_EQ(Saved().values.integers["Toy"], 1);
    EXPECT_EQ(Saved().values.integers["Last"], 1);
    EXPECT_EQ(CVUserData::PendingChangesCount(), 0);
}

TEST_F(SavedGameTest, WhatWasDeletedStaysDeleted) {
    PlayToLevel(7);
    // One of the values that outlive the deletion, in contrast to the level.
    CVUserData::SetInt("Player_Facebook_FirstLogin", 1);
    Notifications::Instance()->ActivateNotifications();
    EXPECT_THAT(Reminders::Current().Waiting(), testing::Not(testing::IsEmpty()));
    game->engine.scenes.Load("DeleteDataScene");
    PlayUntil([&] { return Shows("GDPRPanel"); });
    EXPECT_FALSE(CVUserData::HasKey("PlayerManager_Level"));
    EXPECT_TRUE(CVUserData::HasKey("Player_Facebook_FirstLogin")) << "that present comes once ever";
    EXPECT_THAT(Reminders::Current().Waiting(), testing::IsEmpty()) << "of cats that are gone";
    Press("Accept");
    GoHome();
    // The deletion hasn't been sent yet, so the back end still has level 7. The game must not take
    // that copy for progress and load it again; the pause below then sends the deletion.
    EXPECT_FALSE(CVUserData::HasKey("PlayerManager_Level")) << "the back end's copy is no progress of another device";
    game->engine.SetPaused(true);
    PlayUntil([&] { return !HasLevel(); });
}

TEST_F(SavedGameTest, AResetReachesTheBackEndAndTellsWhenItIsDone) {
    PlayToLevel(7);
    RemoteDataReplace::ResetAndClearData();
    PlayUntil([&] { return Shows("ResetPopup"); });
    // By the time the popup shows, the back end has already dropped the level. The popup may not
    // come before that.
    EXPECT_FALSE(HasLevel());
    EXPECT_EQ(Saved().values.integers["CVNet_Debug"], 1);
    Press("StartAgain");
    PlayUntil([&] { return Scene() == "LoaderScene"; });

    // With nobody to save for, it is done at once.
    backend.Stop();
    StartAgain();
    GoHome();
    // The back end is stopped and the game was started anew, so no answer can come. The reset must
    // finish without waiting for one.
    RemoteDataReplace::ResetAndClearData();
    PlayUntil([&] { return Shows("ResetPopup"); });
}

}  // namespace game
