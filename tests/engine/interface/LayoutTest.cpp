// Where boxes stand.

#include <gmock/gmock.h>

#include "engine/interface/Grid.h"
#include "tests/engine/interface/InterfaceFixture.h"

namespace engine {

namespace {

// Text makes the expected places short to write and failures easy to read. A stream prints six
// digits, so tiny errors of rounding vanish while 57.5 stays as it is.
std::string Shown(const Rect& rect) {
    std::ostringstream text;
    text << rect.x << " " << rect.y << " " << rect.width << " " << rect.height;
    return text.str();
}

}  // namespace

using LayoutTest = InterfaceFixture;

TEST_F(LayoutTest, PlacesByDistancesFromTheEdges) {
    // The panel begins at (100, 50), which is part of every place below. For Margins that makes
    // 100 + 10 and 50 + 20, with a size of 400 - 10 - 30 by 300 - 20 - 40.
    Show(R"("Panel": {"Box": {"left": 100, "top": 50, "width": 400, "height": 300}, "children": {
        "Fill": {},
        "Margins": {"Box": {"left": 10, "top": 20, "right": 30, "bottom": 40}},
        "UpperLeft": {"Box": {"left": 10, "top": 20, "width": 50, "height": 60}},
        "LowerRight": {"Box": {"right": 10, "bottom": 20, "width": 50, "height": 60}},
        "Middle": {"Box": {"width": 50, "height": 60}},
        "BetweenEdges": {"Box": {"left": 100, "right": 0, "width": 50, "height": 60}},
        "Moved": {"Box": {"width": 50, "height": 60, "position": [5, 10]}},
        "Pivot": {"Box": {"left": 0, "top": 0, "width": 50, "height": 60, "pivot": [0, 1]}},
        "Wide": {"Box": {"top": 5, "height": 10}, "children": {"Inside": {"Box": {"left": 1, "right": 1}}}},
        "Doubled": {"scale": 2, "Box": {"left": 0, "top": 0, "width": 50, "height": 60}}
    }})");
    // Without an edge or a size a box fills its parent, and with a size alone it stands in the
    // middle. BetweenEdges is centred in the 300 that its margins leave: 200 + (300 - 50) / 2 =
    // 325. Moved goes up by 10, since positions count upwards and places here downwards. Doubled
    // grows around its centre at (125, 80) to 100 by 120, so it begins at (75, 20).
    const std::pair<const char*, const char*> places[] = {
        {"Fill", "100 50 400 300"},       {"Margins", "110 70 360 240"}, {"UpperLeft", "110 70 50 60"},
        {"LowerRight", "440 270 50 60"},  {"Middle", "275 170 50 60"},   {"BetweenEdges", "325 170 50 60"},
        {"Moved", "280 160 50 60"},       {"Pivot", "100 50 50 60"},     {"Wide", "100 55 400 10"},
        {"Wide/Inside", "101 55 398 10"}, {"Doubled", "75 20 100 120"},
    };
    for (const auto& [name, place] : places) EXPECT_EQ(Shown(PlaceOf(name)), place) << name;
}

