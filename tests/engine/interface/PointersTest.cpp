// What widgets hear of fingers.

#include <gmock/gmock.h>

#include "engine/core/Contains.h"
#include "engine/interface/Group.h"
#include "engine/interface/PointerHandler.h"
#include "engine/physics/BoxCollider.h"
#include "tests/engine/interface/InterfaceFixture.h"

namespace engine {

namespace {

// One list for all ears, so that the order between widgets shows as well.
std::vector<std::string> heard;

// Returns what was heard and empties the list, so a call whose result is dropped just clears it.
std::vector<std::string> Heard() {
    return std::exchange(heard, {});
}

// Writes down what it hears, and takes what it was told to take.
struct Ear : Component, PointerHandler {
    std::vector<std::string> takes;

    // The answer tells the sender whether to stop here. What isn't taken isn't written down
    // either, so the list shows who took an event and not who was asked.
    bool Hear(const std::string& what) {
        const bool taken = Contains(takes, what);
        if (taken) heard.push_back(Object().name + " " + what);
        return taken;
    }
    bool OnPointerDown(const Pointer&) override { return Hear("down"); }
    bool OnPointerUp(const Pointer&) override { return Hear("up"); }
    bool OnPointerClick(const Pointer&) override { return Hear("click"); }
    bool OnBeginDrag(const Pointer&) override { return Hear("begin"); }
    bool OnDrag(const Pointer&) override { return Hear("drag"); }
    bool OnEndDrag(const Pointer&) override { return Hear("end"); }
    bool OnDrop(const Pointer&) override { return Hear("drop"); }
    bool OnWheel(const Pointer&) override { return Hear("wheel"); }
    // Nobody can refuse these two, so here the list of takes merely decides what is written down.
    void OnPointerEnter(const Pointer&) override { Hear("enter"); }
    void OnPointerExit(const Pointer&) override { Hear("exit"); }

    // Describes takes as a public member, which lets a template fill it by name.
    BOOST_DESCRIBE_CLASS(Ear, (), (takes), (), ())
};
REGISTER_COMPONENT(Ear)

// A list from (0, 0) to (400, 400) that scrolls, with a button in it from (100, 100) to (200, 200).
constexpr const char* buttonInList = R"(
    "List": {"Box": {"left": 0, "top": 0, "width": 400, "height": 400}, "Clip": {}, "TouchArea": {},
        "Ear": {"takes": ["begin", "drag", "end", "wheel"]}, "children": {
            "Button": {"Box": {"left": 100, "top": 100, "width": 100, "height": 100}, "TouchArea": {},
                "Ear": {"takes": ["down", "up", "click", "enter", "exit"]},
                "children": {"Label": {"TouchArea": {}, "Box": {"width": 50, "height": 50}}}}}})";

}  // namespace

class PointersTest : public InterfaceFixture {
protected:
    // The list is global and outlives a test, so leftovers of the one before have to go.
    PointersTest() { heard.clear(); }
    using Words = std::vector<std::string>;
};

TEST_F(PointersTest, SendsEachEventToTheFirstThatTakesIt) {
    Show(buttonInList);
    // The label covers (125, 125) to (175, 175), so the finger meets it first. It has no ear, and
    // the events go on to its parent, the button.
    Tap({150, 150});
    EXPECT_EQ(Heard(), (Words{"Button enter", "Button down", "Button up", "Button click", "Button exit"}))
        << "through the label, which takes nothing";

    Press({110, 110});
    // Two pixels are no drag yet, the 40 after them are. The button doesn't take the beginning, so
    // it goes on to the list, and from then on the button has lost the finger: it hears an up
    // without a click.
    MoveTo({112, 112});
    MoveTo({150, 150});
    EXPECT_EQ(Heard(), (Words{"Button enter", "Button down", "List begin", "Button up", "List drag"}))
        << "the list takes the finger away from the button";
    MoveTo({300, 150});
    MoveTo({150, 150});
    Lift({150, 150});
    EXPECT_EQ(Heard(), (Words{"Button exit", "List drag", "Button enter", "List drag", "List end", "Button exit"}))
        << "no click, although the finger came back";

    // Straight to the input, which measures from below: 720 - 150 = 570.
    engine.input.Move(Input::mouse, {150, 570});
    engine.input.TurnWheel({0, 1});
    Frame();
    EXPECT_EQ(Heard(), Words{"List wheel"});
}

