/*
 * Works out columns and cell width from the room at hand. WantedSize and Place share the same
 * helpers, so the size asked for and the places given agree when the width is the same.
 */
#include "engine/interface/Grid.h"

namespace engine {

REGISTER_COMPONENT(Grid)

int Grid::ColumnsIn(float width) const {
    if (columns > 0) return columns;
    // The last cell has no gap after it, so one is added to the room: 320 wide, cells of 100 and
    // gaps of 10 give 330 / 110 = 3. The 0.01 makes up for rounding.
    const float room = width - padding.Size().x + gap.x + 0.01f;
    const int fitting = std::max(static_cast<int>(room / std::max(cell.x + gap.x, 1.f)), 1);
    return mostColumns > 0 ? std::min(fitting, mostColumns) : fitting;
}

int Grid::ColumnsFor(size_t count, float width) const {
    const int all = std::max(static_cast<int>(count), 1);
    if (columns > 0) return columns;
    // Rounded up: 7 boxes in 3 rows take 3 columns.
    if (rows > 0) return (all + rows - 1) / rows;
    if (!std::isfinite(width) || cell.x + gap.x <= 0) return all;
    return std::min(ColumnsIn(width), all);
}

Vector2 Grid::CellIn(float width) const {
    if (align != Align::Fill || !std::isfinite(width) || cell.x + gap.x <= 0) return cell;
    const auto across = static_cast<float>(ColumnsIn(width));
    // At 350 wide, 3 cells of 100 with gaps of 10 become 110 each.
    return {std::max(cell.x, (width - padding.Size().x + gap.x) / across - gap.x), cell.y};
}

Vector2 Grid::WantedSize(const std::vector<Box*>& boxes, float room) const {
    if (boxes.empty()) return padding.Size();
    const int across = ColumnsFor(boxes.size(), room), down = (static_cast<int>(boxes.size()) + across - 1) / across;
    return padding.Size() + Vector2(across, down) * (CellIn(room) + gap) - gap;
}

void Grid::Place(const std::vector<Box*>& boxes, Vector2 size) const {
    const int across = ColumnsFor(boxes.size(), size.x);
    const Vector2 own = CellIn(size.x);
    const float width = static_cast<float>(std::min<size_t>(across, boxes.size())) * (own.x + gap.x) - gap.x;
    const float left = padding.left + StartOf(align, width, size.x - padding.Size().x);
    for (size_t i = 0; i < boxes.size(); ++i) {
        const Vector2 place(static_cast<int>(i) % across, static_cast<int>(i) / across);
        const Vector2 corner = place * (own + gap);
        // Rows count from the top, but Stand takes the lower edge from the bottom.
        boxes[i]->Stand({left + corner.x, size.y - padding.top - corner.y - own.y}, own);
    }
}

}  // namespace engine
