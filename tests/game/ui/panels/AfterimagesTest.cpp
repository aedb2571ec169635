// Between two screens, players see one of them, never the house.

#include "engine/animation/Animator.h"
#include "engine/staging/Camera.h"
#include "game/ui/panels/Afterimages.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/engine/interface/InterfaceFixture.h"

namespace game {

using namespace engine;

// Colours tell which screen is seen: Red, List, Urgent and the card on the map are red, the
// question is blue and the map itself black. The tests read the red of one pixel after each frame,
// and so notice a flash that lasts for a single one.
class AfterimagesTest : public InterfaceFixture {
protected:
    AfterimagesTest() : InterfaceFixture({.display = Display::Options{.width = 320, .height = 180, .hidden = true}}) {
        // Late, Sign and Stage have no coloured veil of their own, so what is behind them shows in
        // the corner. The names are the paths by which the tests find the panels.
        Show(R"("Panels": { "PanelManager": {}, "children": {
            "Red": { "CloseAppPanel": {}, "Veil": { "color": "#FF0000" } },
            "Popup": { "use": "widgets/Popup", "CloseAppPanel": {} },
            "NewCat": {
                "CloseAppPanel": {}, "Group": {}, "Animator": { "controller": "NewCat" },
                "children": { "Edges": { "children": {
                    "Sparkles": { "Group": {} }, "Choices": {}, "Sign": { "children": { "Name": {}, "Tags": {} } } } } }
            },
            "Late": { "CloseAppPanel": {} },
            "Sign": { "CloseAppPanel": {}, "children": { "Words": {} } },
            "List": { "use": "widgets/Popup", "CloseAppPanel": {}, "Veil": { "color": "#FF0000" } },
            "Urgent": { "CloseAppPanel": {}, "Veil": { "color": "#FF0000" } },
            "Question": { "CloseAppPanel": {}, "OverHouse": {}, "Veil": { "color": "#0000FF" } },
            "Map": {
                "CloseAppPanel": {}, "Veil": { "color": "#000000" },
                "children": { "Card": {
                    "Animator": { "controller": "MapCard" },
                    "children": { "Frame": { "Group": {}, "Veil": { "color": "#FF0000" } } } } }
            },
            "Moment": { "use": "panels/CatMomentPanel" },
            "Stage": { "use": "widgets/Popup", "CloseAppPanel": {} } } })");
        // Every test starts here: Red is open, and the popup has covered it for one frame, so its
        // fading has only begun.
        Get("Red").Show();
        Frame(2);
        Get("Popup").Show();
        Frame();
    }

    static Panel& Get(const std::string& name) { return *Object("Panels/" + name).Get<Panel>(); }

    // In a corner, where the popup only makes all behind it darker.
    int Redness() const { return engine.display->ReadPixels().At(2, 2)[0]; }
    // An empty list also counts as true. The shield is let through by its name, as it doesn't lie
    // under the panel.
    bool TouchesOnly(const std::string& panel) {
        return std::ranges::all_of(engine.interface.At({2, 2}), [&](const SceneObject* touched) {
            return touched->IsUnder(Get(panel).Object()) || touched->name == "Shield";
        });
    }
};

TEST_F(AfterimagesTest, WhatIsCoveredGoesSoftlyAndAnswersNoFinger) {
    for (int before = 255, frame = 0; frame < 30; ++frame) {
        Frame();
        // The panel itself is off from the first frame on. The red that is still in the picture
        // can therefore only be an image of it.
        EXPECT_FALSE(Get("Red").Object().ActiveSelf());
        EXPECT_TRUE(TouchesOnly("Popup"));
        // A step of at most 60 of 255 rules out a cut: from full red to below 40 it takes at least
        // four frames.
        EXPECT_NEAR(Redness(), before, 60) << "after " << frame << " frames";
        before = Redness();
    }
    EXPECT_LT(Redness(), 40) << "only the popup's veil is left";
}

TEST_F(AfterimagesTest, WhatComesBackIsSeenBehindTheOneThatGoes) {
    Frame(30);
    Get("Popup").Hide();
    int before = 0, frames = 0;
    // Ends when the real panel is back. Until then only an image of it is seen, and touches still
    // belong to the popup that is going.
    for (; !Get("Red").Object().ActiveSelf(); ++frames) {
        Frame();
        EXPECT_TRUE(Get("Red").Object().ActiveSelf() || TouchesOnly("Popup"));
        // Red may only grow. The 2 leaves room for rounding when the layers are blended.
        EXPECT_GE(Redness(), before - 2) << "after " << frames << " frames";
        before = Redness();
    }
    // Without this, a panel that came back at once would pass the loop above.
    EXPECT_GT(frames, 5);
    EXPECT_EQ(before, 255);
    Frame();
    EXPECT_EQ(Redness(), 255);
    // The image has to go once the real panel stands in its place, or it would stay among the
    // panels.
    EXPECT_EQ(Object("Panels").Find("Afterimage"), nullptr);
}

