/*
 * Answers two questions about a layer: which rectangle it fills, worked out separately across and
 * down, and whether it shows in a state.
 */
#include "engine/paint/PaintLayer.h"

namespace engine {

namespace {

// Where it begins and how long it is along one direction.
std::pair<float, float> PlaceAlong(std::optional<float> before, std::optional<float> after, std::optional<float> length,
                                   float inset, float whole) {
    // With a whole of 100, 10 before, none after and an inset of 5, it begins at 10 and is 85
    // long.
    if (!length) return {before.value_or(inset), whole - before.value_or(inset) - after.value_or(inset)};
    if (before) return {*before, *length};
    if (after) return {whole - *after - *length, *length};
    return {(whole - *length) / 2, *length};
}

bool HasWord(const std::string& words, std::string_view word) {
    // The blanks around both let whole words match alone: "selected" is in "selected typing",
    // "select" is not.
    return !word.empty() && (" " + words + " ").find(" " + std::string(word) + " ") != words.npos;
}

}  // namespace

Rect PaintLayer::PlaceIn(const Vector2& size) const {
    if (oval) return {oval->x - oval->z / 2, oval->y - oval->w / 2, oval->z, oval->w};
    const auto [x, wide] = PlaceAlong(left, right, width, inset, size.x);
    const auto [y, high] = PlaceAlong(top, bottom, height, inset, size.y);
    return {x, y, wide, high};
}

bool PaintLayer::ShowsIn(std::string_view state) const {
    return (in.empty() || HasWord(in, state)) && !HasWord(notIn, state);
}

}  // namespace engine
