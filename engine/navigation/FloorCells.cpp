/*
 * Divides a floor into square cells, free or blocked, and finds ways across it. Cells are numbered
 * row by row, and VisitNear serves blocking, testing and finding the nearest one. FindPath
 * searches from the end back to the start and links each cell to a corner it can reach in a
 * straight line, so the path bends only where it must. Blocking has to come before the search that
 * should respect it.
 */
#include "engine/navigation/FloorCells.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <queue>
#include <utility>

namespace engine {

namespace {
constexpr float haste = 1.2f;  // finds a way in half the time that is hardly ever longer than the shortest
}

// The number of cells must be a multiple of width, which must not be 0.
FloorCells::FloorCells(const Vector3& corner, float size, int width, std::vector<bool> freeOnes)
    : corner(corner),
      size(size),
      width(width),
      depth(static_cast<int>(freeOnes.size()) / width),
      free(std::move(freeOnes)) {
    // Nobody stands at the rim, and each free cell has all its neighbours.
    for (int x = 0; x < width; x++) free[x] = free[(depth - 1) * width + x] = false;
    for (int z = 0; z < depth; z++) free[z * width] = free[(z + 1) * width - 1] = false;
}

Vector3 FloorCells::Middle(int cell) const {
    // With a width of 5, cell 7 is column 2 of row 1, and its middle lies 2.5 and 1.5 cells from
    // the corner.
    return corner + Vector3(cell % width + 0.5f, 0, cell / width + 0.5f) * size;
}

// Visits the cells whose middles lie within the distance, and tells how far away each is, counted
// in cells.
template <class Visit>
void FloorCells::VisitNear(const Vector3& middle, float distance, Visit visit) const {
    // Here whole numbers are the middles of cells. With cells of 0.5, a point 1.5 from the corner
    // is at 2.5, and a distance of 0.5 reaches columns 2 and 3.
    const Vector3 at = (middle - corner) / size - Vector3(0.5f);
    const float reach = distance / size;
    const auto first = [&](float from) { return std::max(0, static_cast<int>(std::ceil(from - reach))); };
    const auto last = [&](float from, int count) {
        return std::min(count - 1, static_cast<int>(std::floor(from + reach)));
    };
    for (int z = first(at.z); z <= last(at.z, depth); z++)
        for (int x = first(at.x); x <= last(at.x, width); x++) {
            const float away = std::hypot(x - at.x, z - at.z);
            if (away <= reach) visit(z * width + x, away);
        }
}

void FloorCells::Block(const Vector3& middle, float distance) {
    VisitNear(middle, distance, [&](int cell, float) { free[cell] = false; });
}

bool FloorCells::IsFree(const Vector3& middle, float distance) const {
    bool all = true;
    VisitNear(middle, distance, [&](int cell, float) { all = all && free[cell]; });
    // With no middle of a cell in reach, nothing speaks against it and the answer is true.
    return all;
}

int FloorCells::Nearest(const Vector3& point, float maxDistance) const {
    int nearest = none;
    float least = 0;
    VisitNear(point, maxDistance, [&](int cell, float away) {
        // Of equally near cells, the one visited first stays.
        if (!free[cell] || (nearest != none && away >= least)) return;
        nearest = cell;
        least = away;
    });
    return nearest;
}

float FloorCells::Distance(int from, int to) const {
    const int x = from % width - to % width, z = from / width - to / width;
    return std::sqrt(static_cast<float>(x * x + z * z));
}

bool FloorCells::IsStraight(int from, int to) const {
    const int x = to % width - from % width, z = to / width - from / width;
    // One step for each cell of the longer direction, so no column or row of it is skipped. From
    // (0, 0) to (4, 2) it tests (1, 1), (2, 1) and (3, 2).
    const int steps = std::max(std::abs(x), std::abs(z));
    const float stepX = static_cast<float>(x) / steps, stepZ = static_cast<float>(z) / steps;
    float atX = from % width + 0.5f, atZ = from / width + 0.5f;
    // The two ends aren't tested, and neighbours have nothing between them. For a cell and itself
    // the steps are not numbers, but the loop doesn't use them.
    for (int step = 1; step < steps; step++)
        if (!free[static_cast<int>(atZ += stepZ) * width + static_cast<int>(atX += stepX)]) return false;
    return true;
}

std::vector<Vector3> FloorCells::FindPath(const Vector3& start, const Vector3& end, float leaves) const {
    // The start may be as far as leaves from a free cell, the end only two cells.
    const int first = Nearest(start, leaves), last = Nearest(end, 2 * size);
    if (first == none || last == none) return {};
    struct Reached {
        float length = std::numeric_limits<float>::max();  // to the end
        int corner = none;                                 // where it goes straight from here
        bool done = false;
    };
    std::vector<Reached> reached(free.size());
    using Open = std::pair<float, int>;  // how long the way through this cell may be
    std::priority_queue<Open, std::vector<Open>, std::greater<>> open;
    const auto reach = [&](int cell, int corner) {
        const float length = reached[corner].length + Distance(cell, corner);
        if (length >= reached[cell].length || !IsStraight(cell, corner)) return;
        // This clears done as well, so a cell that gets a shorter way later is expanded again.
        reached[cell] = {length, corner};
        // A cell with 8 behind it and 10 to go is queued at 8 + 1.2 * 10 = 20.
        open.emplace(length + haste * Distance(cell, first), cell);
    };
    // The last cell is its own corner, and with length 0 nothing can replace it; all chains of
    // corners end there.
    reached[last] = {0, last};
    open.emplace(0, last);
    while (!open.empty() && open.top().second != first) {
        const int cell = open.top().second;
        open.pop();
        // A cell is queued again for each better way, so older entries for it are skipped.
        if (std::exchange(reached[cell].done, true)) continue;
        for (const int next : {cell - width - 1, cell - width, cell - width + 1, cell - 1, cell + 1, cell + width - 1,
                               cell + width, cell + width + 1}) {
            // Only free cells are expanded, and none of those is at the rim, so all eight
            // neighbours exist.
            if (!free[next]) continue;
            // The corner of this cell comes first, as a straight line past the cell is never
            // longer than the way through it.
            reach(next, reached[cell].corner);
            reach(next, cell);
        }
    }
    // All that can be reached was tried without meeting the start.
    if (open.empty()) return {};
    std::vector<Vector3> path;
    // Who stands on a free cell needn't go to its middle.
    if (glm::distance(Middle(first), start) > size) path.push_back(Middle(first));
    // As the search began at the end, the corners already come in walking order. The last cell
    // gives way to the exact end.
    for (int cell = reached[first].corner; cell != last; cell = reached[cell].corner) path.push_back(Middle(cell));
    path.push_back(end);
    return path;
}

}  // namespace engine
