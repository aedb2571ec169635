// What can go wrong between the icon and the house.

#include "engine/Device.h"
#include "engine/animation/Animator.h"
#include "game/app/save/AutoConflictResolver.h"
#include "game/app/start/IntroFTU.h"
#include "game/ui/start/InfoPanel.h"
#include "tests/engine/interface/InterfaceFixture.h"
#include "tests/game/PlayedGame.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

namespace {

// The panel is switched on explicitly, so the picture doesn't depend on the template's own state.
const PanelPicture support("InfoPanel", [] {
    engine::SceneObject& screen = engine::SceneObject::Create("Screen");
    screen.Add<engine::Canvas>();
    engine::Templates::Make("start/InfoPanel", &screen).SetActive(true);
});

// The coins fly apart from the middle.
const PanelPicture coins(
    "CoinBurst",
    [] {
        engine::SceneObject& screen = engine::SceneObject::Create("Screen");
        screen.Add<engine::Canvas>();
        engine::SceneObject& middle = engine::SceneObject::Create("Middle", &screen);
        middle.Add<engine::Box>().SetSize({46, 46});
        engine::Templates::Make("start/CoinBurst", &middle);
    },
    0.3f);

// Without its manager, which would stay for the pictures that follow.
const PanelPicture transition("SceneTransition", [] {
    engine::SceneObject& screen = engine::SceneObject::Create("Screen");
    screen.Add<engine::Canvas>();
    // The template is made inactive, so that its manager doesn't start. The cover must move to the
    // screen before the canvas is destroyed, or it would go with it.
    engine::SceneObject& canvas = engine::Templates::MakeInactive("start/SceneTransition");
    engine::SceneObject& cover = *canvas.Find("Cover");
    cover.SetParent(&screen, false);
    cover.Get<engine::Animator>()->SetTrigger("Show");
    canvas.Destroy();
});

}  // namespace

class SplashScreenLoaderTest : public PlayedGame {};

TEST_F(SplashScreenLoaderTest, AnOldIntroductionBeginsAnewWhileLittleWasPlayed) {
    // Sets up a player with an older introduction, the given level and one purchase, after the
    // game has started again but before it is played on.
    const auto startAtLevel = [this](int level) {
        StartAgain();
        IntroFTU::SetInstance({.versionNumber = 3});
        CVUserData::SetInt("PlayerManager_Level", level);
        CVUserData::SetString("CV_PurchaseItems", "sleigh");
    };
    // Level 14 still counts as little: the level is wiped and the game begins anew, but the
    // purchase must survive.
    startAtLevel(14);
    PlayUntil([&] { return Shows("PlayButton"); });
    EXPECT_FALSE(CVUserData::HasKey("PlayerManager_Level"));
    EXPECT_EQ(CVUserData::GetString("CV_PurchaseItems"), "sleigh");

    // Level 15 is the first that is kept. The player gets the InfoPanel, and five more seconds
    // show that the start doesn't go on behind it.
    startAtLevel(15);
    PlayUntil([&] { return Shows("InfoPanel"); });
    Seconds(5);
    EXPECT_EQ(CVUserData::GetInt("PlayerManager_Level"), 15);
    EXPECT_FALSE(Shows("PlayButton"));
}

TEST_F(SplashScreenLoaderTest, ABackEndThatFailsOnThePlayersValuesKeepsNobodyOut) {
    // The player's values can't be fetched in this first start. The player gets in all the same,
    // but the session is marked as offline.
    backend.Next("userdata", {.reply = backend::Reply{500, ""}});
    StartAgain();
    GoHome();
    EXPECT_FALSE(Shows("InfoPanel"));
    EXPECT_TRUE(AutoConflictResolver::CurrentSessionIsOfflineOnly());
    CVUserData::SetInt("PlayerManager_XP", 7);
    // A pause is a moment at which the game saves. In an offline session the new value must not
    // reach the back end, whose own values were never seen.
    game->engine.SetPaused(true);
    game->engine.SetPaused(false);
    Seconds(1);
    EXPECT_FALSE(Saved().values.integers.contains("PlayerManager_XP"));

    // The failure was for one request, so this start gets its answer. The 7 has been kept on the
    // device and now reaches the back end with the next pause.
    StartAgain();
    GoHome();
    game->engine.SetPaused(true);
    PlayUntil([&] { return Saved().values.integers["PlayerManager_XP"] == 7; });
}

TEST_F(SplashScreenLoaderTest, UnreadableFilesEndTheStart) {
    const engine::TestContent content;
    // The file must be gone before Start reads the settings.
    std::filesystem::remove(content.Path() / "settings/CVNet_LogSettings.json");
    Start();
    engine::Device::Current().androidVersion = 23;
    PlayUntil([&] { return Shows("BugInfoPanel"); });
    // Three more seconds show that the start has really ended: the question about consent, which
    // would come next, stays away.
    Seconds(3);
    EXPECT_FALSE(Shows("GDPRPanel"));
}

}  // namespace game