TEST_F(LayoutTest, ArrangesRowsColumnsAndGrids) {
    // Off is 500 wide, so an arrangement that counted what is switched off would shift the others
    // visibly.
    const std::string three = R"("children": {"A": {"Box": {"width": 50, "height": 20}},
        "Off": {"active": false, "Box": {"width": 500, "height": 20}},
        "B": {"Box": {"width": 60, "height": 40}}, "C": {"Box": {"width": 70, "height": 30}}})";
    // The row has A at its padding of 5, B at 5 + 50 + 10 = 65 and C at 65 + 60 + 10 = 135,
    // centred across unless told otherwise. A negative gap overlaps: 180 - 2 * 40 = 100 wide, so
    // the row begins at (300 - 100) / 2 = 100. A row that fits is 5 + 50 + 10 + 60 + 10 + 70 + 5 =
    // 210 wide and as high as its highest child with the padding, 50.
    const struct {
        // The box holds further settings, or nothing for a fixed size of 300 by 100, and self is
        // empty where the size of the whole isn't checked. Among the grids, cells of 140 fit twice
        // into 300 and leave 10 on either side. Cells that fill share what the gaps leave: (300 -
        // 10) / 2 = 145. With room for four columns the three children still get (300 - 3 * 10) /
        // 4 = 67.5, as if the fourth were there.
        const char *what, *box, *arrangement, *a, *b, *c, *self;
    } cases[] = {
        {"a row", "", R"("Row": {"gap": 10, "padding": 5})", "5 40 50 20", "65 30 60 40", "135 35 70 30", ""},
        {"at its end", "", R"("Row": {"align": "End", "across": "Start"})", "120 0 50 20", "170 0 60 40", "230 0 70 30",
         ""},
        {"filling", "", R"("Row": {"across": "Fill"})", "0 0 50 100", "50 0 60 100", "110 0 70 100", ""},
        {"overlapping", "", R"("Row": {"gap": -40, "align": "Center"})", "100 40 50 20", "110 30 60 40", "130 35 70 30",
         ""},
        {"a column", "", R"("Column": {"gap": 1, "padding": [10, 1, 0, 0], "across": "Start"})", "10 1 50 20",
         "10 22 60 40", "10 63 70 30", ""},
        {"a row that fits", R"("fitWidth": true, "fitHeight": true,)", R"("Row": {"gap": 10, "padding": 5})",
         "5 15 50 20", "65 5 60 40", "135 10 70 30", "0 0 210 50"},
        {"a column that fits", R"("fitWidth": true, "fitHeight": true,)", R"("Column": {})", "10 0 50 20", "5 20 60 40",
         "0 60 70 30", "0 0 70 90"},
        {"a grid of two columns", "", R"("Grid": {"columns": 2, "cell": [80, 30], "gap": [4, 6], "padding": 3})",
         "3 3 80 30", "87 3 80 30", "3 39 80 30", ""},
        {"a grid of as many as fit", "", R"("Grid": {"cell": [140, 30], "align": "Center"})", "10 0 140 30",
         "150 0 140 30", "10 30 140 30", ""},
        {"a grid that cells fill", "", R"("Grid": {"cell": [120, 30], "gap": [10, 0], "align": "Fill"})", "0 0 145 30",
         "155 0 145 30", "0 30 145 30", ""},
        {"a grid with room for more", "", R"("Grid": {"cell": [60, 30], "gap": [10, 0], "align": "Fill"})",
         "0 0 67.5 30", "77.5 0 67.5 30", "155 0 67.5 30", ""},
        {"a grid of few columns", "", R"("Grid": {"mostColumns": 2, "cell": [60, 30], "align": "Fill"})", "0 0 150 30",
         "150 0 150 30", "0 30 150 30", ""},
        {"a grid of one row that fits", R"("fitWidth": true, "fitHeight": true,)",
         R"("Grid": {"rows": 1, "cell": [80, 30], "gap": [4, 6]})", "0 0 80 30", "84 0 80 30", "168 0 80 30",
         "0 0 248 30"},
        {"a frame around its children", R"("fitWidth": true, "fitHeight": true,)", R"("Clip": {})", "10 10 50 20",
         "5 0 60 40", "0 5 70 30", "0 0 70 40"},
    };
    for (const auto& [what, box, arrangement, a, b, c, self] : cases) {
        SceneObject& canvas =
            Show(R"("All": {"Box": {)" + std::string(box) + R"("left": 0, "top": 0)" +
                 (*box ? "" : R"(, "width": 300, "height": 100)") + "}, " + arrangement + ", " + three + "}");
        EXPECT_EQ(Shown(PlaceOf("All/A")), a) << what;
        EXPECT_EQ(Shown(PlaceOf("All/B")), b) << what;
        EXPECT_EQ(Shown(PlaceOf("All/C")), c) << what;
        if (*self) {
            EXPECT_EQ(Shown(PlaceOf("All")), self) << what;
        }
        // The next case uses the same names, and Object throws if a path leads to more than one,
        // so this canvas has to go first.
        canvas.Destroy();
        Frame();
    }
}

TEST_F(LayoutTest, ShrinksAsAWholeWhatHasNoRoom) {
    // The margins leave 260 - 40 - 20 = 200 of height for the popup, with the centre at 40 + 100 =
    // 140.
    Show(R"("Room": {"Box": {"left": 0, "top": 0, "width": 300, "height": 260}, "children": {"Popup": {
        "scale": 0.5,
        "Box": {"left": 0, "right": 0, "top": 40, "bottom": 20, "width": 200, "fitHeight": true, "shrinks": true},
        "children": {"Text": {"Box": {"height": 100}}}}}})");
    Box& text = *Object("Text").Get<Box>();
    // The room is compared with the height before the scale. 200 fits, and the scale of 0.5 makes
    // it 100 by 100. 400 has to shrink by half on top of that, in width too: 200 * 0.25 = 50 by
    // 400 * 0.25 = 100. A text of 100 is not enlarged and shows as 100 by 50.
    const std::tuple<float, const char*> cases[] = {
        {200, "100 90 100 100"}, {400, "125 90 50 100"}, {100, "100 115 100 50"}};
    for (const auto& [height, place] : cases) {
        text.SetHeight(height);
        Frame();
        EXPECT_EQ(Shown(PlaceOf("Popup")), place) << "half its size, as content wants it, at most";
    }
}

TEST_F(LayoutTest, SharesTheRoomThatIsLeft) {
    // A and the two gaps leave 300 - 50 - 20 = 230. One part in four is 57.5 for B, the other
    // three are 172.5 for C.
    Show(R"("All": {"Box": {"left": 0, "top": 0, "width": 300, "height": 100}, "Row": {"gap": 10}, "children": {
        "A": {"Box": {"width": 50, "height": 20}},
        "B": {"Box": {"grow": 1, "height": 20}},
        "C": {"Box": {"grow": 3, "height": 20}}
    }})");
    EXPECT_EQ(Shown(PlaceOf("B")), "60 40 57.5 20");
    EXPECT_EQ(Shown(PlaceOf("C")), "127.5 40 172.5 20");
}

