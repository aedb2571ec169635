/*
 * Checks the parts that lay out, move and fill scrolling lists. Most tests build a window of 330
 * by 300 through ShowList, with cells named C0, C1 and so on, then drive one component directly
 * and compare positions or sizes worked out from these numbers. Where a component acts over time
 * or the layout must follow, frames are run before looking. Paging and the list that makes its own
 * cells need no window and build smaller scenes.
 */
#include <gmock/gmock.h>

#include "engine/core/Time.h"
#include "game/ui/scroll/InfiniteScroller.h"
#include "game/ui/scroll/ScrollSnap.h"
#include "game/ui/scroll/ScrollStepper.h"
#include "game/ui/scroll/ScrollViewController.h"
#include "game/ui/scroll/ScrollViewPagination.h"
#include "game/ui/scroll/ScrollableList.h"
#include "tests/engine/interface/InterfaceFixture.h"

namespace game {

using namespace engine;

class ScrollWidgetsTest : public InterfaceFixture {
protected:
    // A list 330 wide and 300 high, with so many cells in its content, and what else its parts shall have.
    void ShowList(int cells, const std::string& ofList, const std::string& ofContent) {
        std::string all;
        for (int i = 0; i < cells; ++i) all += (i ? ", \"C" : "\"C") + std::to_string(i) + "\": {}";
        // The text for the list lands inside the open braces of ScrollView, so the caller has to
        // close them: "}" alone, or settings, "}" and then further components. The text for the
        // content stands in braces that are closed here.
        Show(R"("List": {"Box": {"left": 0, "top": 0, "width": 330, "height": 300}, "ScrollView": {)" + ofList +
             R"(, "children": {"Window": {"Box": {}, "Clip": {}, "children": {"Content": {)" + ofContent +
             R"(, "children": {)" + all + "}}}}}}");
    }
    static Box& Content() { return *Object("Content").Get<Box>(); }
    static ScrollView& View() { return *Object("List").Get<ScrollView>(); }
};

TEST_F(ScrollWidgetsTest, CellsFitTheirWindow) {
    // In the first case the gap of 15.7 counts as 15: (330 - 2 * 15) / 3 = 100 wide and (300 - 15)
    // / 2 = 142.5 high. In the last, (330 - 10) / 2 = 160 wide, and the ratio makes it 160 * 1.5 =
    // 240 high, whatever the three rows would give.
    const struct {
        int columns, rows;
        float gap, ratio;
        Vector2 cell;
    } cases[] = {
        {3, 2, 15.7f, 0, {100, 142.5f}},  // of gaps, only whole units count
        {3, 0, 0, 0, {110, 110}},         // without rows they are square
        {0, 3, 0, 0, {330, 100}},         // an empty list has room for one
        {2, 3, 10, 1.5f, {160, 240}},
    };
    ShowList(0, "}", R"("Grid": {}, "CellResizer": {"contentRect": "Window", "gridLayoutGroup": "Content"})");
    for (const auto& [columns, rows, gap, ratio, cell] : cases) {
        auto& resizer = *Object("Content").Get<CellResizer>();
        Grid& grid = *Object("Content").Get<Grid>();
        grid.SetGap({gap, gap});
        resizer.SetHorizontalCellCount(columns);
        resizer.SetVerticalCellCount(rows);
        resizer.SetForcedAspectRatio(ratio);
        resizer.Resize();
        EXPECT_EQ(grid.Cell(), cell) << columns << " by " << rows;
    }
}

TEST_F(ScrollWidgetsTest, ColumnsGiveWayToCellsThatCanBeRead) {
    ShowList(0, "}", R"("Grid": {}, "CellResizer": {"contentRect": "Window", "gridLayoutGroup": "Content",
        "narrowest": 100, "widest": 150, "cellsAtOnce": 8})");
    auto& resizer = *Object("Content").Get<CellResizer>();
    // Only three columns keep within 100 and 150: two would be 165 wide, four 82.5. So any wish,
    // even 0, ends at 3.
    for (const int wanted : {0, 1, 3, 4, 9}) EXPECT_EQ(resizer.ColumnsNear(wanted), 3) << wanted;
    resizer.SetHorizontalCellCount(3);
    // Alone, the ratio would make cells 110 wide and 220 high. Eight cells in three columns need
    // three rows, though, which leaves 300 / 3 = 100 for each.
    resizer.SetForcedAspectRatio(2);
    resizer.Resize();
    EXPECT_EQ(Object("Content").Get<Grid>()->Cell(), Vector2(110, 100)) << "eight of them are seen whole";
}

