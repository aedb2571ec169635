// Panels come and go in a little language: steps before the arrow, and behind it what is seen then.
//
//     show B, frame -> [A] B: +B B.OnShow
//
// The stack comes first, its top last; what stands there switched off is in brackets. Behind the colon stands what
// was called since the last line: + and - are the manager's events.

#include <sstream>

#include "engine/core/Time.h"
#include "engine/interface/TouchArea.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/engine/interface/InterfaceFixture.h"

namespace game {

using namespace engine;

namespace {

// Log of what panels and manager report. Each entry brings its own leading space, so the text can
// be set straight behind the colon of a script's line.
std::string called;
void Note(const std::string& what) {
    called += " " + what;
}

struct TestPanel : Panel {
    void OnShow() override { Note(Object().name + ".OnShow"); }
    void OnHide() override { Note(Object().name + ".OnHide"); }
    BOOST_DESCRIBE_CLASS(TestPanel, (Panel), (), (), ())
};
REGISTER_COMPONENT(TestPanel)

struct PatientPanel : TestPanel {
    // Does not pass the key on to the base, so this panel stays open when the back key reaches it
    // and the log shows a bare "back".
    void OnBackPressed() override { Note("back"); }
    BOOST_DESCRIBE_CLASS(PatientPanel, (TestPanel), (), (), ())
};
REGISTER_COMPONENT(PatientPanel)

struct FindsPanel : TestPanel {
    // A panel that answers so is left on the stack by ClearPanels, which the test about finds
    // relies on.
    Doing WhatPlayerDoes() const override { return Doing::ReadingResult; }
    BOOST_DESCRIBE_CLASS(FindsPanel, (TestPanel), (), (), ())
};
REGISTER_COMPONENT(FindsPanel)

}  // namespace

class PanelStackTest : public InterfaceFixture {
protected:
    PanelStackTest() {
        // Closes in two frames, also while the game stands still.
        std::ofstream(content.Path() / "animations/TwoFrames.json") << R"({
            "realTime": true,
            "parameters": { "Close": "trigger" },
            "clips": { "Close": { "seconds": 0.03 } },
            "states": { "Open": {}, "Closing": { "clip": "Close", "hooks": { "PanelHideListener": {} } } },
            "anytime": [{ "to": "Closing", "when": ["Close"] }] })";
        // Three panels keep the default show type and close at once or slowly; the others each
        // differ in one property that a test needs. "Copies" is the parent under which
        // CreatePanelInstance puts its copies.
        Show(R"("Panels": { "PanelManager": { "scalarParent": "Copies" }, "children": {
            "A": { "TestPanel": {} },
            "B": { "TestPanel": {} },
            "Finds": { "FindsPanel": {} },
            "Slow": { "TestPanel": {}, "Animator": { "controller": "TwoFrames" } },
            "Pausing": { "TestPanel": { "pauseTime": true } },
            "Hud": { "TestPanel": { "panelShowType": "EnabledButHidden" } },
            "Always": { "TestPanel": { "panelShowType": "AlwaysShow" } },
            "Modal": { "PatientPanel": { "panelShowType": "Modal" } },
            "Copies": {} } })");
        Manager().onPanelShown.Add([](Panel& panel) { Note("+" + panel.Object().name); });
        Manager().onPanelHidden.Add([](Panel& panel) { Note("-" + panel.Object().name); });
        // Whatever was reported while the scene was built is dropped, so that the first line of
        // each script starts from an empty log.
        called.clear();
    }

    static PanelManager& Manager() { return *PanelManager::Instance(); }
    static Panel& Get(const std::string& name) { return *Object("Panels/" + name).Get<Panel>(); }

    // Carries out one step. "frame" and "back" name no panel and so must return before Get, which
    // would look for an object without a name.
    void Do(const std::string& step, const std::string& name) {
        if (step == "frame") return Frame();
        // The key is only put into the input here; the frame that follows lets the manager hear
        // it.
        if (step == "back") return engine.input.PressBack(), Frame();
        Panel& panel = Get(name);
        if (step == "show") return panel.Show();
        if (step == "hide") return panel.Hide();
        if (step == "hideThen") return panel.HideThenDo([] { Note("then"); });
        if (step == "clear") return Manager().ClearPanels(&panel);
        FAIL() << "there is no step " << step;
    }

    // Describes the stack from the bottom up and then the log. The brackets go by the panel's own
    // switch, not by that of its parents. An empty stack gives just ":". Calling this empties the
    // log, so call it once for each line that is compared.
    static std::string Seen() {
        std::string seen;
        for (const Ref<Panel>& panel : Manager().ActivePanels()) {
            const std::string& name = panel->Object().name;
            seen += panel->Object().ActiveSelf() ? name + " " : "[" + name + "] ";
        }
        if (!seen.empty()) seen.pop_back();
        return seen + ":" + std::exchange(called, "");
    }

    // Runs a script line by line on the same scene, so each line starts from what the former ones
    // left, also across several calls. "show B, frame -> [A] B: +B B.OnShow" becomes Do("show",
    // "B") and Do("frame", ""), and what stands behind the four characters of the arrow must then
    // equal Seen() exactly, blanks included. Lines without an arrow, such as the empty first and
    // last ones, are skipped.
    void Play(const std::string& script) {
        std::istringstream lines(script);
        for (std::string line; std::getline(lines, line);) {
            const size_t arrow = line.find(" -> ");
            if (arrow == std::string::npos) continue;
            std::istringstream steps(line.substr(0, arrow));
            for (std::string step; std::getline(steps, step, ',');) {
                std::istringstream words(step);
                std::string what, name;
                words >> what >> name;
                Do(what, name);
            }
            EXPECT_EQ(Seen(), line.substr(arrow + 4)) << line;
        }
    }
};

