/*
 * Turns a widget or a place in the house into a rounded rectangle in interface units, and answers
 * questions about its shape. Of and FindInWorld both go through FromMiddle, so their results can
 * be compared and joined. DistanceTo is the basis for the rest: EdgeTowards searches with it.
 */
#include "game/story/hands/HandSpot.h"

#include "engine/Engine.h"
#include "engine/interface/Skin.h"
#include "engine/staging/ScreenPoints.h"

namespace game {

using namespace engine;

namespace {

// The corner of what has no background: pictures are mostly round.
constexpr float pictureCorner = 0.6f;
// Around a place in the house.
constexpr float worldRadius = 56;

// Scale is pixels per unit: on a screen 1920 wide at scale 2, pixel 1160 gives (1160 - 960) / 2 =
// 100.
Vector2 FromMiddle(const Vector2& pixels, float scale) {
    return (pixels - Engine::Current().screen.Size() / 2.f) / scale;
}

}  // namespace

HandSpot HandSpot::Of(Box& target, float scale) {
    const Vector2 size = target.Size();
    const FlatMatrix place = target.ToScreen();
    // The lengths of the matrix columns are its scale on each axis, which stays right when the
    // widget is turned.
    const Vector2 grown(glm::length(place[0]) / scale, glm::length(place[1]) / scale);
    HandSpot spot;
    spot.middle = FromMiddle(place * Vector3(size / 2.f, 1), scale);
    spot.half = size * grown / 2.f;
    spot.beyondEdge = glm::any(glm::greaterThan(glm::abs(spot.middle), Engine::Current().screen.Size() / scale / 2.f));
    const float least = std::min(spot.half.x, spot.half.y);
    const auto* skin = target.Object().Get<Skin>();
    const bool painted = skin && !skin->Look().empty();
    const float radius = painted ? Engine::Current().interface.Look().Skin(skin->Look()).radius * grown.x : least;
    // Never more than the shorter half, or DistanceTo would no longer describe a rounded
    // rectangle.
    spot.corner = painted ? std::min(radius, least) : least * pictureCorner;
    return spot;
}

bool HandSpot::FindInWorld(const Vector3& place, float scale, HandSpot& spot) {
    const Camera* camera = Camera::Main();
    if (!camera) return false;
    const Vector3 seen = PointOnScreen(*camera, place);
    // Behind the camera the spot is left untouched.
    if (seen.z <= 0) return false;
    // What lies beyond the screen's edge is shown there.
    const Vector2 most = Engine::Current().screen.Size() / scale / 2.f - worldRadius;
    const Vector2 middle = FromMiddle(Vector2(seen), scale);
    spot.middle = glm::clamp(middle, -most, most);
    spot.beyondEdge = spot.middle != middle;
    spot.half = Vector2(worldRadius);
    spot.corner = worldRadius;
    spot.inWorld = true;
    return true;
}

float HandSpot::DistanceTo(Vector2 point) const {
    // With half 50 by 30 and corner 10, the point (60, 0) gives 20 - 10 = 10, and the middle gives
    // -20 - 10 = -30.
    const Vector2 beyond = glm::abs(point) - half + corner;
    return glm::length(glm::max(beyond, 0.f)) + std::min(std::max(beyond.x, beyond.y), 0.f) - corner;
}

float HandSpot::EdgeTowards(Vector2 direction) const {
    // Halves the range between a point inside and one that can't be inside. After 14 rounds a
    // range of 160 is down to about 0.01.
    float inside = 0, outside = half.x + half.y;
    for (int step = 0; step < 14; ++step) {
        const float between = (inside + outside) / 2;
        (DistanceTo(direction * between) < 0 ? inside : outside) = between;
    }
    return outside;
}

HandSpot HandSpot::With(const HandSpot& other) const {
    const Vector2 low = glm::min(middle - half, other.middle - other.half);
    const Vector2 high = glm::max(middle + half, other.middle + other.half);
    HandSpot both{(low + high) / 2.f, (high - low) / 2.f, 0, inWorld || other.inWorld};
    both.corner = std::min(both.half.x, both.half.y);
    return both;
}

}  // namespace game
