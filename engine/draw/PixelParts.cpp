/*
 * Remembers which squares of a picture are wanted, one mark for each, row after row. Add widens
 * parts to whole squares, Take moves marks into a new object, and Rectangles turns them back into
 * pixels, with Around shrinking and Divide splitting what has to be covered. Right and bottom are
 * the first column and row outside a part. Two objects that work together must be of the same
 * size, since their marks are matched by index.
 */
#include "engine/draw/PixelParts.h"

#include <algorithm>

#include "engine/core/Contains.h"

namespace engine {

namespace {

constexpr int square = 8;
// A cut has to save more than this many squares, or Divide leaves the rectangle whole.
constexpr int squaresForABeginning = 96;  // as many could be drawn in the time that another rectangle takes to begin

}  // namespace

PixelPart PixelPart::Within(const PixelPart& other) const {
    return {std::max(left, other.left), std::max(top, other.top), std::min(right, other.right),
            std::min(bottom, other.bottom)};
}

PixelPart PixelPart::With(const PixelPart& other) const {
    // An empty part has a place too, and would stretch the result to there.
    if (IsEmpty()) return other;
    if (other.IsEmpty()) return *this;
    return {std::min(left, other.left), std::min(top, other.top), std::max(right, other.right),
            std::max(bottom, other.bottom)};
}

PixelParts::PixelParts(int width, int height)
    : whole{0, 0, width, height},
      columns((width + square - 1) / square),
      rows((height + square - 1) / square),
      wanted(static_cast<size_t>(columns * rows)) {}

PixelPart PixelParts::SquaresOf(const PixelPart& part) const {
    const PixelPart inside = part.Within(whole);
    if (inside.IsEmpty()) return {};
    // Rounds outwards: pixels 5 to 17 lie in the squares 0 to 3, the last not included.
    return {inside.left / square, inside.top / square, (inside.right + square - 1) / square,
            (inside.bottom + square - 1) / square};
}

void PixelParts::Add(const PixelPart& part) {
    const PixelPart squares = SquaresOf(part);
    for (int row = squares.top; row < squares.bottom; ++row) {
        const auto line = wanted.begin() + row * columns;
        std::fill(line + squares.left, line + squares.right, 1);
    }
}

PixelParts PixelParts::Take(const PixelPart& part) {
    PixelParts taken(whole.right, whole.bottom);
    const PixelPart squares = SquaresOf(part);
    for (int row = squares.top; row < squares.bottom; ++row) {
        const auto line = wanted.begin() + row * columns;
        // The new object has no marks yet, so swapping moves them over and clears them here in one
        // go.
        std::swap_ranges(line + squares.left, line + squares.right,
                         taken.wanted.begin() + row * columns + squares.left);
    }
    return taken;
}

PixelParts PixelParts::Take(const PixelParts& others) {
    PixelParts taken(whole.right, whole.bottom);
    for (size_t i = 0; i < wanted.size(); ++i)
        if (others.wanted[i]) std::swap(wanted[i], taken.wanted[i]);
    return taken;
}

void PixelParts::Add(const PixelParts& others) {
    for (size_t i = 0; i < wanted.size(); ++i) wanted[i] |= others.wanted[i];
}

bool PixelParts::IsEmpty() const {
    return !Contains(wanted, 1);
}

std::vector<PixelPart> PixelParts::Rectangles() const {
    std::vector<PixelPart> rectangles;
    Divide(Around({0, 0, columns, rows}), rectangles);
    // The last squares may stick out of the picture: one 20 pixels wide has three columns, which
    // end at 24 and are cut back to 20.
    for (PixelPart& part : rectangles)
        part =
            PixelPart{part.left * square, part.top * square, part.right * square, part.bottom * square}.Within(whole);
    return rectangles;
}

PixelPart PixelParts::Around(const PixelPart& squares) const {
    PixelPart around;
    for (int row = squares.top; row < squares.bottom; ++row) {
        const auto line = wanted.begin() + row * columns, end = line + squares.right;
        const auto first = std::find(line + squares.left, end, 1);
        if (first == end) continue;
        // Searches backwards from the end, and base turns the find into the place just after it.
        // For the marks 0 1 0 1 0, first is 1 and last is 4.
        const auto last = std::find(std::reverse_iterator(end), std::reverse_iterator(first), 1).base();
        around = around.With({static_cast<int>(first - line), row, static_cast<int>(last - line), row + 1});
    }
    return around;
}

// Cuts a rectangle in two where that leaves out most, as long as it is worth it.
void PixelParts::Divide(const PixelPart& squares, std::vector<PixelPart>& into) const {
    if (squares.IsEmpty()) return;
    // What two halves have to stay below together. For 20 by 20 squares that is 304: two wanted
    // blocks of 10 by 10 in opposite corners need only 200, so they are parted. At 96 squares or
    // fewer no cut can win.
    int least = squares.Area() - squaresForABeginning;
    PixelPart one, other;
    // Tries all cuts between slices of it, of which only what is wanted counts.
    const auto tryCuts = [&](const std::vector<PixelPart>& slices) {
        std::vector<PixelPart> from = slices;  // all from each slice on
        // Gathered from the back once, so that each cut below finds its second half ready.
        for (size_t i = from.size() - 1; i > 0; --i) from[i - 1] = from[i - 1].With(from[i]);
        PixelPart before;
        // Stops before the last slice, so that there is a slice on both sides of the cut.
        for (size_t i = 0; i + 1 < slices.size(); ++i) {
            before = before.With(slices[i]);
            const int area = before.Area() + from[i + 1].Area();
            if (area >= least) continue;
            least = area;
            one = before;
            other = from[i + 1];
        }
    };
    const auto [left, top, right, bottom] = squares;
    std::vector<PixelPart> upright, level;
    // Each slice shrinks to what is wanted in it, so empty room beside a cut falls to neither
    // half.
    for (int x = left; x < right; ++x) upright.push_back(Around({x, top, x + 1, bottom}));
    for (int y = top; y < bottom; ++y) level.push_back(Around({left, y, right, y + 1}));
    tryCuts(upright);
    tryCuts(level);
    if (one.IsEmpty()) return into.push_back(squares);
    // This comes to an end because both halves together are smaller than the rectangle by more
    // than 96 squares.
    Divide(one, into);
    Divide(other, into);
}

}  // namespace engine
