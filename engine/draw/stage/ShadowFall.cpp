/*
 * Follows the shadow of one figure towards the ground. The constructor gathers the boxes that it
 * may meet and the height where its way ends; Of cuts the way of a body part into pieces and keeps
 * those that meet a box.
 */
#include "engine/draw/stage/ShadowFall.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace engine {

// The sun has to be above the horizon, as its direction is divided by its height: (0.6, 0.8, 0)
// gives (-0.75, -1, 0).
ShadowFall::ShadowFall(const SeenFigure& caster, const std::vector<const SeenFigure*>& all, const Vector3& toSun,
                       float blur)
    : perUnit(-toSun / toSun.y), blur(blur), end(caster.body.high.y) {
    float ground = std::numeric_limits<float>::lowest();
    for (const SeenFigure* other : all) {
        if (!other->onScreen || !other->model->TakesShadows()) continue;
        const Bounds& space = other->body;
        Bounds way = caster.body;
        for (int number = 0; number < 8; ++number) way.Include(Fall(caster.body.Corner(number), space.low.y), blur);
        if (!way.IsWithin(0, space)) continue;
        spaces.push_back(space);
        end = std::min(end, space.low.y);
        if (const auto below = PlacedGround::Of(*other); below && EndsOn(*below, caster))
            ground = std::max(ground, below->Height());
    }
    // A ground that catches the whole shadow hides what is lower: with a floor at 0 and a box down
    // to -100, the way ends at 0.
    end = std::max(end, ground);
}

Vector3 ShadowFall::Fall(const Vector3& place, float height) const {
    return place + perUnit * std::max(0.f, place.y - height);
}

bool ShadowFall::EndsOn(const PlacedGround& ground, const SeenFigure& caster) const {
    for (int number = 0; number < 8; ++number)
        if (!ground.Holds(Fall(caster.body.Corner(number), ground.Height()), blur)) return false;
    return true;
}

std::vector<ShadowFall::Piece> ShadowFall::Of(const BodyPart& part) const {
    constexpr float mostPieces = 8;
    Bounds body;
    for (const Vector3& corner : part.corners) body.Include(corner);
    const float size = std::max(glm::distance(body.low, body.high), 2 * blur);
    const float way = std::max(0.f, body.high.y - end) * glm::length(perUnit);
    // A part 50 units across with 220 to go gets 5 pieces. Beyond 8, they grow longer instead.
    const int count = static_cast<int>(std::clamp(std::ceil(way / size), 1.f, mostPieces));

    std::vector<Piece> pieces;
    for (int number = 0; number < count; ++number) {
        Piece piece;
        Bounds space;
        for (size_t i = 0; i < piece.size(); ++i) {
            const Vector3& corner = part.corners[i / 2];
            // Even places begin a piece, odd ones end it: the second of 5 spans 1/5 to 2/5.
            const float fallen = static_cast<float>(number + static_cast<int>(i % 2)) / static_cast<float>(count);
            piece[i] = Fall(corner, glm::mix(corner.y, std::min(corner.y, end), fallen));
            space.Include(piece[i], blur);
        }
        const bool meets = std::ranges::any_of(spaces, [&](const Bounds& other) { return space.IsWithin(0, other); });
        if (meets) pieces.push_back(piece);
    }
    return pieces;
}

}  // namespace engine