TEST_F(AfterimagesTest, WhatHasWaitedForACatToBeSeenFadesIn) {
    Get("Popup").Hide();
    Frame(30);
    Get("Moment").Show();
    Frame(30);
    EXPECT_EQ(Redness(), 0);
    Get("Moment").Hide();
    int before = 0, steps = 0;
    for (int frame = 0; frame < 15; ++frame) {
        Frame();
        EXPECT_GE(Redness(), before);
        // Counts the frames in which red has grown. A sudden return would make one step, so more
        // than two prove a fade.
        steps += Redness() > before;
        before = Redness();
    }
    EXPECT_EQ(before, 255);
    EXPECT_GT(steps, 2);
}

TEST_F(AfterimagesTest, TheStageOfANewCatIsSeenUntilItsCurtainHasShut) {
    Get("Popup").Hide();
    Frame(30);
    Get("NewCat").Show();
    Frame(30);
    Get("NewCat").Hide();
    // While the curtain shuts, nothing red may shine through. Eleven frames later red is nearly
    // full, yet the panel is still off, so that is its image behind the fading stage.
    for (int frame = 0; frame < 24; ++frame) {
        Frame();
        EXPECT_EQ(Redness(), 0) << "after " << frame << " frames";
    }
    Frame(11);
    EXPECT_FALSE(Get("Red").Object().ActiveSelf());
    EXPECT_GT(Redness(), 200) << "it comes as the stage fades";
}

// As on the way from a new cat to the question for its room, with the list below that has led to the shop.
TEST_F(AfterimagesTest, WhatWaitsBelowACurtainCanStayAwayWhileThatCloses) {
    Get("Popup").Hide();
    Frame(30);
    Get("NewCat").Show();
    Frame(30);
    // Has to be said before the panel hides, as hiding is what would bring back the one below. Red
    // is still open under it and would otherwise be seen between the new cat and the question.
    Afterimages::KeepAwayBelow(Get("NewCat"));
    Get("NewCat").HideThenDo([] { Get("Question").Show(); });
    int closing = 0;
    for (int frame = 0; frame < 60; ++frame) {
        // Counted before each frame, to show that the new cat really took its time to close. If it
        // vanished at once, the zeros below would prove little.
        closing += Get("NewCat").Object().ActiveSelf();
        Frame();
        EXPECT_EQ(Redness(), 0) << "after " << frame << " frames";
    }
    EXPECT_GT(closing, 20);
    // Red was only kept away for that one change: when the question goes, it comes back in full.
    Get("Question").Hide();
    Frame(10);
    EXPECT_EQ(Redness(), 255);
}

// As when a room was chosen for a piece of furniture: the store below the question goes with it.
TEST_F(AfterimagesTest, WhatGoesTogetherWithTheOneAboveIsntSeenAgain) {
    Frame(30);
    // The popup goes first, which alone would call Red back. Red then hides within the same frame,
    // so its return must be dropped before anything is drawn.
    for (const char* panel : {"Popup", "Red"}) Get(panel).Hide();
    Get("Stage").Show();
    for (int frame = 0; frame < 30; ++frame) {
        Frame();
        EXPECT_LT(Redness(), 40) << "after " << frame << " frames";
    }
}

TEST_F(AfterimagesTest, WhatIsLeftStandingForTheNextOneHidesNobodyWhoComesBefore) {
    for (const char* name : {"Late", "Stage"}) Get(name).Show();
    Frame(20);
    // The dim part of the stage is told to stay for a screen that follows. Urgent comes instead
    // and has to lie above it: with the dimming in front, red would stay below 255.
    Afterimages::LeaveStanding(Object("Panels/Stage/Dim"));
    Get("Stage").Hide();
    Get("Urgent").Show();
    Frame(15);
    EXPECT_EQ(Redness(), 255);
}

// As the question for a room, which would lie across the buttons of the screen before it.
TEST_F(AfterimagesTest, WhatOnlyLiesOverTheHouseComesBehindTheScreenBeforeIt) {
    Get("Popup").Hide();
    // Two ways to reach the question: Red stays open below it, while List hides in the same frame
    // in which the question comes.
    for (const char* screen : {"Red", "List"}) {
        Get(screen).Show();
        Frame(30);
        // One side has to be a std::string, since comparing two char pointers would compare
        // addresses and not letters.
        const bool isStillGoing = screen == std::string("List");
        Get("Question").Show();
        if (isStillGoing) Get(screen).Hide();
        Frame(2);
        for (int before = Redness(), frame = 0; frame < 20; ++frame) {
            // For the first five frames the old screen must still be clearly seen. After that the
            // limit of -1 always holds, and only the size of the steps counts until red is gone.
            EXPECT_GT(Redness(), frame < 5 ? 50 : -1) << screen << " after " << frame << " frames";
            EXPECT_NEAR(Redness(), before, 60) << screen << " after " << frame << " frames";
            before = Redness();
            Frame();
        }
        EXPECT_EQ(Redness(), 0) << screen;
        Get("Question").Hide();
        Frame(10);
    }
}

