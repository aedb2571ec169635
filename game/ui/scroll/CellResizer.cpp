#include "game/ui/scroll/CellResizer.h"

#include "engine/content/ComponentTypes.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CellResizer)

void CellResizer::OnEnabled() {
    Resize();
    if (nextFrameResize) StartTask(ResizeInNextFrame());
}

Task CellResizer::ResizeInNextFrame() {
    co_await NextFrame();
    Resize();
}

void CellResizer::Resize() {
    if (!contentRect || !gridLayoutGroup) return;
    // What a cell gets of a length that so many share. An empty list has room for one.
    const auto share = [](float length, int count, float gap) {
        count = std::max(count, 1);
        return (length - static_cast<float>(count - 1) * std::trunc(gap)) / static_cast<float>(count);
    };
    const Vector2 room = contentRect->Size() - gridLayoutGroup->Padding().Size(), gap = gridLayoutGroup->Gap();
    Vector2 cell(share(room.x, horizontalCellCount, gap.x));
    if (forcedAspectRatio > 0)
        cell.y = cell.x * forcedAspectRatio;
    else if (verticalCellCount > 0)
        cell.y = share(room.y, verticalCellCount, gap.y);
    gridLayoutGroup->SetCell(cell);
}

}  // namespace game
