// Panels that go by themselves.

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "game/ui/panels/DescriptionPanel.h"
#include "game/ui/panels/FadeToBlackPanel.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/VideoPlayerPanel.h"
#include "game/ui/panels/VignettePanel.h"
#include "tests/game/ui/panels/PanelPictures.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

using namespace engine;

namespace {

// Taken after 0.8 s, as this panel goes by itself: the test below still expects it then, but no
// longer after 1.2 s.
const PanelPicture description(
    "DescriptionPanel", [] { PanelOf<DescriptionPanel>().Configure("Fish bone", "Cats find it on the beach."); }, 0.8f);
const PanelPicture vignette("VignettePanel", [] { PanelManager::Instance()->ShowPanel<VignettePanel>(); });
const PanelPicture fade(
    "FadeToBlackPanel", [] { PanelManager::Instance()->ShowPanel<FadeToBlackPanel>(); }, 0.5f);
void ShowFilm() {
    PanelManager::Instance()->ShowPanel<VideoPlayerPanel>();
}
// Three moments of one film, all before the 8 s for which it is sure to be shown.
const PanelPicture film1("VideoPlayerPanel 1", ShowFilm, 1.8f), film2("VideoPlayerPanel 2", ShowFilm, 4.5f),
    film3("VideoPlayerPanel 3", ShowFilm, 7);

// These words stand in the world and not on a screen, so they need a camera. The sky called House,
// which is set up behind every picture, is put away first.
void ShowFloatingText() {
    World::Current().SceneRoot().Find("House")->SetActive(false);
    SceneObject& camera = SceneObject::Create("Camera");
    camera.Add<Camera>();
    camera.SetPosition({4, 8, -20});
    camera.SetRotation(FromEuler({20, -12, 0}));
    auto& popup = *Templates::Make("widgets/FloatingTextPopup").Get<FloatingTextPopup>();
    popup.SetText("<sprite name=\"Star\"> +25");
    popup.Animate(0.3f);
}
const PanelPicture floating("FloatingTextPopup", ShowFloatingText);

}  // namespace

class BriefPanelsTest : public testing::Test {
protected:
    BriefPanelsTest() {
        MakePanels();
        engine.Frame(0.1);
        // As under a panel that pauses the game.
        Time::SetScale(0);
    }
    // Goes in steps of 0.1 s, and a remainder costs a whole step: 0.25 waits for 0.3 s. The tests
    // therefore leave some room around the times that they check.
    void Wait(double seconds) {
        for (; seconds > 0; seconds -= 0.1) engine.Frame(0.1);
    }
    static bool IsShown() { return PanelManager::Instance()->GetActivePanel(); }

    Engine engine;
};

TEST_F(BriefPanelsTest, StayForTheirTimeWhateverThePlayerDoes) {
    // Each panel must still be there at the first time and gone at the second. What lies between
    // is left open.
    const struct {
        const char* panel;
        double shown, gone;  // seconds
    } cases[] = {{"DescriptionPanel", 0.8, 1.2}, {"FadeToBlackPanel", 1.8, 2.2}, {"VideoPlayerPanel", 8, 10}};
    for (const auto& [panel, shown, gone] : cases) {
        PanelManager::Instance()->ShowPanel(panel);
        Wait(0.2);
        if (std::string(panel) != "DescriptionPanel") engine.input.PressBack();
        // Set again for each panel, after it has opened, so that its time is measured while the
        // game's own stands still.
        Time::SetScale(0);
        Wait(shown - 0.2);
        EXPECT_TRUE(IsShown()) << panel;
        Wait(gone - shown);
        EXPECT_FALSE(IsShown()) << panel;
        // Gives the last panel time to clear away, so that the next one starts alone.
        Wait(1);
    }
}

TEST_F(BriefPanelsTest, AFilmPlaysAnewAndEndsAtATouch) {
    // The second round shows that a film ended by a touch starts again, and isn't over at once.
    for (int time = 0; time < 2; ++time) {
        PanelManager::Instance()->ShowPanel<VideoPlayerPanel>();
        Wait(1);
        ASSERT_TRUE(IsShown());
        engine.input.Press(0, engine.screen.Size() / 2.f);
        // Without a frame between them, press and lift would reach the game together.
        Wait(0.1);
        engine.input.Lift(0, engine.screen.Size() / 2.f);
        Wait(1);
        EXPECT_FALSE(IsShown());
    }
}