// Showing only asks: nothing happens until the next frame, and asking twice opens once. While Slow
// plays its closing clip, another hide or show changes nothing, and A stays switched off until
// Slow.OnHide has run. The last line makes sure that Slow can be opened again after that.
TEST_F(PanelStackTest, ANormalPanelCoversAnotherUntilItHasGone) {
    Play(R"(
        show A, show A -> :
        frame -> A: +A A.OnShow
        show B, frame -> [A] B: +B B.OnShow
        hide B -> [A]: -B
        frame -> A: B.OnHide
        show Slow, frame -> [A] Slow: +Slow Slow.OnShow
        frame, hide Slow, hide Slow, show Slow -> [A]: -Slow
        frame, frame -> [A]:
        frame, frame -> A: Slow.OnHide
        frame, frame -> A:
        show Slow, frame -> [A] Slow: +Slow Slow.OnShow
    )");
}

// B was never shown, so hiding it calls B.OnHide without a "-B". That must not bring back A while
// Slow, which really covers it, is still closing.
TEST_F(PanelStackTest, WhatLiesBelowWaitsUntilAllAboveItHasGone) {
    Play(R"(
        show A, frame, show Slow, frame -> [A] Slow: +A A.OnShow +Slow Slow.OnShow
        hide Slow, hide B, frame, frame -> [A]: -Slow B.OnHide
        frame, frame -> A: Slow.OnHide
    )");
}

// A and Slow open in the same frame, so A is covered before it was ever in sight. One frame after
// the hide A is there and Slow.OnHide has run, whereas the test above still finds [A] after two.
TEST_F(PanelStackTest, WhatNobodyHasSeenYetComesAtOnceWhenTheOneAboveItGoes) {
    Play(R"(
        show A, show Slow, frame -> [A] Slow: +A A.OnShow +Slow Slow.OnShow
        frame, hide Slow, frame -> A: -Slow Slow.OnHide
    )");
}

