/*
 * Drives a list of ten buttons with simulated fingers, a mouse and passing frames, and reads how
 * far it has scrolled from the place of its content. The content is 1000 high behind a window of
 * 300, so the offset at rest lies between 0 and 700. Presses, moves and lifts make the drags,
 * while Frame lets time pass for gliding and springing back. The buttons write their names into a
 * list that the fixture empties before each test.
 */
#include "engine/interface/ScrollView.h"

#include "tests/engine/interface/InterfaceFixture.h"

namespace engine {

namespace {
// Outside the fixture because the buttons are made from a description and know nothing of the test
// that runs.
std::vector<std::string> clicked;

// Takes presses and clicks, but no drags.
struct ListButton : Component, PointerHandler {
    bool OnPointerDown(const Pointer&) override { return true; }
    // The comma notes the name first and then returns true, which takes the click.
    bool OnPointerClick(const Pointer&) override { return clicked.push_back(Object().name), true; }
    BOOST_DESCRIBE_CLASS(ListButton, (), (), (), ())
};
// Lets the description below name the component "ListButton".
REGISTER_COMPONENT(ListButton)
}  // namespace

class ScrollViewTest : public InterfaceFixture {
protected:
    // A list from (0, 0) to (324, 300), of which 300 are a window on ten buttons, 100 high each.
    ScrollViewTest() {
        // Makes "B0" to "B9" as members of a JSON object, with a comma before each but the first.
        std::string buttons;
        for (int i = 0; i < 10; ++i)
            buttons += (i ? ", " : "") + ("\"B" + std::to_string(i)) +
                       R"(": {"Box": {"height": 100}, "TouchArea": {}, "ListButton": {}})";
        Show(R"("List": {"use": "widgets/List", "Box": {"left": 0, "top": 0, "width": 324, "height": 300}, "children": {
            "Window": {"children": {"Content": {"Column": {"across": "Fill"}, "children": {)" +
             buttons + "}}}}}}");
        clicked.clear();
        view = Object("List").Get<ScrollView>();
    }
    // 0 at the top of the list, 700 at its end, and below 0 while it is pulled down past its top.
    float Offset() const { return view->Content()->Position().y; }

    Ref<ScrollView> view;
};

TEST_F(ScrollViewTest, ScrollsUnderAFingerThatCameDownOnAButton) {
    Tap({100, 250});
    EXPECT_EQ(clicked, std::vector<std::string>{"B2"});
    Press({100, 250});
    // Twenty moves of 10 bring the finger 200 up, but the list follows by 190: the first move goes
    // into beginning the drag.
    for (float y = 240; y >= 50; y -= 10) MoveTo({100, y});
    EXPECT_NEAR(Offset(), 190, 0.01f);
    Lift({100, 50});
    EXPECT_EQ(clicked, std::vector<std::string>{"B2"}) << "that was no click";
    const float atRelease = Offset();
    Frame(10);
    EXPECT_GT(Offset(), atRelease + 20) << "it glides on";
    Press({100, 50});
    const float stopped = Offset();
    Frame(10);
    EXPECT_EQ(Offset(), stopped) << "until a finger comes down";
}

TEST_F(ScrollViewTest, ATapThatStopsItChoosesNothing) {
    Press({100, 250});
    // Bigger steps and a single frame after the lift, so that the list is still gliding when the
    // tap comes.
    for (float y = 240; y >= 50; y -= 20) MoveTo({100, y});
    Lift({100, 50});
    Frame();
    Tap({100, 150});
    EXPECT_TRUE(clicked.empty());
    const float stopped = Offset();
    Frame(10);
    EXPECT_EQ(Offset(), stopped);
    Tap({100, 150});
    EXPECT_EQ(clicked.size(), 1u) << "the next one does";
}

TEST_F(ScrollViewTest, FollowsTheNextThumbAndThenTheFirstAgain) {
    Press({100, 250});
    for (float y = 240; y >= 200; y -= 10) MoveTo({100, y});
    const float first = Offset();
    Press({200, 280}, 2);
    EXPECT_EQ(Offset(), first) << "it doesn't jump to the second";
    // Each finger spends its first move on beginning its own drag: of these five moves, four
    // count, which makes 40. The first finger's drag has long begun, so its way from 200 to 170
    // counts in full.
    for (float y = 270; y >= 230; y -= 10) MoveTo({200, y}, 2);
    EXPECT_NEAR(Offset(), first + 40, 0.01f);
    Lift({200, 230}, 2);
    EXPECT_NEAR(Offset(), first + 40, 0.01f);
    MoveTo({100, 170});
    EXPECT_NEAR(Offset(), first + 70, 0.01f);
    Press({200, 280}, 2);
    Lift({100, 170});
    // This move begins the drag and adds nothing, though it is 20 long; the next adds its 10.
    MoveTo({200, 260}, 2);
    MoveTo({200, 250}, 2);
    EXPECT_NEAR(Offset(), first + 80, 0.01f) << "who changes thumbs goes on";
}

TEST_F(ScrollViewTest, AMousePullsTheBarAndAFingerTheList) {
    // Down the right edge, where the bar lies. After the drag has begun at 65, 105 remain.
    const auto pullDown = [&](int finger) {
        Press({318, 50}, finger);
        MoveTo({318, 65}, finger);  // where the drag begins
        MoveTo({318, 170}, finger);
        Lift({318, 170}, finger);
        Frame(60);
    };
    pullDown(Input::mouse);
    // The thumb is 90 high on a bar of 300 and can travel 210. 105 is half of that, and half of
    // 700 is 350.
    EXPECT_NEAR(Offset(), 350, 0.01f) << "half of the thumb's way is half of the list's, and it doesn't glide on";
    pullDown(1);
    // The same stroke by a finger pulls the content down instead, from 350 to about 245, and
    // gliding takes it further.
    EXPECT_LT(Offset(), 250);
}

TEST_F(ScrollViewTest, SpringsBackFromItsEnds) {
    Press({100, 50});
    // If the list kept up with the finger, it would end near -230.
    for (float y = 60; y <= 290; y += 10) MoveTo({100, y});
    EXPECT_LT(Offset(), -50);
    EXPECT_GT(Offset(), -150) << "it follows ever more slowly";
    Lift({100, 290});
    Frame(90);
    EXPECT_EQ(Offset(), 0);
}

TEST_F(ScrollViewTest, CanBeSetToAnyPlace) {
    int moved = 0;
    view->onScrolled.Add([&] { ++moved; });
    // The position counts from the bottom: 1 is the top of the list, and 0 its end at offset 700.
    EXPECT_EQ(view->VerticalPosition(), 1);
    view->SetVerticalPosition(0);
    EXPECT_EQ(Offset(), 700);
    view->SetVerticalPosition(0.5f);
    Frame(30);
    EXPECT_EQ(Offset(), 350);
    EXPECT_EQ(moved, 2);
    EXPECT_NEAR(PlaceOf("Thumb").y, 105, 0.01f) << "the bar shows it";
    EXPECT_NEAR(PlaceOf("Thumb").height, 90, 0.01f);

    // Two buttons remain, 200 high in a window of 300, so the offset of 350 is no longer possible.
    for (int i = 2; i < 10; ++i) Object("B" + std::to_string(i)).SetActive(false);
    Frame(90);
    EXPECT_EQ(Offset(), 0) << "after the list became shorter";
    EXPECT_FALSE(Object("Bar").ActiveSelf()) << "there is nothing more to see";
    EXPECT_EQ(view->VerticalPosition(), 1);
}

}  // namespace engine