TEST_F(AfterimagesTest, NothingStaysUntilThatHasCome) {
    // Both are shown without a frame between them, so the question is covered before it has ever
    // been drawn. When Urgent goes, two frames have to be enough for the question, with no red
    // left over.
    Get("Question").Show();
    Get("Urgent").Show();
    Frame(20);
    ASSERT_EQ(Redness(), 255);
    Get("Urgent").Hide();
    Frame(2);
    EXPECT_EQ(Redness(), 0);
}

TEST_F(AfterimagesTest, WhatClosesWhileItsScreenIsCoveredIsntSeenOnTheWayBack) {
    // With 0 the map is covered right after its card is told to close, with 3 the card is already
    // on its way. In both cases the image from that moment still has the red card in it, which
    // must not be shown later.
    for (const int framesBefore : {0, 3}) {
        Get("Map").Show();
        Frame(30);
        ASSERT_EQ(Redness(), 255);
        SceneObject& card = Object("Panels/Map/Card");
        card.Get<Animator>()->SetTrigger("Close");
        Frame(framesBefore);
        Get("Late").Show();
        Frame(30);
        card.SetActive(false);
        Get("Late").Hide();
        for (int frame = 0; frame < 20; ++frame) {
            Frame();
            EXPECT_EQ(Redness(), 0) << "after " << frame << " frames";
        }
        // The card is put back for the second round, which expects full red again.
        card.SetActive(true);
        Get("Map").Hide();
        Frame(30);
    }
}

// As the prize on the lucky wheel, which is taken on the screen above it.
TEST_F(AfterimagesTest, WhatIsNoLongerThereIsntSeenOnTheWayBack) {
    Get("Map").Show();
    Frame(30);
    Get("Late").Show();
    Frame(30);
    // Here the card goes without any closing animation, so nothing hints that the map's image is
    // out of date. OpenAgain tells it, and has to come before Late hides, when the way back
    // begins.
    Object("Panels/Map/Card").SetActive(false);
    Afterimages::OpenAgain(Get("Map"));
    Get("Late").Hide();
    for (int frame = 0; frame < 20; ++frame) {
        Frame();
        EXPECT_EQ(Redness(), 0) << "after " << frame << " frames";
    }
    EXPECT_TRUE(Get("Map").Object().ActiveSelf());
}

// The house's camera shows both, and is elsewhere before the next screen has come.
TEST_F(AfterimagesTest, AStageStaysBehindTheNextScreenTogetherWithItsSign) {
    SceneObject& eye = SceneObject::Create("Eye");
    eye.Add<Camera>();
    for (const char* name : {"Popup", "Red"}) Get(name).Hide();
    Get("Sign").Show();
    Frame(30);
    const int sky = Redness();
    // The sky has to be bright enough. On a dark one, the fade below couldn't be told from a cut.
    ASSERT_GT(sky, 50);
    Afterimages::LetFollow(Get("Sign"));
    // The callback turns the camera off before Late is shown. From then on the sky can only come
    // from an image, which LetFollow has asked for beforehand.
    Get("Sign").HideThenDo([&] {
        eye.SetActive(false);
        Get("Late").Show();
    });
    for (int before = sky, frame = 0; frame < 20; ++frame) {
        Frame();
        EXPECT_NEAR(Redness(), before, 60) << "after " << frame << " frames";
        before = Redness();
    }
    EXPECT_EQ(Redness(), 0);
}

TEST_F(AfterimagesTest, WhatDoesntComeBackIsntSeen) {
    Frame(30);
    // Hiding the popup would bring back Red, but the stage comes in the same frame and covers it
    // again. So Red must not light up in between.
    Get("Popup").Hide();
    Get("Stage").Show();
    for (int frame = 0; frame < 20; ++frame) {
        Frame();
        EXPECT_LT(Redness(), 100) << "after " << frame << " frames";
    }
}

// As when one question follows another quickly.
TEST_F(AfterimagesTest, WhatHasHalfGoneDoesntFlashUpForTheNextOne) {
    // After 12 frames Red has only partly faded. A new image at full strength would make it flare
    // up, so from here on red may only fall, but for 2 of rounding.
    Frame(12);
    Get("Stage").Show();
    for (int before = Redness(), frame = 0; frame < 20; ++frame) {
        Frame();
        EXPECT_LE(Redness(), before + 2) << "after " << frame << " frames";
        before = Redness();
    }
}

}  // namespace game