TEST_F(PanelStackTest, PanelsOfOtherTypesStayOrGo) {
    EXPECT_TRUE(Get("Hud").Object().ActiveSelf() && Get("Always").Object().ActiveSelf());
    EXPECT_FALSE(Get("A").Object().ActiveSelf() || Get("Modal").Object().ActiveSelf());
    // Hud leaves the stack as soon as A opens, while Always and Modal neither cover A nor are
    // covered by what opens above them. "clear B" opens B and takes A off the stack, but Always
    // stays there, switched off.
    Play(R"(
        show Hud, frame -> Hud: +Hud Hud.OnShow
        show A, frame -> A: -Hud +A A.OnShow
        hide A, frame, frame -> : -A Hud.OnHide A.OnHide
        show A, frame, show Always, frame -> A Always: +A A.OnShow +Always Always.OnShow
        show Modal, frame -> A Always Modal: +Modal Modal.OnShow
        hide Modal, hideThen Always, frame, frame -> A Always: -Modal Modal.OnHide
        show B, frame -> [A] Always B: +B B.OnShow
        hide B, frame -> A Always: -B B.OnHide
        show B, frame -> [A] Always B: +B B.OnShow
        clear B, frame -> [Always] B: -A A.OnHide
    )");
    EXPECT_FALSE(Get("Hud").Object().ActiveSelf());
}

// B is not on the stack when the screen is cleared. A goes, and the covered finds come back into
// sight; clearing once more finds nothing to remove and leaves the log empty.
TEST_F(PanelStackTest, WhoeverClearsTheScreenLeavesFindsToBeSeen) {
    Play(R"(
        show Finds, frame, show A, frame -> [Finds] A: +Finds Finds.OnShow +A A.OnShow
        clear B, frame, frame -> Finds: -A A.OnHide
        clear B, frame, frame -> Finds:
    )");
}

// A panel that is not on the stack still gets its callback, its OnHide and its poolScopeEvent,
// only the manager's "-" is missing. Shown and hidden within one frame, A never reaches the stack,
// so neither "+" nor "-" is heard. The two hides make released 2; the last show adds nothing.
TEST_F(PanelStackTest, HidingWhatIsNotShownStillTellsEverybody) {
    int released = 0;
    Get("A").poolScopeEvent.Add([&] { ++released; });
    Play(R"(
        hideThen A -> :
        frame, frame -> : then A.OnHide
        show A, hide A, frame, frame -> : A.OnHide
        show A, frame -> A: +A A.OnShow
    )");
    EXPECT_EQ(released, 2);
}

// The show follows the hide within the same frame. The callback still runs, but A opens without an
// OnHide in between.
TEST_F(PanelStackTest, WhatIsPutAwayUnseenMayOpenAtOnce) {
    Play(R"(
        hideThen A, show A, frame, frame -> A: then +A A.OnShow
        show A, frame, frame -> A:
        hide A, frame, frame -> : -A A.OnHide
    )");
}

// The scene holds no panel of the local class and none named StorePanel. Each call must return
// without touching A, although the first three would otherwise open something; the two frames give
// the delayed one time to act.
TEST_F(PanelStackTest, APanelThatTheSceneLacksIsNeitherShownNorHidden) {
    struct OtherPanel : Panel {};
    Play("show A, frame -> A: +A A.OnShow");
    Manager().ShowPanel<OtherPanel>(true);
    Manager().ShowPanel("StorePanel", true);
    Manager().ShowPanelDelayed<OtherPanel>(0);
    Manager().HidePanel<OtherPanel>();
    Manager().HidePanel("StorePanel");
    Play("frame, frame -> A:");
}

// Pausing stops the time, and Modal above it is passed over, so the scale stays 0. Always and
// Slow, which do not pause, then set it to 1. Showing Pausing again does not lift it above them,
// so it remains 1.
TEST_F(PanelStackTest, TheTopmostPanelThatIsNotModalDecidesWhetherTheGameStandsStill) {
    const std::pair<const char*, float> steps[] = {
        {"Pausing", 0}, {"Modal", 0}, {"Always", 1}, {"Slow", 1}, {"Pausing", 1}};
    for (const auto& [name, scale] : steps) {
        Get(name).Show();
        Frame();
        EXPECT_EQ(Time::Scale(), scale) << name;
    }
    // With these two gone Pausing is again the topmost that is not modal. The scale changes within
    // the call, without a frame.
    Manager().RemoveActivePanel(Get("Slow"));
    Manager().RemoveActivePanel(Get("Always"));
    EXPECT_EQ(Time::Scale(), 0);
    // Destroying takes effect in the next frame. Only Modal is left then, and it has no say.
    Get("Pausing").Object().Destroy();
    Frame();
    EXPECT_EQ(Time::Scale(), 1) << "who is gone decides nothing";
}