TEST_F(BriefPanelsTest, AnEmptyDescriptionTakesNoRoom) {
    auto& panel = PanelOf<DescriptionPanel>();
    panel.Configure("Fish bone", "");
    EXPECT_FALSE(PartOf(panel.Object(), "ItemDescription").ActiveSelf());
}

TEST_F(BriefPanelsTest, ADescriptionStandsInNoFingersWay) {
    PanelOf<DescriptionPanel>().Configure("Fish bone", "Cats find it on the beach.");
    // 15 steps are 1.5 s, longer than the panel lives. So its coming and going are covered too.
    for (int i = 0; i < 15; ++i) {
        Wait(0.1);
        EXPECT_TRUE(engine.interface.At(engine.screen.Size() / 2.f).empty()) << "after " << i << " steps";
    }
}

TEST_F(BriefPanelsTest, AFloatingTextStandsStillWithTheGame) {
    // The reference turns false when the popup is destroyed, so it can be asked after that.
    const Ref<FloatingTextPopup> popup = Templates::Make("widgets/FloatingTextPopup").Get<FloatingTextPopup>();
    popup->SetText("+5");
    popup->Animate(0.5f);
    // Ten times its delay passes while the game stands still, and the popup doesn't age. Once time
    // runs, it lives for more than 1.8 s and is gone by 2.3 s.
    Wait(5);
    EXPECT_TRUE(popup);
    Time::SetScale(1);
    Wait(1.8);
    EXPECT_TRUE(popup);
    Wait(0.5);
    EXPECT_FALSE(popup);
}

// Somebody who reads slowly needs a second to find the words, and 0.07 s for each letter. Others are done earlier.
TEST_F(BriefPanelsTest, WordsInPassingWaitForSlowReadersButHoldUpNobody) {
    const std::string words = "Dive is home in 0m 58s. Tap another cat twice to play!";  // 54 letters
    // 1 s and 54 times 0.07 s are 4.78 s, rounded up to 4.8.
    constexpr double forMost = 3.1, forSlowReaders = 4.8;
    // Gives no words when there is no popup, so that "gone" can be compared like any text.
    const auto said = [] {
        const auto* popup = World::Current().Find<FloatingTextPopup>();
        return popup ? TextIn(popup->Object(), "FloatingText") : "";
    };
    Time::SetScale(1);
    FloatingTextPopup::SayInPassing(words);
    Wait(forMost - 0.3);
    EXPECT_FALSE(Occupation::HandsAreFree());
    // Comes after 2.8 s, while the first words still hold the player's hands, and is dropped:
    // after 4.8 s the first ones are still there.
    FloatingTextPopup::SayInPassing("Too early");
    Wait(0.4);
    EXPECT_TRUE(Occupation::HandsAreFree()) << "what waits for the player may come";
    Wait(forSlowReaders - forMost - 0.1);
    EXPECT_EQ(said(), words);
    Wait(1);
    EXPECT_EQ(said(), "");

    FloatingTextPopup::SayInPassing(words);
    Wait(forMost + 0.1);
    // After 3.2 s most have finished reading, so new words may now take the place of the old ones
    // early.
    FloatingTextPopup::SayInPassing("Something else");
    Wait(0.4);
    EXPECT_EQ(said(), "Something else");
    Wait(5);

    // Also one that stops the game.
    FloatingTextPopup::SayInPassing(words);
    Wait(forMost + 0.1);
    PanelManager::Instance()->ShowPanel<FadeToBlackPanel>();
    Wait(0.1);
    // Unlike a popup that is animated directly, these words have to leave even while the game's
    // time stands still.
    Time::SetScale(0);
    Wait(0.4);
    EXPECT_EQ(said(), "") << "they would lie over it";
}

}  // namespace game
