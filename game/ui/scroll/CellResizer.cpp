/*
 * Divides the window's size, less padding and gaps, among columns and rows, and gives the result
 * to the grid. This happens when the component is enabled, if wanted again a frame later, and
 * after a frame in which the window no longer has the size kept in `room`. The setters only store
 * their values, so Resize must follow them.
 */
#include "game/ui/scroll/CellResizer.h"

#include "engine/content/ComponentTypes.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CellResizer)

void CellResizer::OnEnabled() {
    Resize();
    if (nextFrameResize) StartTask(ResizeInNextFrame());
}

void CellResizer::OnAfterFrame() {
    if (contentRect && contentRect->Size() != room) Resize();
}

Task CellResizer::ResizeInNextFrame() {
    co_await NextFrame();
    Resize();
}

Vector2 CellResizer::Share(int columns, int rows) const {
    // What a cell gets of a length that so many share. An empty list has room for one.
    const auto share = [](float length, int count, float gap) {
        count = std::max(count, 1);
        // There is one gap fewer than there are cells. A length of 320 for 3 cells with a gap of
        // 10.5 gives (320 - 2 * 10) / 3 = 100.
        return (length - static_cast<float>(count - 1) * std::trunc(gap)) / static_cast<float>(count);
    };
    const Vector2 room = contentRect->Size() - gridLayoutGroup->Padding().Size(), gap = gridLayoutGroup->Gap();
    return {share(room.x, columns, gap.x), share(room.y, rows, gap.y)};
}

int CellResizer::ColumnsNear(int wanted) const {
    // Adds columns while cells are too wide, then takes some away while they are too narrow, so
    // `narrowest` wins if both can't be kept. With 400 of room, no gaps and `widest` at 150, 1
    // becomes 3, as 400 and 200 are too wide and 133 fits.
    int columns = std::max(wanted, 1);
    if (!contentRect || !gridLayoutGroup) return columns;
    while (widest > 0 && Share(columns, 1).x > widest) ++columns;
    while (columns > 1 && Share(columns, 1).x < narrowest) --columns;
    return columns;
}

void CellResizer::Resize() {
    if (!contentRect || !gridLayoutGroup) return;
    room = contentRect->Size();
    Vector2 cell = Share(horizontalCellCount, verticalCellCount);
    if (forcedAspectRatio > 0)
        cell.y = cell.x * forcedAspectRatio;
    else if (verticalCellCount <= 0)
        cell.y = cell.x;
    if (cellsAtOnce > 0) {
        const int columns = std::max(horizontalCellCount, 1);
        // Rows are rounded up: 10 cells in 4 columns need 3. This can only lower the height, even
        // one that a forced ratio has set.
        cell.y = std::min(cell.y, Share(columns, (cellsAtOnce + columns - 1) / columns).y);
    }
    gridLayoutGroup->SetCell(cell);
}

}  // namespace game