// The handler for the house is called only with an empty stack. A closes on the key and Modal
// handles it itself, while Always stays open and yet keeps the key from the house.
TEST_F(PanelStackTest, TheBackKeyGoesToTheTopmostPanelOrElseToTheHouse) {
    Manager().onBackPressedWithoutPanel = [] { Note("house"); };
    Play(R"(
        back -> : house
        show A, frame, show Modal, frame, back -> A Modal: +A A.OnShow +Modal Modal.OnShow back
        hide Modal, frame, back, frame -> : -Modal Modal.OnHide -A A.OnHide
        show Always, frame, back -> Always: +Always Always.OnShow
    )");
}

// The finger is lifted in the same frame in which A opens and the key is pressed. The key is not
// lost and does not go to the house: it waits and closes A in the frames after.
TEST_F(PanelStackTest, TheBackKeyIsHeardAfterTheTouchOfTheSameFrame) {
    Manager().onBackPressedWithoutPanel = [] { Note("house"); };
    engine.input.Press(1, {9, 9});
    Frame();
    engine.input.Lift(1, {9, 9});
    Play(R"(
        show A, back -> A: +A A.OnShow
        frame, frame -> : -A A.OnHide
    )");
}

// Slow has left the stack but still plays its closing clip. Meanwhile an object named Shield,
// which the scene above does not contain, lies in front of what can be touched; after four more
// frames it must be out of the way.
TEST_F(PanelStackTest, AClosingPanelLetsNoFingerThrough) {
    Object("Panels/A").Add<TouchArea>();
    Object("Panels/Slow").Add<TouchArea>();
    const auto touched = [&] {
        engine.interface.At({9, 9});  // what was never listed before has its place only now
        return engine.interface.At({9, 9}).front()->name;
    };
    Play(
        "show A, frame, show Modal, frame, show Slow, frame -> [A] Modal Slow: +A A.OnShow +Modal Modal.OnShow +Slow "
        "Slow.OnShow");
    EXPECT_EQ(touched(), "Slow");
    Get("Slow").Hide();
    Frame();
    EXPECT_EQ(touched(), "Shield");
    Frame(4);
    EXPECT_NE(touched(), "Shield");
}

// A class is found also through classes derived from it, and the first match in the scene wins.
// Copies start switched off and open like other panels, but do not count as the scene's own panel
// of their class.
TEST_F(PanelStackTest, PanelsAreFoundByClassAndCopied) {
    EXPECT_EQ(Manager().GetPanel<PatientPanel>(), &Get("Modal"));
    EXPECT_EQ(Manager().GetPanel<TestPanel>(), &Get("A")) << "the first";
    EXPECT_EQ(Manager().GetPanel("PatientPanel"), &Get("Modal"));
    EXPECT_EQ(Manager().GetPanel("Nobody"), nullptr);

    PatientPanel& first = *Manager().CreatePanelInstance<PatientPanel>();
    PatientPanel& second = *Manager().CreatePanelInstance<PatientPanel>();
    EXPECT_EQ(first.Object().Parent(), &Object("Panels/Copies"));
    EXPECT_FALSE(first.Object().ActiveSelf());
    first.Show();
    second.Show();
    // One frame later only the copies are listed; after seven more the delay of 0.1 seconds has
    // passed and A, the first TestPanel, is open.
    Manager().ShowPanelDelayed<TestPanel>(0.1f);
    Frame();
    EXPECT_EQ(Manager().ActivePanels(), (std::vector<Ref<Panel>>{&first, &second}));
    EXPECT_FALSE(Manager().IsPanelActive<PatientPanel>()) << "only copies are shown";
    Frame(7);
    EXPECT_TRUE(Manager().IsPanelActive<TestPanel>());
    // With true the others are cleared away: both copies and A go, and Modal stands alone.
    Manager().ShowPanel<PatientPanel>(true);
    Frame(2);
    EXPECT_EQ(Manager().ActivePanels(), std::vector<Ref<Panel>>{&Get("Modal")});
}

}  // namespace game
