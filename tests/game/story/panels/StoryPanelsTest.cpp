// Pictures, things and rounds that the story shows.

#include <gtest/gtest.h>

#include <fstream>

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "engine/staging/ModelView.h"
#include "game/app/util/StoryCue.h"
#include "game/story/panels/FullScreenImagePanel.h"
#include "game/story/panels/GameLoopPanel.h"
#include "game/story/panels/ObjectMomentCamera.h"
#include "game/story/panels/ObjectPopupPanel.h"
#include "game/story/panels/PicturePanel.h"
#include "tests/engine/interface/InterfaceFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

using namespace engine;

namespace {

// Three pictures without further settings; the tests count on the number, and a panel picture
// below uses the second.
const std::vector<PicturePanel::PictureData> letter{{"Letter", {}, {}}, {"Gifts", {}, {}}, {"House", {}, {}}};

// Shows the panels without a house or a story. Each test hands over Complete() as the way on, and
// then counts how often and how late it was called.
class StoryPanelsTest : public testing::Test {
protected:
    StoryPanelsTest() {
        MakePanels({"PicturePanel", "FullScreenImagePanel", "ObjectPopupPanel", "GameLoopPanel"});
        engine.Frame(0.1);
    }

    void Wait(double seconds) {
        // Goes by real time, so it also ends while the game's time is stopped. The tiny margin
        // keeps a rounding error from adding a frame: 0.2 seconds are four frames of 0.05.
        for (const double end = Time::Real() + seconds; Time::Real() < end - 1e-6;) engine.Frame(0.05);
    }
    // How long until the story goes on.
    double UntilComplete() {
        // Gives up after 20 seconds, so a panel that never completes fails the comparison instead
        // of hanging the test.
        const double begin = Time::Real();
        while (!completed && Time::Real() < begin + 20) engine.Frame(0.05);
        return Time::Real() - begin;
    }
    Action<> Complete() {
        // A count and not a flag, so that a second call shows. Asking for a new callback starts
        // again at 0.
        completed = 0;
        return [this] { ++completed; };
    }
    static bool IsShown(const Panel& panel) { return panel.Object().ActiveInHierarchy(); }