TEST_F(ScrollWidgetsTest, StepsByRows) {
    ShowList(10, R"(}, "ScrollStepper": {"visibleRowCount": 3})",
             R"("Box": {"top": 0, "fitHeight": true}, "Grid": {"columns": 2, "cell": [100, 100]})");
    auto& stepper = *Object("List").Get<ScrollStepper>();
    stepper.StepVertical(-1);
    // Ten cells in two columns are 500 high in a window of 300, so there are 200 to travel and one
    // step is a row of 100.
    EXPECT_EQ(Content().Position().y, 100);
    stepper.StepVertical(-5);
    EXPECT_EQ(Content().Position().y, 200) << "no further than to the end";
    // Four cells remain, 200 high, and nothing is left to scroll. A share of that zero distance
    // must not turn the position into infinity or NaN.
    for (int i = 4; i < 10; ++i) Object("C" + std::to_string(i)).SetActive(false);
    Frame();
    stepper.StepVertical(1);
    EXPECT_TRUE(std::isfinite(Content().Position().y)) << "all rows are seen";
}

TEST_F(ScrollWidgetsTest, StartsAtTheEndThatContentNames) {
    ShowList(10, R"(}, "ScrollViewController": {"onEnableMoveTo": "Bottom"})",
             R"("Box": {"top": 0, "fitHeight": true}, "Grid": {"columns": 1, "cell": [100, 100]})");
    // The move happens on enabling, so the list is switched off and on again. Position 0 is the
    // bottom, 1 the top.
    Object("List").SetActive(false);
    Object("List").SetActive(true);
    EXPECT_EQ(View().VerticalPosition(), 0);
    Object("List").Get<ScrollViewController>()->MoveToTop();
    EXPECT_EQ(View().VerticalPosition(), 1);
}

TEST_F(ScrollWidgetsTest, TurnsPages) {
    Show(R"("Pages": {"ScrollViewPagination": {"cellsPerPage": 10}, "children": {
        "CurrentPage": {"Label": {}}, "PreviousButton": {"RuredButton": {}}, "NextButton": {"RuredButton": {}}}})");
    auto& pages = *Object("Pages").Get<ScrollViewPagination>();
    std::vector<std::string> seen;
    // Notes what the buttons and label show at the moment of the refresh, so they must be up to
    // date before this is called.
    pages.refreshCellsDelegate = [&] {
        const bool before = Object("PreviousButton").Get<RuredButton>()->Interactable();
        const bool after = Object("NextButton").Get<RuredButton>()->Interactable();
        seen.push_back((before ? "< " : "") + Object("CurrentPage").Get<Label>()->Text() + (after ? " >" : ""));
    };
    pages.UpdatePageProgress();
    // Even an empty collection has one page.
    EXPECT_EQ(pages.GetPageProgress(), "1 / 1");
    pages.collectionCount = 25;
    pages.panelCatCount = 10;
    EXPECT_EQ(pages.GetPageProgress(), "1 / 3");
    for (int i = 0; i < 3; ++i) pages.OnNextPage();
    for (int i = 0; i < 3; ++i) pages.OnPreviousPage();
    // Of six turns only four refresh: the third forward and the third back meet an end and do
    // nothing. 25 things at 10 a page make 3 pages.
    EXPECT_THAT(seen, testing::ElementsAre("< 2 / 3 >", "< 3 / 3", "< 2 / 3 >", "1 / 3 >"));
    EXPECT_EQ(pages.panelCatStart, 0);
    EXPECT_EQ(pages.panelCatCount, 10);
}