TEST_F(PointersTest, LetsGoOfWhatNobodyLifts) {
    Show(buttonInList);
    Press({150, 150});
    Heard();
    // A call takes the finger away, and the phone reports it as lifted.
    engine.SetPaused(true);
    // The lift is reported during the pause and at the same place, which would otherwise be a
    // click. The button must hear that it was let go, but not that it was chosen.
    engine.input.Lift(1, {150, 570});
    engine.SetPaused(false);
    Frame(2);
    EXPECT_EQ(Heard(), (Words{"Button up", "Button exit"}));

    // This time a drag is under way and no lift comes at all. The pause alone has to end it.
    Press({300, 300});
    MoveTo({300, 200});
    Heard();
    engine.SetPaused(true);
    engine.SetPaused(false);
    Frame();
    EXPECT_EQ(Heard(), Words{"List end"});
}

TEST_F(PointersTest, AThumbThatLiesOnAButtonChoosesNothingAfterAnotherFingerHas) {
    Show(buttonInList + std::string(R"(, "Other": {"Box": {"left": 500, "top": 0, "width": 100, "height": 100},
        "TouchArea": {}, "Ear": {"takes": ["down", "click"]}})"));
    // How long the first finger lies there before the other one taps. After 0.2 seconds both may
    // be meant, after a whole second the first is taken for a thumb at rest.
    for (const auto& [held, clicks] : {std::pair(0.2, true), {1.0, false}}) {
        Press({150, 150});
        // One long frame, in which the finger stays where it is.
        engine.Frame(held);
        Press({550, 50}, 2);
        Lift({550, 50}, 2);
        Heard();
        Lift({150, 150});
        EXPECT_EQ(Contains(Heard(), "Button click"), clicks) << "after " << held;
    }
    Press({150, 150});
    engine.Frame(1);
    Lift({150, 150});
    EXPECT_TRUE(Contains(Heard(), "Button click")) << "alone, it may take its time";
}

TEST_F(PointersTest, CanIgnoreFingersForAWhile) {
    Show(buttonInList);
    Press({150, 150});
    Heard();
    engine.interface.pointers.IgnoreFor(0.5f);
    Frame();
    EXPECT_EQ(Heard(), (Words{"Button up", "Button exit"})) << "what was held is let go";
    // 40 frames are about 0.67 seconds, so the half second is over before the finger is lifted.
    Frame(40);
    Lift({150, 150});
    EXPECT_EQ(Heard(), Words{}) << "a finger that stayed there does nothing later, either";
    Tap({150, 150});
    // Enter, down, up, click and exit, as for an ordinary tap.
    EXPECT_EQ(Heard().size(), 5);

    engine.interface.pointers.IgnoreFor(0.5f);
    Tap({150, 150});
    EXPECT_EQ(Heard(), Words{});
    // Zero ends a wait that is still running.
    engine.interface.pointers.IgnoreFor(0);
    Tap({150, 150});
    EXPECT_EQ(Heard().size(), 5);
}

TEST_F(PointersTest, WhatAnOfferIgnoresIsStillTheFirstOfTwoTaps) {
    struct Case {
        // Which of the two ways to ignore is tried, as a pointer to the method.
        void (Pointers::*ignore)(float);
        double held;
        bool counts;
    };
    Pointers& pointers = engine.interface.pointers;
    // Both keep the tap from widgets, but after IgnoreForOffer it still counts in lastTap. What
    // matters is when the finger came down: held for 0.5 seconds it is lifted long after the 0.2
    // are over, and counts all the same.
    for (const auto& [ignore, held, counts] : {Case{&Pointers::IgnoreForOffer, 0.05, true},
                                               {&Pointers::IgnoreForOffer, 0.5, true},
                                               {&Pointers::IgnoreFor, 0.05, false}}) {
        (pointers.*ignore)(0.2f);
        Press({150, 150});
        engine.Frame(held);
        Lift({150, 150});
        Frame();
        EXPECT_EQ(pointers.lastTap.IsRepeated(), counts) << "lifted after " << held;
        // Keeps this tap from counting as the first of two in the next case.
        engine.Frame(1);
    }
}

