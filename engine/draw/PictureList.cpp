/*
 * Keeps pictures as convex shapes whose corners are already placed and clipped, and finds out
 * where two such lists differ. Add works out the corners, trims them with CutOff and notes the
 * whole pixels around the rest; each shape refers to its corners by their index in one common
 * array. AddChangesSince goes through both lists side by side and marks the surroundings of shapes
 * that found no partner, with LooksLike as the judge.
 */
#include "engine/draw/PictureList.h"

#include <algorithm>
#include <boost/container/static_vector.hpp>
#include <cmath>

namespace engine {

namespace {

// The part of a convex shape on one side of an upright or level line: axis 0 is x, keep what lies above (side 1)
// or below (side -1) the limit.
template <class Shape>
void CutOff(Shape& shape, int axis, float limit, float side) {
    using Corner = typename Shape::value_type;
    Shape kept;
    for (size_t i = 0; i < shape.size(); i++) {
        const Corner &from = shape[i], &to = shape[(i + 1) % shape.size()];
        // How far each end lies from the line, positive on the side that is kept.
        float a = (from.position[axis] - limit) * side, b = (to.position[axis] - limit) * side;
        if (a >= 0) kept.push_back(from);
        // With both ends on the same side, the edge doesn't cross the line.
        if ((a >= 0) == (b >= 0)) continue;
        Corner crossing = from;
        // The ends lie on different sides, so this never divides by zero. From x = 0 to 10 with
        // the limit 4 and side 1, a is -4 and b is 6: the crossing lies at 0.4 of the way, at x =
        // 4.
        float part = a / (a - b);
        crossing.position = glm::mix(from.position, to.position, part);
        crossing.texturePlace = glm::mix(from.texturePlace, to.texturePlace, part);
        kept.push_back(crossing);
    }
    shape = kept;
}

// Multiplies the colour by its alpha, as the blending in PictureBatch expects. Full red at an
// opacity of 0.5 becomes 128, 0, 0, 128.
std::array<uint8_t, 4> TintBytes(const Color& tint, float opacity) {
    float alpha = std::clamp(tint.a * opacity, 0.f, 1.f);
    auto byte = [alpha](float part) { return static_cast<uint8_t>(std::clamp(part, 0.f, 1.f) * alpha * 255 + 0.5f); };
    return {byte(tint.r), byte(tint.g), byte(tint.b), byte(1)};
}

template <class Shape>
PixelPart PartAround(const Shape& shape) {
    constexpr float far = 1e6f;  // beyond any screen
    Vector2 low(far), high(-far);
    for (const auto& corner : shape) {
        low = glm::min(low, corner.position);
        high = glm::max(high, corner.position);
    }
    // Rounds outwards, so that pixels which are only touched count too: 2.3 to 5.1 becomes 2 to 6.
    // The limits keep the numbers within what an int can hold.
    const glm::ivec2 from(glm::floor(glm::max(low, -far))), to(glm::ceil(glm::min(high, far)));
    return {from.x, from.y, to.x, to.y};
}

}  // namespace

void PictureList::Add(const Picture& picture, const Rect& where, const Style& style) {
    std::array<uint8_t, 4> color = TintBytes(style.tint, style.opacity);
    if (color[3] == 0) return;

    const Rect& part = picture.part;
    float textured = picture.texture ? 1 : 0;
    auto corner = [&](float x, float y) -> Corner {
        return {style.place * Vector3(where.x + where.width * x, where.y + where.height * y, 1),
                {part.x + part.width * x, part.y + part.height * y},
                color,
                textured};
    };
    // Four corners, and at most one more for each side of the clip rectangle.
    boost::container::static_vector<Corner, 8> shape{corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 1)};
    if (style.clip) {
        CutOff(shape, 0, style.clip->x, 1);
        CutOff(shape, 0, style.clip->Right(), -1);
        CutOff(shape, 1, style.clip->y, 1);
        CutOff(shape, 1, style.clip->Bottom(), -1);
    }
    // Nothing is left of a picture that lies wholly outside the clip rectangle.
    if (shape.empty()) return;
    // The index of the first corner is the size before the corners go in, so this has to come
    // before the insertion.
    shapes.push_back({picture.texture, picture.texture ? picture.texture->Changes() : 0,
                      static_cast<uint32_t>(corners.size()), static_cast<uint32_t>(shape.size()), PartAround(shape)});
    corners.insert(corners.end(), shape.begin(), shape.end());
}

void PictureList::Clear() {
    corners.clear();
    shapes.clear();
}

// Where only shapes lie that both lists have, in the same order, both look the same.
void PictureList::AddChangesSince(const PictureList& other, PixelParts& changed) const {
    constexpr ptrdiff_t mostSkipped = 100;  // so that a screen full of new shapes is soon compared
    // Everything before this place in the old list is dealt with. If the old list is A, B, C and
    // the new one A, C, then A finds its partner at once, C finds its own one further on, and B is
    // marked as gone.
    auto next = other.shapes.begin();
    for (const Shape& shape : shapes) {
        const auto last = next + std::min(mostSkipped, other.shapes.end() - next);
        const auto same = std::find_if(next, last, [&](const Shape& old) { return LooksLike(shape, other, old); });
        if (same == last) {
            // The place in the old list stays, so that one new shape doesn't cost the following
            // ones their partners.
            changed.Add(shape.part);
            continue;
        }
        for (; next != same; ++next) changed.Add(next->part);
        ++next;
    }
    for (; next != other.shapes.end(); ++next) changed.Add(next->part);
}

bool PictureList::LooksLike(const Shape& own, const PictureList& other, const Shape& others) const {
    // The counts are compared before the corners, so that the comparison doesn't run past the
    // other shape's corners.
    return own.texture == others.texture && own.changes == others.changes && own.count == others.count &&
           std::equal(&corners[own.first], &corners[own.first] + own.count, &other.corners[others.first]);
}

}  // namespace engine