TEST_F(ScrollWidgetsTest, ComesToRestWithACellInTheMiddle) {
    // An odd number has a cell in the middle of the content, an even number a boundary between
    // two, so both are tried.
    for (int cells : {11, 10}) {
        ShowList(cells, R"("horizontal": true, "vertical": false})",
                 R"("Box": {"left": 0}, "Grid": {"rows": 1, "cell": [100, 100], "align": "Center"}, "ScrollSnap": {})");
        Frame(2);
        auto& snap = *Object("Content").Get<ScrollSnap>();
        // How far the middle of the content is to the right of the window's.
        const auto move = [](float to) { Content().SetPosition({to - (Content().Size().x - 330) / 2, 0}); };
        if (cells == 11) {
            snap.TouchDown();
            move(250);
            // Cells are 100 apart and the shift is counted in cells from the middle: 250 is 2.5
            // and gives 2, 350 is 3.5 and gives 4. Halves go to the even number.
            EXPECT_EQ(snap.CentredIndex(), 2);
            move(350);
            EXPECT_EQ(snap.CentredIndex(), 4);
        }
        move(30);
        snap.TouchUp();
        Frame(90);
        int centred = 0;
        for (int i = 0; i < cells; ++i) {
            const Rect place = PlaceOf("C" + std::to_string(i));
            // The cell at rest in the middle is enlarged to about one and a half times its 100.
            // The narrower ones are skipped, and just one may remain, with its centre at 330 / 2 =
            // 165.
            if (place.width < 149) continue;
            ++centred;
            EXPECT_NEAR(place.x + place.width / 2, 165, 0.1f) << cells << " cells";
        }
        EXPECT_EQ(centred, 1) << cells << " cells";
        // Removes the whole scene of this round, as the next one uses the same names and would
        // otherwise find the old objects.
        Object("List").Parent()->Destroy();
        Frame();
    }
}

TEST_F(ScrollWidgetsTest, GoesRoundWithoutEnd) {
    ShowList(7, R"("horizontal": true, "vertical": false}, "InfiniteScroller": {})",
             R"("Box": {"left": 0, "fitWidth": true}, "Grid": {"rows": 1, "cell": [100, 100]})");
    Frame();
    for (int direction : {-1, 1}) {
        for (int i = 0; i < 40; ++i) {
            const Vector2 now = Content().Position();
            Content().SetPosition({now.x + static_cast<float>(direction) * 37, now.y});
            // The position is set directly, so the scroller is told by hand. Forty steps of 37 are
            // 1480, more than twice the 700 that the cells take up, so they must be moved round
            // several times.
            View().onScrolled();
            Frame();
            int inSight = 0;
            for (int cell = 0; cell < 7; ++cell) {
                const Rect place = PlaceOf("C" + std::to_string(cell));
                inSight += place.Right() > 0 && place.x < 330;
            }
            // A window of 330 touches at least four cells of 100 wherever they stand; three would
            // mean a gap.
            EXPECT_GE(inSight, 4) << "after " << i << " steps";
        }
    }
}

namespace {
struct NameCell : Component {
    BOOST_DESCRIBE_CLASS(NameCell, (), (), (), ())
};
REGISTER_COMPONENT(NameCell)
struct NameList : ScrollableList<NameCell, std::string> {
    // Names the two inherited fields so that the scene text can fill them.
    BOOST_DESCRIBE_CLASS(NameList, (), (), (cellPrefab, contentParent), ())
};
REGISTER_COMPONENT(NameList)
}  // namespace

TEST_F(ScrollWidgetsTest, AListMakesACellForEachItem) {
    Show(R"("Names": {"NameList": {"cellPrefab": "Cell", "contentParent": "Names/Cells"}, "children": {
        "Cell": {"NameCell": {}}, "Cells": {}}})");
    auto& list = *Object("Names").Get<NameList>();
    // Runs once for each item, after its cell was added, so the last cell is the one to fill.
    list.FillItems({"Biscuit", "Pickle"}, [&](const std::string& name) { list.Cells().back()->Object().name = name; });
    EXPECT_TRUE(Object("Names/Cells").Find("Biscuit") && Object("Names/Cells").Find("Pickle"));
    list.ClearItems();
    // The removed cells are gone from their parent after a frame. The template stands outside
    // Cells and isn't counted.
    Frame();
    EXPECT_TRUE(list.Cells().empty() && Object("Names/Cells").Children().empty());
}

}  // namespace game
