/*
 * Turns a number of rows or columns into a change of the scroll view's position, which runs from 0
 * to 1. Each step first reads the layout again, so cells added or removed since the last one are
 * counted. The setters clamp the result, so a step past an end stops there.
 */
#include "game/ui/scroll/ScrollStepper.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/Log.h"
#include "engine/interface/Column.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ScrollStepper)

namespace {
// What part of the way one step is.
float Step(int all, int visible) {
    // With 10 rows and 4 visible, 6 steps lead from one end to the other, so one is 1/6. When
    // nothing is hidden the result is 0, which also avoids dividing by 0.
    return all > visible ? 1 / static_cast<float>(all - visible) : 0;
}
}  // namespace

int ScrollStepper::VisibleRowCount() {
    if (!cellResizer) cellResizer = scrollRect->Content()->Object().Get<CellResizer>();
    // InventoryShopPanelConfigurator can set 0 rows for cards, so at least one is assumed. Without
    // a resizer, the configured number counts.
    return cellResizer ? std::max(1, cellResizer->VerticalCellCount()) : visibleRowCount;
}

void ScrollStepper::RefreshLayoutData() {
    Box& content = *scrollRect->Content();
    const int count = static_cast<int>(content.Children().size());
    const auto lines = [&](int each) { return (count + each - 1) / each; };
    if (const auto* grid = content.Object().Get<Grid>()) {
        if (grid->Columns() > 0) {
            columns = grid->Columns();
            rows = lines(columns);
        } else if (grid->Rows() > 0) {
            rows = grid->Rows();
            columns = lines(rows);
        }
    } else if (content.Object().Get<Column>()) {
        rows = count;
        columns = 1;
    } else {
        Log::Warning("Unsupported Layout group or missing layout group. Removing ScrollStepper.");
        // Zero lines make both steps 0, so the caller that asked for the layout returns before it
        // scrolls.
        rows = columns = 0;
        Destroy();
    }
    normalizedRowStep = Step(rows, VisibleRowCount());
    normalizedColumnStep = Step(columns, visibleColumnCount);
}

void ScrollStepper::StepVertical(int rowCount) {
    if (!scrollRect || !scrollRect->Vertical()) return;
    RefreshLayoutData();
    if (normalizedRowStep == 0) return;
    // From the top, at 1, a rowCount of -2 with a step of 1/6 leads to about 0.67.
    SetVerticalNormalizedScrollPos(VerticalNormalizedScrollPos() + normalizedRowStep * static_cast<float>(rowCount));
}

void ScrollStepper::StepHorizontal(int columnCount) {
    if (!scrollRect || !scrollRect->Horizontal()) return;
    RefreshLayoutData();
    if (normalizedColumnStep == 0) return;
    SetHorizontalNormalizedScrollPos(HorizontalNormalizedScrollPos() +
                                     normalizedColumnStep * static_cast<float>(columnCount));
}

void ScrollStepper::SetVerticalNormalizedScrollPos(float to) {
    to = std::clamp(to, 0.f, 1.f);
    CVLog::LogFormat("NormalizedScroll changed from {0} to {1}", VerticalNormalizedScrollPos(), to);
    scrollRect->SetVerticalPosition(to);
}

void ScrollStepper::SetHorizontalNormalizedScrollPos(float to) {
    to = std::clamp(to, 0.f, 1.f);
    CVLog::LogFormat("NormalizedScroll changed from {0} to {1}", HorizontalNormalizedScrollPos(), to);
    scrollRect->SetHorizontalPosition(to);
}

}  // namespace game