TEST_F(PointersTest, ASlowSecondTapIsNotMeantForAnOfferEither) {
    Show(buttonInList);
    engine.interface.pointers.IgnoreForOffer(0.2f);
    Tap({150, 150});
    // The 0.2 seconds are over after a pause of 0.3, yet the tap is still ignored because it
    // follows the first so closely. After a whole second it gets through. The name heard hides the
    // global list here, which Heard still reads.
    for (const auto& [pause, heard] : {std::pair{0.3, false}, {1.0, true}}) {
        engine.Frame(pause);
        Press({150, 150});
        engine.Frame(0.3);
        Lift({150, 150});
        EXPECT_EQ(!Heard().empty(), heard) << "after " << pause;
    }
}

TEST_F(PointersTest, ReachesThingsInTheWorldWhereNoWidgetIs) {
    SceneObject::Create("Camera").Add<Camera>();
    SceneObject& cat = SceneObject::Create("Cat");
    cat.SetLocalPosition({0, 0, 20});
    cat.Add<Ear>().takes = {"begin", "end"};
    // The collider sits on a child and the ear on the cat, so the events have to climb from what
    // was hit to its parent.
    SceneObject::Create("Body", &cat).Add<BoxCollider>().SetSize({8, 8, 1});
    SceneObject& curtain = SceneObject::Create("Curtain");  // hides it from rays, but answers no finger
    curtain.SetLocalPosition({0, 0, 10});
    curtain.Add<BoxCollider>().SetSize({8, 8, 1});

    // The middle of a screen of 1280 by 720, where both curtain and cat lie before the camera.
    Press({640, 360});
    MoveTo({700, 360});
    Lift({700, 360});
    EXPECT_EQ(Heard(), (Words{"Cat begin", "Cat end"}));

    // The lid has no ear and takes nothing, but a widget under the finger is enough to keep it
    // from the world behind.
    Show(R"("Lid": {"Box": {"left": 600, "top": 300, "width": 100, "height": 100}, "TouchArea": {}})");
    Press({640, 360});
    MoveTo({700, 360});
    Lift({700, 360});
    EXPECT_EQ(Heard(), Words{});
}

TEST_F(PointersTest, ClicksOnlyWhereTheFingerCameDown) {
    Show(R"("A": {"Box": {"left": 0, "top": 0, "width": 100, "height": 100}, "TouchArea": {},
                "Ear": {"takes": ["down", "up", "click", "drop"]}},
            "B": {"Box": {"left": 100, "top": 0, "width": 100, "height": 100}, "TouchArea": {},
                "Ear": {"takes": ["down", "up", "click", "drop"]}},
            "Thing": {"Box": {"left": 200, "top": 0, "width": 100, "height": 100}, "TouchArea": {},
                "Ear": {"takes": ["begin", "end", "click"]}})");
    // A takes no drag, so nothing is carried and B hears no drop. Nor is there a click, as the
    // finger came down on one and left from the other.
    Press({50, 50});
    MoveTo({150, 50});
    Lift({150, 50});
    EXPECT_EQ(Heard(), (Words{"A down", "A up"}));
    Press({250, 50});
    MoveTo({270, 50});
    Lift({270, 50});
    EXPECT_EQ(Heard(), (Words{"Thing begin", "Thing click", "Thing end"}))
        << "a drag within one widget still clicks it";
    // A drag that ends over another widget is a drop for that one, before the end is told to the
    // thing itself, and no click.
    Press({250, 50});
    MoveTo({50, 50});
    Lift({50, 50});
    EXPECT_EQ(Heard(), (Words{"Thing begin", "A drop", "Thing end"}));
}

TEST_F(PointersTest, FollowsSeveralFingers) {
    Show(
        R"("A": {"Box": {"left": 0, "top": 0, "width": 100, "height": 100}, "TouchArea": {},
                 "Ear": {"takes": ["down", "click"]}},
            "B": {"Box": {"left": 100, "top": 0, "width": 100, "height": 100}, "TouchArea": {},
                  "Ear": {"takes": ["down", "click"]}})");
    // Not through the helper, which steps a frame after each report: both fingers have to come
    // down in the same one.
    engine.input.Press(1, {50, 670});
    engine.input.Press(2, {150, 670});
    Frame();
    engine.input.Lift(1, {50, 670});
    Frame();
    engine.input.Lift(2, {150, 670});
    Frame();
    EXPECT_EQ(Heard(), (Words{"A down", "B down", "A click", "B click"}));
}