TEST_F(LayoutTest, FollowsWhateverChanges) {
    Show(R"("List": {"Box": {"left": 0, "top": 0, "fitWidth": true, "fitHeight": true}, "Column": {}, "children": {
        "A": {"Box": {"width": 50, "height": 20}}, "B": {"Box": {"width": 60, "height": 40}}}},
        "Other": {"Box": {"left": 0, "top": 0, "width": 5, "height": 5}})");
    // Taken once at the start, and good for as long as the objects live, whatever order or parent
    // they get.
    SceneObject &list = Object("List"), &a = Object("List/A"), &b = Object("List/B");
    const auto expect = [&](const char* what, const char* place) {
        Frame();
        EXPECT_EQ(Shown(PlaceOf("List")), place) << what;
    };
    // 20 + 10 = 30 high and as wide as B, with A centred: (60 - 50) / 2 = 5.
    b.Get<Box>()->SetHeight(10);
    expect("a child of another size", "0 0 60 30");
    EXPECT_EQ(Shown(PlaceOf("A")), "5 0 50 20");
    a.SetAsLastSibling();
    expect("another order", "0 0 60 30");
    EXPECT_EQ(Shown(PlaceOf("A")), "5 10 50 20");
    b.SetActive(false);
    expect("a child switched off", "0 0 50 20");
    b.SetActive(true);
    // Other adds its 5 to the height: 20 + 10 + 5 = 35.
    Object("Other").SetParent(&list, false);
    expect("a new child", "0 0 60 35");
    a.Destroy();
    // No frame has passed since A was destroyed. Asking for the size brings the layout up to date,
    // and A no longer counts: 10 + 5 = 15.
    EXPECT_EQ(list.Get<Box>()->Size(), Vector2(60, 15)) << "a size that is asked for in between is right at once";
    list.SetActive(false);
    // What changes while the list is off must not be forgotten: B and Other make 1 + 5 = 6.
    b.Get<Box>()->SetSize({100, 1});
    Frame();
    list.SetActive(true);
    expect("a change while all was off", "0 0 100 6");
}

TEST_F(LayoutTest, GivesBoxesToObjectsThatAppearLater) {
    // Neither Popup nor Frame names a box. The text can be as wide as the screen only if both get
    // one that fills its parent, and (720 - 20) / 2 = 350 puts it in the middle.
    Show(R"("Popup": {"active": false, "children": {"Frame": {"children": {"Text": {"Box": {"height": 20}}}}}})");
    Object("Popup").SetActive(true);
    Frame();
    EXPECT_EQ(Shown(PlaceOf("Text")), "0 350 1280 20");
}

TEST_F(LayoutTest, ASwitchedOffArrangementLeavesAllInPlace) {
    Show(R"("All": {"Box": {"left": 0, "top": 0, "width": 300, "height": 100}, "Grid": {"cell": [50, 50]},
        "children": {"A": {}, "B": {}}})");
    // The grid has arranged both in the frame that Show steps, and that place stays. B's position
    // counts from there: 50 + 25 = 75, and 10 further down.
    Object("All").Get<Grid>()->SetEnabled(false);
    Object("All/B").Get<Box>()->SetPosition({25, -10});
    Frame();
    EXPECT_EQ(Shown(PlaceOf("All/A")), "0 0 50 50");
    EXPECT_EQ(Shown(PlaceOf("All/B")), "75 10 50 50") << "and each can be moved on its own";
}

TEST_F(LayoutTest, FitsTheCanvasToTheScreen) {
    const struct {
        int width, height;
        // A wide screen keeps the height of 720 and gains width: 1080 / 720 = 1.5 and 2400 / 1.5 =
        // 1600. Half the pixels in the same shape give the same canvas. At four to three the
        // canvas grows in height and loses width, and the upright screen keeps that width of
        // 1108.5.
        Vector2 canvas;
    } screens[] = {{1280, 720, {1280, 720}},
                   {2400, 1080, {1600, 720}},
                   {1024, 768, {1108.5f, 831.4f}},
                   {640, 360, {1280, 720}},
                   {720, 1000, {1108.5f, 1539.6f}}};
    SceneObject& canvas = Show("");
    for (const auto& [width, height, size] : screens) {
        engine.screen.width = width;
        engine.screen.height = height;
        Frame();
        EXPECT_NEAR(canvas.Get<Box>()->Size().x, size.x, 0.1f) << width;
        EXPECT_NEAR(canvas.Get<Box>()->Size().y, size.y, 0.1f) << width;
        // The upper right corner in pixels. Whatever size the canvas has, it ends where the screen
        // does.
        EXPECT_EQ(canvas.Get<Box>()->Corners()[2], Vector3(width, height, 0));
    }
}

}  // namespace engine
