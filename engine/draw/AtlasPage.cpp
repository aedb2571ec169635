/*
 * Packs rectangles into a square page in shelves, stacked without holes from y = 0. Each shelf
 * keeps its free stretches by left edge and width; Take cuts from one and GiveBack returns it.
 * Empty shelves at the end are removed, so their room can be divided anew.
 */
#include "engine/draw/AtlasPage.h"

#include <algorithm>

namespace engine {

std::optional<AtlasPage::Place> AtlasPage::Take(int width, int height) {
    auto takeFrom = [&](Shelf& shelf) -> std::optional<Place> {
        // x and room are copies, so they outlive the erased gap.
        for (auto [x, room] : shelf.gaps) {
            if (room < width) continue;
            shelf.gaps.erase(x);
            if (room > width) shelf.gaps[x + width] = room - width;
            return Place{x, shelf.y, width};
        }
        return std::nullopt;
    };

    // A shelf much higher than the picture would waste its room, unless nothing stands there yet.
    for (Shelf& shelf : shelves) {
        // For a height of 20, shelves above 38 are passed over at first.
        if (height > shelf.height || (shelf.height > height + height / 2 + 8 && !shelf.Empty())) continue;
        if (auto place = takeFrom(shelf)) return place;
    }
    int bottom = shelves.empty() ? 0 : shelves.back().y + shelves.back().height;
    // Rounded up to a multiple of 8, so a height of 20 makes a shelf of 24 that later takes 21 to
    // 24 as well.
    int shelfHeight = (height + 7) / 8 * 8;
    if (bottom + shelfHeight <= size) {
        shelves.push_back({bottom, shelfHeight, {{0, size}}});
        return takeFrom(shelves.back());
    }
    // With no room for another shelf, a wasteful one is better than none.
    for (Shelf& shelf : shelves) {
        if (height > shelf.height) continue;
        if (auto place = takeFrom(shelf)) return place;
    }
    return std::nullopt;
}

void AtlasPage::GiveBack(const Place& place) {
    // The place must be one that Take returned here and that is still out; its y alone finds the
    // shelf.
    auto shelf = std::find_if(shelves.begin(), shelves.end(), [&](const Shelf& s) { return s.y == place.y; });
    auto gap = shelf->gaps.emplace(place.x, place.width).first;

    // Join it with the free room on either side.
    if (auto next = std::next(gap); next != shelf->gaps.end() && gap->first + gap->second == next->first) {
        gap->second += next->second;
        shelf->gaps.erase(next);
    }
    if (gap != shelf->gaps.begin()) {
        // With gaps of 10 at 0 and 50 at 30, giving back 20 at 10 first makes 70 at 10, then 80 at
        // 0.
        if (auto before = std::prev(gap); before->first + before->second == gap->first) {
            before->second += gap->second;
            shelf->gaps.erase(gap);
        }
    }
    while (!shelves.empty() && shelves.back().Empty()) shelves.pop_back();
}

}  // namespace engine