    // Declared before the engine, so it is made first and destroyed last, and the content outlasts
    // the engine.
    TestContent content;
    Engine engine;
    int completed = 0;
};

TEST_F(StoryPanelsTest, PicturesFollowEachOther) {
    auto& panel = PanelOf<PicturePanel>();
    // Without pictures there is nothing to tap, so the panel must not stay open.
    panel.ShowPicture({}, Complete(), false);
    Wait(0.2);
    EXPECT_FALSE(IsShown(panel));

    // By themselves, also while the game stands still.
    Time::SetScale(0);
    panel.ShowPicture(letter, Complete(), true);
    // Three pictures in about 3 seconds, one for each, although the scale of time is 0.
    EXPECT_NEAR(UntilComplete(), 3, 0.3);
    Time::SetScale(1);
    Wait(1);
    EXPECT_FALSE(IsShown(panel));

    panel.ShowPicture(letter, Complete(), false);
    Wait(3);
    EXPECT_EQ(completed, 0);
    // One tap and one back are too few for three pictures, so the story still waits. The taps that
    // follow are more than enough, and yet it may go on only once.
    panel.ImageTapped();
    panel.OnBackPressed();
    EXPECT_EQ(completed, 0);
    // A finger that taps once too often.
    for (int i = 0; i < 3; ++i) panel.ImageTapped();
    EXPECT_EQ(completed, 1);
}

TEST_F(StoryPanelsTest, AFullPictureTakesItsTime) {
    auto& panel = PanelOf<FullScreenImagePanel>();
    panel.ShowPicture("House", Complete());
    Wait(1);
    panel.OnBackPressed();
    // One second has passed and about 4 are left, 5 in all: the back button has shortened nothing.
    EXPECT_NEAR(UntilComplete(), 4, 0.3);
    Wait(1);
    EXPECT_FALSE(IsShown(panel));
    EXPECT_EQ(completed, 1);
}

TEST_F(StoryPanelsTest, AThingStaysUntilItWasSeen) {
    std::filesystem::create_directories(content.Path() / "StoryMomentObjects");
    // The name of the file, without its ending, is what ShowObjectPopup gets.
    std::ofstream(content.Path() / "StoryMomentObjects/Test.json") << R"({"ModelView": {"model": "icon gift"}})";
    Templates::Make("house/ObjectStage");
    auto& panel = PanelOf<ObjectPopupPanel>();
    panel.ShowObjectPopup("Test", Complete());
    Wait(1);
    panel.OnBackPressed();
    EXPECT_EQ(completed, 0);
    // The reference turns false when the object is destroyed, which shows how long the thing
    // really lives.
    const Ref<SceneObject> thing = ObjectMomentCamera::Instance()->CurrentObject();
    ASSERT_TRUE(thing);
    panel.CloseDialogue();
    // Closed twice, but the story goes on once.
    panel.CloseDialogue();
    EXPECT_EQ(completed, 1);
    Wait(0.2);
    // The thing outlives the closing by 0.2 seconds and is gone after 0.4, so it doesn't vanish
    // the moment the panel is closed.
    EXPECT_TRUE(thing);
    Wait(0.2);
    EXPECT_FALSE(thing);
}

TEST_F(StoryPanelsTest, ARoundIsDismissedOnce) {
    int dismissed = 0;
    // The comparison adds 1 for the right cue and 0 for others.
    onStoryCue->Add([&](std::string_view cue) { dismissed += cue == "LoopDismissed"; });
    auto& panel = PanelOf<GameLoopPanel>();
    for (const bool byTap : {true, false}) {
        dismissed = 0;
        panel.ShowWithGameLoop(GameLoopPanel::GameLoop::Main);
        Wait(1);
        // Twice in the same way, first by taps and then by back. The second must not send another
        // cue, or the story would hear of two rounds.
        for (int i = 0; i < 2; ++i) byTap ? panel.OnTap() : panel.OnBackPressed();
        Wait(1);
        EXPECT_EQ(dismissed, 1);
    }
    for (const GameLoopPanel::GameLoop loop : {GameLoopPanel::GameLoop::Explore, GameLoopPanel::GameLoop::Quest,
                                               GameLoopPanel::GameLoop::Variety, GameLoopPanel::GameLoop::Adventure})
        EXPECT_EQ(GameLoopPanel::GetGameLoopEvent(loop)->gameLoopEvents.size(), 4u);
}

const PanelPicture gifts("PicturePanel, gifts", [] {
    PanelOf<PicturePanel>().ShowPicture({letter[1]}, {}, false);
    PanelOf<PicturePanel>().ShowCaption("A letter from the town hall");
});
const PanelPicture house(
    "FullScreenImagePanel", [] { PanelOf<FullScreenImagePanel>().ShowPicture("House", {}); }, 2);
const PanelPicture thing("ObjectPopupPanel", [] {
    // The stage has to be there first, as the gift is hung on its turntable below.
    Templates::Make("house/ObjectStage");
    PanelOf<ObjectPopupPanel>().ShowObjectPopup("", {});
    SceneObject& shown = SceneObject::Create("Gift", &PartOf(World::Current().SceneRoot(), "Thing/Turntable"));
    shown.Add<ModelView>().Show({"icon gift", "", {}});
});
// Shared by the pictures of all five rounds, which differ only in their loop.
void ShowRound(GameLoopPanel::GameLoop loop) {
    PanelOf<GameLoopPanel>().ShowWithGameLoop(loop);
}
const PanelPicture mainRound("GameLoopPanel, main", [] { ShowRound(GameLoopPanel::GameLoop::Main); });
const PanelPicture exploreRound("GameLoopPanel, explore", [] { ShowRound(GameLoopPanel::GameLoop::Explore); });
const PanelPicture questRound("GameLoopPanel, quest", [] { ShowRound(GameLoopPanel::GameLoop::Quest); });
const PanelPicture varietyRound("GameLoopPanel, variety", [] { ShowRound(GameLoopPanel::GameLoop::Variety); });
const PanelPicture weekRound("GameLoopPanel, adventure", [] { ShowRound(GameLoopPanel::GameLoop::Adventure); });

}  // namespace

}  // namespace game