TEST_F(PointersTest, TouchesWhatIsSeenOnTop) {
    const std::string ear = R"("TouchArea": {}, "Ear": {"takes": ["down"]})";
    // Below lies under all the others, so it hears whatever they let through. Long is 200 wide but
    // clipped to the 100 of its window. Lifted and Last share a place, where the later one would
    // win if the canvas had no order. Turned stands on its corner around (250, 250) and reaches
    // 70.7 from there, so (250, 190) is inside now and (205, 205) no longer.
    Show(R"("Below": {"Box": {"left": 0, "top": 0, "width": 300, "height": 300}, )" + ear + R"(},
            "Window": {"Box": {"left": 0, "top": 0, "width": 100, "height": 300}, "Clip": {}, "children": {
                "Long": {"Box": {"left": 0, "top": 0, "width": 200, "height": 50}, )" +
         ear + R"(}}},
            "Faint": {"Group": {"touchable": false}, "children": {
                "Ghost": {"Box": {"left": 0, "top": 100, "width": 100, "height": 50}, )" +
         ear + R"(}}},
            "Lifted": {"Canvas": {"order": 3}, "Box": {"left": 0, "top": 150, "width": 100, "height": 50}, )" +
         ear + R"(},
            "Turned": {"rotation": [0, 0, 45], "Box": {"left": 200, "top": 200, "width": 100, "height": 100}, )" +
         ear + R"(},
            "Last": {"Box": {"left": 0, "top": 150, "width": 200, "height": 50}, )" +
         ear + "}");
    const auto touch = [&](Vector2 at) {
        Tap(at);
        return Heard();
    };
    EXPECT_EQ(touch({50, 25}), Words{"Long down"});
    EXPECT_EQ(touch({150, 25}), Words{"Below down"}) << "beyond the clip";
    EXPECT_EQ(touch({50, 125}), Words{"Below down"}) << "through what can't be touched";
    EXPECT_EQ(touch({50, 175}), Words{"Lifted down"}) << "a canvas of a higher order";
    EXPECT_EQ(touch({150, 175}), Words{"Last down"});
    EXPECT_EQ(touch({250, 190}), Words{"Turned down"});
    EXPECT_EQ(touch({205, 205}), Words{"Below down"}) << "beside the corner that turned away";
    Object("Last").Destroy();
    // Asked without a frame in between: what was destroyed is left out at once, even before it is
    // gone. 545 from below is 175 from above.
    EXPECT_EQ(engine.interface.At({150, 545}), std::vector{&Object("Below")}) << "what is about to go";
    Object("Below").SetActive(false);
    EXPECT_EQ(touch({150, 175}), Words{});
}

TEST_F(PointersTest, DragsBeginAfterTheSameDistanceOnEveryScreen) {
    Show(buttonInList);
    // 12 pixels at 420 to an inch and 4 at 160 are both about 0.7 millimetres.
    for (const auto& [density, threshold] : {std::pair(420.f, 12.f), {160.f, 4.f}}) {
        engine.screen.density = density;
        Press({300, 300});
        // One pixel short of the threshold, as the finger came down at 300.
        MoveTo({299 + threshold, 300});
        EXPECT_EQ(Heard(), Words{}) << density;
        MoveTo({300 + threshold, 300});
        EXPECT_EQ(Heard(), (Words{"List begin", "List drag"})) << density;
        Lift({300, 300});
        Heard();
    }
}

TEST_F(PointersTest, AMouseThatSlipsStillClicks) {
    Show(buttonInList);
    engine.screen.density = 96;
    // At this density a finger would begin a drag after 2 or 3 pixels. A mouse may slip by 6 and
    // still click; at 12 the list takes it away from the button, though it is still above it.
    for (const auto& [slip, clicks] : {std::pair(6.f, true), {12.f, false}}) {
        Press({150, 150}, Input::mouse);
        MoveTo({150 + slip, 150}, Input::mouse);
        Lift({150 + slip, 150}, Input::mouse);
        const Words heard = Heard();
        EXPECT_EQ(std::ranges::count(heard, "Button click") > 0, clicks) << slip;
    }
}

}  // namespace engine
